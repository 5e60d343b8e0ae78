/*
 * Runs the rules store through the life of a rule: opening, editing, checking, saving, creating,
 * reading again and archiving. The back end, the navigation, the messages and the answers to
 * dialogs come from the test bed, while the state and its rules are the store's own. A test
 * usually lands on a rule, feeds the store form states as the forms would report them, and then
 * saves. Several tests hold back an answer with a promise of their own, to show what happens to
 * edits or to another page in the meantime.
 */
import type { Outcome } from '@app/core/session/http/outcome';
import { settled } from '@app/core/testing/settled';
import { GridActionId } from '@app/ui/forms/base/actions';
import { emptyFormState } from '@app/ui/forms/base/form-state';
import { RuleBasicInfoFormValue } from '../model/basic-info-form-value';
import {
  RuleAdjustmentType,
  RuleApiErrorCode,
  RuleAudienceTarget,
  RuleEditPageTabId,
  RuleStatus,
  RuleVehicleStatus,
} from '../model/codes';
import type { RuleConfigurationFormValue } from '../model/configuration-form-value';
import { RuleFormSectionId } from '../model/field-keys';
import { ExtendedRule, Rule } from '../model/rule';
import { refused, ruleOf, setUpRules, taken } from '../testing/rules-test-bed';
import type { RulesState } from './rules-state';

