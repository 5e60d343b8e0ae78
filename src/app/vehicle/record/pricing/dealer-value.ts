import { parseDate } from '@app/core/utils/dates';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import { addDollars } from './money';

/** The expiry day itself still counts. Without a date nothing is running. */
export function isAdvancedBidExpired(appraisal: Appraisal | null | undefined): boolean {
  const expiry = parseDate(appraisal?.advancedBidExpireDate);
  return !expiry || new Date().setHours(0, 0, 0, 0) > new Date(expiry).setHours(0, 0, 0, 0);
}

export const hasAdvanceBid = (appraisal: Appraisal | null | undefined): boolean =>
  !!appraisal?.advanceBid && !isAdvancedBidExpired(appraisal);

export const hasManualDealerValueAndNotFromMA = (
  appraisal: Appraisal | null | undefined,
): boolean => hasAdvanceBid(appraisal) && !appraisal?.ma_offer_potential_id;

/** The value that the dealer typed, as long as it counts. */
const countingDealerValue = (appraisal: Appraisal): number | null =>
  (!appraisal.ma_offer_potential_id &&
    !isAdvancedBidExpired(appraisal) &&
    appraisal.user_offer_price) ||
  null;

export const getManualDealerValue = (appraisal: Appraisal, targetTrade: number): number =>
  countingDealerValue(appraisal) ?? targetTrade;

/** The dealer's own value stays where it is while the offer below it moves. */
export function advanceBidAbove(
  appraisal: Appraisal,
  instantOffer: number,
): Appraisal['advanceBid'] {
  const value = countingDealerValue(appraisal);
  return value === null ? appraisal.advanceBid : addDollars(value, -instantOffer);
}

export const getCurrentInstantOffer = (
  advanceBid: number | null | undefined,
  targetTrade: number,
): number => addDollars(targetTrade, -(advanceBid ?? 0));

export function getCurrentDealerAdjustmentValue(appraisal: Appraisal, targetTrade: number): number {
  if (!appraisal.user_offer_price) return 0;
  const instantOffer = getCurrentInstantOffer(appraisal.advanceBid, targetTrade);
  return addDollars(appraisal.user_offer_price, -instantOffer);
}

export function calculateDealerIncreaseAmount(props: {
  advanceBid?: number | null;
  isFromMarketplaceAutomation?: boolean;
  totalConditionAdjustments?: number | null;
}): number {
  return props.isFromMarketplaceAutomation
    ? (props.advanceBid ?? 0)
    : addDollars(props.advanceBid, props.totalConditionAdjustments);
}

/** A claim has its own amount, asked from the back end; else the vehicle's flat one applies. */
export function calculateVhrAdjustment(
  claimDamage: number | null | undefined,
  fetchedAdjustment: number | null | undefined,
  vehicle: VehicleValuation | null | undefined,
): number {
  return (claimDamage ? fetchedAdjustment : vehicle?.conditionadj?.badCarfaxAdj) ?? 0;
}
