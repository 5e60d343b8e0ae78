/*
 * Shows the answers about the vehicle's service status with their costs, the reason for a flunked
 * shop inspection and two groups of photos. One state signal supplies all of it. The answers go to
 * the adjustment list as they are stored, and the reason is passed into that list as content, so
 * it appears between the rows and the line of denied items.
 */
import { Component, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { AppraisalPanelAdjustmentListComponent } from './appraisal-panel-adjustment-list.component';
import { AppraisalPanelPhotosComponent } from './appraisal-panel-photos.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

/**
 * The photo groups are left out when empty because the photo component has a top margin of its own
 * and would leave a gap.
 */
@Component({
  selector: 'appraisal-service-status-panel',
  imports: [
    AppraisalPanelAdjustmentListComponent,
    AppraisalPanelComponent,
    AppraisalPanelPhotosComponent,
    LabelPipe,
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
            {{ reasonLabel | label }} {{ state().values.reasonFlunkedShop }}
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
   * The values hold the free text of the reason next to the answers; the list ignores entries that
   * aren't in allKeys.
   */
  protected readonly state = inject(ServiceStatusStateService).selectSignal((state) => state);
  /**
   * Holds a translation key, not a text, and is chosen once when the component is created.
   */
  protected readonly reasonLabel = inject(VexaService).isCanadaUser
    ? 'reasonAsIs'
    : 'reasonFlunkedShop';
}
