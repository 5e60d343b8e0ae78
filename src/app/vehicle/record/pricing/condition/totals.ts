import type { Country } from '@app/core/common/country';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { Appraisal, DefectRecord } from '../../model/appraisal';
import { ConditionDisclosuresMode, DefectType } from '../../model/codes';
import type { VehicleValuation } from '../../model/vehicle';
import { getBodyDamageData } from '../../model/vehicle-readers';
import { getVehicleBasePrice } from '../base-prices';
import { addDollars } from '../money';
import * as body from './body';
import { type ChecklistCategory, priceBeforeManualAmounts, seedChecklist } from './checklist';
import { calculateBodyDamageTotal } from './defects';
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
import { tableAmountOf } from './severities';
import * as tires from './tires';

type MaybeVehicle = VehicleValuation | null | undefined;

/** A deduction of less than this part of the trade price is neither good nor bad. */
const NOTABLE_DEDUCTION = 0.05;

const CHECKLIST_CATEGORIES: readonly ChecklistCategory[] = [
  'lights',
  'mechanical',
  'aftermarket',
  'other',
];

/** The condition of an appraisal from its record and its vehicle's tables. */
export function getResetState(
  appraisal: Appraisal,
  vehicle: MaybeVehicle,
  country?: Country | null,
): DisclosuresState {
  const checklist = (category: ChecklistCategory) =>
    seedChecklist(category, appraisal, vehicle, country);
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
export const damageStatesOf = (appraisal: Appraisal, vehicle: MaybeVehicle) => ({
  body: body.getResetState(appraisal, vehicle),
  glass: glass.getResetState(appraisal, vehicle),
  interior: interior.getResetState(appraisal, vehicle),
  tires: tires.getResetState(vehicle, appraisal),
});

export function setCalculatedProps(
  state: DisclosuresState,
  vehicle: MaybeVehicle,
  appraisal: Appraisal | null | undefined,
): DisclosuresState {
  const childTotals = childTotalsOf(state);
  const isEstimate = state.mode.mode === ConditionDisclosuresMode.ESTIMATE;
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

export function extractDisclosuresTotals({ _calc }: DisclosuresState): DisclosuresTotals {
  const items = _calc.childTotals ?? childTotalsOf(createDisclosuresState());
  return { total: _calc.totalPrice ?? 0, items };
}

export const getAftermarketPhotos = ({ vehicle_images = [] }: Appraisal) =>
  vehicle_images.filter(({ imageType }) => imageType === 'aftermarket');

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
  const exterior = getBodyDamageData(vehicle);
  const atTableAmount = (damages: readonly DefectRecord[], table = exterior) =>
    addDollars(
      ...damages.map((damage) => tableAmountOf(damage, table?.[damage.defect.type ?? ''])),
    );

  const priced = (damage: DefectRecord): DefectRecord => ({
    ...damage,
    amt: tableAmountOf(damage, exterior?.[damage.defect.type ?? '']),
  });
  const isBodyDamage = ({ type }: DefectRecord) => type !== DefectType.Int;
  const bodyAppraisal = {
    ...appraisal,
    defect_list: (appraisal?.defect_list ?? []).filter(isBodyDamage).map(priced),
  };
  const wheels = state.tires.wheelDefects.map((defect) =>
    tableAmountOf(defect, state.tires.wheelDamageAdjustments),
  );
  const [lights, mechanical, aftermarket, other] = CHECKLIST_CATEGORIES.map((category) =>
    priceBeforeManualAmounts(category, state[category], vehicle),
  );
  return {
    lights: lights ?? 0,
    mechanical: mechanical ?? 0,
    aftermarket: aftermarket ?? 0,
    other: other ?? 0,
    body: calculateBodyDamageTotal(bodyAppraisal, vehicle),
    glass: atTableAmount(state.glass.damages),
    interior: addDollars(
      ...state.interior.damages.map((damage) =>
        tableAmountOf(damage, state.interior.adjustments[damage.defect.type ?? '']),
      ),
    ),
    tiresAndWheels: addDollars(state.tires.totalTiresPrice, ...wheels),
  };
}

const totalOf = (totals: DisclosuresChildTotals): number => addDollars(...Object.values(totals));

function scorecardOf(
  total: number,
  vehicle: MaybeVehicle,
): Pick<DisclosuresCalc, 'scorecardFit' | 'scorecardDisplay'> {
  if (!vehicle) return { scorecardFit: null, scorecardDisplay: '' };
  const notable = -NOTABLE_DEDUCTION * (getVehicleBasePrice(vehicle) ?? 0);
  const fit = total >= 0 ? 1 : total > notable ? 0 : -1;
  return { scorecardFit: fit, scorecardDisplay: dollarDisplay(total, 0) ?? '' };
}
