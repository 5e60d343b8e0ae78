/*
 * Prepares a downloaded vehicle for the condition sections. Missing lists are filled in, glass
 * faults get ids and fault codes become text; then amounts the user's settings switch off are set
 * to zero, and the lowest grades are priced. All of it happens on the object passed in, which is
 * also returned.
 */
import type { UserSettings } from '@app/core/session/model/user';
import type {
  AdjustmentTable,
  ConditionAmount,
  DamageFault,
  DamageTable,
  InteriorTable,
  VehicleValuation,
} from './vehicle';
import { stringifyFaults } from './vehicle-readers';

/**
 * Keyed by part name as in the body damage table. The fault is appended: windshield fault 3
 * becomes '_Windshield_ext3'.
 */
const GLASS_ID_PREFIXES: Record<string, string> = {
  'left front glass': 'left_FrontGlass_ext',
  'left rear glass': 'left_BackGlass_ext',
  'right front glass': 'right_FrontGlass_ext',
  'right rear glass': 'right_BackGlass_ext',
  windshield: '_Windshield_ext',
  'rear window': '_RearWindow_ext',
};

const LOWEST_PRICED_GRADE = '1.90';
const GRADES_BELOW = ['1.80', '1.70', '1.60', '1.50', '1.40', '1.30', '1.20', '1.10', '1.00'];

/** The amounts of history findings and special damage. */
const CONDITION_AMOUNTS: readonly ConditionAmount[] = [
  'airbagCurrentlyDeployed',
  'airbagDeployed',
  'atAuction',
  'heavyRust',
  'buyBack',
  'isFireDamage',
  'isFloodDamage',
  'livery',
  'prevCA',
  'prevUS',
  'odor',
  'lightRust',
  'mediumRust',
  'openRecalls',
  'prevARB',
  'prevRental',
  'salvage',
  'tmu',
  'wasStolen',
  'tires',
];

/** Brings a downloaded vehicle into the form that the sections read. Changes it in place. */
export function modifyVehicleFromApi(
  vehicle: VehicleValuation,
  settings: UserSettings | null | undefined,
): VehicleValuation {
  vehicle.common_problems ??= [];
  vehicle.recall ??= [];
  const bodyFaults = vehicle.condition_ext_adjustments?.exterioradj;
  if (bodyFaults) {
    setGlassIds(bodyFaults);
    stringifyFaults(bodyFaults);
  }
  // Without settings all amounts stay, whereas a setting missing from given settings counts as
  // off.
  if (settings) leaveOutSwitchedOffAmounts(vehicle, settings);
  completeGrades(vehicle.grade_adjustments);
  return vehicle;
}

function setGlassIds(table: DamageTable): void {
  for (const [part, prefix] of Object.entries(GLASS_ID_PREFIXES)) {
    for (const fault of table[part] ?? []) fault.id = prefix + fault.fault;
  }
}

function leaveOutSwitchedOffAmounts(vehicle: VehicleValuation, settings: UserSettings): void {
  // The same object as in the vehicle, so writing to it changes the vehicle.
  const amounts = vehicle.conditionadj;
  if (!settings.enable_condition_values) clearConditionAmounts(vehicle);
  if (!settings.enable_vehicle_history && amounts) amounts.badCarfaxAdj = 0;
  if (!settings.enable_original_owner && amounts) {
    // Both cases go to zero, so the answer about ownership has no effect on the price.
    amounts.origOwner = { isOriginalOwner: 0, isNotOriginalOwner: 0 };
  }
}

function clearConditionAmounts(vehicle: VehicleValuation): void {
  // The table holds a list per part; flat joins them into one.
  clearFaults(Object.values(vehicle.condition_ext_adjustments?.exterioradj ?? {}).flat());
  clearInterior(vehicle.condition_int_adjustments?.interioradj ?? {});
  clearTable(vehicle.lights_adjustments);
  clearTable(vehicle.mechanical_adjustments);
  clearTable(vehicle.aftermarket_adjustments);
  for (const name of CONDITION_AMOUNTS) {
    if (vehicle.conditionadj) vehicle.conditionadj[name] = 0;
  }
}

function clearFaults(faults: readonly DamageFault[]): void {
  for (const fault of faults) {
    fault.amount = 0;
    // Faults can nest, and each level has its own amount.
    clearFaults(fault.desc ?? []);
  }
}

function clearInterior(table: InteriorTable): void {
  for (const [part, faults] of Object.entries(table)) {
    // Entries are either objects or bare amounts, and a bare amount has no field to clear, so the
    // list is replaced.
    table[part] = faults.map((fault) => (typeof fault === 'object' ? { ...fault, amount: 0 } : 0));
  }
}

function clearTable(table: AdjustmentTable | undefined): void {
  for (const row of Object.values(table ?? {})) row.adjustment = 0;
}

/** Grades that the table doesn't price cost what its lowest one does. */
function completeGrades(grades: Record<string, number> | undefined): void {
  const amount = grades?.[LOWEST_PRICED_GRADE];
  // Without a numeric price for '1.90' the table stays as it came.
  if (!grades || typeof amount !== 'number') return;
  // Overwrites prices already there: with '1.90' at -4000, a '1.50' of -1 becomes -4000.
  for (const grade of GRADES_BELOW) grades[grade] = amount;
}
