/*
 * Flattens the state of an appraisal and its adjustments into one plain record. Sums are copied,
 * not worked out, and a missing vehicle or appraisal leaves its keys undefined instead of
 * throwing.
 */
import type { DisclosuresState } from '@app/vehicle/record/pricing/condition/disclosures-state';
import type { AppraisalState } from '@app/vehicle/record/store/appraisal-state';

/**
 * Sums that the caller brings along. `condition` comes whole, as the total, the tires and the
 * wheels are all read from it.
 */
interface Totals {
  colors: number;
  options: number;
  condition: DisclosuresState;
}

/** The vehicle with its prices, in the form that the readers of feedback know. */
export function describeVehicle(
  { appraisal, vehicle, pricing, fullVhrAdjustment }: AppraisalState,
  { colors, options, condition }: Totals,
): Record<string, unknown> {
  // Keys without a source in the state are still filled, with fixed values. For `vhradj`, `??`
  // passes over null and undefined only: an adjustment of 0 stands, even if `fullVhrAdjustment` is
  // 500.
  return {
    basemiles: vehicle?.basemiles,
    coloradj: colors,
    conditionadj: condition._calc.totalPrice,
    currentMileage: appraisal?.odometer,
    guid: vehicle?.guid,
    make: vehicle?.make,
    marketready: pricing.targetAuction,
    mileageadj: appraisal?.odometer_adj,
    model: vehicle?.model,
    optionsadj: options,
    panelsrepairedadj: 0,
    panelstorepairadj: 0,
    pdradj: 0,
    projectedmarketready: null,
    projectedtradein: null,
    raw: '',
    retail: vehicle?.retail,
    retailoptionsadj: 0,
    style: vehicle?.style,
    tireadj: condition.tires.totalTiresPrice,
    toggleadj: 0,
    tradein: pricing.targetTrade,
    vhradj: appraisal?.vhrAdjustment ?? fullVhrAdjustment,
    vhramount: 0,
    vin: appraisal?.vin,
    wheeladj: condition.tires.totalWheelsPrice,
    year: vehicle?.year,
  };
}
