/*
 * Confirms a send through the shared template; the base class closes the view with the message
 * named here as soon as the disclosures become an estimate, so `send` needs no check.
 */
import { Component } from '@angular/core';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';
import { DetailedConditionContentDirective } from './detailed-condition-content.directive';

@Component({
  selector: 'send-to-ias-confirmation-content',
  imports: [SimpleActionConfirmationFormComponent],
  templateUrl: './send-confirmation.html',
})
export class SendToIasConfirmationContentComponent extends DetailedConditionContentDirective {
  protected readonly refusalKey = 'ctaSendToIasErrorCantSendInEstimateMode';
  protected readonly send = () => this.actionsService.sendToIas();
}
