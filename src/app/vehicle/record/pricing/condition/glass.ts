/*
 * Turns an appraisal's glass defects into the section's state, with the severities judged by the
 * vehicle's body damage table and keyed by part name.
 */
import type { Appraisal, DefectRecord } from '../../model/appraisal';
import type { DamageTable, VehicleValuation } from '../../model/vehicle';
import { getBodyDamageData } from '../../model/vehicle-readers';
import { calculateGlassDamageTotal, getGlassDamages, getGlassLocations } from './defects';
import {
  type DamageState,
  type Severities,
  type Severity,
  SEVERE,
  pickParts,
  severityOf,
} from './severities';

export type GlassState = DamageState;

export const getDefectTypes = (): string[] => getGlassLocations().map(({ key }) => key);

/**
 * Glass has no table of its own: its parts are picked out of the body's.
 */
export const getAdjustmentsFromVehicle = (
  vehicle: VehicleValuation | null | undefined,
): DamageTable => pickParts(getBodyDamageData(vehicle) ?? {}, getDefectTypes());

export const getSeverityValue = (
  part: string,
  damages: readonly DefectRecord[],
  table: DamageTable,
): Severity =>
  severityOf(
    damages.filter(({ defect }) => defect.type === part),
    (damage) => isMajorDefect(damage, table),
  );

/**
 * Each glass part gets an entry, also one without damage, for which severityOf receives an empty
 * list.
 */
export const calculateSeverities = (
  damages: readonly DefectRecord[],
  table: DamageTable,
): Severities =>
  Object.fromEntries(
    getDefectTypes().map((part) => [part, getSeverityValue(part, damages, table)]),
  );

/**
 * Compares the whole issue with the fault, without the sub-faults that the body looks at; an
 * unknown part or fault isn't major.
 */
export const isMajorDefect = ({ defect, issue }: DefectRecord, table: DamageTable): boolean =>
  !!table[defect.type ?? '']?.some(({ fault, severity }) => fault === issue && severity === SEVERE);

export function getResetState(
  appraisal: Appraisal,
  vehicle: VehicleValuation | null | undefined,
): GlassState {
  const damages = getGlassDamages(appraisal);
  return {
    damages,
    price: calculateGlassDamageTotal(appraisal),
    severities: calculateSeverities(damages, getAdjustmentsFromVehicle(vehicle)),
    count: damages.length,
  };
}
