/*
 * Shows the service status as a read-only panel: price, adjustments with their issues, and two
 * groups of photos. Everything comes from one state signal, so the parts change together. Each
 * group of photos is drawn only if it has any, and the reason for a flunked shop appears only
 * while flunkedShopDeduction is exactly 1.
 */
import { Component, inject } from '@angular/core';
import { ServiceStatusStateService } from '@app/appraisal/sections/service-status-state.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { AppraisalPanelAdjustmentListComponent } from './appraisal-panel-adjustment-list.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { AppraisalPanelPhotosComponent } from './appraisal-panel-photos.component';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { SummaryPanelBase } from './summary-panel.base';

@Component({
  selector: 'appraisal-service-status-panel',
  imports: [
    AppraisalPanelAdjustmentListComponent,
    AppraisalPanelComponent,
    AppraisalPanelPhotosComponent,
    TranslatePipe,
  ],
  template: `
    <appraisal-panel [title]="'serviceStatus' | translate" [price]="state().price">
      <appraisal-panel-adjustment-list
        [keys]="state().allKeys"
        [adjustments]="state().adjustments"
        [issues]="state().values"
      >
        @if (state().values.flunkedShopDeduction === 1) {
          <div class="flunked-shop">
            {{ reasonLabel | translate }}: {{ state().values.reasonFlunkedShop }}
          </div>
        }
      </appraisal-panel-adjustment-list>
      @if (state().oemPhotos.length) {
        <appraisal-panel-photos [photos]="state().oemPhotos" />
      }
      @if (state().serviceRecordPhotos.length) {
        <appraisal-panel-photos [photos]="state().serviceRecordPhotos" />
      }
    </appraisal-panel>
  `,
})
export class AppraisalServiceStatusPanelComponent extends SummaryPanelBase {
  /**
   * The whole state is selected, so a change to any part of it updates the panel.
   */
  protected readonly state = inject(ServiceStatusStateService).selectSignal((state) => state);
  /**
   * Decided once when the panel is created, since the country is read as a plain value here. Only
   * the label differs; the text beside it is reasonFlunkedShop in both cases.
   */
  protected readonly reasonLabel = inject(VexaService).isCanadaUser
    ? 'reasonAsIs'
    : 'reasonFlunkedShop';
}
