/*
 * Updates the consumer on the offer, and on the appraisal if asked to, and then has a text message
 * sent that requests photos. The dialog starts with the consumer as read from AppraisalStore, and
 * its submit comes back to updateOfferAndSendText. That method checks its preconditions, merges
 * the edits into the current record, waits for the updates and only then hands the message to
 * DeliveryService. Missing data and failed updates reject, while an obstacle or a refusal is
 * returned as text.
 */
import { Injectable, inject } from '@angular/core';
import { defaultDialogConfig } from '@app/core/common/constants';
import type { Translatable } from '@app/core/common/translatable';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { replyOf } from '@app/core/session/http/outcome';
import { changesSince } from '@app/core/utils/changes-since';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { DeliveryService } from '@app/trade/actions/engine/delivery.service';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { RecordFieldsService } from '@app/trade/actions/engine/record-fields.service';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { firstValueFrom } from 'rxjs';
import { QuillonOfferEndpoints } from '../messages/quillon-offer-endpoints';
import { ConsumerPhotoRequestForm } from './consumer-photo-request-form';

export const NOT_SENT = 'consumerPhotoRequest.alert.send.error';

/** Asks the consumer behind an offer by text message for photos of the vehicle. */
@Injectable({ providedIn: 'root' })
export class ConsumerPhotoRequestService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly brontideService = inject(BrontideService);
  private readonly delivery = inject(DeliveryService);
  private readonly dialogs = inject(DialogService);
  private readonly recordFields = inject(RecordFieldsService);
  private readonly run = inject(CtaRunService);

  async openDialog(): Promise<void> {
    // The modal is loaded on demand. It imports this service itself, so a static import here would
    // make the two files depend on each other.
    const load = async () =>
      (await import('./consumer-photo-request-modal.component')).ConsumerPhotoRequestModalComponent;
    await this.dialogs.open(load, this.buildModalConfig());
  }

  isValidPhone(phone: string | null | undefined): boolean {
    // Digits alone, ten to twelve of them: 6145550175 passes, 614-555-0175 does not. A missing
    // phone is tested as empty text and fails.
    return /^\d{10,12}$/.test(phone ?? '');
  }

  buildModalConfig() {
    return { ...defaultDialogConfig, data: { formValue: this.consumerOnRecord() } };
  }

  /**
   * Turns the record's numeric phone into the string that the form edits; a phone of 0 or an empty
   * name becomes null.
   */
  private consumerOnRecord(): ConsumerPhotoRequestForm {
    const { phone, firstname, lastname } = this.appraisalStore.getAppraisal();
    return ConsumerPhotoRequestForm.create({
      phone: phone ? String(phone) : null,
      firstName: firstname || null,
      lastName: lastname || null,
    });
  }

  /**
   * Null once the text is sent, else why not. What differs from the form as it was opened is laid over
   * the consumer as he stands on the record by now: a colleague may have corrected him.
   */
  async updateOfferAndSendText(
    form: ConsumerPhotoRequestForm,
    updatesAppraisal: boolean,
    opened: ConsumerPhotoRequestForm = form,
  ): Promise<string | Translatable | null> {
    // Both are read before the first await, so the offer code and the id belong to the same
    // appraisal.
    const { id, originOfferCode } = this.appraisalStore.getAppraisal();
    if (!id || !originOfferCode) return Promise.reject('No offer code.');
    // Only presence is checked here; the length is left to the caller, who has isValidPhone for
    // it.
    if (!form.phone) return Promise.reject('Phone number is required.');
    const obstacle = await this.run.obstacleTo(PageAction.RequestPhotos);
    if (obstacle) return obstacle.text;
    // Read after the await on purpose. If the form opened with 0175 and only the last name was
    // changed to Lee, a phone corrected to 0199 meanwhile is kept and sent along with Lee.
    const consumer = { ...this.consumerOnRecord(), ...changesSince(opened, form) };
    // Both updates start together, and one failure rejects before any text is sent. When
    // updatesAppraisal is false, Promise.all simply passes that value through.
    await Promise.all([
      this.updateOffer(originOfferCode, consumer),
      updatesAppraisal && this.updateAppraisal(consumer),
    ]);
    const refusal = await this.delivery.send(PageAction.RequestPhotos, id, {
      call: () => this.sendText(originOfferCode),
      refusalOf: () => null,
      hasArrived: null,
    });
    // A refusal without words gets the general one; null stays null, which the modal reads as
    // sent.
    return refusal === '' ? NOT_SENT : refusal;
  }

  updateOffer(offerCode: string, form: ConsumerPhotoRequestForm): Promise<unknown> {
    const { phone, firstName, lastName } = form;
    const request = {
      endpoint: QuillonOfferEndpoints.offerConsumer(offerCode),
      body: { cell_phone: phone, first_name: firstName, last_name: lastName },
    };
    // Subscribing is what sends the request, and an HTTP error becomes a rejection.
    return firstValueFrom(this.brontideService.patchJson(request));
  }

  /** These fields alone: the offer may be taken, and its price agreed. */
  async updateAppraisal({ firstName, lastName, phone }: ConsumerPhotoRequestForm): Promise<void> {
    // The record keeps the phone as a number, so '6145550175' is written as 6145550175, and no
    // phone as null.
    const fields = {
      firstname: firstName ?? undefined,
      lastname: lastName ?? undefined,
      phone: phone ? Number(phone) : null,
    };
    const { id = 0 } = this.appraisalStore.getAppraisal();
    replyOf(await this.recordFields.write(id ?? 0, fields));
  }

  async sendText(offerCode: string): Promise<true> {
    const endpoint = QuillonOfferEndpoints.offerSmsPhotoRequest(offerCode);
    await firstValueFrom(this.brontideService.postJson({ endpoint }));
    return true;
  }
}
