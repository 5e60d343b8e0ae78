import type { Appraisal } from '../appraisal';
import {
  APPRAISAL_STATUSES,
  AppraisalOrigin,
  AppraisalType,
  isGroundedStatus,
  OfferType,
  isOfferReviewStatus,
} from '../codes';
import { isOne, isZero } from '../loose';

type MaybeAppraisal = Appraisal | null | undefined;

export const isAppraisal = (appraisal: MaybeAppraisal): boolean =>
  isOne(appraisal?.isStartedAppraisal);

export const isProspect = (appraisal: MaybeAppraisal): boolean =>
  isZero(appraisal?.isStartedAppraisal);

export const isOffer = (appraisal: MaybeAppraisal): boolean =>
  isOfferReviewStatus(appraisal?.status);

export const submittedForOffer = isOffer;

export const isGrounded = (appraisal: MaybeAppraisal): boolean =>
  isGroundedStatus(appraisal?.status);

export const isArchived = (appraisal: MaybeAppraisal): boolean => isOne(appraisal?.archived);

export const isExpired = (appraisal: MaybeAppraisal): boolean =>
  appraisal?.status === APPRAISAL_STATUSES.EXPIRED;

export const isServiceDrive = (appraisal: MaybeAppraisal): boolean =>
  appraisal?.appraisal_origin === AppraisalOrigin.SERVICE_LANE;

export const isUnderWarranty = (appraisal: MaybeAppraisal): boolean =>
  isOne(appraisal?.service_status?.underWarranty);

/** What the dealer offers above the instant offer. Nothing where that was taken. */
export const raiseOf = (appraisal: MaybeAppraisal): number =>
  (appraisal?.offerType !== OfferType.LIQUIDATE && appraisal?.advanceBid) || 0;

export const isRaised = (appraisal: MaybeAppraisal): boolean => raiseOf(appraisal) > 0;

/** Somebody bids on the vehicle, or was offered more for some days: he counts on what was said. */
export const isPromised = (appraisal: MaybeAppraisal): boolean =>
  isRaised(appraisal) || !!appraisal?.ma_offer_potential_id || !!appraisal?.advancedBidExpireDate;

/** Of an appraisal, or its row in a list. Some records have only the price, others only the mark. */
export const isPurchased = (
  record: { is_acquired?: unknown; purchase_price?: unknown } | null | undefined,
): boolean => !!record?.is_acquired || Number(record?.purchase_price) > 0;

export const sentToHvms = (appraisal: MaybeAppraisal): boolean => !!appraisal?.hvms_report_url;

export const userInAppraisalDealership = (
  appraisal: MaybeAppraisal,
  dealerName: string | null | undefined,
): boolean => !!dealerName && dealerName === appraisal?.dealer;

export const isInOfferReview = (appraisal: MaybeAppraisal): boolean =>
  isOffer(appraisal) && !isArchived(appraisal);

/** Nothing for a new record, which is neither yet. */
export function getStartedAppraisalType(appraisal: MaybeAppraisal): AppraisalType | undefined {
  if (appraisal?.isStartedAppraisal === undefined) return undefined;
  return isAppraisal(appraisal) ? AppraisalType.APPRAISAL : AppraisalType.PROSPECT;
}
