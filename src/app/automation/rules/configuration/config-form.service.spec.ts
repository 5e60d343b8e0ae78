/*
 * Checks which validation errors a rule's form has as soon as it is built. Each case names a few
 * fields that differ from a new rule, and the expected errors. The form comes from the real
 * ConfigFormService, so the cases cover the validators of single fields, those of the whole group,
 * and the fields that are locked or hidden for consumers.
 */
import { setUpRules } from '../testing/rules-test-bed';
import { TestBed } from '@angular/core/testing';
import { RuleAudienceTarget } from '../model/codes';
import { RuleConfigurationFormValue } from '../model/configuration-form-value';
import { ConfigFormService } from './config-form.service';

type Value = RuleConfigurationFormValue;

/**
 * A new rule is for consumers, whose postal code is locked and whose days are not checked. Cases
 * about either need these fields, with a radius that passes for dealers.
 */
const forDealers = { audience_target: RuleAudienceTarget.DEALER, purchase_radius_limit: 250 };
/**
 * Turns on both ends of the range, so that the order of minimum and maximum is compared.
 */
const totalMileage = { mileage_total_min_enabled: true, mileage_total_max_enabled: true };
const days = { inventory_days_min_enabled: true, inventory_days_max_enabled: true };

describe('ConfigFormService', () => {
  /** The names of the errors that a new rule with these fields has. */
  function errorsOf(fields: Partial<Value>): string[] {
    // Has to run before the inject below, which takes the service from the test bed set up here.
    setUpRules();
    const value = RuleConfigurationFormValue.create({
      purchase_radius_postal_code: '43212',
      ...fields,
    });
    const group = TestBed.inject(ConfigFormService).buildForm(false, value);
    // Control errors read as "field error", such as "mileage_yearly_max min". Disabled controls
    // have no errors in Angular, so a locked field adds nothing.
    const ofControls = Object.entries(group.controls).flatMap(([name, { errors }]) =>
      Object.keys(errors ?? {}).map((error) => `${name} ${error}`),
    );
    // Group errors have no field name and come last. Expected lists must keep this order: 1,000
    // days against 100 gives first the field's max error, then minExceedsMaxDom.
    return [...ofControls, ...Object.keys(group.errors ?? {})];
  }

  it.each<[string, Partial<Value>, string[]]>([
    ['a new rule', {}, []],
    [
      'a percentage above 100',
      { pricing_adjustment_type: 'Percent', pricing_adjustment_value: 101 },
      ['pricing_adjustment_value max'],
    ],
    ['the same as an amount', { pricing_adjustment_value: 101 }, []],
    ['no adjustment', { pricing_adjustment_value: null }, ['pricing_adjustment_value required']],
    ['a book without price types', { pricing_guidebook: 'MMR', pricing_type: null }, []],
    [
      'a price type that asks for a condition',
      { pricing_guidebook: 'KBB', pricing_type: 'Retail' },
      ['pricing_condition required'],
    ],
    ['one that asks for none', { pricing_guidebook: 'J.D. Power', pricing_type: 'Loan' }, []],
    ['a limit that is off and empty', { mileage_yearly_max: null }, []],
    [
      'a limit that is on and empty',
      { mileage_yearly_max_enabled: true },
      ['mileage_yearly_max required'],
    ],
    ['a limit that is off, out of range', { mileage_yearly_max: 999 }, ['mileage_yearly_max min']],
    [
      'mileages that exclude each other',
      { ...totalMileage, mileage_total_min: 50_000, mileage_total_max: 40_000 },
      ['minExceedsMaxMileage'],
    ],
    ['equal ones', { ...totalMileage, mileage_total_min: 5, mileage_total_max: 5 }, []],
    [
      'days that exclude each other',
      { ...forDealers, ...days, inventory_days_min: 1_000, inventory_days_max: 100 },
      ['inventory_days_min max', 'minExceedsMaxDom'],
    ],
    [
      'the same for consumers, where the days are hidden',
      { ...days, inventory_days_min: 1_000, inventory_days_max: 100 },
      [],
    ],
    [
      'a foreign postal code, also without a radius',
      {
        ...forDealers,
        purchase_radius_postal_code: 'K1A 0B1',
        purchase_radius_limit_enabled: false,
      },
      ['purchase_radius_postal_code invalidZipForCountry'],
    ],
    [
      'a radius around nothing',
      { ...forDealers, purchase_radius_postal_code: null },
      ['purchase_radius_postal_code required'],
    ],
    [
      'a radius for dealers, asked of consumers',
      { purchase_radius_limit: 251 },
      ['purchase_radius_limit max'],
    ],
  ])('checks %s', (_case, fields, errors) => {
    // toEqual compares the complete list, so an additional error fails a case just as a missing
    // one does.
    expect(errorsOf(fields)).toEqual(errors);
  });
});
