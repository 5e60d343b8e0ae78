import { Component } from '@angular/core';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';
import { DetailedConditionContentDirective } from './detailed-condition-content.directive';

@Component({
  selector: 'send-to-ias-confirmation-content',
  imports: [SimpleActionConfirmationFormComponent],
  template: `
    <simple-action-confirmation-form
      confirmLabel="confirmAndSend"
      [appraisal]="appraisal()"
      [trim]="trim()"
      [odometerDisplay]="odometerDisplay()"
      [adjustmentTotals]="adjustmentTotals()"
      (onSubmit)="actionsService.sendToIas()"
      (onCancel)="onCancel()"
    />
  `,
})
export class SendToIasConfirmationContentComponent extends DetailedConditionContentDirective {
  protected readonly refusalKey = 'ctaSendToIasErrorCantSendInEstimateMode';
}
