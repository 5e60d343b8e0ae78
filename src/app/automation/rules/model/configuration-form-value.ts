/*
 * Converts the criteria of a rule between the record of the back end and the value of the form. A
 * blank value supplies the defaults, a rule's own fields are laid over it, and the way back yields
 * a part of a rule that can be compared or sent. Only three mechanical lists differ between the
 * two sides: an empty list in the record is ['Any'] in the form, and 0 cylinders is 'EV'. The
 * helpers at the end do that translation and leave the lists they get unchanged.
 */
import {
  ELECTRIC_CYLINDERS,
  RULE_ANY_VALUE,
  RuleAdjustmentType,
  RuleAudienceTarget,
  RuleFuelType,
  RuleGuidebook,
  RulePriceType,
} from './codes';
import type { Rule } from './rule';
import { DEFAULT_ADJUSTMENT_VALUE, DEFAULT_PURCHASE_RADIUS } from './settings';

/**
 * In the form all three are lists of texts, also the cylinders, which the rule keeps as numbers.
 */
type MechanicalList =
  'mechanical_drivetrain' | 'mechanical_engine_cylinders' | 'mechanical_fuel_type';

/**
 * These have the same type and value on both sides. A field added here also needs a default in
 * create, as fromRule copies just the keys that create returns.
 */
type PlainField =
  | 'mileage_yearly_max_enabled'
  | 'mileage_yearly_max'
  | 'mileage_total_max_enabled'
  | 'mileage_total_max'
  | 'mileage_total_min_enabled'
  | 'mileage_total_min'
  | 'vehicle_certified_only'
  | 'condition_accidents'
  | 'condition_prior_rental'
  | 'condition_prior_canadian'
  | 'vehicle_detail_navigation'
  | 'vehicle_detail_sunroof'
  | 'vehicle_detail_leather'
  | 'vehicle_detail_excluded_colors'
  | 'mechanical_transmission'
  | 'pricing_guidebook'
  | 'pricing_type'
  | 'pricing_adjustment_type'
  | 'pricing_adjustment_value'
  | 'pricing_condition'
  | 'pricing_max_price'
  | 'pricing_retail_guard_enabled'
  | 'purchase_radius_limit'
  | 'purchase_radius_limit_enabled'
  | 'purchase_radius_postal_code'
  | 'audience_target'
  | 'audience_type'
  | 'inventory_days_min_enabled'
  | 'inventory_days_min'
  | 'inventory_days_max_enabled'
  | 'inventory_days_max';

/** The criteria of a rule as its form holds them: a list that accepts anything has the entry "any". */
export type RuleConfigurationFormValue = Pick<Rule, PlainField> & Record<MechanicalList, string[]>;

export const RuleConfigurationFormValue = {
  // The partial comes last and wins, even where it holds an explicit undefined.
  create(partial: Partial<RuleConfigurationFormValue> = {}): RuleConfigurationFormValue {
    return {
      mileage_yearly_max_enabled: false,
      mileage_yearly_max: null,
      mileage_total_max_enabled: false,
      mileage_total_max: null,
      mileage_total_min_enabled: null,
      mileage_total_min: null,
      vehicle_certified_only: null,
      condition_accidents: null,
      condition_prior_rental: null,
      condition_prior_canadian: null,
      vehicle_detail_navigation: null,
      vehicle_detail_sunroof: null,
      vehicle_detail_leather: null,
      vehicle_detail_excluded_colors: [],
      mechanical_transmission: null,
      mechanical_drivetrain: [RULE_ANY_VALUE],
      mechanical_engine_cylinders: [RULE_ANY_VALUE],
      mechanical_fuel_type: [RuleFuelType.ANY],
      pricing_guidebook: RuleGuidebook.QUORVANE,
      pricing_type: RulePriceType.TARGET_TRADE,
      pricing_adjustment_type: RuleAdjustmentType.AMOUNT,
      pricing_adjustment_value: DEFAULT_ADJUSTMENT_VALUE,
      pricing_condition: null,
      pricing_max_price: 0,
      pricing_retail_guard_enabled: false,
      purchase_radius_limit: DEFAULT_PURCHASE_RADIUS,
      purchase_radius_limit_enabled: true,
      purchase_radius_postal_code: null,
      audience_target: RuleAudienceTarget.CONSUMER,
      audience_type: null,
      inventory_days_min_enabled: false,
      inventory_days_min: null,
      inventory_days_max_enabled: false,
      inventory_days_max: null,
      ...partial,
    };
  },

  /** Fields that the rule lacks get the values of a new rule; those that are null stay so. */
  fromRule(rule: Partial<Rule>): RuleConfigurationFormValue {
    // Its keys decide what is taken from the rule, so id, title or vehicles don't get into the
    // form.
    const blank = RuleConfigurationFormValue.create();
    const held = Object.keys(blank)
      .filter((key) => rule[key as keyof Rule] !== undefined)
      .map((key) => [key, rule[key as keyof Rule]]);
    // The order matters: the copied fields still contain the three lists as the record has them,
    // and the converted ones must overwrite them.
    return {
      ...blank,
      ...Object.fromEntries(held),
      mechanical_drivetrain: withAny(rule.mechanical_drivetrain),
      mechanical_engine_cylinders: withAny(rule.mechanical_engine_cylinders?.map(toCylinders)),
      mechanical_fuel_type: withAny(rule.mechanical_fuel_type),
    };
  },

  // "Any" has to go before the cylinders are mapped, or Number('Any') would put NaN in the list.
  // ['EV', '6'] becomes [0, 6], and ['Any'] becomes [].
  toPartialRule(value: RuleConfigurationFormValue): Partial<Rule> {
    return {
      ...value,
      mechanical_drivetrain: withoutAny(value.mechanical_drivetrain),
      mechanical_engine_cylinders: withoutAny(value.mechanical_engine_cylinders).map((count) =>
        count === ELECTRIC_CYLINDERS ? 0 : Number(count),
      ),
      mechanical_fuel_type: withoutAny(value.mechanical_fuel_type),
    };
  },
};

function toCylinders(count: number | null): string | null {
  // Number(null) is 0, so without this line an entry of null would turn into 'EV' instead of being
  // dropped by withAny.
  if (count === null) return null;
  return Number(count) === 0 ? ELECTRIC_CYLINDERS : String(count);
}

/**
 * Null, undefined, [] and [null] all give ['Any'], so the form's list is never empty.
 */
function withAny(list: readonly (string | null)[] | null | undefined): string[] {
  const chosen = (list ?? []).filter((entry) => entry !== null);
  return chosen.length ? chosen : [RULE_ANY_VALUE];
}

/**
 * "Any" outweighs whatever else is chosen: ['AWD', 'Any'] gives []. Otherwise a copy is returned,
 * so the record doesn't share the form's list.
 */
function withoutAny(list: readonly string[] | null | undefined): string[] {
  return !list || list.includes(RULE_ANY_VALUE) ? [] : [...list];
}
