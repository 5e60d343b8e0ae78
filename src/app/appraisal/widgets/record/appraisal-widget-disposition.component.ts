import { Component, computed, inject } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { AppraisalDispositionPickerComponent } from '@app/people/customers/panel/appraisal-disposition-picker.component';
import { AppraisalStatusPickerComponent } from '@app/people/customers/panel/appraisal-status-picker.component';
import { LostReasonComponent } from '@app/people/customers/panel/lost-reason.component';
import { CustomerInfoStateService } from '@app/people/customers/store/customer-info-state.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { APPRAISAL_DISPOSITION, AppraisalOutcome } from '@app/vehicle/record/model/codes';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { WidgetComponent } from '../sidebar/widget.component';

/** Where the appraisal came from, and what becomes of the vehicle. */
@Component({
  selector: 'appraisal-widget-disposition',
  imports: [
    AppraisalDispositionPickerComponent,
    AppraisalStatusPickerComponent,
    BrontIconComponent,
    LabelPipe,
    LostReasonComponent,
    WidgetComponent,
  ],
  template: `
    <widget title="disposition" (open)="open()">
      <p>{{ 'origin' | label }} {{ customer().appraisal_origin_translation }}</p>
      <appraisal-disposition-picker [readOnly]="readOnly()" />
      @if (isProspect()) {
        <div class="status">
          <bront-icon name="subdirectory_arrow_right" />
          <appraisal-status-picker [readOnly]="readOnly()" />
        </div>
        @if (isLost()) {
          <lost-reason />
        }
      }
    </widget>
  `,
  styles: `
    p {
      margin-bottom: var(--space-2);
    }

    .status {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      margin: var(--space-2) 0;
    }

    appraisal-status-picker {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class AppraisalWidgetDispositionComponent {
  private readonly modals = inject(BrontideModalsService);

  protected readonly customer = inject(CustomerInfoStateService).selectSignal((state) => state);
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal(
    ({ isReadOnly }) => isReadOnly,
  );
  protected readonly isProspect = computed(
    () => this.customer().appraisal_disposition === APPRAISAL_DISPOSITION.Prospect,
  );
  protected readonly isLost = computed(
    () => this.customer().appraisal_status === AppraisalOutcome.LOST,
  );

  protected open(): void {
    this.modals.setOne('customerInfo', { visible: true });
  }
}
