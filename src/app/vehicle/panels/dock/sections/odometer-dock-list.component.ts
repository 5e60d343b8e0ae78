/*
 * Builds the odometer section, whose one line repeats the total beside the reading and its unit.
 */
import { Component, computed, inject } from '@angular/core';
import { numberDisplay } from '@app/core/utils/numbers';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import {
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'odometer-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class OdometerDockListComponent extends SectionDockListBase {
  private readonly state = inject(OdometerStateService).selectSignal((state) => state);

  protected readonly section = computed<DockSection>(() => {
    const { price, value, abbreviatedUnits } = this.state();
    // A reading such as "45000 mi" starts with a digit, so dock-list-item takes it for a figure
    // and leaves the unit in lower case.
    const reading = `${numberDisplay(value)} ${abbreviatedUnits}`;
    return { title: 'odometer', total: price, lines: [{ value: reading, amount: price }] };
  });
}
