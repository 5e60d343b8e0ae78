/*
 * Turns each edit of the share form into the next slice of marketplace state, and words the
 * subject and fixed closing text of an invitation. An edit is merged over the current form, two
 * pure functions judge audience and price, and their verdicts come back as flags beside the merged
 * form. The service stores nothing: the caller hands in the current form and writes the returned
 * partial state itself. Because the price is held against the open appraisal's target auction
 * value, the same form must be judged again when that value changes.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import { possessiveName } from '@app/core/utils/texts';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { audienceDisplayKey } from '../model/choices';
import { ListingVisibility, MarketplaceLimits } from '../model/codes';
import { MarketplaceState } from '../model/marketplace-state';
import type { MarketplaceShareForm } from '../model/share-form';

const { invitesMax, priceExplanationMaxLength, priceMax } = MarketplaceLimits;

/** Judges the form that offers the open appraisal, and writes the invitation's texts. */
@Injectable({ providedIn: 'root' })
export class MarketplaceShareFormService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly translation = inject(TranslationService);

  onFormValueChange(
    change: Partial<MarketplaceShareForm>,
    current: MarketplaceShareForm,
  ): Partial<MarketplaceState> {
    const form = { ...current, ...change };
    const audience = judgeAudience(form);
    const price = judgePrice(form, this.targetAuction);
    // An explanation lives only while the price is above the target: with a target of 15,000, a
    // price of 15,500 keeps it and 14,900 sets it to null. The last entry adds the key
    // createValidationErrors only for an audience other than public, so errors already held for a
    // public listing survive further edits.
    return {
      formValue: {
        ...form,
        priceExplanation: price.priceExceedsTargetAuction ? form.priceExplanation : null,
        messageSubject: this.subjectAfter(change, form),
      },
      formValid:
        !!form.facilitator && audience.isValid && price.isValid && Number(form.titleStatus) > 0,
      formAudienceValid: audience.isValid,
      invitesExceedsMax: audience.invitesExceedsMax,
      priceExceedsTargetAuction: price.priceExceedsTargetAuction,
      priceExceedsMax: price.priceExceedsMax,
      priceExplanationExceedsMaxLength: price.priceExplanationExceedsMaxLength,
      formAudienceDisplay: audienceDisplayKey(form.shareWith),
      ...(form.shareWith !== ListingVisibility.PUBLIC && { createValidationErrors: [] }),
    };
  }

  /** Follows below the seller's own words. */
  getMessageBodyReadonlyText(): string | null {
    const key = 'marketplace.shareForm.message.body.immutableText';
    return this.vexaService.userDealerName
      ? this.translation.translate(key, this.dealerNames)
      : null;
  }

  populateMessageBodyReadonlyText(form: MarketplaceShareForm): MarketplaceShareForm {
    return { ...form, messageBodyReadonly: this.getMessageBodyReadonlyText() };
  }

  getMessageSubject(
    vehicle: Partial<Pick<VehicleValuation, 'make' | 'model' | 'style'>> | null,
    price: number | null,
  ): string {
    return this.translation.translate('marketplace.shareForm.message.subject', {
      ...this.dealerNames,
      make: vehicle?.make ?? '',
      model: vehicle?.model ?? '',
      trim: vehicle?.style ?? '',
      price: dollarDisplay(price) ?? '',
    });
  }

  resetFormProps() {
    return MarketplaceState.resetFormProps(this.getMessageBodyReadonlyText());
  }

  /** Not all languages have a possessive form. */
  private get dealerNames() {
    const dealer = this.vexaService.userDealerName ?? '';
    return { dealer, dealerPossessive: possessiveName(dealer) };
  }

  private get targetAuction(): number {
    return this.appraisalStore.getState().pricing.targetAuction;
  }

  private subjectAfter(
    change: Partial<MarketplaceShareForm>,
    form: MarketplaceShareForm,
  ): string | null {
    // Rewrites the subject only when the edit carries a price or an audience, so typing in the
    // subject field isn't undone by its own change event. Clearing the price to null also leaves
    // the subject as it was.
    if (!change.price && !change.shareWith) return form.messageSubject;
    return form.shareWith === ListingVisibility.PRIVATE
      ? this.getMessageSubject(this.appraisalStore.getVehicle(), form.price)
      : null;
  }
}

function judgeAudience({ shareWith, messageRecipients, messageBodyUser }: MarketplaceShareForm) {
  // Recipients and message count for a private listing only; for another audience it is enough
  // that one is chosen.
  if (shareWith !== ListingVisibility.PRIVATE) {
    return { isValid: !!shareWith, invitesExceedsMax: false };
  }
  const invitesExceedsMax = messageRecipients.length > invitesMax;
  return {
    isValid: !!messageBodyUser && messageRecipients.length > 0 && !invitesExceedsMax,
    invitesExceedsMax,
  };
}

function judgePrice({ price, priceExplanation }: MarketplaceShareForm, targetAuction: number) {
  const amount = price ?? 0;
  const length = priceExplanation?.length ?? 0;
  // A target of 0 sets no bound. With a target of 15,000, a price of 15,500 needs an explanation
  // of at least one character and at most the maximum, while 15,000 exactly needs none.
  const priceExceedsTargetAuction = targetAuction > 0 && amount > targetAuction;
  const priceExplanationExceedsMaxLength = length > priceExplanationMaxLength;
  const isExplained =
    !priceExceedsTargetAuction || (length > 0 && !priceExplanationExceedsMaxLength);
  return {
    priceExceedsTargetAuction,
    priceExplanationExceedsMaxLength,
    priceExceedsMax: amount > priceMax,
    isValid: amount > 0 && amount <= priceMax && isExplained,
  };
}
