/*
 * Pins down how raw rules, form values and sections convert into one another. The first group
 * covers what a received rule gains for display and how catalogue trims become vehicles; the
 * second follows criteria from the rule to the form and back, then compares and resets them by
 * section. A last table fixes how flags of mixed types are read. The cases work on plain values,
 * without Angular's test bed.
 */
import { RULE_ANY_VALUE, RuleGuidebook } from './codes';
import { RuleConfigurationFormValue as FormValue } from './configuration-form-value';
import { RuleFormSectionId } from './field-keys';
import { Rule } from './rule';
import { RuleVehicle } from './rule-vehicle';
import { RulesUtils } from './rules-utils';
import { determineHasChangesBySection, revertChangesBySectionId } from './sections';

describe('a received rule', () => {
  // The double cast lets a case pass incomplete rules and fields that Rule doesn't declare, as raw
  // data may hold them.
  const received = (fields: Partial<Rule> & Record<string, unknown>) =>
    Rule.fromRaw(fields as unknown as Rule);

  it('keeps unknown fields and shows what the list needs', () => {
    const rule = received({
      later: 7,
      vehicle_detail_excluded_colors: undefined,
      start_date: '2026-01-02',
      end_date: '2026-12-31',
      triggered_sum_7d: 12,
      triggered_won_7d: 3,
      triggered_won_rate_7d: 0.25,
    });
    expect(rule).toMatchObject({ later: 7, vehicle_detail_excluded_colors: [] });
    expect(rule._ext.durationDisplay).toBe('01/02/26 - 12/31/26');
    expect(rule._ext.triggeredWonCountDisplay).toBe('3/12');
    expect(rule._ext.triggeredWonRateDisplay).toMatchObject({ key: '25%', style: {} });
  });

  // The two rates bracket the threshold: 0.05 is highlighted and 0.1 no longer is. Without a sum
  // the count display is a plain '0', not '0/0'.
  it('highlights a low rate, and has no duration without an end', () => {
    const { _ext } = received({ start_date: '2026-01-02', triggered_won_rate_7d: 0.05 });
    expect(_ext.durationDisplay).toBeNull();
    expect(_ext.triggeredWonCountDisplay).toBe('0');
    expect(_ext.triggeredWonRateDisplay.style).not.toEqual({});
    expect(received({ triggered_won_rate_7d: 0.1 })._ext.triggeredWonRateDisplay.style).toEqual({});
  });

  // The numeric gid becomes a text guid, which the vehicle set later uses as its key, and options
  // start inactive.
  it('makes vehicles of the catalogue’s trims', () => {
    const trim = { gid: 12, year: 2020, make: 'Harven', model: 'Crest', trim: 'LX' };
    const options = [{ id: 3, desc: 'Sunroof', mutex: [4] }];
    const vehicle = RuleVehicle.fromYmmt({ ...trim, options }, 5);
    expect(vehicle).toMatchObject({ id: null, rule: 5, guid: '12', style: 'LX' });
    expect(vehicle?.options).toEqual([
      { id: 3, description: 'Sunroof', active: false, mutex: [4] },
    ]);
    expect(RuleVehicle.fromYmmt(trim, 5)?.options).toEqual([]);
  });
});

describe('the criteria of a rule', () => {
  // A 0 on the wire is 'EV' in the form. An empty list and a list of null both show as "any", and
  // both go back as [].
  it.each([
    [
      [0, 4],
      ['EV', '4'],
      [0, 4],
    ],
    [[], [RULE_ANY_VALUE], []],
    [[null], [RULE_ANY_VALUE], []],
  ])('turn cylinders %j into %j and back', (wire, form, sent) => {
    const value = FormValue.fromRule({ mechanical_engine_cylinders: wire });
    expect(value.mechanical_engine_cylinders).toEqual(form);
    expect(FormValue.toPartialRule(value).mechanical_engine_cylinders).toEqual(sent);
  });

  it('let "any" win over other entries of a list', () => {
    const value = FormValue.create({ mechanical_drivetrain: ['AWD', RULE_ANY_VALUE] });
    expect(FormValue.toPartialRule(value).mechanical_drivetrain).toEqual([]);
  });

  // An explicit null is a value and survives; only an absent field is filled in.
  it('take the defaults for missing fields only', () => {
    expect(FormValue.fromRule({ pricing_guidebook: null }).pricing_guidebook).toBeNull();
    expect(FormValue.fromRule({})).toMatchObject({
      pricing_guidebook: RuleGuidebook.QUORVANE,
      mileage_total_min_enabled: null,
      mileage_total_max_enabled: false,
    });
  });

  it('differ by section, and can be reset by section', () => {
    const defaults = FormValue.create();
    // The default of this switch is null, so setting it to false already counts as a change of the
    // mileage section.
    const edited = { ...defaults, mileage_total_min_enabled: false, vehicle_certified_only: true };
    // A field that the compared value lacks isn't a difference, so the audience section must stay
    // out of the result.
    const { audience_type: _missing, ...value } = edited;
    const differing = determineHasChangesBySection(defaults, value);
    expect(Object.keys(differing).filter((id) => differing[id as RuleFormSectionId])).toEqual([
      RuleFormSectionId.MILEAGE,
      RuleFormSectionId.CONDITION,
    ]);
    const reset = (id: RuleFormSectionId) =>
      revertChangesBySectionId(id, defaults, edited).vehicle_certified_only;
    expect(reset(RuleFormSectionId.CONDITION)).toBeNull();
    // Resetting another section leaves the edit alone.
    expect(reset(RuleFormSectionId.VEHICLE_DETAILS)).toBe(true);
  });
});

// Loose equality is what makes '1' a yes and '' a no; null and undefined must be kept from passing
// as 0.
it.each([
  [true, 'yes'],
  ['1', 'yes'],
  [0, 'no'],
  ['', 'no'],
  [null, 'any'],
  [undefined, 'any'],
])('says %j as "%s"', (value, word) => {
  expect(RulesUtils.booleanToYesNoAny(value)).toBe(word);
});
