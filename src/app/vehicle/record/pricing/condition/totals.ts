/*
 * Brings the condition sections of an appraisal together and works out their common total.
 * getResetState builds every section from the record and the vehicle, then setCalculatedProps adds
 * up their prices and puts the results in _calc. Since _calc is derived, setCalculatedProps has to
 * run again after a section, the grade or the mode changes. The total is worked out twice, once
 * with the amounts in the state and once with those of the vehicle's tables.
 */
import type { Country } from '@app/core/common/country';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { Appraisal } from '../../model/appraisal';
import { ConditionDisclosuresMode } from '../../model/codes';
import { photosOfType } from '../../model/photo';
import type { VehicleValuation } from '../../model/vehicle';
import { getVehicleBasePrice } from '../base-prices';
import { addDollars } from '../money';
import * as body from './body';
import {
  CHECKLIST_CATEGORIES,
  type ChecklistCategory,
  priceBeforeManualAmounts,
  seedChecklist,
} from './checklist';
import {
  type DisclosuresCalc,
  type DisclosuresChildTotals,
  type DisclosuresState,
  type DisclosuresTotals,
  createDisclosuresState,
  createModeState,
} from './disclosures-state';
import * as glass from './glass';
import * as grade from './grade';
import * as interior from './interior';
import { tableAmount, withTables } from '../tables';
import * as tires from './tires';

type MaybeVehicle = VehicleValuation | null | undefined;

/** A deduction of less than this part of the trade price is neither good nor bad. */
const NOTABLE_DEDUCTION = 0.05;

/** The condition of an appraisal from its record and its vehicle's tables. */
export function getResetState(
  appraisal: Appraisal,
  vehicle: MaybeVehicle,
  country?: Country | null,
): DisclosuresState {
  const checklist = (category: ChecklistCategory) =>
    seedChecklist(category, appraisal, vehicle, country);
  // The defaults come first, so that the sections after them replace them; _calc is filled in by
  // the last step.
  const state: DisclosuresState = {
    ...createDisclosuresState(),
    aftermarket: { ...checklist('aftermarket'), photos: getAftermarketPhotos(appraisal) },
    lights: checklist('lights'),
    mechanical: checklist('mechanical'),
    other: checklist('other'),
    ...damageStatesOf(appraisal, vehicle),
    grade: grade.getResetState(appraisal, vehicle?.grade_adjustments),
    mode: createModeState(appraisal.isDetailedCondition),
  };
  return setCalculatedProps(state, vehicle, appraisal);
}

/** The categories that share the appraisal's list of damages. */
export function damageStatesOf(record: Appraisal, vehicle: MaybeVehicle) {
  // The sections read their damages from the record with the vehicle's tables applied; without a
  // vehicle the record is used as it is.
  const appraisal = vehicle ? withTables(record, vehicle) : record;
  return {
    body: body.getResetState(appraisal, vehicle),
    glass: glass.getResetState(appraisal, vehicle),
    interior: interior.getResetState(appraisal, vehicle),
    tires: tires.getResetState(vehicle, appraisal),
  };
}

/**
 * Returns a new state and leaves the given one alone.
 */
export function setCalculatedProps(
  state: DisclosuresState,
  vehicle: MaybeVehicle,
  appraisal: Appraisal | null | undefined,
): DisclosuresState {
  const childTotals = childTotalsOf(state);
  const isEstimate = state.mode.mode === ConditionDisclosuresMode.ESTIMATE;
  // In estimate mode the grade alone sets the price, and the sections' totals are still kept in
  // childTotals. There are no manual amounts to leave out then, so both totals are the same.
  const totalPrice = isEstimate ? state.grade.gradeAdjustment : totalOf(childTotals);
  return {
    ...state,
    _calc: {
      childTotals,
      totalPrice,
      totalPriceBeforeManualAdjustments: isEstimate
        ? totalPrice
        : totalOf(totalsBeforeManualAmounts(state, vehicle, appraisal)),
      ...scorecardOf(totalPrice, vehicle),
    },
  };
}

/**
 * Before the first calculation the items come from a fresh state and the total is 0, so callers
 * need no null checks.
 */
export function extractDisclosuresTotals({ _calc }: DisclosuresState): DisclosuresTotals {
  const items = _calc.childTotals ?? childTotalsOf(createDisclosuresState());
  return { total: _calc.totalPrice ?? 0, items };
}

export const getAftermarketPhotos = ({ vehicle_images }: Appraisal) =>
  photosOfType(vehicle_images, 'aftermarket');

const childTotalsOf = (state: DisclosuresState): DisclosuresChildTotals => ({
  body: state.body.price,
  glass: state.glass.price,
  interior: state.interior.price,
  tiresAndWheels: state.tires.totalPrice,
  lights: state.lights.price,
  mechanical: state.mechanical.price,
  aftermarket: state.aftermarket.price,
  other: state.other.price,
});

/** Every item and damage at the amount of the vehicle's own tables. */
function totalsBeforeManualAmounts(
  state: DisclosuresState,
  vehicle: MaybeVehicle,
  appraisal: Appraisal | null | undefined,
): DisclosuresChildTotals {
  // A damage that the tables don't know keeps its own amount, so it isn't lost from the total. The
  // damages are copied, which leaves the record's amounts unchanged.
  const defect_list = appraisal?.defect_list?.map((damage) => ({
    ...damage,
    amt: tableAmount(damage, vehicle) ?? damage.amt,
  }));
  // The damage sections are built anew because their prices were summed from the old amounts.
  const damages = damageStatesOf({ ...appraisal, defect_list }, vehicle);
  const checklists = CHECKLIST_CATEGORIES.map((category) => [
    category,
    { ...state[category], price: priceBeforeManualAmounts(category, state[category], vehicle) },
  ]);
  // The recalculated sections must come after the state, or their old prices would win.
  return childTotalsOf({ ...state, ...damages, ...Object.fromEntries(checklists) });
}

const totalOf = (totals: DisclosuresChildTotals): number => addDollars(...Object.values(totals));

function scorecardOf(
  total: number,
  vehicle: MaybeVehicle,
): Pick<DisclosuresCalc, 'scorecardFit' | 'scorecardDisplay'> {
  if (!vehicle) return { scorecardFit: null, scorecardDisplay: '' };
  // For a base price of 20,000 the limit is -1,000. A total of 0 or more gives 1, -999 gives 0,
  // and -1,000 or less gives -1. Without a base price the limit is zero, so any deduction gives
  // -1.
  const notable = -NOTABLE_DEDUCTION * (getVehicleBasePrice(vehicle) ?? 0);
  const fit = total >= 0 ? 1 : total > notable ? 0 : -1;
  return { scorecardFit: fit, scorecardDisplay: dollarDisplay(total, 0) ?? '' };
}
