/*
 * Reads damage tables and display names from a vehicle that may be absent, and turns fault codes
 * into text. A missing vehicle or table gives undefined for the damage data, and a missing vehicle
 * gives null for the names.
 */
import { joinNonEmpty } from '@app/core/utils/texts';
import type { DamageFault, DamageTable, InteriorTable, VehicleValuation } from './vehicle';

type MaybeVehicle = VehicleValuation | null | undefined;

export const getBodyDamageData = (vehicle: MaybeVehicle): DamageTable | undefined =>
  vehicle?.condition_ext_adjustments?.exterioradj;

export const getInteriorDamageData = (vehicle: MaybeVehicle): InteriorTable | undefined =>
  vehicle?.condition_int_adjustments?.interioradj;

export const getWheelDamageData = (vehicle: MaybeVehicle): DamageFault[] | undefined =>
  getBodyDamageData(vehicle)?.['wheel'];

export const ymmt = (vehicle: MaybeVehicle): string | null =>
  vehicle ? joinNonEmpty([vehicle.year, vehicle.make, vehicle.model, vehicle.style], ' ') : null;

export const yearMakeModel = (vehicle: MaybeVehicle): string | null =>
  vehicle ? joinNonEmpty([vehicle.year, vehicle.make, vehicle.model], ' ') : null;

/** Fault codes come as numbers or texts; the damage records hold texts. */
export function stringifyFaults(table: DamageTable): DamageTable {
  // Edits the rows in place, so the caller's table changes too. flat() joins the lists of all
  // categories into one.
  for (const fault of Object.values(table).flat()) {
    fault.fault = String(fault.fault);
    // Goes one level down: parts inside a part's own desc keep their codes as they came.
    for (const part of fault.desc ?? []) part.fault = String(part.fault);
  }
  return table;
}
