/*
 * Works out the state of the body section: its damages, severities by element id, a count and a
 * price. getResetState collects the damages once and hands them to the severities and the count,
 * whereas the price is computed from the appraisal itself. Count and price also cover panels,
 * which aren't in the list of damages.
 */
import type { Appraisal, DefectRecord, PanelRecord } from '../../model/appraisal';
import type { DamageTable, VehicleValuation } from '../../model/vehicle';
import { getBodyDamageData } from '../../model/vehicle-readers';
import { calculateBodyDamageTotal, getBodyDamages, getBodyDefectTypes } from './defects';
import {
  type DamageState,
  type Severities,
  SEVERE,
  pickParts,
  severityByElement,
  splitIssue,
} from './severities';

export type BodyState = DamageState;

/**
 * Keyed by the same part names that getBodyDefectTypes returns for a truck; a part added there
 * needs its elements here to be covered by getElementIds.
 */
const ELEMENTS_BY_PART: Record<string, readonly string[]> = {
  fender: [
    'ext_left-front-fender',
    'ext_left-rear-fender',
    'ext_right-front-fender',
    'ext_right-rear-fender',
  ],
  doors: [
    'ext_left-front-door',
    'ext_right-front-door',
    'ext_left-back-door',
    'ext_right-back-door',
  ],
  mirror: ['ext_left-mirror', 'ext_right-mirror'],
  rockers: ['ext_left-rocker', 'ext_right-rocker'],
  'running boards': ['ext_left-running-boards', 'ext_right-running-boards'],
  'front bumper': ['ext_front-left-light', 'ext_front-right-light'],
  bumper: ['ext_front-bumper', 'ext_rear-bumper'],
  hood: ['ext_hood'],
  roof: ['ext_roof'],
  trunk: ['ext_trunk'],
  'tail gate': ['ext_tail-gate'],
  'rear bumper': ['ext_rear-left-light', 'ext_rear-right-light'],
};

export const getDefectTypes = getBodyDefectTypes;

export const getBodyKeysElementsMap = (): Record<string, readonly string[]> => ELEMENTS_BY_PART;

export const getElementIds = (): string[] => Object.values(ELEMENTS_BY_PART).flat();

/**
 * Running boards and tail gate are picked only for the truck books, so one damage table may give
 * fewer parts for other vehicles.
 */
export const getAdjustmentsFromVehicle = (
  vehicle: VehicleValuation | null | undefined,
): DamageTable => pickParts(getBodyDamageData(vehicle) ?? {}, getBodyDefectTypes(vehicle?.book));

/** Panels count too: each listed one, or one for a number chosen on the slider. */
export function getCount(
  appraisal: Appraisal | null | undefined,
  damages: readonly DefectRecord[],
): number {
  // Two damages, three listed damaged panels and a repaired slider at 4 make 2 + 3 + 1 = 6: a
  // slider adds one, whatever its number.
  return (
    damages.length +
    panelCount(appraisal?.damagePanels, appraisal?.damagedPanelSliderValue) +
    panelCount(appraisal?.repairedPanels, appraisal?.repairedPanelSliderValue)
  );
}

export const calculateSeverities = (
  damages: readonly DefectRecord[],
  table: DamageTable,
): Severities => severityByElement(getElementIds(), damages, (damage) => isSevere(damage, table));

export function getResetState(
  appraisal: Appraisal,
  vehicle: VehicleValuation | null | undefined,
): BodyState {
  const damages = getBodyDamages(appraisal);
  return {
    damages,
    severities: calculateSeverities(damages, getAdjustmentsFromVehicle(vehicle)),
    count: getCount(appraisal, damages),
    price: calculateBodyDamageTotal(appraisal, vehicle),
  };
}

/** With sub-faults, theirs is the severity that counts. */
function isSevere(damage: DefectRecord, table: DamageTable): boolean {
  const { fault, subFault } = splitIssue(damage);
  const entry = table[damage.defect.type ?? '']?.find((known) => known.fault === fault);
  // An unknown part or fault leaves entry undefined, which isn't severe. Where an entry has
  // sub-faults its own severity is ignored, and an issue that matches none of them isn't severe
  // either.
  if (!entry?.desc?.length) return entry?.severity === SEVERE;
  return entry.desc.find((known) => known.fault === subFault)?.severity === SEVERE;
}

const panelCount = (
  panels: readonly PanelRecord[] | null | undefined,
  sliderValue: number | null | undefined,
): number => panels?.length || ((sliderValue ?? 0) > 0 ? 1 : 0);
