/*
 * Chooses the trade and market figures from which a vehicle's pricing starts. Both getters ask
 * vehicleHasProjectedPrice, so the two figures switch to the projected ones together, never one
 * without the other. A missing vehicle or figure comes back as null.
 */
import type { VehicleValuation } from '../model/vehicle';

type MaybeVehicle = VehicleValuation | null | undefined;

export const vehicleHasPricing = (vehicle: MaybeVehicle): boolean =>
  !!(vehicle?.trade || vehicle?.projectedtrade);

/** Only projected prices are known. A price that was never sent tells nothing either way. */
export function vehicleHasProjectedPrice(vehicle: MaybeVehicle): boolean {
  if (!vehicle) return false;
  const { trade, market, projectedtrade, projectedmarket } = vehicle;
  return (
    isAboveZero(projectedtrade) &&
    isAboveZero(projectedmarket) &&
    isZeroOrBelow(trade) &&
    isZeroOrBelow(market)
  );
}

export function getVehicleBasePrice(vehicle: MaybeVehicle): number | null {
  if (!vehicle) return null;
  return (vehicleHasProjectedPrice(vehicle) ? vehicle.projectedtrade : vehicle.trade) ?? null;
}

export function getVehicleAuctionBasePrice(vehicle: MaybeVehicle): number | null {
  if (!vehicle) return null;
  return (vehicleHasProjectedPrice(vehicle) ? vehicle.projectedmarket : vehicle.market) ?? null;
}

type Price = number | null | undefined;

const isAboveZero = (price: Price): boolean => (price ?? 0) > 0;

/**
 * Null counts as zero here, while undefined fails: trade null, market 0 and projections of 9000
 * and 9500 give a base price of 9000.
 */
const isZeroOrBelow = (price: Price): boolean => price !== undefined && (price ?? 0) <= 0;
