/*
 * Shows the results of the on-board diagnostics scan: a notice about a manual reset, the items
 * found and a line for a scan that is required but was never made. The panel is drawn just when at
 * least one of these applies. It passes no price, so the header shows none.
 */
import { Component, computed, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DtcResetInfoComponent } from '@app/vehicle/scanner/display/dtc-reset-info.component';
import { ObdMenuItemComponent } from '@app/vehicle/scanner/display/obd-menu-item.component';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import { AppraisalPanelComponent } from './appraisal-panel.component';

/** What the last scan of the vehicle found. */
@Component({
  selector: 'appraisal-obd-panel',
  imports: [AppraisalPanelComponent, DtcResetInfoComponent, ObdMenuItemComponent, TranslatePipe],
  template: `
    @if (hasContent()) {
      <appraisal-panel class="negative" [title]="'obd.appraisalpanel.title' | translate">
        @if (state().manualReset) {
          <dtc-reset-info
            [milesCleared]="state().milesCleared"
            [milesSet]="state().milesSet"
            [timeCleared]="state().timeCleared"
            [timeSet]="state().timeSet"
            [warmupsClear]="state().warmupsClear"
          />
        }
        @for (item of state().items; track $index) {
          <obd-menu-item [item]="item" [showViewLink]="false" />
        }
        @if (state().obdRequiredAndNoScans) {
          <div class="no-scan">{{ 'obd.statusbar.noScan' | translate }}</div>
        }
      </appraisal-panel>
    }
  `,
  styles: `
    .no-scan {
      margin: 10px;
      font-size: 12px;
      text-align: center;
    }
  `,
})
export class AppraisalObdPanelComponent extends BaseComponent {
  /**
   * The scan state is used whole, because the template and hasContent read many of its fields.
   */
  protected readonly state = inject(ObdStateService).selectSignal((state) => state);
  /**
   * Mirrors the three conditional blocks of the template. A block added there needs its condition
   * here as well, or it stays invisible when it is the sole content. With no items and no reset,
   * obdRequiredAndNoScans alone still opens the panel.
   */
  protected readonly hasContent = computed(() => {
    const { items, manualReset, obdRequiredAndNoScans } = this.state();
    return items.length > 0 || !!manualReset || obdRequiredAndNoScans;
  });
}