describe('RulesStore', () => {
  let rules: ReturnType<typeof setUpRules>;
  const state = () => rules.store.getState();
  // Replaces the whole form state and not just the title, with hasChanges set as a form would do
  // after typing.
  const typeTitle = (title: string) =>
    rules.store.handleBasicInfoFormStateChange(
      emptyFormState({ formValue: RuleBasicInfoFormValue.create({ title }), hasChanges: true }),
    );
  // Builds on the criteria already in the state, so a rule must have been opened first; otherwise
  // it throws instead of quietly testing nothing.
  const setCriteria = (partial: Partial<RuleConfigurationFormValue>) => {
    const formValue = state().configurationFormState?.formValue;
    if (!formValue) throw new Error('No rule is open.');
    rules.store.handleConfigurationFormChange(
      emptyFormState({ formValue: { ...formValue, ...partial }, hasChanges: true }),
    );
  };

  beforeEach(() => {
    rules = setUpRules();
    // Failed requests are part of these tests and would otherwise fill the output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
  });
  // Puts the real console back, so that errors of later tests are seen again.
  afterEach(() => vi.restoreAllMocks());

  it('saves what was edited, in all forms and nothing else, and then holds no changes', async () => {
    await rules.land('5');
    typeTitle('Sedans');
    setCriteria({ pricing_adjustment_value: -500 });
    // There are edits to save here, so loading vehicles alone must be what disables the button.
    rules.store.setState({ isLoadingVehicles: true });
    expect(state().disabledActions[GridActionId.Save]).toBe(true);
    rules.store.setState({ isLoadingVehicles: false });
    expect(state().disabledActions[GridActionId.Save]).toBe(false);

    await rules.store.handleAction(GridActionId.Save);
    // Compared as a whole, so a field sent without having been edited would fail the test. The
    // list of vehicles is empty because none was touched.
    expect(rules.api.updateRuleV2.mock.calls[0]?.[0]).toEqual({
      rule: {
        ...{ id: 5, title: 'Sedans' },
        // Dollars or percent: the amount alone would mean either.
        ...{ pricing_adjustment_type: null, pricing_adjustment_value: -500 },
      },
      vehicles: [],
    });
    // Disabled again since nothing is left to save.
    expect(state().disabledActions[GridActionId.Save]).toBe(true);
    expect(rules.messages.showSuccess).toHaveBeenCalledWith(
      'rulesEngine.alert.ruleUpdated.success',
    );
  });

  it('lets what is typed during a save stay, as a change', async () => {
    await rules.land('5');
    typeTitle('First');
    let answer: (outcome: Outcome<ExtendedRule>) => void = () => undefined;
    // The test keeps the resolver and so decides when the back end answers.
    rules.api.updateRuleV2.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const saving = rules.store.handleAction(GridActionId.Save);
    // Read without waiting for the save: the flag and the disabled actions must be there at once,
    // or a second click could slip in.
    expect(state()).toMatchObject({
      isSavingRule: true,
      disabledActions: {
        [GridActionId.Save]: true,
        [GridActionId.Cancel]: true,
        // The vehicles would come back with the answer.
        [GridActionId.RemoveMany]: true,
      },
    });
    typeTitle('First and second');
    await settled();
    answer(taken({ ...ruleOf(5), title: 'First' }));
    await saving;
    // The title was changed right after the save began, yet the earlier one is sent: the content
    // is fixed when the save starts.
    expect(rules.api.updateRuleV2.mock.calls[0]?.[0].rule.title).toBe('First');
    // The answer becomes the new initial value, from which the longer title differs, so Save is
    // available again.
    expect(state()).toMatchObject({
      isSavingRule: false,
      basicInfoFormState: { hasChanges: true, formValue: { title: 'First and second' } },
      disabledActions: { [GridActionId.Save]: false },
    });
  });

  it('asks before it undoes what a colleague has changed meanwhile', async () => {
    const save = async (colleagues: Partial<Rule>) => {
      await rules.land('5');
      setCriteria({ pricing_max_price: 30_000 });
      // Set after landing, so that this answer goes to the read that the save makes before it
      // sends.
      rules.api.fetchRule.mockResolvedValueOnce(Rule.fromRaw(ruleOf(5, colleagues)));
      await rules.store.handleAction(GridActionId.Save);
      // Both counts run on over the three saves below, so each expectation includes the calls of
      // those before.
      return [rules.confirmService.mayReplace, rules.api.updateRuleV2].map(
        ({ mock }) => mock.calls.length,
      );
    };
    // The answer is no from the start, so the first save would fail to go out if it asked at all.
    // It doesn't: the colleague's title isn't being sent, and the price is the same.
    rules.answers.confirm = false;
    expect(await save({ title: 'Sedans', pricing_max_price: 30_000 })).toEqual([0, 1]);
    // Asked and declined: one question more, and still the one update from before.
    expect(await save({ pricing_max_price: 25_000 })).toEqual([1, 1]);
    rules.answers.confirm = true;
    expect(await save({ pricing_max_price: 25_000 })).toEqual([2, 2]);
  });

  it('creates a rule once, and opens it without a question about changes', async () => {
    await rules.land('new');
    typeTitle('New one');
    let hadChanges: boolean | undefined;
    // Stands for the moment in which a guard would look for unsaved changes. By then the store
    // must already have dropped them, or the user would be asked about a rule just saved.
    rules.nav.goToRuleEditor.mockImplementation(async () => {
      await Promise.resolve();
      hadChanges = !state().disabledActions[GridActionId.Save];
      return true;
    });
    // Both calls start before either has an answer, as with a double click; they must share one
    // request.
    await Promise.all([rules.store.createOrUpdateRule(), rules.store.createOrUpdateRule()]);
    await settled();
    expect(rules.api.createRule).toHaveBeenCalledTimes(1);
    expect(rules.nav.goToRuleEditor.mock.calls).toEqual([[9, 'configuration', 'v2', true]]);
    // Also fails if the editor was never opened, because the variable would then still be
    // undefined.
    expect(hadChanges).toBe(false);
    expect(state().selectedRuleId).toBe('9');
  });

  it('keeps what was typed when only the switch of the rule is saved', async () => {
    await rules.land('5');
    typeTitle('Not saved yet');
    await rules.store.updateRule({ id: 5, enabled: true });
    // The typed title must not travel along with the switch.
    expect(rules.api.updateRule).toHaveBeenCalledWith({ id: 5, enabled: true });
    expect(state().selectedRule?.enabled).toBe(true);
    expect(state().basicInfoFormState).toMatchObject({
      hasChanges: true,
      formValue: { title: 'Not saved yet' },
    });
  });

  it('shows what others changed when it is read again, but never over an edit', async () => {
    await rules.land('5');
    const theirs = { ...ruleOf(5), title: 'Theirs', enabled: true };
    rules.api.fetchRule.mockImplementation(async () => Rule.fromRaw(theirs));
    typeTitle('Mine');
    await rules.store.refreshRule();
    // With an edit open, the title to revert to stays the one that was opened, while enabled is
    // taken over all the same.
    expect(state().basicInfoFormInitialValue).toMatchObject({ title: 'Rule 5', enabled: true });
    // Once the edit is gone nothing needs protection, and the next read brings the other title
    // too.
    rules.store.revertChangesToAllForms();
    await rules.store.refreshRule();
    expect(state().basicInfoFormInitialValue).toMatchObject({ title: 'Theirs', enabled: true });
  });

  describe('checks before a save', () => {
    // Counted from the current year, so the date stays far ahead whenever the tests run.
    const farAway = `${new Date().getFullYear() + 3}-01-01`;
    const unusual = {
      pricing_adjustment_type: RuleAdjustmentType.PERCENT,
      pricing_adjustment_value: 11,
    };

    // The last column is the number of models. It is low in the first case, so only the date can
    // be the reason there; in the second it is the number itself.
    it.each([
      ['an end date too far ahead', { end_date: farAway }, 3],
      ['too many models for consumers', { enabled: true }, 501],
    ])('refuse %s', async (_case, change, count) => {
      await rules.land('5');
      rules.api.fetchRuleVehiclesModelCount.mockResolvedValue(count);
      const audience_target = RuleAudienceTarget.CONSUMER;
      // A refusal answers null and doesn't throw, since the user has already been told in a
      // dialog.
      expect(await rules.store.updateRule({ id: 5, audience_target, ...change })).toBeNull();
      expect(rules.confirmService.doBasicConfirm).toHaveBeenCalledTimes(1);
      expect(rules.api.updateRule).not.toHaveBeenCalled();
      expect(state().isLoadingRule).toBe(false);
    });

    it('ask about an unusual adjustment until it has been accepted', async () => {
      await rules.land('5');
      setCriteria(unusual);
      rules.answers.confirm = false;
      await rules.store.createOrUpdateRule();
      expect(rules.api.updateRuleV2).not.toHaveBeenCalled();
      // Declining costs nothing: the edit is still there to be corrected or sent again.
      expect(state().configurationFormState?.hasChanges).toBe(true);

      rules.answers.confirm = true;
      await rules.store.createOrUpdateRule();
      await rules.store.createOrUpdateRule();
      expect(rules.api.updateRuleV2).toHaveBeenCalledTimes(2);
      // Of three attempts the first is asked and declined, the second asked and accepted. The
      // third isn't asked, as the rule then held the unusual value before, so two questions and
      // two updates remain.
      expect(rules.confirmService.doBasicYesNoConfirm).toHaveBeenCalledTimes(2);
    });

    it('let an adjustment pass that only reaches the bound', async () => {
      await rules.land('5');
      setCriteria({ ...unusual, pricing_adjustment_value: 10 });
      await rules.store.createOrUpdateRule();
      expect(rules.confirmService.doBasicYesNoConfirm).not.toHaveBeenCalled();
    });
  });

  it('leads to the options when the back end refuses a save for the limit of models', async () => {
    await rules.land('5');
    typeTitle('One more');
    const refusal = { error: { available_vehicle_rules: RuleApiErrorCode.MAX_LENGTH } };
    // The refusal arrives as a resolved outcome and not as a rejected promise; the store turns it
    // into the error below.
    rules.api.updateRuleV2.mockResolvedValueOnce(refused(refusal));
    await expect(rules.store.createOrUpdateRule()).rejects.toBe('Error updating rule');
    expect(state()).toMatchObject({
      selectedEditorTabV2: RuleEditPageTabId.OPTIONS,
      aggregateModels: { showError: true, consumedCount: 3 },
      basicInfoFormState: { hasChanges: true },
      isLoadingRule: false,
    });
    // The options tab shows this error itself, so a general message would say it twice.
    expect(rules.messages.showError).not.toHaveBeenCalled();
  });

  it('tells of a failed save also who has gone on to another rule', async () => {
    await rules.land('5');
    let refuse = (): void => undefined;
    rules.api.updateRuleV2.mockReturnValueOnce(
      new Promise((resolve) => (refuse = () => resolve(refused('No')))),
    );
    const saving = rules.store.createOrUpdateRule();
    // Lets the save reach its request before the user leaves, so that it is the back end that
    // refuses and not a check beforehand.
    await settled();
    await rules.land('new');
    refuse();
    await expect(saving).rejects.toBe('Error updating rule');
    expect(rules.messages.showError).toHaveBeenCalledTimes(1);
    // The message is all that reaches the new page; the failure must not bring back the state of
    // rule 5.
    expect(state().isNewRule).toBe(true);
  });

  it('takes a rule that arrives late for none of the page now open', async () => {
    let answer: (rule: ExtendedRule) => void = () => undefined;
    rules.api.fetchRule.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    await rules.land('5');
    await rules.land('new');
    // Answers only after the new rule is open. If the store took this, the vehicles of rule 5
    // would end up in a rule that isn't created yet.
    answer(Rule.fromRaw(ruleOf(5)));
    await settled();
    expect(state()).toMatchObject({ isNewRule: true, selectedRule: null, vehicles: [] });
  });

  it('leaves nothing of one rule in the next, also after a revert', async () => {
    await rules.land('5');
    const [removed] = state().vehicles;
    rules.store.setState({ inMemoryRemovedExistingVehicles: removed ? [removed] : [] });
    await rules.land('new');
    // A revert goes back to the initial values, so those must have been cleared as well, or it
    // would bring back the vehicles of rule 5.
    rules.store.revertChangesToAllForms();
    const empty: Partial<RulesState> = { vehicles: [], inMemoryRemovedExistingVehicles: [] };
    expect(state()).toMatchObject(empty);
    expect(state().disabledActions[GridActionId.Save]).toBe(true);
  });

  it('drops the criteria of a section that is switched off, and of no other', async () => {
    await rules.land('5');
    setCriteria({
      mileage_total_max_enabled: true,
      mileage_total_max: 9,
      condition_accidents: true,
    });
    const adopted: unknown[] = [];
    // Subscribed after the criteria were set, so the list holds just what switching off the
    // section sends to the form: one value, with the limit emptied and its switch off.
    rules.store.configurationFormValueUpdated$.subscribe((value) => adopted.push(value));
    rules.store.handleSectionExpanded(RuleFormSectionId.MILEAGE, false);
    expect(adopted).toMatchObject([
      { mileage_total_max_enabled: false, mileage_total_max: null, condition_accidents: true },
    ]);
    // The condition still differs from its default, which shows that only the mileage section was
    // reset.
    expect(state().differsFromDefaultsBySection).toMatchObject({ mileage: false, condition: true });
  });

  it('archives a rule with unsaved edits without asking about them', async () => {
    await rules.land('5');
    typeTitle('Lost');
    await rules.store.setRuleArchivedStatus(RuleStatus.INACTIVE);
    expect(rules.api.updateRule).toHaveBeenCalledWith({ id: 5, status: 2, enabled: false });
    expect(rules.nav.goToRulesList).toHaveBeenCalledWith('archived');
    // Navigation to the list would otherwise meet unsaved changes and ask about them.
    expect(state().basicInfoFormState?.hasChanges).toBe(false);
  });

  it('takes a vehicle out of the set, and brings none back that only got an option', async () => {
    await rules.land('5');
    const { vehicleSetFormState } = state();
    const formValue = vehicleSetFormState?.formValue ?? {};
    const { a, b } = formValue;
    if (!vehicleSetFormState || !a || !b) throw new Error('The rule has no vehicles.');
    // Written into the state directly, so this tests how the store turns form values into a
    // request, without the service that pages use.
    rules.store.setState({
      vehicleSetFormState: {
        ...vehicleSetFormState,
        formValue: { a: { ...a, isActive: false }, b: { ...b, selectedOptions: ['2'] } },
        hasChanges: true,
      },
    });
    await rules.store.createOrUpdateRule();
    const { vehicles } = rules.api.updateRuleV2.mock.calls[0]?.[0] ?? {};
    expect(vehicles).toMatchObject([
      { guid: 'a', status: RuleVehicleStatus.INACTIVE },
      { guid: 'b', options: [{ active: false }, { active: true }] },
    ]);
    // A status would make b active again if somebody else had removed it meanwhile. Only its
    // options were edited, so only they are sent.
    expect(vehicles?.[1]).not.toHaveProperty('status');
  });
});
