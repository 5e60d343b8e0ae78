/*
 * Shows the vehicle history panel and the original owner panel, each if the user's settings enable
 * it, and passes its own read-only flag on to both.
 */
import { Component, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { flag } from '@app/ui/input-transforms';
import { OriginalOwnerPanelComponent } from './original-owner-panel.component';
import { VehicleHistoryPanelComponent } from './vehicle-history-panel.component';

@Component({
  selector: 'vehicle-history-owners',
  imports: [OriginalOwnerPanelComponent, VehicleHistoryPanelComponent],
  template: `
    @if (settings?.enable_vehicle_history) {
      <vehicle-history-panel [readOnly]="readOnly()" />
    }
    @if (settings?.enable_original_owner) {
      <original-owner-panel [readOnly]="readOnly()" />
    }
  `,
  styleUrl: './panel-row.scss',
})
export class VehicleHistoryOwnersComponent {
  readonly readOnly = input(false, { transform: flag });

  /**
   * Fetched once, when the component is created. Without settings the optional chaining in the
   * template yields undefined, so neither panel appears.
   */
  protected readonly settings = inject(VexaService).getUserSettings();
}
