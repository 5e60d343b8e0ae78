/*
 * Runs the configuration view and its form against the rules store, with mocked answers from the
 * API. The tests type through setField and then read what the form reported to the store, so the
 * whole way from field to store state is covered. They follow edits through dependent fields,
 * section changes, reverts, saves and a second view. Shared setup lives in open(), which each test
 * calls for itself.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import type { Outcome } from '@app/core/session/http/outcome';
import { settled } from '@app/core/testing/settled';
import {
  RULE_ANY_VALUE,
  RuleAdjustmentType,
  RuleAudienceTarget,
  RuleGuidebook,
} from '../model/codes';
import { RuleConfigurationFormValue } from '../model/configuration-form-value';
import { type ExtendedRule, Rule } from '../model/rule';
import { refused, ruleOf, setUpRules, taken } from '../testing/rules-test-bed';
import { RuleConfigurationFormComponent } from './rule-configuration-form.component';
import { RuleConfigurationViewComponent } from './rule-configuration-view.component';
import { RcfMechanicalSectionComponent } from './sections/rcf-mechanical-section.component';

/**
 * The base for each fetched rule, so a rule opened without extra fields holds what a newly created
 * form value holds.
 */
const asNew = RuleConfigurationFormValue.toPartialRule(
  RuleConfigurationFormValue.create({ purchase_radius_postal_code: '43212' }),
);
/**
 * The radius of 75 differs from the 250 that a change to dealers brings, so a default put in its
 * place by mistake would show.
 */
const forDealers: Partial<Rule> = {
  audience_target: RuleAudienceTarget.DEALER,
  purchase_radius_limit: 75,
  purchase_radius_limit_enabled: true,
  purchase_radius_postal_code: '10001',
};

