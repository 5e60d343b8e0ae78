/*
 * Ties the fields of the configuration form to its sections and answers by section whether a value
 * differs from the defaults, or puts a section back to them. Both the comparison and the reset go
 * through SECTION_FIELDS, so a field missing from that table is neither noticed nor reset. Values
 * are narrowed to the section's fields first and then compared deeply. The functions return new
 * objects and leave their arguments unchanged.
 */
import { deepClone, isEqualDeep } from '@app/core/utils/records';
import type { RuleConfigurationFormValue } from './configuration-form-value';
import { GlobalRulesFieldKey, RuleFieldKey as Key, RuleFormSectionId } from './field-keys';

type Value = Partial<RuleConfigurationFormValue>;
type ValueKey = keyof RuleConfigurationFormValue;

/**
 * Partial, so a lookup can give undefined and readers need a default of their own.
 */
export type BySection<T> = Partial<Record<RuleFormSectionId, T>>;

/** The sections that have a state of their own. */
const SECTIONS: readonly RuleFormSectionId[] = [
  RuleFormSectionId.AUDIENCE,
  RuleFormSectionId.PRICING,
  RuleFormSectionId.PURCHASE_RADIUS,
  RuleFormSectionId.MILEAGE,
  RuleFormSectionId.DOM,
  RuleFormSectionId.CONDITION,
  RuleFormSectionId.VEHICLE_DETAILS,
  RuleFormSectionId.MECHANICAL,
  RuleFormSectionId.PURCHASE_LIMITS,
  RuleFormSectionId.CLASSES,
];

/** The fields in which a section can differ from a new rule, and which its switch resets. */
const SECTION_FIELDS: BySection<readonly ValueKey[]> = {
  [RuleFormSectionId.AUDIENCE]: [Key.AUDIENCE_TARGET, Key.AUDIENCE_TYPE],
  [RuleFormSectionId.PRICING]: [
    Key.PRICING_GUIDEBOOK,
    Key.PRICING_TYPE,
    Key.PRICING_CONDITION,
    Key.PRICING_ADJUSTMENT_TYPE,
    Key.PRICING_ADJUSTMENT_VALUE,
    Key.PRICING_MAX_PRICE,
    Key.PRICING_RETAIL_GUARD_ENABLED,
  ],
  [RuleFormSectionId.PURCHASE_RADIUS]: [
    Key.PURCHASE_RADIUS_LIMIT,
    Key.PURCHASE_RADIUS_LIMIT_ENABLED,
    Key.PURCHASE_RADIUS_POSTAL_CODE,
  ],
  [RuleFormSectionId.MILEAGE]: [
    Key.MILEAGE_YEARLY_MAX,
    Key.MILEAGE_YEARLY_MAX_ENABLED,
    Key.MILEAGE_TOTAL_MIN,
    Key.MILEAGE_TOTAL_MIN_ENABLED,
    Key.MILEAGE_TOTAL_MAX,
    Key.MILEAGE_TOTAL_MAX_ENABLED,
  ],
  [RuleFormSectionId.CONDITION]: [
    Key.CONDITION_ACCIDENTS,
    Key.CONDITION_PRIOR_RENTAL,
    Key.CONDITION_PRIOR_CANADIAN,
    Key.VEHICLE_CERTIFIED_ONLY,
  ],
  [RuleFormSectionId.DOM]: [
    Key.INVENTORY_DAYS_MIN_ENABLED,
    Key.INVENTORY_DAYS_MIN,
    Key.INVENTORY_DAYS_MAX_ENABLED,
    Key.INVENTORY_DAYS_MAX,
  ],
  [RuleFormSectionId.VEHICLE_DETAILS]: [
    Key.VEHICLE_DETAIL_NAVIGATION,
    Key.VEHICLE_DETAIL_SUNROOF,
    Key.VEHICLE_DETAIL_LEATHER,
    Key.VEHICLE_DETAIL_EXCLUDED_COLORS,
  ],
  [RuleFormSectionId.MECHANICAL]: [
    Key.MECHANICAL_TRANSMISSION,
    Key.MECHANICAL_DRIVETRAIN,
    Key.MECHANICAL_ENGINE_CYLINDERS,
    Key.MECHANICAL_FUEL_TYPE,
  ],
};

