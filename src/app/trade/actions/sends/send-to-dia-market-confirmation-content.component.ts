import { Component } from '@angular/core';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';
import { ConfirmationContentDirective } from '../column/confirmation-content.directive';

@Component({
  selector: 'send-to-dia-market-confirmation-content',
  imports: [SimpleActionConfirmationFormComponent],
  template: `
    <simple-action-confirmation-form
      confirmLabel="confirmAndSend"
      [appraisal]="appraisal()"
      [trim]="trim()"
      [odometerDisplay]="odometerDisplay()"
      [adjustmentTotals]="adjustmentTotals()"
      (onSubmit)="actionsService.sendToDiaMarket()"
      (onCancel)="onCancel()"
    />
  `,
})
export class SendToDiaMarketConfirmationContentComponent extends ConfirmationContentDirective {}
