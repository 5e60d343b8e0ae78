/*
 * Works out the label, price and remark of the offer that a report states. The price is the
 * dealer's own if one is in force, otherwise the computed one. `ownPriceOf` decides this for the
 * label, the price and `isKeptFromCustomer` alike, so the name and the amount can't disagree about
 * whose price it is. The remark depends on the report type: the dealer's tells the original offer,
 * any other the increase.
 */
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import type { TranslationService } from '@app/core/translation/translation.service';
import { dateDisplay, parseDate } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { isPromised, isRaised, raiseOf } from '@app/vehicle/record/model/rules/kind';
import type { AppraisalPricingState } from '@app/vehicle/record/pricing/pricing-state';

/** The price that a report states, in the words of its reader. */
export interface ReportOffer {
  /**
   * Empty when there is no translation key and the price is neither raised nor the dealer's own.
   */
  label: string;
  /**
   * Formatted for display, or the translated 'na' when there is no price; zero counts as none.
   */
  price: string;
  /** How it came about: the dealer reads what it was before, the customer what was added. */
  remark: string | null;
}

/**
 * Consumer reports show the guarantee's label in place of this key.
 */
const PARTNER_OFFER = 'quorvaneInstantOffer';
const GUARANTEE = 'tradeInsuranceGuarantee';

type Translate = (key: string) => string;

/** What the dealer writes on the report in place of the computed price. */
const ownPriceOf = (appraisal: Appraisal): number | null =>
  (!!appraisal.user_offer_price_enabled && !isPromised(appraisal) && appraisal.user_offer_price) ||
  null;

/** A price that the dealer has named himself is meant for the customer. */
export const isKeptFromCustomer = (appraisal: Appraisal): boolean =>
  !!appraisal.suppressConsumerPrice && !isRaised(appraisal) && !ownPriceOf(appraisal);

export function offerOf(
  appraisal: Appraisal,
  pricing: AppraisalPricingState,
  type: ReportType,
  translation: TranslationService,
): ReportOffer {
  const key = pricing.targetTradeTranslationString;
  const translate: Translate = (text) => translation.translate(text);
  return {
    label: offerLabelOf(appraisal, key, type, translate),
    price: priceOf(appraisal, pricing) ?? translate('na'),
    remark:
      type === 'dealer'
        ? originalOfferOf(appraisal, pricing, translate)
        : increaseOf(appraisal, pricing, translation),
  };
}

/** What a report calls the price that it states. */
export function offerLabelOf(
  appraisal: Appraisal,
  key: string | null,
  type: ReportType,
  translate: Translate,
): string {
  // Checked before the own price, since an appraisal can have both and the raise then gives the
  // name.
  if (isRaised(appraisal)) return translate('dealerOffer');
  if (ownPriceOf(appraisal)) return appraisal.dealer ?? '';
  if (!key) return '';
  return translate(type === 'consumer' && key === PARTNER_OFFER ? GUARANTEE : key);
}

function priceOf(appraisal: Appraisal, pricing: AppraisalPricingState): string | null {
  // `ownPriceOf` turns a zero or disabled price into null, so `??` moves on to the computed price:
  // an enabled own price of 0 still prints `targetTradeOrDealerOffer`.
  const price = ownPriceOf(appraisal) ?? pricing.targetTradeOrDealerOffer;
  return price ? dollarDisplay(price) : null;
}

function originalOfferOf(
  appraisal: Appraisal,
  { originalOffer, targetTradeTranslationString: key }: AppraisalPricingState,
  translate: Translate,
): string | null {
  const { user_offer_price_enabled: isOwn, user_offer_price: price } = appraisal;
  // There is something to compare only if an own price is enabled and set and the offer it
  // replaced is known by key and amount.
  if (!isOwn || !price || !key || !originalOffer) return null;
  const label = translate(key === PARTNER_OFFER ? GUARANTEE : key);
  return `${label} ${translate('originally')} ${dollarDisplay(originalOffer)}`;
}

function increaseOf(
  appraisal: Appraisal,
  { targetTrade, instantOffer }: AppraisalPricingState,
  translation: TranslationService,
): string | null {
  if (!targetTrade || !isRaised(appraisal)) return null;
  // The expiry part is added only if this gives a date.
  const until = parseDate(appraisal.advancedBidExpireDate);
  // Joined with spaces: a raise of 500 on an instant offer of 10000 reads as the increase, 500,
  // 'from' and 10000. A missing instant offer is printed as zero.
  return [
    translation.translate('dealerIncrease'),
    dollarDisplay(raiseOf(appraisal)),
    translation.translate('from'),
    dollarDisplay(instantOffer ?? 0),
    ...(until ? [translation.label('expires', dateDisplay(until))] : []),
  ].join(' ');
}
