import { mapValues } from 'lodash-es';
import type { Appraisal, DefectRecord, DisclosureMap, PanelRecord } from '../model/appraisal';
import { DefectType } from '../model/codes';
import { DISCLOSURE_FIELDS, disclosuresOf } from '../model/disclosures';
import { changed } from '../model/entry-key';
import { ownOptions, selectedOptions, toOptionList } from '../model/rules/option-list';
import type { VehicleValuation } from '../model/vehicle';
import {
  getBodyDamageData,
  getInteriorDamageData,
  getWheelDamageData,
} from '../model/vehicle-readers';
import { CHECKLISTS, CHECKLIST_CATEGORIES } from './condition/checklist';
import {
  type PanelTable,
  amountOfPanel,
  isWheelDamage,
  panelAmount,
  tablesOfPanels,
} from './condition/defects';
import { getAdjustmentFromGrade, getResetState } from './condition/grade';
import { tableAmountOf } from './condition/severities';
import { colorsOf } from './section-prices';

/**
 * The back end keeps an appraisal with all its amounts. Here it says only what somebody chose or typed:
 * an amount that the vehicle's tables give is null, and equipment of the trim isn't listed. Both are
 * read from the tables whenever they are needed, so that no change leaves an old one behind.
 */

/** What is read from the vehicle's tables, or beside them. */
export const FROM_TABLES = [
  ...DISCLOSURE_FIELDS,
  'defect_list',
  'damagePanels',
  'repairedPanels',
  'option_list',
  'grade',
  'gradeAdj',
  'color',
  'intColor',
] as const satisfies (keyof Appraisal)[];

/** After a change of `changed`, the back end's amounts of these fields are no longer right. */
export function outdatedBy(changed: readonly (keyof Appraisal)[]): readonly (keyof Appraisal)[] {
  if (changed.includes('gid') || changed.includes('hasBadVhr')) return FROM_TABLES;
  return changed.includes('grade') || changed.includes('gradeAdj') ? ['grade', 'gradeAdj'] : [];
}

/**
 * A record as the back end has it, without what the tables of its own vehicle say. Nobody can tell a
 * typed amount that equals the table's from the table's: it follows the table, too.
 */
export function withoutTables(record: Appraisal, vehicle: VehicleValuation): Appraisal {
  const said = <T>(amount: T, table: number | undefined) =>
    amount != null && Number(amount) === table ? null : amount;
  const { defect_list, damagePanels, repairedPanels, option_list, gradeAdj } = record;
  const [toRepair, repaired] = tablesOfPanels(record, vehicle);
  const panels = (list: readonly PanelRecord[], table: PanelTable) =>
    list.map((one, index) => ({ ...one, amount: said(one.amount, panelAmount(index, table)) }));
  const { grade, gradeAdjustments } = getResetState(record, vehicle.grade_adjustments);
  const amountOfGrade = getAdjustmentFromGrade(grade, gradeAdjustments);
  const isOfGrade = gradeAdj != null && (!gradeAdj || gradeAdj === amountOfGrade);
  return {
    ...record,
    ...(defect_list && {
      defect_list: defect_list.map((one) => ({
        ...one,
        amt: said(one.amt, tableAmount(one, vehicle)),
      })),
    }),
    ...(damagePanels && { damagePanels: panels(damagePanels, toRepair) }),
    ...(repairedPanels && { repairedPanels: panels(repairedPanels, repaired) }),
    ...(option_list && vehicle.vacs && { option_list: toOptionList(ownOptions(record, vehicle)) }),
    ...(vehicle.grade_adjustments && isOfGrade && { grade, gradeAdj: null }),
    ...checklistsWithoutTables(record, vehicle),
  };
}

/** The record with all its amounts, to be sent, priced and shown. */
export function withTables(record: Appraisal, vehicle: VehicleValuation): Appraisal {
  const { defect_list, damagePanels, repairedPanels, gradeAdj, grade } = record;
  const [toRepair, repaired] = tablesOfPanels(record, vehicle);
  const panels = (list: readonly PanelRecord[], table: PanelTable) =>
    list.map((one, index) => changed(one, { amount: amountOfPanel(one, index, table) }));
  return {
    ...record,
    ...colorsOf(record, vehicle.conditionadj),
    ...(defect_list && {
      defect_list: defect_list.map((one) => changed(one, { amt: damageAmount(one, vehicle) })),
    }),
    ...(damagePanels && { damagePanels: panels(damagePanels, toRepair) }),
    ...(repairedPanels && { repairedPanels: panels(repairedPanels, repaired) }),
    ...(vehicle.vacs && { option_list: toOptionList(selectedOptions(record, vehicle)) }),
    ...(vehicle.grade_adjustments &&
      (gradeAdj === null || grade === null) &&
      gradeOf(record, vehicle)),
  };
}

export const damageAmount = (
  damage: DefectRecord,
  vehicle: VehicleValuation | null | undefined,
): number => damage.amt ?? tableAmount(damage, vehicle) ?? 0;

export function tableAmount(
  damage: DefectRecord,
  vehicle: VehicleValuation | null | undefined,
): number | undefined {
  if (isWheelDamage(damage)) return tableAmountOf(damage, getWheelDamageData(vehicle));
  const isInside = damage.type === DefectType.Int;
  const table = isInside ? getInteriorDamageData(vehicle) : getBodyDamageData(vehicle);
  return tableAmountOf(damage, table?.[damage.defect.type ?? '']);
}

function gradeOf(record: Appraisal, { grade_adjustments }: VehicleValuation): Partial<Appraisal> {
  const { grade, gradeAdjustment } = getResetState(record, grade_adjustments);
  return { grade, gradeAdj: gradeAdjustment };
}

function checklistsWithoutTables(record: Appraisal, vehicle: VehicleValuation): Partial<Appraisal> {
  const lists = CHECKLIST_CATEGORIES.flatMap((category) => {
    const { field, table } = CHECKLISTS[category];
    const amounts = table(vehicle);
    const entries: DisclosureMap = mapValues(disclosuresOf(record, field), (entry, key) =>
      entry.details && entry.details.amount === amounts[key]?.adjustment
        ? { ...entry, details: { ...entry.details, amount: null } }
        : entry,
    );
    return record[field] ? [[field, [entries, ...record[field].slice(1)]] as const] : [];
  });
  return Object.fromEntries(lists) as Pick<Appraisal, (typeof DISCLOSURE_FIELDS)[number]>;
}
