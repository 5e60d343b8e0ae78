/*
 * Exercises the vehicle set of an open rule through RuleVehicleService and the real rules store,
 * with the calls to the back end mocked. Rule 5 is opened before each test and brings vehicles a
 * and b, saved under the ids 1 and 2. The tests then check, remove, add or edit vehicles and look
 * at the store's state, or at what the next save hands to the API. Some tests open a second rule
 * or end the session halfway, to see what outlives that.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { RuleVehicleStatus } from '../model/codes';
import { RuleVehicleSetActionId } from '../model/editor-actions';
import { Rule } from '../model/rule';
import { guidsOf, ruleOf, setUpRules, taken, vehicleOf } from '../testing/rules-test-bed';
import { RuleVehicleService } from './rule-vehicle.service';

describe('RuleVehicleService', () => {
  let rules: ReturnType<typeof setUpRules>;
  let service: RuleVehicleService;
  const state = () => rules.store.getState();
  // Goes the way of the page: the vehicles are checked first, then the store's action is raised,
  // which the service hears through actionEmitter$. The service must therefore have been injected
  // before.
  const remove = (...guids: string[]) => {
    for (const guid of guids) service.setVehicleSelectedState(guid, true);
    return rules.store.handleAction(RuleVehicleSetActionId.RemoveMany);
  };

  beforeEach(async () => {
    rules = setUpRules();
    service = TestBed.inject(RuleVehicleService);
    await rules.land('5');
  });

  it('removes checked vehicles from the set, and from the rule with its next save', async () => {
    await service.createVehiclesForSelectedRule();
    await remove('a', 'new');
    expect(guidsOf(state().vehicles)).toEqual(['b']);
    expect(state()).toMatchObject({ hasSelectedVehicles: false, selectedVehiclesCount: 0 });

    await rules.store.createOrUpdateRule();
    // Only a is sent, as inactive. The vehicle called new never had an id, so its removal leaves
    // nothing to tell the back end.
    const { vehicles } = rules.api.updateRuleV2.mock.calls[0]?.[0] ?? {};
    expect(vehicles).toMatchObject([
      { id: 1, status: RuleVehicleStatus.INACTIVE, year: 2020, options: [{ id: 1 }, { id: 2 }] },
    ]);
    expect(state().inMemoryRemovedExistingVehicles).toEqual([]);
  });

  it('brings a removed vehicle back when it is added again, and keeps options ticked before', async () => {
    service.patchVehicleFormValue('b', { selectedOptions: ['2'] });
    await remove('a');
    // Of these four, b is still in the set and the second c is a duplicate, so a and c count as
    // added, which makes 2.
    rules.api.buildRuleVehicles.mockResolvedValueOnce(
      ['a', 'b', 'c', 'c'].map((guid) => vehicleOf(guid)),
    );
    expect(await service.createVehiclesForSelectedRule()).toBe(2);
    // The found a has no part in this: the removed one returns with its id 1, whereas c has none
    // until it is saved.
    expect(state().vehicles.map(({ guid, id }) => [guid, id])).toEqual([
      ['a', 1],
      ['b', 2],
      ['c', null],
    ]);
    expect(state().vehicleSetFormState).toMatchObject({
      hasChanges: true,
      formValue: { a: { isActive: true }, b: { selectedOptions: ['2'] } },
    });
    expect(state().inMemoryRemovedExistingVehicles).toEqual([]);
  });

  it('says that a vehicle is removed whose options were to be saved', async () => {
    service.patchVehicleFormValue('a', { selectedOptions: ['1'] });
    const vehicles = [vehicleOf('b', 2)];
    // The answer to the save lacks a, although an option of a was just sent, and that is what the
    // warning tells.
    rules.api.updateRuleV2.mockResolvedValueOnce(taken(ruleOf(5, { vehicles })));
    await rules.store.createOrUpdateRule();
    const warning = 'rulesEngine.alert.vehicleIsRemoved';
    expect(rules.messages.showWarning).toHaveBeenCalledExactlyOnceWith(warning);

    // Here the user removes b on purpose, so the count of warnings stays at one.
    await remove('b');
    await rules.store.createOrUpdateRule();
    expect(rules.messages.showWarning).toHaveBeenCalledOnce();
  });

  it('tells each change of one vehicle, and none of the others', () => {
    const heard: unknown[] = [];
    service.vehicleFormValue$('a').subscribe((value) => heard.push(value.selectedOptions));
    service.patchVehicleFormValue('b', { selectedOptions: ['1'] });
    service.patchVehicleFormValue('a', { selectedOptions: ['1'] });
    service.patchVehicleFormValue('a', { selectedOptions: [] });
    expect(heard).toEqual([[], ['1'], []]);
  });

  it.each([
    ['as it was', ['a', 'b'], ['b']],
    ['changed by a colleague', ['a', 'b', 'c'], ['a', 'b', 'c']],
  ])('after the session has ended, edits a set %s', async (_, found, shown) => {
    const scope = TestBed.inject(UserScope);
    const user = { userId: 1, profileId: 1, dealerId: 1 };
    scope.begin(user);
    await remove('a');
    scope.end();
    scope.begin(user);
    // Ids follow the position, so a and b get 1 and 2 again and the first case equals the set as
    // it was opened. There the removal of a is applied again; with c added it is dropped and the
    // whole set shows.
    const vehicles = found.map((guid, index) => vehicleOf(guid, index + 1));
    rules.api.fetchRule.mockResolvedValueOnce(Rule.fromRaw(ruleOf(5, { vehicles })));
    await rules.land('5');
    expect(guidsOf(state().vehicles)).toEqual(shown);
  });

  it('knows a new rule again that was sent before the session ended', async () => {
    const scope = TestBed.inject(UserScope);
    const user = { userId: 1, profileId: 1, dealerId: 1 };
    scope.begin(user);
    await rules.land('new');
    await service.createVehiclesForSelectedRule();
    const sent = { title: 'Wagons', namesakes: [4] };
    // The draft is filled in as if the request had gone out, and the promise stays open, so the
    // session ends before an answer.
    rules.api.createRule.mockImplementationOnce((_rule, draft) => {
      Object.assign(draft, sent);
      return new Promise(() => undefined);
    });
    void rules.store.createOrUpdateRule();
    await settled();
    scope.end();
    scope.begin(user);
    await rules.land('new');
    await rules.store.createOrUpdateRule();
    // The second attempt passes on the draft of the first, from which the API can tell that it is
    // the same rule.
    expect(rules.api.createRule.mock.calls[1]?.[1]).toEqual(sent);
  });

  it('leaves the set as it was when nothing could be added', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const refusal = { message: 'rulesEngine.alert.noAvailableTrims' };
    rules.api.buildRuleVehicles.mockRejectedValueOnce(refusal);
    // The very same error reaches the caller, after the user has seen its message.
    await expect(service.createVehiclesForSelectedRule()).rejects.toBe(refusal);
    expect(rules.messages.showError).toHaveBeenCalledWith(refusal.message);
    expect(guidsOf(state().vehicles)).toEqual(['a', 'b']);
    expect(state().isLoadingVehicles).toBe(false);
  });

  it('selects all vehicles, of which an empty set has none', async () => {
    service.selectAllVehicles(true);
    expect(state()).toMatchObject({ allVehiclesSelected: true, selectedVehiclesCount: 2 });
    await rules.land('new');
    service.selectAllVehicles(true);
    expect(state()).toMatchObject({ allVehiclesSelected: false, hasSelectedVehicles: false });
  });
});
