/*
 * Builds the frame damage section from the vehicle history state, as a total without lines.
 */
import { Component, computed, inject } from '@angular/core';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import {
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'frame-damage-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class FrameDamageDockListComponent extends SectionDockListBase {
  private readonly state = inject(VehicleHistoryStateService).selectSignal((state) => state);

  protected readonly section = computed<DockSection>(() => {
    const { adjustments, values } = this.state();
    // An adjustment of -500 counts only while frameDamage is set in values. Otherwise the total is
    // 0; null would make dock-list show no price.
    return { title: 'frameDamage', total: values.frameDamage ? adjustments.frameDamage : 0 };
  });
}
