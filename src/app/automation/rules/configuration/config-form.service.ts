/*
 * Turns a rule's criteria into a reactive form, with validators that depend on the values
 * themselves. Building fills the gaps in the rule, derives the validators from the filled value,
 * and adds group validators for pairs of limits. Which validators apply depends on switches,
 * guidebook, price type, adjustment type and audience, so they have to be derived again after such
 * a change. The service holds no form: it returns validators and dependent values, and the caller
 * applies them.
 */
import { Injectable, inject } from '@angular/core';
import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { withoutNilValues } from '@app/core/utils/records';
import type { FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { CustomValidatorKey, CustomValidators } from '@app/ui/forms/base/custom-validators';
import { RuleAdjustmentType, RuleAudienceTarget } from '../model/codes';
import { RuleConfigurationFormValue } from '../model/configuration-form-value';
import { RuleFieldKey as Key } from '../model/field-keys';
import { isSwitchableField } from '../model/sections';
import {
  AMOUNT_SWITCH_ADJUSTMENT_VALUE,
  CONSUMER_PURCHASE_RADIUS,
  DEALER_PURCHASE_RADIUS,
  PERCENT_SWITCH_ADJUSTMENT_VALUE,
} from '../model/settings';
import { RuleConfigurationValidators as Rules } from './rule-configuration-validators';

type Value = RuleConfigurationFormValue;
export type RuleConfigurationFormGroup = FlatFormGroup<Value>;

/** What a field holds that the rule lacks. A new rule starts with values of its own instead. */
const BLANK = RuleConfigurationFormValue.create({
  pricing_guidebook: null,
  pricing_type: null,
  pricing_adjustment_type: null,
  pricing_adjustment_value: null,
  pricing_max_price: null,
  mileage_total_min_enabled: false,
  purchase_radius_limit_enabled: null,
  purchase_radius_limit: null,
  audience_target: null,
});

/**
 * Derived from the keys of BLANK, so a switch that create() leaves out would get no validators for
 * its limit.
 */
const SWITCHES = (Object.keys(BLANK) as (keyof Value)[]).filter(isSwitchableField);

/**
 * A missing or null audience counts as not for consumers: the postal code stays open and the order
 * of the days is checked.
 */
export const isForConsumers = (value: Partial<Value>) =>
  value.audience_target === RuleAudienceTarget.CONSUMER;

/** Rules for consumers buy around the dealership itself. */
export const isFieldLocked = (key: string, value: Partial<Value>) =>
  key === Key.PURCHASE_RADIUS_POSTAL_CODE && isForConsumers(value);

/**
 * Compares two fields and reads their switches, so it belongs to the group, and its error lands
 * there and not on a control. Equal limits pass.
 */
const mileageOrder = Rules.logicalMinMaxWhenEnabled(
  Key.MILEAGE_TOTAL_MIN_ENABLED,
  Key.MILEAGE_TOTAL_MAX_ENABLED,
  Key.MILEAGE_TOTAL_MIN,
  Key.MILEAGE_TOTAL_MAX,
  CustomValidatorKey.MIN_EXCEEDS_MAX_MILEAGE,
);
const daysOrder = Rules.logicalMinMaxWhenEnabled(
  Key.INVENTORY_DAYS_MIN_ENABLED,
  Key.INVENTORY_DAYS_MAX_ENABLED,
  Key.INVENTORY_DAYS_MIN,
  Key.INVENTORY_DAYS_MAX,
  CustomValidatorKey.MIN_EXCEEDS_MAX_DOM,
);
/** Consumers' vehicles have no days on the market: the fields are hidden, and keep what they hold. */
const daysOrderIfShown: ValidatorFn = (group) =>
  isForConsumers({ audience_target: group.get(Key.AUDIENCE_TARGET)?.value })
    ? null
    : daysOrder(group);

/** Builds the form of a rule's criteria, and knows what a change of one field does to others. */
@Injectable({ providedIn: 'root' })
export class ConfigFormService {
  private readonly vexaService = inject(VexaService);

  buildForm(isDisabled: boolean, value: Partial<Value>): RuleConfigurationFormGroup {
    // Nulls are dropped before merging, so a null in the rule can't override a blank value. The
    // validators and locks below must use this merged value, not the partial one.
    const held = { ...BLANK, ...withoutNilValues(value) };
    const validators = this.getValidators(held);
    const controls = Object.entries(held).map(([key, fieldValue]) => {
      // Angular skips disabled controls in validation and leaves them out of group.value;
      // getRawValue() still includes them. That holds for the consumers' postal code even in an
      // editable form.
      const disabled = isDisabled || isFieldLocked(key, held);
      return [key, new FormControl({ value: fieldValue, disabled }, validators[key])];
    });
    const group = new FormGroup(Object.fromEntries(controls), [mileageOrder, daysOrderIfShown]);
    return group as RuleConfigurationFormGroup;
  }

  /** The rules of the fields that have any, for the value that the form holds or is about to hold. */
  getValidators(value: Value): Record<string, ValidatorFn[]> {
    const { pricing_guidebook, pricing_type, pricing_adjustment_type } = value;
    // Maps each switch to the field that it governs, with validators for its on or off state. A
    // switch without a limit gives an undefined key, which matches no control.
    const switchable = SWITCHES.map((key) => {
      const limit = Rules.getSwitchableFieldValidators(key, !!value[key], value);
      return [limit?.valueFieldKey, limit?.validators];
    });
    // Later entries win. The empty lists for consumers must follow the switchable limits to
    // replace those of the hidden days, whose kept values could otherwise make the form invalid.
    // An empty maximum price passes, since min and max ignore null.
    return {
      ...Object.fromEntries(switchable),
      ...(isForConsumers(value) && { inventory_days_min: [], inventory_days_max: [] }),
      pricing_guidebook: [Validators.required],
      pricing_type: Rules.getPricingTypeValidators(pricing_guidebook),
      pricing_condition: Rules.getPricingConditionValidators(pricing_guidebook, pricing_type),
      pricing_adjustment_type: [Validators.required],
      pricing_adjustment_value: Rules.getAdjustmentValueValidatorsByType(pricing_adjustment_type),
      pricing_max_price: [Validators.min(0), Validators.max(9_999_999)],
      purchase_radius_postal_code: this.getPurchaseRadiusZipValidators(
        value.purchase_radius_limit_enabled,
      ),
    };
  }

  /**
   * The country check applies with and without a radius; only a radius makes the code required. A
   * null switch counts as off.
   */
  getPurchaseRadiusZipValidators(isRadiusOn: boolean | null): ValidatorFn[] {
    const country = CustomValidators.countryBasedZip(this.vexaService.userDealerCountry);
    return isRadiusOn ? [Validators.required, country] : [country];
  }

  /** What else changes with a field that the user changes. */
  getDependentFields(key: string, value: unknown, former: Value): Partial<Value> {
    // Returns only the other fields, not the changed one. An empty object means that nothing else
    // changes.
    switch (key) {
      case Key.PRICING_GUIDEBOOK:
        // The validators of type and condition depend on the guidebook, so choices made for the
        // former one are cleared.
        return { pricing_type: null, pricing_condition: null };
      case Key.PRICING_TYPE:
        return { pricing_condition: null };
      case Key.PRICING_ADJUSTMENT_TYPE: {
        // The number can't be carried over, because the types have different ranges: 101 is fine
        // as an amount but above the maximum as a percentage.
        const isAmount = value === RuleAdjustmentType.AMOUNT;
        return {
          pricing_adjustment_value: isAmount
            ? AMOUNT_SWITCH_ADJUSTMENT_VALUE
            : PERCENT_SWITCH_ADJUSTMENT_VALUE,
        };
      }
      // Consumers get the dealership's postal code, as the field is then locked. For dealers the
      // former code stays if it is valid. With a radius switched on and no code, for example, it
      // is not, and the dealership's code is used.
      case Key.AUDIENCE_TARGET: {
        const isConsumer = value === RuleAudienceTarget.CONSUMER;
        return {
          audience_type: null,
          purchase_radius_limit: isConsumer ? CONSUMER_PURCHASE_RADIUS : DEALER_PURCHASE_RADIUS,
          purchase_radius_postal_code:
            isConsumer || !this.isPostalCodeValid(former)
              ? this.dealerPostalCodeOr(former)
              : former.purchase_radius_postal_code,
        };
      }
      default:
        return {};
    }
  }

  /** The dealership's postal code, or what the rule has where the dealership names none. */
  dealerPostalCodeOr({ purchase_radius_postal_code }: Value): string | null {
    // The || also passes over an empty postal code, which ?? would keep.
    return this.vexaService.user?.profile.dealer?.contact_postal || purchase_radius_postal_code;
  }

  /**
   * Runs the validators on a temporary control, so the real form's state and events are not
   * touched.
   */
  private isPostalCodeValid(value: Value): boolean {
    const validators = this.getPurchaseRadiusZipValidators(value.purchase_radius_limit_enabled);
    return new FormControl(value.purchase_radius_postal_code, validators).valid;
  }
}
