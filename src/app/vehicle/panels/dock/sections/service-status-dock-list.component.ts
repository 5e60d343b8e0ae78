/*
 * Shows the selected service statuses as a dock section, with the section's price as the total.
 * The shared base and template do the drawing; this class supplies the computed section, which
 * follows the service status state.
 */
import { Component, computed, inject } from '@angular/core';
import type { ServiceStatusKey } from '@app/vehicle/record/model/codes';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import {
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'service-status-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class ServiceStatusDockListComponent extends SectionDockListBase {
  private readonly state = inject(ServiceStatusStateService).selectSignal((state) => state);

  protected readonly section = computed<DockSection>(() => {
    const { price, selectedKeys, adjustments } = this.state();
    // A selected status without an adjustment still gets its line, with null as the amount and not
    // 0.
    const lines = selectedKeys.map(({ key, translationKey }) => ({
      value: translationKey,
      amount: adjustments?.[key as ServiceStatusKey]?.adjustment ?? null,
    }));
    return { title: 'serviceStatus', total: price, lines };
  });
}
