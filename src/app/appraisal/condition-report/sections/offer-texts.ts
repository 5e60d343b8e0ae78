import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { ReportType } from '../report-type';

const PARTNER_OFFER = 'quorvaneInstantOffer';
const GUARANTEE = 'tradeInsuranceGuarantee';

type Translate = (key: string) => string;

/** What a report calls the price that it states. */
export function offerLabelOf(
  appraisal: Appraisal | null,
  key: string | null,
  type: ReportType,
  translate: Translate,
): string {
  if (!appraisal) return '';
  if (appraisal.advancedBidExpireDate) return translate('dealerOffer');
  if (appraisal.user_offer_price_enabled) return appraisal.dealer ?? '';
  if (!key) return '';
  return translate(type === 'consumer' && key === PARTNER_OFFER ? GUARANTEE : key);
}

/** What stood there before the dealership set a value of its own. */
export function originalOfferLabelOf(
  appraisal: Appraisal | null,
  key: string | null,
  translate: Translate,
): string {
  if (!appraisal?.user_offer_price_enabled || !key) return '';
  return `${translate(key === PARTNER_OFFER ? GUARANTEE : key)} ${translate('originally')}`;
}
