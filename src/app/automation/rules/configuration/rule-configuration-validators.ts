/*
 * Holds the tables of limits, price types and pricing conditions for a rule, and derives both the
 * choices on offer and the form validators from them. Because a field's required check comes from
 * the same lookup as its choices, a field is never demanded while its list is empty. Limits are
 * found by the key of their switch, and the result names the value field that the validators
 * belong to. The tables are filled once, while the module loads.
 */
import { FormGroup, ValidatorFn, Validators } from '@angular/forms';
import type { CustomValidatorKey } from '@app/ui/forms/base/custom-validators';
import { RulePriceTypeChoices, RulePricingConditionChoices } from '../model/choices';
import {
  RuleAdjustmentType,
  RuleGuidebook,
  RulePriceType,
  RulePricingCondition,
} from '../model/codes';
import { GlobalRulesFieldKey, RuleFieldKey } from '../model/field-keys';
import { RulesUtils } from '../model/rules-utils';

type Code = string | null | undefined;
type Choices<Id extends string> = readonly { id: Id; label: string }[];

/**
 * Both bounds are inclusive, as in Angular's min and max validators.
 */
interface Limit {
  valueFieldKey: RuleFieldKey | GlobalRulesFieldKey;
  min: number;
  max: number;
}

/** The limits by the switches that put them to use. The radius has a bound for each audience. */
const LIMITS: Partial<Record<string, Limit>> = {
  [RuleFieldKey.MILEAGE_YEARLY_MAX_ENABLED]: {
    valueFieldKey: RuleFieldKey.MILEAGE_YEARLY_MAX,
    min: 1_000,
    max: 20_000,
  },
  [RuleFieldKey.MILEAGE_TOTAL_MAX_ENABLED]: {
    valueFieldKey: RuleFieldKey.MILEAGE_TOTAL_MAX,
    min: 0,
    max: 999_999,
  },
  [RuleFieldKey.MILEAGE_TOTAL_MIN_ENABLED]: {
    valueFieldKey: RuleFieldKey.MILEAGE_TOTAL_MIN,
    min: 0,
    max: 999_999,
  },
  [RuleFieldKey.INVENTORY_DAYS_MIN_ENABLED]: {
    valueFieldKey: RuleFieldKey.INVENTORY_DAYS_MIN,
    min: 0,
    max: 999,
  },
  [RuleFieldKey.INVENTORY_DAYS_MAX_ENABLED]: {
    valueFieldKey: RuleFieldKey.INVENTORY_DAYS_MAX,
    min: 0,
    max: 999_999,
  },
  [GlobalRulesFieldKey.MAXIMUM_MONTHLY_OFFERS_ENABLED]: {
    valueFieldKey: GlobalRulesFieldKey.MAXIMUM_MONTHLY_OFFERS,
    min: 0,
    max: 9_999,
  },
  [GlobalRulesFieldKey.MAXIMUM_MONTHLY_SPEND_ENABLED]: {
    valueFieldKey: GlobalRulesFieldKey.MAXIMUM_MONTHLY_SPEND,
    min: 0,
    max: 99_999_999,
  },
};

/**
 * An empty list marks a guidebook that has no price types to choose from. The helper called here
 * stands at the end of the file, which works because function declarations are hoisted; as a const
 * arrow function it would fail at load.
 */
const PRICE_TYPES: Partial<Record<string, Choices<RulePriceType>>> = {
  [RuleGuidebook.BLACK_BOOK]: priceTypes('TRADE_IN', 'WHOLESALE', 'EQUIP_RETAIL'),
  [RuleGuidebook.KBB]: priceTypes('TRADE_IN', 'AUCTION', 'RETAIL'),
  [RuleGuidebook.JD_POWER]: priceTypes('TRADE_IN', 'AUCTION', 'LOAN'),
  [RuleGuidebook.QUORVANE]: priceTypes('TARGET_TRADE', 'TARGET_AUCTION'),
  [RuleGuidebook.TAVREN]: priceTypes('TRADE_IN', 'MARKET_READY'),
  [RuleGuidebook.MMR]: [],
};

const blackBookConditions = conditions('X_CLEAN', 'CLEAN', 'AVERAGE', 'ROUGH');
const kbbConditions = conditions('EXCELLENT', 'VERY_GOOD', 'GOOD', 'FAIR');
const jdPowerConditions = conditions('CLEAN', 'AVERAGE', 'ROUGH');

/** By guidebook and price type. */
const CONDITIONS: Partial<Record<string, Partial<Record<string, Choices<RulePricingCondition>>>>> =
  {
    [RuleGuidebook.BLACK_BOOK]: {
      [RulePriceType.TRADE_IN]: blackBookConditions,
      [RulePriceType.WHOLESALE]: blackBookConditions,
      [RulePriceType.RETAIL]: blackBookConditions,
    },
    [RuleGuidebook.KBB]: {
      [RulePriceType.TRADE_IN]: kbbConditions,
      [RulePriceType.AUCTION]: kbbConditions,
      [RulePriceType.RETAIL]: conditions(
        'TYPICAL_LISTING_PRICE',
        'LENDING_VALUE',
        'FAIR_PURCHASE_PRICE',
      ),
    },
    [RuleGuidebook.JD_POWER]: {
      [RulePriceType.TRADE_IN]: jdPowerConditions,
      [RulePriceType.AUCTION]: jdPowerConditions,
    },
  };

