/*
 * Tells which value field belongs to a switch and which validators it needs for the switch's
 * present position. The limits come from a table, except for the purchase radius, whose bounds
 * depend on the audience. No form is touched here: the caller applies the result, and has to ask
 * again when the switch or the audience changes.
 */
import { ValidatorFn, Validators } from '@angular/forms';
import { RulesUtils } from '../logic/rules-utils';
import { GlobalRulesFieldKey, RuleFieldKey } from '../model/field-keys';

/**
 * Both bounds are themselves valid values.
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

/** A limit keeps to its range also while it is off; it must be there only while it is on. */
export function getSwitchableFieldValidators(
  switchKey: string,
  isOn: boolean | null | undefined,
  formValue?: { audience_target?: string | null } | null,
): { valueFieldKey: Limit['valueFieldKey']; validators: ValidatorFn[] } | null {
  const limit = limitOf(switchKey, formValue?.audience_target);
  // A key that belongs to no limit gives null, so a caller can ask about other fields too.
  if (!limit) return null;
  // These two let an empty field pass, which is why required is added for a switch that is on. For
  // the yearly mileage, 500 is refused in either position, while an empty field is refused only
  // when the switch is on.
  const range = [Validators.min(limit.min), Validators.max(limit.max)];
  return {
    valueFieldKey: limit.valueFieldKey,
    validators: isOn ? [...range, Validators.required] : range,
  };
}

function limitOf(switchKey: string, audienceTarget: string | null | undefined): Limit | undefined {
  // The radius has no entry in the table, so it is handled apart; for the other switches the
  // audience is ignored.
  if (switchKey !== RuleFieldKey.PURCHASE_RADIUS_LIMIT_ENABLED) return LIMITS[switchKey];
  return {
    valueFieldKey: RuleFieldKey.PURCHASE_RADIUS_LIMIT,
    ...RulesUtils.getPurchaseRadiusMinMaxByAudienceTarget(audienceTarget),
  };
}
