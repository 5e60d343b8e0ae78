import { parseDate } from '@app/core/utils/dates';
import { endOfDay } from 'date-fns';
import type { Appraisal } from '../model/appraisal';
import { isRaised } from '../model/rules/kind';
import type { VehicleValuation } from '../model/vehicle';
import { addDollars } from './money';

/** Once over, a raise has left the record. */
export { isRaised as hasAdvanceBid };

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
export const isAdvancedBidExpired = (appraisal: Appraisal | null | undefined): boolean =>
  Number(endOfRaise(appraisal)) <= Date.now();

/**
 * What the record says of the dealer's raise now. His total stays where it is while the offer below it
 * moves; once that is higher, it counts.
 */
export function raiseNow(appraisal: Appraisal, instantOffer: number): Partial<Appraisal> {
  const { advanceBid, advancedBidExpireDate } = appraisal;
  if (advancedBidExpireDate && isAdvancedBidExpired(appraisal)) return NO_RAISE;
  const total = getManualDealerValue(appraisal, addDollars(instantOffer, advanceBid));
  const raise = Math.max(0, addDollars(total, -instantOffer));
  return raise === (advanceBid ?? 0) ? {} : { advanceBid: raise };
}

export const getManualDealerValue = (appraisal: Appraisal, targetTrade: number): number =>
  (!appraisal.ma_offer_potential_id &&
    !isAdvancedBidExpired(appraisal) &&
    appraisal.user_offer_price) ||
  targetTrade;

export const hasManualDealerValueAndNotFromMA = (
  appraisal: Appraisal | null | undefined,
): boolean => isRaised(appraisal) && !appraisal?.ma_offer_potential_id;

export const getCurrentInstantOffer = (
  advanceBid: number | null | undefined,
  targetTrade: number,
): number => addDollars(targetTrade, -(advanceBid ?? 0));

export const getCurrentDealerAdjustmentValue = (
  { user_offer_price: total, advanceBid }: Appraisal,
  targetTrade: number,
): number => (total ? addDollars(total, -getCurrentInstantOffer(advanceBid, targetTrade)) : 0);

export const calculateDealerIncreaseAmount = (props: {
  advanceBid?: number | null;
  isFromMarketplaceAutomation?: boolean;
  totalConditionAdjustments?: number | null;
}): number =>
  addDollars(
    props.advanceBid,
    props.isFromMarketplaceAutomation ? 0 : props.totalConditionAdjustments,
  );

/** A claim has its own amount, asked from the back end; else the vehicle's flat one applies. */
export function calculateVhrAdjustment(
  claimDamage: number | null | undefined,
  fetchedAdjustment: number | null | undefined,
  vehicle: VehicleValuation | null | undefined,
): number {
  return (claimDamage ? fetchedAdjustment : vehicle?.conditionadj?.badCarfaxAdj) ?? 0;
}