/** Each switches the limit beside it on and off. */
const SWITCHABLE_FIELDS: readonly string[] = [
  Key.MILEAGE_TOTAL_MAX_ENABLED,
  Key.MILEAGE_TOTAL_MIN_ENABLED,
  Key.MILEAGE_YEARLY_MAX_ENABLED,
  Key.PURCHASE_RADIUS_LIMIT_ENABLED,
  Key.INVENTORY_DAYS_MIN_ENABLED,
  Key.INVENTORY_DAYS_MAX_ENABLED,
  GlobalRulesFieldKey.MAXIMUM_MONTHLY_OFFERS_ENABLED,
  GlobalRulesFieldKey.MAXIMUM_MONTHLY_SPEND_ENABLED,
];

/** Saved at once or only shown: no edits of the form. */
const IGNORED_KEYS = ['_preview', 'enabled'];

/**
 * Keys come out in the order of SECTIONS, and ids outside that list get no entry.
 */
export function forEachSection<T>(valueOf: (id: RuleFormSectionId) => T): BySection<T> {
  return Object.fromEntries(SECTIONS.map((id) => [id, valueOf(id)])) as BySection<T>;
}

/**
 * PURCHASE_LIMITS and CLASSES have no entry in the table and give an empty list, so they never
 * count as changed here and a reset changes none of their fields.
 */
export function lookupFieldKeysBySectionId(id: RuleFormSectionId): readonly ValueKey[] {
  return SECTION_FIELDS[id] ?? [];
}

/**
 * Takes any string because the list also holds keys of the global rules, which aren't fields of
 * this form value.
 */
export function isSwitchableField(key: string): boolean {
  return SWITCHABLE_FIELDS.includes(key);
}

/** Whether a field that `next` holds differs: null, false, 0 and an empty list are all different. */
export function configurationFormHasChanges(
  former: object | null | undefined,
  next: object | null | undefined,
): boolean {
  // A missing former value acts as an empty object, so the fields of next are then compared with
  // undefined.
  const before = (former ?? {}) as Record<string, unknown>;
  // The comparison runs one way, over the keys of next: {a: 1, b: 2} against {a: 1} is no change,
  // while {a: 1} against {a: 1, b: 2} is one. This lets a partial value be checked against a full
  // one.
  return Object.entries(next ?? {}).some(
    ([key, value]) =>
      value !== undefined && !IGNORED_KEYS.includes(key) && !isEqualDeep(before[key], value),
  );
}

/**
 * Edits outside the given keys don't count, which is what keeps one section's changes from marking
 * another.
 */
export function hasChangesForWithinFields(
  keys: readonly ValueKey[],
  former: Value,
  next: Value,
): boolean {
  return configurationFormHasChanges(onlyFields(keys, former), onlyFields(keys, next));
}

export function determineHasChangesBySection(defaults: Value, value: Value): BySection<boolean> {
  return forEachSection((id) =>
    hasChangesForWithinFields(lookupFieldKeysBySectionId(id), defaults, value),
  );
}

/** A copy of the value with the section as in the defaults. */
export function revertChangesBySectionId(
  id: RuleFormSectionId,
  defaults: Value,
  value: RuleConfigurationFormValue,
): RuleConfigurationFormValue {
  // Defaults must come last in the spread below to win over the edits. A field that the defaults
  // leave undefined is not among them and keeps its edited value. The deep clone keeps lists such
  // as the excluded colors from being shared with the defaults, where a later edit in place would
  // alter them.
  const fields = onlyFields(lookupFieldKeysBySectionId(id), defaults);
  return deepClone({ ...value, ...fields });
}

/**
 * Leaves out undefined fields but keeps null, false and 0, since those are real values that a
 * comparison or reset has to see.
 */
function onlyFields(keys: readonly ValueKey[], value: Value): Value {
  const held = keys.filter((key) => value[key] !== undefined);
  return Object.fromEntries(held.map((key) => [key, value[key]])) as Value;
}
