/*
 * Prices an appraisal from its record and its vehicle. totalsOf reduces every section to one
 * amount, rerunPricingCalculations turns these into prices, and priceRecord writes the results
 * back into a complete record. The order is fixed: the raise can be settled only once the instant
 * offer is known. Nothing is stored here; the caller gets the new record along with the figures
 * behind it.
 */
import type { UserProfile } from '@app/core/session/model/user';
import { getResetState } from './condition/totals';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import { selectedOptions } from '../model/rules/option-list';
import { raiseNow } from './dealer-value';
import { addDollars } from './money';
import type { AppraisalAdjustments, AppraisalPricingState } from './pricing-state';
import { rerunPricingCalculations } from './rerun-pricing';
import { withTables } from './tables';
import {
  colorsOf,
  badHistoryPrice,
  historyPrice,
  isFirstOwner,
  keysPrice,
  ownerPrice,
  servicePrice,
} from './section-prices';

/** An appraisal with everything that its price is made of. */
export interface PricedRecord {
  /** Complete, as the back end keeps it. */
  appraisal: Appraisal;
  /** All that is worked out of it. */
  prices: Partial<Appraisal>;
  vehicle: VehicleValuation;
  pricing: AppraisalPricingState;
  /**
   * The same amount as totals.adjustments.tradeDesk, kept at hand.
   */
  tradeDeskAdjustment: number;
  totals: RecordTotals;
}

export interface RecordTotals {
  adjustments: AppraisalAdjustments;
  /**
   * The condition's total at the amounts of the vehicle's tables, for an offer without the
   * dealer's own changes.
   */
  disclosuresTotalBeforeManualAdjustments: number | null;
}

/** The totals of all sections, from the record and its vehicle alone. */
export function totalsOf(
  appraisal: Appraisal,
  vehicle: VehicleValuation,
  profile: UserProfile | null | undefined,
): RecordTotals {
  // The country comes from the dealer's profile; without a profile the checklists are seeded
  // without one.
  const { _calc: condition } = getResetState(appraisal, vehicle, profile?.dealer.country);
  const { color, intColor } = colorsOf(appraisal, vehicle.conditionadj);
  // Each amount is a plain number, with 0 for what is missing, so that calcTotalAdjustment can
  // simply add them up.
  return {
    adjustments: {
      colors: addDollars(color.adj, intColor.adj),
      disclosures: condition.totalPrice ?? 0,
      keys: keysPrice(appraisal.keyfobb, vehicle.keyfobb_adjustments),
      odometer: appraisal.odometer_adj ?? 0,
      options: addDollars(...selectedOptions(appraisal, vehicle).map(({ amt }) => amt)),
      originalOwner: ownerPrice(isFirstOwner(appraisal), vehicle.conditionadj?.origOwner),
      serviceStatus: servicePrice(appraisal.service_status ?? {}, vehicle.conditionadj),
      tradeDesk: addDollars(...(vehicle.trade_desk_adjustments ?? []).map(({ amount }) => amount)),
      vehicleHistory: historyPrice(appraisal, vehicle),
    },
    disclosuresTotalBeforeManualAdjustments: condition.totalPriceBeforeManualAdjustments,
  };
}

/** The prices follow from what the record says and from its vehicle, and from nothing else. */
export function priceRecord(
  appraisal: Appraisal,
  vehicle: VehicleValuation,
  profile: UserProfile | null | undefined,
): PricedRecord {
  const totals = totalsOf(appraisal, vehicle, profile);
  const pricing = rerunPricingCalculations(
    appraisal,
    vehicle,
    totals.adjustments,
    profile,
    badHistoryPrice(appraisal, vehicle),
    totals.disclosuresTotalBeforeManualAdjustments,
  ) as AppraisalPricingState;
  // The raise is measured against the new instant offer: a running manual total of 10,000 over an
  // offer of 9,500 gives an advanceBid of 500. If the record already says so, raiseNow adds
  // nothing.
  const prices = { ...pricesOfRecord(pricing), ...raiseNow(appraisal, pricing.instantOffer ?? 0) };
  // The prices come last, so they replace the old ones in the record.
  return {
    appraisal: { ...withTables(appraisal, vehicle), ...prices },
    prices,
    vehicle,
    pricing,
    totals,
    tradeDeskAdjustment: totals.adjustments.tradeDesk,
  };
}

/**
 * Also the source of the type of pricesOfRecord, so a name added here must be filled in there.
 */
export const PRICES = ['trade', 'originalOffer', 'market', 'targetRetail'] as const;

/** The prices that an appraisal's record holds. */
export const pricesOfRecord = (
  pricing: AppraisalPricingState,
): Pick<Appraisal, (typeof PRICES)[number]> => ({
  trade: pricing.tradePrice,
  originalOffer: pricing.originalOffer,
  market: pricing.targetAuction,
  targetRetail: pricing.targetRetail,
});
