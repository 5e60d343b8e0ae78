/*
 * Confirms a send through the shared template and passes it to the actions service, without the
 * estimate check that DetailedConditionContentDirective adds to other confirmations.
 */
import { Component } from '@angular/core';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';
import { ConfirmationContentDirective } from '../column/confirmation-content.directive';

@Component({
  selector: 'send-to-dia-market-confirmation-content',
  imports: [SimpleActionConfirmationFormComponent],
  templateUrl: './send-confirmation.html',
})
export class SendToDiaMarketConfirmationContentComponent extends ConfirmationContentDirective {
  protected readonly send = () => this.actionsService.sendToDiaMarket();
}
