/*
 * Rewrites the amounts in an appraisal when its vehicle's trim changes. Nothing marks an amount as
 * typed, so each is compared with what the former trim's table gives: if they agree it is
 * replaced, otherwise it stays. Damages and panels are altered in place, while the grade and its
 * amount come back in the result.
 */
import type { Appraisal, DefectRecord, PanelRecord } from '../../model/appraisal';
import { DefectType } from '../../model/codes';
import type { PanelAmounts, VehicleValuation } from '../../model/vehicle';
import {
  getBodyDamageData,
  getInteriorDamageData,
  getWheelDamageData,
} from '../../model/vehicle-readers';
import { isWheelDamage, panelAmount } from './defects';
import { getAdjustmentFromGrade, getGradeFromAdjustment } from './grade';
import { tableAmountOf } from './severities';

/**
 * What an appraisal's record holds of the former trim's amounts, at those of another trim. An amount
 * that somebody typed stays. Damages and panels stay the same objects: their editors hold them.
 */
export function takeAmountsOfTrim(
  appraisal: Appraisal,
  former: VehicleValuation,
  vehicle: VehicleValuation,
): Partial<Appraisal> {
  const { defect_list = [], damagePanels, repairedPanels, hasBadVhr } = appraisal;
  for (const damage of defect_list) {
    if (damage.amt === amountAt(former, damage)) damage.amt = amountAt(vehicle, damage);
  }
  // Picks the table by hasBadVhr just as repairedTableOf does in defects; both have to name the
  // same one.
  const repaired = hasBadVhr ? 'panelsRepairedWithBadCarfax' : 'panelsRepairedWithGoodCarfax';
  for (const [panels, table] of [
    [damagePanels, 'panelsToRepair'],
    [repairedPanels, repaired],
  ] as const) {
    takePanelAmounts(panels ?? [], former.conditionadj?.[table], vehicle.conditionadj?.[table]);
  }
  return { defect_list, ...gradeOf(appraisal, former, vehicle) };
}

/**
 * Wheels go first, because a wheel damage is recognised by its location and may have no part to
 * look up.
 */
function amountAt(vehicle: VehicleValuation, damage: DefectRecord): number {
  if (isWheelDamage(damage)) return tableAmountOf(damage, getWheelDamageData(vehicle));
  const isInside = damage.type === DefectType.Int;
  const table = isInside ? getInteriorDamageData(vehicle) : getBodyDamageData(vehicle);
  return tableAmountOf(damage, table?.[damage.defect.type ?? '']);
}

function takePanelAmounts(
  panels: readonly PanelRecord[],
  former: PanelAmounts | number | null | undefined,
  table: PanelAmounts | number | null | undefined,
): void {
  for (const [index, panel] of panels.entries()) {
    // The amount may be text, hence Number. An undefined amount gives NaN, matches nothing and
    // goes on being priced by the panel's place.
    if (Number(panel.amount) === panelAmount(index, former))
      panel.amount = panelAmount(index, table);
  }
}

/** A typed amount stays and means another grade; a chosen grade stays and costs another amount. */
function gradeOf(
  { grade, gradeAdj }: Appraisal,
  { grade_adjustments: former }: VehicleValuation,
  { grade_adjustments: table }: VehicleValuation,
): Pick<Appraisal, 'grade' | 'gradeAdj'> {
  if (!grade || !former || !table) return { grade, gradeAdj };
  // With -500 for grade 4, an unset or equal amount becomes the new table's amount for 4; a typed
  // -700 stays and the grade is looked up anew.
  return gradeAdj && gradeAdj !== getAdjustmentFromGrade(grade, former)
    ? { grade: getGradeFromAdjustment(table, gradeAdj), gradeAdj }
    : { grade, gradeAdj: getAdjustmentFromGrade(grade, table) };
}
