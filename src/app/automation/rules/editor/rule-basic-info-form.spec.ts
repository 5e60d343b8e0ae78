/*
 * Tests the basic info form against a rules store with a mocked API: how the end date follows the
 * start, how the switch returns after a save that didn't go through, and what locks it. Each test
 * goes through setUp, which lands on a rule, sets whether the dealer's buying is active and
 * creates the form in version two.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { settled } from '@app/core/testing/settled';
import { emptyFormState } from '@app/ui/forms/base/form-state';
import { AggregateModels } from '../model/aggregate-models';
import { RuleAudienceTarget, RuleStatus } from '../model/codes';
import { RuleConfigurationFormValue } from '../model/configuration-form-value';
import { setUpRules } from '../testing/rules-test-bed';
import { RuleBasicInfoFormComponent } from './rule-basic-info-form.component';

/**
 * The defaults give a saved rule with buying active; 'new' gives a rule that isn't saved yet. The
 * store and the API mock are returned beside the form.
 */
async function setUp(ruleId = '1', isBuying = true) {
  const rules = setUpRules();
  const vexaService = TestBed.inject(VexaService);
  const user = vexaService.user;
  if (!user) throw new Error('Nobody is logged in.');
  const dealer = { ...user.profile.dealer, is_marketplace_automation_buying_active: isBuying };
  vexaService.setUser({ ...user, profile: { ...user.profile, dealer } } as typeof user);
  await rules.land(ruleId);
  const { basicInfoFormInitialValue } = rules.store.getState();
  // With no typed values in the store, the form starts from the initial value that is passed in
  // below.
  rules.store.setState({ basicInfoFormState: null });
  const fixture = TestBed.createComponent(RuleBasicInfoFormComponent);
  fixture.componentRef.setInput('isVersionTwo', true);
  fixture.componentRef.setInput('initialFormValue', basicInfoFormInitialValue);
  await fixture.whenStable();
  return { ...rules, fixture, form: fixture.componentInstance };
}

test('ends a rule on the day that it starts, until another end is chosen', async () => {
  const { form } = await setUp('new');
  // The title is required and a new rule has none.
  expect(form.formState?.isValid).toBe(false);
  form.setField('title', 'Vans');
  form.setField('start_date', '2026-05-02T04:00:00.000Z');
  expect(form.formState?.formValue?.end_date).toBe('2026-05-02T04:00:00.000Z');
  expect(form.formState?.isValid).toBe(true);
  // Just a change of the start moves the other date, so an end that is set too early stays and
  // shows as an error of the group.
  form.setField('end_date', '2026-05-01T04:00:00.000Z');
  expect(form.formState?.groupErrors).toHaveProperty('startDateExceedsEndDate');
});

// The rows cover the branches of setField: a start before the end, one after it, and an emptied
// one that must not take the end along.
test.each([
  ['stays', 'before it', '2026-06-01', '2026-06-10'],
  ['follows', 'after it', '2026-06-12', '2026-06-12'],
  ['stays', 'emptied', null, '2026-06-10'],
])('the end of a rule %s when its start is set %s', async (_end, _start, start, end) => {
  const { form } = await setUp('new');
  form.setField('end_date', '2026-06-10');
  form.setField('start_date', start);
  expect(form.formState?.formValue).toMatchObject({ start_date: start, end_date: end });
});

test.each([
  ['fails', (api: ReturnType<typeof setUpRules>['api']) => api.updateRule.mockRejectedValue({})],
  ['is declined', null],
])('puts the switch back when its save %s', async (_case, fail) => {
  const { form, api, answers, store } = await setUp();
  fail?.(api);
  answers.confirm = false;
  // The failing case answers no as well and still reaches the API, so it is the changed end date
  // that brings up the question here.
  if (!fail) {
    const rule = store.getState().selectedRule;
    store.setState({ selectedRule: rule && { ...rule, end_date: '2099-01-01' } });
  }
  form.setField('enabled', true);
  // setField returns nothing to wait for, so the save that it starts has to settle first.
  await settled();
  expect(form.formState?.formValue?.enabled).toBe(false);
  expect(form.formState?.hasChanges).toBe(false);
  // One call if the API rejects, none if the question was declined before a request was made.
  expect(api.updateRule).toHaveBeenCalledTimes(fail ? 1 : 0);
});

test('locks the switch of a rule that can not buy', async () => {
  const { form, store, fixture } = await setUp();
  const isLocked = async () => {
    // The lock is applied by an effect, which must have run before the control is read.
    await fixture.whenStable();
    return form.formGroup?.get('enabled')?.disabled;
  };
  const target = (audience_target: RuleAudienceTarget) =>
    emptyFormState({ formValue: RuleConfigurationFormValue.create({ audience_target }) });
  // The starting point: unless this rule can be switched on, the locks below would prove nothing.
  expect(await isLocked()).toBe(false);
  // These numbers put the rule above the allowed limit, which locks it for consumers but, as the
  // next step shows, not for dealers.
  store.setState({
    aggregateModels: AggregateModels.create(30, 25),
    configurationFormState: target(RuleAudienceTarget.CONSUMER),
  });
  expect(await isLocked()).toBe(true);
  store.setState({ configurationFormState: target(RuleAudienceTarget.DEALER) });
  expect(await isLocked()).toBe(false);
  // The vehicles are kept so that they can be put back before the rule is archived. Each lock then
  // has a single cause.
  const { selectedRule, vehicles } = store.getState();
  store.setState({ vehicles: [] });
  expect(await isLocked()).toBe(true);
  store.setState({
    vehicles,
    selectedRule: selectedRule && { ...selectedRule, status: RuleStatus.INACTIVE },
  });
  expect(await isLocked()).toBe(true);
  // setUp runs a second time in this test, and the reset keeps the first round's services out of
  // it.
  TestBed.resetTestingModule();
  expect((await setUp('1', false)).form.formGroup?.get('enabled')?.disabled).toBe(true);
});
