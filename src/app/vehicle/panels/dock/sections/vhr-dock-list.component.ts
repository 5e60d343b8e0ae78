/*
 * Shows the vehicle history report line in the dock, which cannot be expanded. When the report is
 * flagged bad, the line gets the bad class, a status prefix and the adjustment from the state;
 * otherwise the amount is 0.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { VhrStatusComponent } from '@app/vehicle/history/bar/vhr-status.component';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { DockListComponent } from '../dock-list.component';

@Component({
  selector: 'vhr-dock-list',
  imports: [DockListComponent, TranslatePipe, VhrStatusComponent],
  template: `
    <dock-list
      [class.bad]="isBad()"
      [title]="'badVhr' | translate"
      [adjustment]="isBad() ? state().adjustments.badVhr : 0"
      [expandable]="false"
    >
      @if (isBad()) {
        <vhr-status class="prefix" />
      }
    </dock-list>
  `,
})
export class VhrDockListComponent {
  protected readonly state = inject(VehicleHistoryStateService).selectSignal((state) => state);
  /**
   * Just the number 1 counts as bad, so 0, null and true do not.
   */
  protected readonly isBad = computed(() => this.state().values.badVhr === 1);
}
