import type { ReportType } from '@app/appraisal/condition-report/report-type';
import { dateDisplay, parseDate } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { addDollars } from '@app/vehicle/record/pricing/money';
import type { AppraisalPricingState } from '@app/vehicle/record/pricing/pricing-state';

/** The price that a report states, in the words of its reader. */
export interface ReportOffer {
  label: string;
  price: string;
  /** How it came about: the dealer reads what it was before, the customer what was added. */
  remark: string | null;
}

const PARTNER_OFFER = 'quorvaneInstantOffer';
const GUARANTEE = 'tradeInsuranceGuarantee';

type Translate = (key: string) => string;

/** A price that the dealer has named himself is meant for the customer. */
export const isKeptFromCustomer = (appraisal: Appraisal): boolean =>
  !!appraisal.suppressConsumerPrice && !appraisal.advanceBid && !appraisal.user_offer_price_enabled;

export function offerOf(
  appraisal: Appraisal,
  pricing: AppraisalPricingState,
  type: ReportType,
  translate: Translate,
): ReportOffer {
  const key = pricing.targetTradeTranslationString;
  return {
    label: offerLabelOf(appraisal, key, type, translate),
    price: priceOf(appraisal, pricing) ?? translate('na'),
    remark:
      type === 'dealer'
        ? originalOfferOf(appraisal, pricing, translate)
        : increaseOf(appraisal, pricing, translate),
  };
}

/** What a report calls the price that it states. */
export function offerLabelOf(
  appraisal: Appraisal,
  key: string | null,
  type: ReportType,
  translate: Translate,
): string {
  if (appraisal.advancedBidExpireDate) return translate('dealerOffer');
  if (appraisal.user_offer_price_enabled) return appraisal.dealer ?? '';
  if (!key) return '';
  return translate(type === 'consumer' && key === PARTNER_OFFER ? GUARANTEE : key);
}

function priceOf(appraisal: Appraisal, pricing: AppraisalPricingState): string | null {
  const { user_offer_price, user_offer_price_enabled, advanceBid } = appraisal;
  if (user_offer_price_enabled && !advanceBid) {
    return user_offer_price == null ? '' : dollarDisplay(user_offer_price);
  }
  const price = pricing.targetTradeOrDealerOffer;
  return price ? dollarDisplay(price) : null;
}

function originalOfferOf(
  appraisal: Appraisal,
  { originalOffer, targetTradeTranslationString: key }: AppraisalPricingState,
  translate: Translate,
): string | null {
  if (!appraisal.user_offer_price_enabled || !key || !originalOffer) return null;
  const label = translate(key === PARTNER_OFFER ? GUARANTEE : key);
  return `${label} ${translate('originally')} ${dollarDisplay(originalOffer)}`;
}

/** A raise counts on top of a value that the dealer has set, and by itself without one. */
function increaseOf(
  { advanceBid, advancedBidExpireDate }: Appraisal,
  { targetTradeOrDealerOffer, targetTrade, instantOffer }: AppraisalPricingState,
  translate: Translate,
): string | null {
  if (!targetTradeOrDealerOffer || !advanceBid || advanceBid < 0) return null;
  const increase = addDollars(targetTradeOrDealerOffer, -targetTrade, advanceBid);
  const until = parseDate(advancedBidExpireDate);
  return [
    translate('dealerIncrease'),
    dollarDisplay(increase),
    translate('from'),
    dollarDisplay(instantOffer ?? 0),
    ...(until ? [`${translate('expires')}: ${dateDisplay(until)}`] : []),
  ].join(' ');
}
