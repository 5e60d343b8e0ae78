/*
 * Checks the paged histories through the purchases service, and the wording of audit log changes
 * through the audit service. The purchases API is replaced by promises that each test settles by
 * hand, which lets replies come late or out of order. land moves the store to a rule, and settled
 * lets pending promise callbacks run before the state is read.
 */
import { TestBed } from '@angular/core/testing';
import { Translatable } from '@app/core/common/translatable';
import { settled } from '@app/core/testing/settled';
import { vi } from 'vitest';
import { RuleLogEntryType } from '../../model/codes';
import type { RuleLogEntry } from '../../model/log';
import { setUpRules } from '../../testing/rules-test-bed';
import { RulePurchasesService } from './rule-purchases.service';
import { RulesAuditService } from './rules-audit.service';

type Reply = { count: number; results: { id: number }[] };

function setUp() {
  const { api, land, store } = setUpRules();
  // Holds one resolver per request in the order sent, so answer(2, 20) settles the third request
  // whatever became of the second.
  const replies: ((reply: Reply) => void)[] = [];
  const fetchPurchases = vi.fn(
    (_ruleId: number, _query: { offset: number; ordering: string }) =>
      new Promise<Reply>((resolve) => replies.push(resolve)),
  );
  Object.assign(api, { fetchPurchases });
  const answer = (index: number, id: number) => replies[index]?.({ count: 120, results: [{ id }] });
  const ids = () => store.getState().purchasesSearchResponse.records.map(({ id }) => id);
  return {
    service: TestBed.inject(RulePurchasesService),
    fetchPurchases,
    answer,
    ids,
    land,
    store,
  };
}

test('shows no rule the purchases of another', async () => {
  const { service, fetchPurchases, answer, ids, land, store } = setUp();
  await land('1');
  void service.fetchPurchases();
  answer(0, 10);
  await settled();
  expect(ids()).toEqual([10]);
  const { pagination } = store.getState().purchasesSearchControls;
  // This request for offset 50 stays unanswered while the user moves on to rule 2.
  void service.setNextPagerAndSearch({ ...pagination, pageIndex: 1, recordIndex: 50 });

  await land('2');
  void service.fetchPurchases();
  // Checked without waiting: the old rows go before the new request is answered.
  expect(ids()).toEqual([]);
  expect(fetchPurchases).toHaveBeenLastCalledWith(2, expect.objectContaining({ offset: 0 }));
  answer(2, 20);
  await settled();
  // Rule 1's second page arrives last. Its visit is over, so 20 stays and the loading flag remains
  // false.
  answer(1, 11);
  await settled();
  expect(ids()).toEqual([20]);
  expect(store.getState().isLoadingPurchases).toBe(false);

  await land('new');
  await service.fetchPurchases();
  expect(ids()).toEqual([]);
  // The three calls are two pages of rule 1 and one of rule 2; the rule not yet created sends
  // none.
  expect(fetchPurchases).toHaveBeenCalledTimes(3);
});

test('tells of a failure only who still looks at the rule', async () => {
  const { service, fetchPurchases, land } = setUp();
  // Replaced by the reject function of each new promise, so fail() always settles the latest
  // request.
  let fail = (): void => undefined;
  fetchPurchases.mockImplementation(() => new Promise((_, reject) => (fail = reject)));
  await land('1');
  const first = service.fetchPurchases();
  fail();
  await expect(first).rejects.toBeUndefined();
  expect(service.hasFailed()).toBe(true);

  // Starting this fetch clears the flag the first failure left, so false at the end means the late
  // failure didn't set it.
  const second = service.fetchPurchases();
  await land('2');
  fail();
  await expect(second).rejects.toBeUndefined();
  expect(service.hasFailed()).toBe(false);
});

test('sorts anew after a page that was on its way', async () => {
  const { service, fetchPurchases, answer, ids, land } = setUp();
  await land('1');
  void service.fetchPurchases();
  // The first request is still running, so this only marks it stale, and the call count stays at
  // 1.
  void service.setSortingAndSearch('offer_verified_time');
  expect(fetchPurchases).toHaveBeenCalledTimes(1);
  answer(0, 10);
  await settled();
  // Answering the first request sends the second with the flipped order. Entry 10 belonged to the
  // old order and isn't kept.
  expect(fetchPurchases.mock.calls.map(([, { ordering }]) => ordering)).toEqual([
    '-offer_verified_time',
    'offer_verified_time',
  ]);
  answer(1, 11);
  await settled();
  expect(ids()).toEqual([11]);
});

describe('the text of a change', () => {
  const { RULE, VEHICLE } = RuleLogEntryType;
  const option = (description: string) => ({ id: 1, description, active: true, mutex: [] });
  // The model is null, and the expected name skips it: 2022 Honda EX.
  const vehicle = { year: 2022, make: 'Honda', model: null, style: 'EX' };
  /** "key(parameter, …)" */
  const asText = (value: unknown): string =>
    value instanceof Translatable
      ? [value.key, ...Object.values(value.params).map(asText)].join(' | ')
      : String(value);

  // Null and an empty list both read as common.any, while 0 is a value and stays 0. The same
  // status change from 1 to 2 archives a rule but removes a vehicle, so the entry's type decides
  // the wording.
  test.each([
    [RULE, 'pricing_max_price', 0, 36_000, 'diffDisplay | *.pricing_max_price | 0 | 36,000'],
    [RULE, 'title', null, 'Vans', 'diffDisplay | *.title | common.any | Vans'],
    [
      RULE,
      'condition_accidents',
      null,
      false,
      'diffDisplay | *.condition_accidents | common.any | common.no',
    ],
    [
      RULE,
      'mechanical_drivetrain',
      [],
      ['AWD', 'RWD'],
      'diffDisplay | *.mechanical_drivetrain | common.any | AWD, RWD',
    ],
    [RULE, 'enabled', false, true, '*.enabled | common.enabled'],
    [RULE, 'status', 1, 2, 'action.ruleArchived'],
    [RULE, 'created', null, 'today', '*.created'],
    [VEHICLE, 'status', 1, 2, 'action.vehicleRemoved | 2022 Honda EX'],
    [VEHICLE, 'status', 2, 1, 'action.vehicleAdded | 2022 Honda EX'],
    [
      VEHICLE,
      'options',
      null,
      [option('Sunroof')],
      'action.options | 2022 Honda EX | common.any | Sunroof',
    ],
    [VEHICLE, 'title', null, 'x', ''],
  ])('%s %s: %j to %j', (type, key, old_value, new_value, expected) => {
    setUpRules();
    // Each row puts a single change under its key, so the joined text comes from that one field.
    const entry = { type, vehicle, changes: { [key]: { old_value, new_value } } };
    const displays = TestBed.inject(RulesAuditService).getLogEntryDisplays(
      entry as unknown as RuleLogEntry,
    );
    const text = displays.map(asText).join();
    // Shortens the shared key prefixes, which keeps the expected texts in the table readable.
    expect(
      text.replaceAll('rulesEngine.auditLog.', '').replaceAll('rulesEngine.fieldDisplay', '*'),
    ).toBe(expected);
  });
});
