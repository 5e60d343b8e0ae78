/*
 * Shows the form for the open appraisal and turns what is submitted into a push. The submitted
 * value goes through CtaRunService to the push service, joined on the way by the trim, odometer
 * and adjustments of the open vehicle. After a success the user is told and, if this view is still
 * there, taken back to the actions.
 */
import { Component, inject } from '@angular/core';
import { InventoryProvider } from '@app/vehicle/record/model/codes';
import { ConfirmationContentDirective } from '../column/confirmation-content.directive';
import { CtaRunService } from '../engine/cta-run.service';
import { CtaType } from '../engine/cta-type';
import { InventoryPushService } from './inventory-push.service';
import type { InventoryPushBody, SendToInventoryFormValue } from './push-event';
import { SendToInventoryFormComponent } from './send-to-inventory-form.component';

/** Puts the open vehicle into the dealer's inventory feed. */
@Component({
  selector: 'send-to-inventory-content',
  imports: [SendToInventoryFormComponent],
  template: `
    @if (appraisal()) {
      <send-to-inventory-form
        [type]="formType()"
        [appraisal]="appraisal()"
        [trim]="trim()"
        [odometerDisplay]="odometerDisplay()"
        [adjustmentTotals]="adjustmentTotals()"
        [disabled]="isSending()"
        (onSubmit)="send($event)"
        (onCancel)="onCancel()"
      />
    }
  `,
})
export class SendToInventoryContentComponent extends ConfirmationContentDirective {
  private readonly pushService = inject(InventoryPushService);
  private readonly run = inject(CtaRunService);

  /**
   * The flag lives in the shared service, so a form opened again during a running push is disabled
   * too.
   */
  protected readonly isSending = this.pushService.selectSignal(({ isSending }) => isSending);

  protected send(value: SendToInventoryFormValue): Promise<void> {
    const push = async (id: number): Promise<void> => {
      // On false the push service has already told the user why, so a second message would be one
      // too many.
      if (!(await this.pushService.pushNewInventory(this.bodyOf(value)))) return;
      // The user may have gone on to another view.
      if (!this.destroyed$.closed) void this.actionsService.navigateToActionsLanding();
      this.run.tell('Success', 'successfullySentToInventory', id);
    };
    return this.run.once(CtaType.SendToInventory, push, {
      // This variant rejects when the fetch fails. fetchVehiclePushEvent would answer null
      // instead, which reads the same as no push being on its way.
      lookAgain: () => this.pushService.lookAgain(),
      // The asking price was meant for the vehicle as the form has shown it.
      amount: () => this.appraisalStore.getState().pricing.targetTrade,
    });
  }

  /**
   * Called when the push itself runs, so trim, odometer and adjustments are those of that moment,
   * while the form value is the one submitted. Prices left empty go out as 0: a purchase price of
   * 1250 with no asking price is sent as 1250 and 0.
   */
  private bodyOf(value: SendToInventoryFormValue): InventoryPushBody {
    return {
      provider_key: InventoryProvider.Homenet,
      provider_dealer_id: this.pushService.vexaDealerId,
      appraisal_id: this.appraisalStore.getAppraisal().id as number,
      stock_number: value.stockNumber ?? '',
      trim: this.trim(),
      odometer: this.odometerService.getState().value,
      adjustments: this.adjustmentTotals(),
      purchase_price: value.purchasePrice ?? 0,
      asking_price: value.askingPrice ?? 0,
      comments: value.comments,
      push_disabled: false,
    };
  }
}
