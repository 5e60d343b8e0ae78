/*
 * Works out the interior part of an appraisal's condition: its damages, their total price and a
 * severity for each element of the drawing. getResetState takes the damages from the appraisal and
 * the fault lists from the vehicle, then compares the two to find the severe ones. The elements
 * come from a fixed table, so undamaged ones get an entry too, with null.
 */
import type { Appraisal, DefectRecord } from '../../model/appraisal';
import type { InteriorTable, VehicleValuation } from '../../model/vehicle';
import { getInteriorDamageData } from '../../model/vehicle-readers';
import {
  calculateInteriorDamageTotal,
  getInteriorDamages,
  getInteriorDefectTypes,
} from './defects';
import {
  type DamageState,
  type Severities,
  SEVERE,
  pickParts,
  severityByElement,
} from './severities';

export interface InteriorState extends DamageState {
  adjustments: InteriorTable;
}

/**
 * The ids must equal the defects' svgElemId, or a damage colours nothing.
 */
const ELEMENTS_BY_PART: Record<string, readonly string[]> = {
  'door panel': [
    'int_left-front-door-panel',
    'int_left-rear-door-panel',
    'int_right-front-door-panel',
    'int_right-rear-door-panel',
  ],
  seats: [
    'int_left-front-seat',
    'int_left-rear-seat',
    'int_right-front-seat',
    'int_right-rear-seat',
  ],
  '3rd seat std': ['int_third-row-seat'],
  headliner: ['int_headliner'],
  'glove box': ['int_glove-box'],
  'center console': ['int_center-console'],
};

export const getInteriorKeysElementsMap = (): Record<string, readonly string[]> => ELEMENTS_BY_PART;

export const getElementIds = (): string[] => Object.values(ELEMENTS_BY_PART).flat();

export const getAdjustmentsFromVehicle = (
  vehicle: VehicleValuation | null | undefined,
): InteriorTable => pickParts(getInteriorDamageData(vehicle) ?? {}, getInteriorDefectTypes());

/**
 * One severe damage is enough for an element: of two on int_headliner, one with severity 0 in the
 * table gives 0, none gives 1. Bare amounts in the table are passed over.
 */
export const calculateSeverities = (
  damages: readonly DefectRecord[],
  table: InteriorTable,
): Severities =>
  severityByElement(getElementIds(), damages, ({ defect, issue }) =>
    (table[defect.type ?? ''] ?? []).some(
      (entry) => typeof entry === 'object' && entry.fault === issue && entry.severity === SEVERE,
    ),
  );

export function getResetState(
  appraisal: Appraisal,
  vehicle: VehicleValuation | null | undefined,
): InteriorState {
  const damages = getInteriorDamages(appraisal);
  const adjustments = getAdjustmentsFromVehicle(vehicle);
  return {
    adjustments,
    damages,
    price: calculateInteriorDamageTotal(appraisal),
    severities: calculateSeverities(damages, adjustments),
    count: damages.length,
  };
}