describe('RuleConfigurationViewComponent', () => {
  // The answer and the route have to be in place before the store is told of the landing, and
  // settled() lets pending work finish before the view is created.
  async function open(ruleId: string, fields: Partial<Rule> = {}) {
    const rules = setUpRules();
    const { api, nav, store } = rules;
    api.fetchRule.mockImplementation(async (id) =>
      Rule.fromRaw(ruleOf(Number(id), { ...asNew, ...fields })),
    );
    nav.routeParams = { ruleId, subRouteId: 'configuration' };
    // Returned to the tests as well, so that one of them can create another view on the same
    // store. Each call has a fixture and a find() of its own.
    const show = async () => {
      const fixture = TestBed.createComponent(RuleConfigurationViewComponent);
      await fixture.whenStable();
      const find = <T>(type: new (...args: never[]) => T): T =>
        fixture.debugElement.query(By.directive(type)).componentInstance;
      return { fixture, find, form: find(RuleConfigurationFormComponent) };
    };
    store.onEditorPageLanding(true);
    await settled();
    // Reads the store anew on each call, so it has to be called again after an edit. Throwing on a
    // missing value gives a clear failure and lets the tests use formValue without null checks.
    const reported = () => {
      const state = store.getState().configurationFormState;
      if (!state?.formValue) throw new Error('The form reported nothing.');
      return { ...state, formValue: state.formValue };
    };
    return { ...rules, ...(await show()), show, reported };
  }

  it('reports a new rule as untouched, and opens none of its sections', async () => {
    const { reported, store } = await open('new');
    expect(reported()).toMatchObject({ isValid: true, hasChanges: false });
    // Checks for the absence of true, so a section that has no entry passes too.
    expect(Object.values(store.getState().differsFromDefaultsBySection)).not.toContain(true);
  });

  it('clears what depends on a choice, in one step', async () => {
    const { form, reported, store } = await open('new');
    const seen: unknown[] = [];
    store.select$((state) => state.configurationFormState).subscribe((state) => seen.push(state));
    form.setField('pricing_guidebook', RuleGuidebook.BLACK_BOOK);
    // One entry for the state at the time of subscribing and one for the edit. Had the guidebook
    // and the two cleared fields been published separately, there would be more.
    expect(seen).toHaveLength(2);
    expect(reported().formValue).toMatchObject({ pricing_type: null, pricing_condition: null });
    // BLACK_BOOK has price types to choose from, so the cleared price type is now required.
    expect(reported().isValid).toBe(false);

    // As an amount, 500 lies within the bound of 100,000; as a percentage it would exceed 100. The
    // change of type is expected to set it to 0.
    form.setField('pricing_adjustment_value', 500);
    form.setField('pricing_adjustment_type', RuleAdjustmentType.PERCENT);
    expect(reported().formValue.pricing_adjustment_value).toBe(0);
  });

  it('moves the radius with the audience, and keeps a postal code that is valid', async () => {
    const { form, reported } = await open('new');
    const place = () => {
      const { purchase_radius_limit, purchase_radius_postal_code } = reported().formValue;
      return [purchase_radius_limit, purchase_radius_postal_code];
    };
    const postalCode = form.formGroup?.controls.purchase_radius_postal_code;
    expect(postalCode?.disabled).toBe(true);
    // Dealers bring a radius of 250 and unlock the postal code, so 10001 can be typed. Back at
    // consumers, the radius is 50, 43212 has replaced 10001, and the field is locked again.
    form.setField('audience_target', RuleAudienceTarget.DEALER);
    form.setField('purchase_radius_postal_code', '10001');
    expect([...place(), postalCode?.enabled]).toEqual([250, '10001', true]);
    form.setField('audience_target', RuleAudienceTarget.CONSUMER);
    expect([...place(), postalCode?.disabled]).toEqual([50, '43212', true]);
  });

  it('leaves the radius as it was saved when edits or a section are taken back', async () => {
    const { form, reported, store } = await open('7', {
      ...forDealers,
      condition_accidents: false,
    });
    form.setField('purchase_radius_limit', 90);
    // Closing the section drops its own criterion, false to null, but must leave the 90 typed
    // elsewhere. The revert then has to bring back both, 75 and false.
    store.handleSectionExpanded('condition', false);
    expect(reported().formValue).toMatchObject({
      purchase_radius_limit: 90,
      condition_accidents: null,
    });
    store.revertChangesToAllForms();
    expect(reported()).toMatchObject({
      hasChanges: false,
      formValue: { purchase_radius_limit: 75, condition_accidents: false },
    });
  });

  it('can be typed in while a save runs, and keeps that whatever the answer', async () => {
    // Keeps the error logged for the refused save out of the test output.
    vi.spyOn(console, 'error').mockReturnValue();
    const { api, fixture, form, reported, store } = await open('7');
    form.setField('pricing_max_price', 12_000);
    const typeDuringSave = async (price: number, outcome: Outcome<ExtendedRule>) => {
      api.updateRuleV2.mockResolvedValueOnce(outcome);
      // Not awaited yet, so that the next edit falls into the running save. The catch is attached
      // at once, because a refused save may reject before it is awaited.
      const saving = store.createOrUpdateRule().catch(() => 'failed');
      form.setField('pricing_max_price', price);
      await saving;
      await fixture.whenStable();
      expect(reported()).toMatchObject({
        hasChanges: true,
        formValue: { pricing_max_price: price },
      });
    };
    // The answer carries 12,000 while the form already holds 13,000: the typed price must survive
    // and still count as a change. The second save is refused, and 14,000 must stay in the same
    // way.
    await typeDuringSave(13_000, taken(ruleOf(7, { ...asNew, pricing_max_price: 12_000 })));
    await typeDuringSave(14_000, refused('down'));
    // The locks of single fields must have survived the saves too.
    expect(form.formGroup?.controls.purchase_radius_postal_code.disabled).toBe(true);
  });

  it('has no changes left after a save', async () => {
    const { fixture, form, reported, store } = await open('7');
    form.setField('pricing_max_price', 12_000);
    const seen: (boolean | undefined)[] = [];
    await store.createOrUpdateRule();
    // Subscribed after the save but before the view has settled, so that even a passing state that
    // claims changes would be caught.
    store.state$.subscribe((state) => seen.push(state.configurationFormState?.hasChanges));
    await fixture.whenStable();
    expect(seen).not.toContain(true);
    expect(reported()).toMatchObject({ isValid: true, formValue: { pricing_max_price: 12_000 } });
  });

  it('goes on in a second view with what was typed in the first', async () => {
    const { fixture, form, reported, show } = await open('7');
    form.setField('pricing_max_price', 12_000);
    // Only the view goes; the store lives on and holds the edit that the next form picks up.
    fixture.destroy();
    const { form: second } = await show();
    expect(second.formGroup?.value.pricing_max_price).toBe(12_000);
    expect(reported().hasChanges).toBe(true);
  });

  // Each row gives a name, the list before, the list as chosen, and the list that must result.
  it.each([
    ['a value drops "any"', [RULE_ANY_VALUE], [RULE_ANY_VALUE, 'AWD'], ['AWD']],
    ['"any" drops the values', ['AWD', 'FWD'], ['AWD', 'FWD', RULE_ANY_VALUE], [RULE_ANY_VALUE]],
    ['none are any', ['AWD'], [], [RULE_ANY_VALUE]],
    ['values add up', ['AWD'], ['AWD', 'FWD'], ['AWD', 'FWD']],
  ])('lets lists hold "any" or values: %s', async (_case, before, chosen, after) => {
    const { find, form, reported } = await open('new');
    form.setField('mechanical_drivetrain', before);
    // The starting list goes in through the form, the new choice through the section, as the
    // section's handling of "any" is what counts here.
    find(RcfMechanicalSectionComponent).setField('mechanical_drivetrain', chosen);
    expect(reported().formValue.mechanical_drivetrain).toEqual(after);
  });
});
