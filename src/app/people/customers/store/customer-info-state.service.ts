/*
 * Keeps a flat copy of the open appraisal's customer fields, together with translated texts for
 * display. Data runs in a circle: an emission of appraisal$ rebuilds the state, and a change is
 * written to the appraisal store rather than to this state, so that it returns through the same
 * subscription.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { numericToBoolean } from '@app/core/common/flags';
import { TranslationService } from '@app/core/translation/translation.service';
import { type Choice, findChoice } from '@app/ui/forms/inputs/choice';
import type { AppraisalCustomerFields } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalOriginChoice } from '@app/vehicle/rows/choices';
import {
  CustomerInfo,
  type CustomerInfoDisplays,
  contactTimes,
  paymentTypes,
  timeframes,
} from './customer-info';

/** The customer of the open appraisal. Follows the appraisal, and carries every change back to it. */
@Injectable({ providedIn: 'root' })
export class CustomerInfoStateService extends BaseStore<CustomerInfo> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly translation = inject(TranslationService);

  constructor() {
    super(CustomerInfo.create());
    this.takeUntilDestroyed(this.appraisalStore.appraisal$).subscribe((appraisal) => {
      // This result has a value for each field, so a field that the new appraisal lacks falls back
      // to its default instead of keeping the previous customer's value.
      const info = CustomerInfo.fromAppraisal(appraisal);
      this.setState({ ...info, ...this.displaysOf(info) });
    });
  }

  /** The one way for every field: status, disposition, timeframe, origin and all others. */
  updateCustomerInfo(changes: Partial<AppraisalCustomerFields>): void {
    // Values equal to the present ones end here, so leaving a field untouched causes no save
    // request.
    if (!this.wouldResultInStateChange(changes, this.state)) return;
    // The appraisal takes the change at once; only the request to the server waits.
    this.appraisalStore.setPartialAppraisal(changes);
    this.appraisalStore.saveAppraisalDebounced();
  }

  private displaysOf(info: CustomerInfo): CustomerInfoDisplays {
    const isInterested = numericToBoolean(info.isinterestednewvehicle);
    // Without an answer this holds 'common.no' too, so isInterested is tested for null again
    // before the text is used.
    const interest = isInterested ? 'common.yes' : 'common.no';
    return {
      appraisal_origin_translation: this.textOf(
        AppraisalOriginChoice.labelOf(info.appraisal_origin),
      ),
      isinterestednewvehicle_display: this.textOf(isInterested === null ? null : interest),
      expect_transact_months_display: this.labelOf(info.expect_transact_months, timeframes),
      best_time_to_contact_display: this.labelOf(info.best_time_to_contact, contactTimes),
      makingpaymenttype_display: this.labelOf(info.makingpaymenttype, paymentTypes),
    };
  }

  /**
   * An id that isn't among the choices gives null, not the raw id.
   */
  private labelOf(id: unknown, choices: readonly Choice[]): string | null {
    return this.textOf(findChoice(id, choices)?.label as string | undefined);
  }

  private textOf(key: string | null | undefined): string | null {
    return key ? this.translation.translate(key) : null;
  }
}
