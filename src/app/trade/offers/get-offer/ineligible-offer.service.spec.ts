/*
 * Checks how the review properties of an appraisal turn into a verdict, a reason and the decision
 * to show the notice. Each row changes a few properties of an otherwise eligible appraisal and
 * calls calcStateFromProps() directly, so no notice is opened.
 */
import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import { ChatStore } from '@app/people/chat/store/chat.store';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { IneligibleOfferService } from './ineligible-offer.service';
import { OfferNoticeService } from './offer-notice.service';
import type { IneligibleOfferProps } from './offer-review';

describe('IneligibleOfferService', () => {
  // Nothing here stands in the way of an offer, so whatever a row reports stems from its own
  // overrides.
  const eligible: IneligibleOfferProps = {
    isTavrenUser: false,
    hasManualDisclosureAdjustment: false,
    hasIneligibleAdjustments: false,
    isDetailedMode: true,
    isUnderWarranty: false,
    hasId: true,
  };
  const manual = { hasManualDisclosureAdjustment: true };
  const warranty = { isUnderWarranty: true };

  // Rows two and three fix the precedence: an edited value outranks the warranty, which outranks
  // ineligible adjustments. The last three stay ineligible with a reason, yet canShow is false.
  it.each([
    [{}, false, false, null],
    [{ ...manual, ...warranty }, true, true, 'dealerEditedValue'],
    [{ ...warranty, hasIneligibleAdjustments: true }, true, true, 'underWarranty'],
    [{ hasIneligibleAdjustments: true }, true, true, 'ineligibleAdjustment'],
    [{ ...manual, isTavrenUser: true }, true, false, 'dealerEditedValue'],
    [{ ...warranty, isDetailedMode: false }, true, false, 'underWarranty'],
    [{ ...warranty, hasId: false }, true, false, 'underWarranty'],
  ])('%o', (props, isIneligibleForOffer, canShow, reason) => {
    setUpAppraisal([
      { provide: ChatStore, useValue: {} },
      { provide: OfferNoticeService, useValue: {} },
      {
        provide: TranslationService,
        useValue: { translateByObject: ({ key }: { key: string }) => key },
      },
    ]);
    // The translation stub returns the key itself, so the message can be compared without any real
    // text.
    const service = TestBed.inject(IneligibleOfferService);
    expect(service.calcStateFromProps({ ...eligible, ...props })).toEqual({
      isIneligibleForOffer,
      canShow,
      message: reason && `ineligibleOffer.${reason}`,
    });
  });
});
