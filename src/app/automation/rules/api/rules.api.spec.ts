/*
 * Checks which requests `RulesApi` sends, in which order, and what it makes of the answers. A test
 * starts a call without awaiting it, lets the pending work settle, answers the request by hand and
 * only then awaits the result. Awaiting the call first would hang, as nobody would answer it.
 */
import { TestBed } from '@angular/core/testing';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { settled } from '@app/core/testing/settled';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { RuleStatus } from '../model/codes';
import { Rule } from '../model/rule';
import { ExtendedRuleVehicle } from '../model/rule-vehicle';
import { ruleOf, vehicleOf } from '../testing/rules-test-bed';
import { RulesApi } from './rules.api';

const RULE = 'api/marketplace/rule/';

describe('RulesApi', () => {
  let api: RulesApi;
  let backEnd: ReturnType<typeof setUpAppraisal>;
  // Replaces the catalogue. No trims come back, which leads to the refusal for missing trims, and
  // `forget` has to exist because the colors are asked for right after it.
  const catalogue = {
    fetchYmmtsForOneMakeModelCombo: async () => [],
    forget: () => undefined,
    fetchColorChoices: vi.fn(async () => []),
  };

  beforeEach(() => {
    // The providers must be in place before the first injection. A new `RulesApi` for each test
    // starts with an empty queue and no remembered colors.
    backEnd = setUpAppraisal([{ provide: TolvanService, useValue: catalogue }]);
    api = TestBed.inject(RulesApi);
  });

  it('sends rules and vehicles without what only the application knows', async () => {
    const rule = Rule.fromRaw(ruleOf(5));
    const vehicles = [ExtendedRuleVehicle.fromRaw(vehicleOf('a'))];
    const reply = api.updateRuleV2({ rule, vehicles });
    await settled();
    const call = backEnd.take('PATCH', `${RULE}5/`);
    // The body equals the raw records, so `_ext` has gone from the rule and from its vehicle. Sent
    // back as the answer, the same body gets its extension again.
    expect(call.request.body).toEqual({ ...ruleOf(5), vehicles: [vehicleOf('a')] });
    call.flush(call.request.body);
    expect(await reply).toMatchObject({ reply: { _ext: { extendedVehicles: [{}] } } });
  });

  it('asks one thing of a rule at a time, also after a refusal, and of others meanwhile', async () => {
    const refused = api.updateRule({ id: 5, enabled: false });
    // Waits in the queue behind the change to rule 5, while the change to rule 6 has a turn of its
    // own.
    const reread = api.fetchRule(5);
    void api.updateRule({ id: 6, enabled: false });
    await settled();
    expect(backEnd.pending('GET', RULE)).toEqual([]);
    expect(backEnd.pending('PATCH', `${RULE}6/`)).toHaveLength(1);
    backEnd.take('PATCH', `${RULE}5/`).flush(null, { status: 500, statusText: 'Error' });
    await settled();
    // The refused change has given up its turn, so the reading goes out now and tells the true
    // state: still enabled.
    backEnd.take('GET', `${RULE}5/`).flush(ruleOf(5, { enabled: true }));
    expect([(await refused).kind, (await reread).enabled]).toEqual(['refused', true]);
  });

  it('switches no rule on that somebody has archived meanwhile', async () => {
    // No status is given along with `enabled`, which is what makes the API read the rule before it
    // sends the change.
    const switched = api.updateRule({ id: 5, enabled: true });
    await settled();
    backEnd.take('GET', `${RULE}5/`).flush(ruleOf(5, { status: RuleStatus.INACTIVE }));
    expect(await switched).toMatchObject({
      kind: 'refused',
      error: { text: 'rulesEngine.alert.ruleIsArchived' },
    });
    expect(backEnd.pending('PATCH', RULE)).toEqual([]);
  });

  it('goes on with the rule that an earlier try has made, and takes no namesake for it', async () => {
    const entered = { ...ruleOf(5, { title: 'Wagons', pricing_max_price: 30_000 }), id: null };
    const draft = {};
    // Answers the next search by title with rules of these ids, all called Wagons.
    const list = async (...ids: number[]) => {
      await settled();
      const results = ids.map((id) => ruleOf(id, { title: 'Wagons' }));
      backEnd.take('GET', RULE).flush({ count: ids.length, results });
      await settled();
    };
    const refused = api.createRule(entered, draft);
    // Rule 4 is there before the first try, so the draft notes it as a namesake.
    await list(4);
    backEnd.take('POST', RULE).flush(null, { status: 500, statusText: 'Error' });
    expect((await refused).kind).toBe('refused');

    void api.createRule({ ...entered, title: 'Estates' }, draft);
    // The second try still searches for Wagons, the title that was sent. Of 4 and 5 only 5 is new,
    // so it must have come from the first try.
    await list(4, 5);
    backEnd.take('GET', `${RULE}5/`).flush(ruleOf(5, { title: 'Wagons' }));
    await settled();
    // Rule 5 gets what has been entered since, and no second rule is made.
    const { body } = backEnd.take('PATCH', `${RULE}5/`).request;
    expect(body).toMatchObject({ title: 'Estates', pricing_max_price: 30_000 });
    expect(backEnd.pending('POST', RULE)).toEqual([]);
  });

  it('changes many rules five at a time, and answers in their order', async () => {
    const ids = Array.from({ length: 12 }, (_, index) => index + 1);
    const reply = api.updateRules(ids.map((id) => ({ id, enabled: false })));
    const rounds: number[] = [];
    await settled();
    for (let done = 0; done < ids.length;) {
      const waiting = backEnd.pending('PATCH', RULE);
      rounds.push(waiting.length);
      done += waiting.length;
      // Answered last to first, so that outcomes in order of arrival would fail the test. Twelve
      // rules make rounds of 5, 5 and 2.
      for (const one of waiting.reverse()) one.flush(one.request.body);
      await settled();
    }
    expect(rounds).toEqual([5, 5, 2]);
    expect(await reply).toMatchObject(ids.map((id) => ({ kind: 'taken', reply: { id } })));
    expect(await api.updateRules([])).toEqual([]);
  });

  it('refuses at once what the back end could not answer', async () => {
    const [withoutId, withoutRule] = [vehicleOf('a'), vehicleOf('b', 2)];
    // The vehicle without a rule stands first, yet the reason names the id: the whole list is
    // checked for ids before any rule is looked at.
    await expect(api.updateRuleVehicles([withoutRule, withoutId])).rejects.toBe(
      'id is required to update vehicles',
    );
    await expect(api.updateRuleVehicles([withoutRule])).rejects.toBe(
      'rule is required to update vehicles',
    );
    await expect(api.fetchRuleVehicles(null)).rejects.toBe('ruleId is required');
    await expect(api.createRuleVehiclesFromSelections(5, {})).rejects.toEqual({
      message: 'rulesEngine.alert.noAvailableTrims',
    });
    // This one throws during the call and gives no rejected promise, hence the function around it.
    expect(() => api.updateGlobalRulesSettings({})).toThrow('partialSettings?.id is required.');
    expect(backEnd.pending('POST', RULE)).toEqual([]);
  });

  it('asks for the colors once, even when there are none', async () => {
    await api.fetchColorChoices();
    await api.fetchColorChoices();
    // An empty list is an answer too, and must not lead to a second request.
    expect(catalogue.fetchColorChoices).toHaveBeenCalledTimes(1);
  });
});
