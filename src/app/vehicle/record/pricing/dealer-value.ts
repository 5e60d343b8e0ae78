import { parseDate } from '@app/core/utils/dates';
import { endOfDay } from 'date-fns';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import { addDollars } from './money';

/** What is left of a raise that has ended: nothing. */
export const NO_RAISE = {
  advanceBid: null,
  advancedBidExpireDate: null,
  user_offer_price: null,
  user_offer_price_enabled: 0,
} as const satisfies Partial<Appraisal>;

/** The last day still counts. */
export function endOfRaise(appraisal: Appraisal | null | undefined): Date | null {
  const lastDay = parseDate(appraisal?.advancedBidExpireDate);
  return lastDay && endOfDay(lastDay);
}

/** Without a date nothing is running. */
export function isAdvancedBidExpired(appraisal: Appraisal | null | undefined): boolean {
  const end = endOfRaise(appraisal);
  return !end || end.getTime() < Date.now();
}

export const hasRaiseEnded = (appraisal: Appraisal): boolean =>
  !!appraisal.advancedBidExpireDate && isAdvancedBidExpired(appraisal);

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

/**
 * The fields of the record that say by how much the dealer raises the offer now. His total stays where
 * it is while the offer below it moves; once that is higher, it counts.
 */
export function raiseNow(appraisal: Appraisal, instantOffer: number): Partial<Appraisal> {
  if (hasRaiseEnded(appraisal)) return NO_RAISE;
  const value = countingDealerValue(appraisal);
  return value === null ? {} : { advanceBid: Math.max(0, addDollars(value, -instantOffer)) };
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