/**
 * One shared array, so that repeated lookups give the same reference. A fresh [] on each call
 * would look like a new value to a template binding.
 */
const NO_CONDITIONS: Choices<RulePricingCondition> = [];

/** What a rule may hold, and which choices follow from others. */
export const RuleConfigurationValidators = {
  // PERCENT allows -100 to 100; any other type, a missing one included, allows -100,000 to
  // 100,000. Angular's min and max let an empty field pass, which is why required is added.
  getAdjustmentValueValidatorsByType(type: Code): ValidatorFn[] {
    const bound = type === RuleAdjustmentType.PERCENT ? 100 : 100_000;
    return [Validators.required, Validators.min(-bound), Validators.max(bound)];
  },

  // A guidebook outside the table gives undefined, one without price types gives an empty list.
  // requiredIfAny treats the two alike.
  getPriceTypeChoices: (guidebook: Code): Choices<RulePriceType> | undefined =>
    PRICE_TYPES[guidebook ?? ''],

  // Either step of the lookup may miss. JD_POWER offers LOAN as a price type but has no conditions
  // for it, so the result is the empty list and no condition is required.
  getPricingConditionChoices: (guidebook: Code, priceType: Code): Choices<RulePricingCondition> =>
    CONDITIONS[guidebook ?? '']?.[priceType ?? ''] ?? NO_CONDITIONS,

  getPricingTypeValidators: (guidebook: Code): ValidatorFn[] =>
    requiredIfAny(RuleConfigurationValidators.getPriceTypeChoices(guidebook)),

  getPricingConditionValidators: (guidebook: Code, priceType: Code): ValidatorFn[] =>
    requiredIfAny(RuleConfigurationValidators.getPricingConditionChoices(guidebook, priceType)),

  /** A limit keeps to its range also while it is off; it must be there only while it is on. */
  getSwitchableFieldValidators(
    switchKey: string,
    isOn: boolean | null | undefined,
    formValue?: { audience_target?: Code } | null,
  ): { valueFieldKey: Limit['valueFieldKey']; validators: ValidatorFn[] } | null {
    // The audience matters for the radius only. A key that isn't a switch of a limit gives null.
    const limit = limitOf(switchKey, formValue?.audience_target);
    if (!limit) return null;
    const range = [Validators.min(limit.min), Validators.max(limit.max)];
    // With the yearly mileage switch off, an empty field passes but 500 still fails against the
    // minimum of 1,000. Switched on, the empty field fails as well.
    return {
      valueFieldKey: limit.valueFieldKey,
      validators: isOn ? [...range, Validators.required] : range,
    };
  },

  /** For a group: while both limits are on, the upper one must not be below the lower one. */
  logicalMinMaxWhenEnabled(
    minSwitchKey: RuleFieldKey,
    maxSwitchKey: RuleFieldKey,
    minKey: RuleFieldKey,
    maxKey: RuleFieldKey,
    errorKey: CustomValidatorKey,
  ): ValidatorFn {
    return (group) => {
      // Read from the controls rather than the group's value, which leaves out disabled fields. A
      // control that is absent gives undefined, and an absent switch counts as off.
      const valueOf = (key: RuleFieldKey) => (group as FormGroup).controls[key]?.value;
      const areBothOn = valueOf(minSwitchKey) && valueOf(maxSwitchKey);
      // Equal limits pass. Number() keeps '10' from sorting below '9' as text, and turns null into
      // 0: with both switches on, an empty maximum fails against a minimum of 5.
      const isOrdered = Number(valueOf(maxKey)) >= Number(valueOf(minKey));
      return !areBothOn || isOrdered ? null : { [errorKey]: 'formError.maxMustExceedMin' };
    };
  },
};

/**
 * The radius has no row in the table because its bounds have to be looked up for the audience on
 * each call.
 */
function limitOf(switchKey: string, audienceTarget: Code): Limit | undefined {
  if (switchKey !== RuleFieldKey.PURCHASE_RADIUS_LIMIT_ENABLED) return LIMITS[switchKey];
  return {
    valueFieldKey: RuleFieldKey.PURCHASE_RADIUS_LIMIT,
    ...RulesUtils.getPurchaseRadiusMinMaxByAudienceTarget(audienceTarget),
  };
}

/**
 * An empty list, not null: given to setValidators, it takes an earlier required check off the
 * field.
 */
function requiredIfAny(choices: readonly unknown[] | undefined): ValidatorFn[] {
  return choices?.length ? [Validators.required] : [];
}

/**
 * Takes the enum's names, so the compiler catches a misspelt one. The choices come out in the
 * order of the arguments, not in that of getAll(), and an id without a choice is dropped, since
 * flatMap flattens the [] away.
 */
function priceTypes(...names: (keyof typeof RulePriceType)[]): Choices<RulePriceType> {
  const ids = names.map((name) => RulePriceType[name]);
  return ids.flatMap(
    (id) => RulePriceTypeChoices.getAll().find((choice) => choice.id === id) ?? [],
  );
}

/**
 * Works like priceTypes, on the pricing conditions: the order of the arguments is the order on
 * offer.
 */
function conditions(
  ...names: (keyof typeof RulePricingCondition)[]
): Choices<RulePricingCondition> {
  const ids = names.map((name) => RulePricingCondition[name]);
  return ids.flatMap(
    (id) => RulePricingConditionChoices.getAll().find((choice) => choice.id === id) ?? [],
  );
}
