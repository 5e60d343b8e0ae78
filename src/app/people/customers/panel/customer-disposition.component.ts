/*
 * Nests three questions, each shown only when the answer before calls for it: the disposition
 * comes first, the status appears for a prospect, and the reason for a lost one. The pickers save
 * their own choices into the shared customer info, and this component reads them back from there,
 * so no events pass between them.
 */
import { Component } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { APPRAISAL_DISPOSITION, AppraisalOutcome } from '@app/vehicle/record/model/codes';
import { AppraisalDispositionPickerComponent } from './appraisal-disposition-picker.component';
import { AppraisalStatusPickerComponent } from './appraisal-status-picker.component';
import { CustomerFormBase } from './customer-form.base';
import { LostReasonComponent } from './lost-reason.component';

/** Where the appraisal came from, and what becomes of the vehicle. */
@Component({
  selector: 'customer-disposition',
  imports: [
    AppraisalDispositionPickerComponent,
    AppraisalStatusPickerComponent,
    BrontIconComponent,
    LabelPipe,
    LostReasonComponent,
  ],
  template: `
    <p>{{ 'origin' | label }} {{ info().appraisal_origin_translation }}</p>
    <appraisal-disposition-picker />
    @if (info().appraisal_disposition === PROSPECT) {
      <div>
        <bront-icon name="subdirectory_arrow_right" />
        <appraisal-status-picker />
      </div>
      @if (info().appraisal_status === LOST) {
        <lost-reason />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }

    div {
      display: flex;
      gap: var(--space-2);
      align-items: center;
    }

    appraisal-status-picker {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class CustomerDispositionComponent extends CustomerFormBase {
  /**
   * Compared with the stored disposition. Choosing another one hides the status and reason but
   * does not clear what was saved for them.
   */
  protected readonly PROSPECT = APPRAISAL_DISPOSITION.Prospect;
  /**
   * Tested only inside the prospect branch, so a lost status left over under another disposition
   * does not ask for a reason.
   */
  protected readonly LOST = AppraisalOutcome.LOST;
}
