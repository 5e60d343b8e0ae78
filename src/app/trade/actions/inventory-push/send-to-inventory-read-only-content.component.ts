/*
 * Shows the form, disabled, with the values rebuilt from the event of a push that isn't complete.
 * It reads them from the push service's state and sends nothing. As soon as that state holds no
 * event, the user is taken back to the actions.
 */
import { Component, inject } from '@angular/core';
import { filter, take } from 'rxjs';
import { ConfirmationContentDirective } from '../column/confirmation-content.directive';
import { InventoryPushService } from './inventory-push.service';
import { SendToInventoryFormComponent } from './send-to-inventory-form.component';

/** What was sent with the push that is still on its way. */
@Component({
  selector: 'send-to-inventory-read-only-content',
  imports: [SendToInventoryFormComponent],
  template: `
    @if (push().submittedAdjustments; as adjustments) {
      <send-to-inventory-form
        disabled
        [type]="formType()"
        [appraisal]="appraisal()"
        [odometerDisplay]="odometerDisplay()"
        [adjustmentTotals]="adjustments"
        [initialFormValue]="push().submittedFormValue"
        (onCancel)="onCancel()"
      />
    }
  `,
})
export class SendToInventoryReadOnlyContentComponent extends ConfirmationContentDirective {
  private readonly pushService = inject(InventoryPushService);
  protected readonly push = this.pushService.selectSignal((state) => state);

  constructor() {
    super();
    // A null pushEvent means that the push is complete or that the state was cleared, as for
    // another vehicle. The adjustments become null in the same step, so the form disappears as
    // well. Taking one keeps later states from navigating again.
    const finished$ = this.pushService.state$.pipe(
      filter(({ pushEvent }) => !pushEvent),
      take(1),
    );
    this.takeUntilDestroyed(finished$).subscribe(
      () => void this.actionsService.navigateToActionsLanding(),
    );
  }
}
