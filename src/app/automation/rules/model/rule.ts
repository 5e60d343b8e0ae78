/*
 * Defines the record of a rule and the two ways to get one. Rule.create lays given fields over
 * blank defaults, for a rule that doesn't come from the back end. Rule.fromRaw takes a received
 * record, leaves it unchanged and returns a copy with display values under _ext, its vehicles
 * extended in the same manner. Those values are computed once and don't follow later changes.
 */
import { BrontideColor } from '@app/core/common/colors';
import { Translatable } from '@app/core/common/translatable';
import { shortDateDisplay } from '@app/core/utils/dates';
import { numberDisplay, percentDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import {
  RULE_ANY_VALUE,
  RuleAdjustmentType,
  RuleAudienceTarget,
  RuleGuidebook,
  RulePriceType,
  RulePricingCondition,
  RuleStatus,
} from './codes';
import { ExtendedRuleVehicle, RuleVehicle } from './rule-vehicle';

/** Yes, no, or null for any. */
export type TriState = boolean | null;

/** Tells the back end which vehicles the dealership buys by itself, from whom and at what price. */
export interface Rule {
  /**
   * Null until the back end has given the rule an id.
   */
  id: number | null;
  title: string | null;
  description: string | null;
  /** An inactive rule is archived. */
  status: RuleStatus;
  activate_date: string | null;
  deactivate_date: string | null;
  start_date: string | null;
  end_date: string | null;
  vehicle_count: number | null;
  vehicle_model_count: number | null;
  purchase_count: number | null;
  enabled: boolean;
  vehicle_certified_only: TriState;
  mileage_yearly_max_enabled: boolean;
  mileage_yearly_max: number | null;
  mileage_total_max_enabled: boolean;
  mileage_total_max: number | null;
  /**
   * Unlike the switches of the two maximums, this one can be null, and is so by default.
   */
  mileage_total_min_enabled: boolean | null;
  mileage_total_min: number | null;
  condition_accidents: TriState;
  condition_prior_rental: TriState;
  condition_prior_canadian: TriState;
  vehicle_detail_navigation: TriState;
  vehicle_detail_sunroof: TriState;
  vehicle_detail_leather: TriState;
  /** Hex codes. */
  vehicle_detail_excluded_colors: string[];
  mechanical_transmission: string | null;
  /** An empty list means any, in these three. */
  mechanical_drivetrain: (string | null)[];
  /**
   * 0 stands for a vehicle without cylinders, which the form shows as 'EV'. Entries of null are
   * dropped on the way to the form.
   */
  mechanical_engine_cylinders: (number | null)[];
  mechanical_fuel_type: (string | null)[];
  pricing_guidebook: RuleGuidebook | null;
  pricing_type: RulePriceType | null;
  pricing_adjustment_type: RuleAdjustmentType | null;
  /**
   * An amount or a percentage, depending on pricing_adjustment_type; read the two together.
   */
  pricing_adjustment_value: number | null;
  pricing_retail_guard_enabled: boolean;
  pricing_condition: RulePricingCondition | null;
  pricing_max_price: number | null;
  created: string | null;
  modified: string | null;
  purchase_radius_limit: number | null;
  purchase_radius_limit_enabled: boolean | null;
  purchase_radius_postal_code: string | null;
  audience_target: RuleAudienceTarget | null;
  audience_type: string | null;
  inventory_days_min_enabled: boolean;
  inventory_days_min: number | null;
  inventory_days_max_enabled: boolean;
  inventory_days_max: number | null;
  triggered_sum_7d: number | null;
  triggered_won_7d: number | null;
  triggered_won_rate_7d: number | null;
  vehicles: RuleVehicle[];
}

/**
 * After a change to a rule, run fromRaw again, or _ext still describes the old values.
 */
export interface ExtendedRule extends Rule {
  _ext: {
    durationDisplay: string | null;
    mobileCountsDisplay: Translatable;
    extendedVehicles: ExtendedRuleVehicle[];
    triggeredWonCountDisplay: string;
    triggeredWonRateDisplay: Translatable;
  };
}

/**
 * Rates below this are highlighted: 0 is, exactly 0.1 isn't.
 */
const LOW_WON_RATE = 0.1;

export const Rule = {
  // The return type keeps what the caller passed: with { id: 5 } the id is a number, no longer
  // number or null. An explicit undefined in the partial overwrites the default.
  create<Partly extends Partial<Rule>>(partial: Partly): Rule & Partly {
    return { ...defaultRule(), ...partial };
  },

  /** Keeps every field of the back end, also those that this application doesn't know. */
  fromRaw,
};

/**
 * Lets callers that surely have a rule go without a null check. It must stand before the wider
 * overload, because TypeScript takes the first one that fits.
 */
function fromRaw(raw: Rule): ExtendedRule;
function fromRaw(raw: Rule | null | undefined): ExtendedRule | null;
/**
 * The duration needs both dates; with just one it is null. The won count reads '3/8' for 3 won of
 * 8, '0/8' if the won number is null, and plain '0' if the sum is 0 or null, which avoids '0/0'.
 * Missing lists of colors or vehicles become empty ones, so readers can loop over them.
 */
function fromRaw(raw: Rule | null | undefined): ExtendedRule | null {
  if (!raw) return null;
  const { start_date, end_date, triggered_sum_7d, triggered_won_7d } = raw;
  return {
    ...raw,
    vehicle_detail_excluded_colors: raw.vehicle_detail_excluded_colors ?? [],
    _ext: {
      durationDisplay:
        start_date && end_date
          ? joinNonEmpty([shortDateDisplay(start_date), shortDateDisplay(end_date)], ' - ')
          : null,
      mobileCountsDisplay: new Translatable('rulesList.mobileCountsDisplay', {
        vehicleCount: numberDisplay(raw.vehicle_count ?? 0),
        purchaseCount: numberDisplay(raw.purchase_count ?? 0),
      }),
      extendedVehicles: (raw.vehicles ?? []).map(ExtendedRuleVehicle.fromRaw),
      triggeredWonCountDisplay: triggered_sum_7d
        ? `${triggered_won_7d ?? 0}/${triggered_sum_7d}`
        : '0',
      triggeredWonRateDisplay: wonRateDisplay(raw.triggered_won_rate_7d),
    },
  };
}

/** Empty for a rule that made no offer. */
function wonRateDisplay(rate: number | null): Translatable {
  const highlight = { color: BrontideColor.Red, backgroundColor: BrontideColor.Blush };
  // The finished percentage stands where a translation key is otherwise given, without parameters.
  // The check for null is needed before the comparison: JavaScript takes null as 0 there, and a
  // rule without a rate would be highlighted as a low one.
  return new Translatable(
    percentDisplay(rate) ?? '',
    {},
    rate != null && rate < LOW_WON_RATE ? highlight : {},
  );
}

/**
 * A function and not a constant, so that each rule gets lists of its own. The defaults differ from
 * those of the form: the guidebook is null here but set in a blank form. As fromRule keeps null, a
 * rule made from these defaults opens with no guidebook chosen.
 */
function defaultRule(): Rule {
  return {
    id: null,
    title: null,
    description: null,
    status: RuleStatus.ACTIVE,
    activate_date: null,
    deactivate_date: null,
    start_date: null,
    end_date: null,
    vehicle_count: null,
    vehicle_model_count: null,
    purchase_count: null,
    enabled: false,
    vehicle_certified_only: null,
    mileage_yearly_max_enabled: false,
    mileage_yearly_max: null,
    mileage_total_max_enabled: false,
    mileage_total_max: null,
    mileage_total_min_enabled: null,
    mileage_total_min: null,
    condition_accidents: null,
    condition_prior_rental: null,
    condition_prior_canadian: null,
    vehicle_detail_navigation: null,
    vehicle_detail_sunroof: null,
    vehicle_detail_leather: null,
    vehicle_detail_excluded_colors: [],
    mechanical_transmission: null,
    mechanical_drivetrain: [RULE_ANY_VALUE],
    mechanical_engine_cylinders: [null],
    mechanical_fuel_type: [null],
    pricing_guidebook: null,
    pricing_type: null,
    pricing_adjustment_type: null,
    pricing_adjustment_value: null,
    pricing_retail_guard_enabled: false,
    pricing_condition: null,
    pricing_max_price: 0,
    created: null,
    modified: null,
    purchase_radius_limit: null,
    purchase_radius_limit_enabled: null,
    purchase_radius_postal_code: null,
    audience_target: null,
    audience_type: null,
    inventory_days_min_enabled: false,
    inventory_days_min: null,
    inventory_days_max_enabled: false,
    inventory_days_max: null,
    triggered_sum_7d: null,
    triggered_won_7d: null,
    triggered_won_rate_7d: null,
    vehicles: [],
  };
}
