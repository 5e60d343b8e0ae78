/*
 * Tests how RulesFormService sums up, counts and sorts errors by form section. The service is
 * real, but its translations are replaced by speak, which writes out keys and parameters. The
 * expected texts thus depend on neither language files nor wording.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Translatable, TranslatableParam } from '@app/core/common/translatable';
import { TranslationService } from '@app/core/translation/translation.service';
import { RULE_ANY_VALUE } from './codes';
import { RuleConfigurationFormValue } from './configuration-form-value';
import { RuleFormSectionId } from './field-keys';
import { RulesFormService } from './rules-form.service';

/** The last part of each key, with the parameters in the order in which they are given. */
function speak(key: string, params: Record<string, TranslatableParam> = {}): string {
  // Parameters can be translatable themselves and are spoken the same way, at any depth.
  const values = Object.values(params).map((value) =>
    value instanceof Translatable ? speak(value.key, value.params) : String(value),
  );
  // A key 'a.b.purchaseRadius' with the parameter '50 mi' gives 'purchaseRadius 50 mi'.
  return [key.split('.').at(-1), ...values].join(' ');
}

describe('RulesFormService', () => {
  let service: RulesFormService;

  beforeEach(() => {
    const texts = {
      translate: speak,
      // Null items add nothing, not even a comma.
      compactJoin: (list: (Translatable | null)[]) =>
        list.flatMap((item) => (item ? speak(item.key, item.params) : [])).join(', '),
    };
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), { provide: TranslationService, useValue: texts }],
    });
    // Must follow configureTestingModule, since the first inject fixes the providers.
    service = TestBed.inject(RulesFormService);
  });

  it('sums up what is chosen in each section', () => {
    // Expected as the whole key: passed through speak, it would be just 'nonSelected'.
    const none = 'rulesEngine.configurationForm.collapsedDisplay.nonSelected';
    // Picks edge cases: a total minimum whose switch isn't on, which must not show; false, which
    // counts as a choice where null doesn't; one color in two spellings, of which the lower-case
    // one stays a code; and "any" beside AWD, which is left out. The 50 miles come from the
    // defaults.
    const value = RuleConfigurationFormValue.create({
      mileage_total_min: 500,
      mileage_yearly_max_enabled: true,
      mileage_yearly_max: 12_000,
      condition_accidents: false,
      vehicle_detail_excluded_colors: ['#252627', '#E32F43', '#e32f43'],
      mechanical_drivetrain: ['AWD', RULE_ANY_VALUE],
    });
    const displays = service.buildSelectedValuesDisplaysKeyedBySectionId(value);
    // Ignores sections that aren't listed, such as pricing.
    expect(displays).toMatchObject({
      audience: 'keyValue audience_target Consumers',
      purchase_radius: 'purchaseRadius 50 mi',
      mileage: 'mileageYearlyMax 12,000 mi',
      dom: none,
      condition: 'keyValue condition_accidents no',
      vehicle_details: 'keyValue vehicle_detail_excluded_colors Black | Red | #e32f43',
      mechanical: 'keyValue mechanical_drivetrain AWD',
    });
    // Compares the whole record: pricing must be there with 0, while dom has no count.
    expect(service.getSelectedValuesCountKeyedBySectionId(value)).toEqual({
      audience: 1,
      pricing: 0,
      purchase_radius: 1,
      mileage: 1,
      condition: 1,
      mechanical: 1,
      vehicle_details: 1,
    });
  });

  it('lists errors in their section, those of several fields last', () => {
    const errors = service.getFlattenedErrorDisplaysKeyedBySectionId(
      {
        mileage_total_min: [new Translatable('tooLow')],
        purchase_radius_postal_code: [new Translatable('unknown')],
      },
      { minExceedsMaxMileage: 'reversed', minExceedsMaxDom: 'reversed' },
    );
    const { MILEAGE, DOM } = RuleFormSectionId;
    // The order is part of the test: the field's own error comes before the one about minimum and
    // maximum, which is reported at the minimum.
    expect(errors[MILEAGE]).toEqual([
      'collapsedFieldError mileage_total_min tooLow',
      'collapsedFieldError mileage_total_min reversed',
    ]);
    expect(errors[DOM]).toEqual(['collapsedFieldError inventory_days_min reversed']);
    // Two for mileage and one for dom make three, so the postal code's error is in none of the
    // lists.
    expect(Object.values(errors).flat()).toHaveLength(3);
  });
});
