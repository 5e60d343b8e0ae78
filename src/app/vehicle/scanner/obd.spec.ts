/*
 * Plays a scan through the real services, from its arrival in the database to the saved appraisal
 * and the notice to the user. In-memory nodes take the place of the realtime database, and HTTP
 * requests are answered by hand. A typical test calls `open`, then `arrive`, then `save`, and
 * looks at the ticked lights, the shown state, the notices in `told` and whether the node still
 * holds the scan. Timers are faked, so debounces and retries pass only when a test advances them.
 */
import { TestBed } from '@angular/core/testing';
import { FirebaseService } from '@app/core/platform/firebase.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import type { Appraisal, DisclosureMap } from '@app/vehicle/record/model/appraisal';
import { createDisclosureMap } from '@app/vehicle/record/model/disclosures';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  user,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { BehaviorSubject, EMPTY } from 'rxjs';
import { CorvaskStateService } from './corvask-state.service';
import { ObdMessageStateService } from './obd-message-state.service';
import { ObdStateService } from './obd-state.service';
import { ObdService } from './obd.service';
import type { ObdFeedValue, ObdPendingScan, ObdScanRecord } from './types';

/**
 * Cloned because `user` is shared with other specs, which would otherwise see the scanner enabled.
 */
const scanner = structuredClone(user);
scanner.profile.dealer.obd_enabled = 1;

/**
 * An `amount` of null leaves the price to the vehicle's adjustments; a number replaces it.
 */
const ticked = (comment = '', amount: number | null = null) =>
  ({ value: 1, details: { comment, amount } }) as const;
/**
 * Two levels for one code, of which the view is expected to show the last, 'New'.
 */
const finding = (key: string) => ({
  key,
  value: [{ key: 'C0035', value: [{ level: 'Old' }, { level: 'New' }] }],
});
/**
 * Both findings have a price in `open`: -300 for abs and -200 for srs, -500 together. The capitals
 * in `reset_description` show that the match for a manual reset copes with them.
 */
const red: ObdScanRecord = {
  scan_id: 1,
  color: 'red',
  kestrin_report_id: 'K-1',
  items: [{ key: 'lights', value: [finding('abs'), finding('srs')] }],
  manualReset: 1,
  reset_description: ['MANUAL RESET found'],
};
/**
 * An empty list is a result, namely that nothing was found; the gray scans below have `items:
 * null` and no result.
 */
const green: ObdScanRecord = { scan_id: 2, color: 'green', items: [] };

describe('a scan', () => {
  const nodes: Record<string, BehaviorSubject<ObdFeedValue | null>> = {};
  // Starts with null like an empty node. That first value has index 0 in `obdDataFeed$`, so a scan
  // sent later has a higher index and counts as news.
  const nodeOf = (path: string) => (nodes[path] ??= new BehaviorSubject<ObdFeedValue | null>(null));
  const told: unknown[] = [];
  // Holds the dialog's own data object, not a copy, so a test can notice if its text changes after
  // it was shown.
  let notice = { description: '' };

  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;

  beforeEach(() => {
    vi.useFakeTimers();
    // The nodes outlive a single test, so a scan left in one would reach the next test that opens
    // the same id.
    for (const path of Object.keys(nodes)) delete nodes[path];
    told.length = 0;
    // `update` ignores its argument and empties the node, which is what `sendUpdate` wants with
    // `data: null`.
    const object = (path: string) => ({
      valueChanges: () => nodeOf(path),
      update: async () => nodeOf(path).next(null),
    });
    // Keeps the last part of the key, so 'obd.modal.message.detailMode' is told as 'detailMode'.
    // `EMPTY` closes the dialog without an answer.
    const confirmViaModal = ({ data }: { data: { description: string } }) => {
      notice = data;
      told.push(data.description.split('.').at(-1));
      return EMPTY;
    };
    test = setUpAppraisal([
      { provide: FirebaseService, useValue: { object } },
      { provide: ConfirmService, useValue: { closeModal: () => undefined, confirmViaModal } },
    ]);
    TestBed.inject(VexaService).setUser(scanner);
    store = TestBed.inject(AppraisalStore);
    store.init();
  });
  afterEach(() => vi.useRealTimers());

  // The order matters: the store must hold the appraisal before its id can be bound, and the feed
  // must be bound before anybody listens, because `values$` falls back to `NEVER` without one.
  // Vehicle ids are a hundred times the appraisal's, so the two can't be confused.
  function open(id: number, fields: Partial<Appraisal> = {}) {
    const amounts = { abs: -300, srs: -200, tpms: -90 };
    const lights_adjustments = Object.fromEntries(
      Object.entries(amounts).map(([key, adjustment]) => [key, { adjustment }]),
    );
    const appraisal = appraisalOf(id, { isDetailedCondition: 1, ...fields });
    store.reset({ appraisal, vehicle: vehicleOf(id * 100, { lights_adjustments }) });
    TestBed.inject(ObdStateService).resetForAppraisalChange(store.getAppraisal());
    TestBed.inject(ObdMessageStateService).initialize();
  }
  // Goes through both halves of a scan: the node announces it with the ticks in `found`, then the
  // request for its record is answered. The last `pass` lets `catchUp` settle, after which the
  // scan is taken over. `recalculate` must be truthy or the feed ignores the value.
  async function arrive(id: number, data: ObdScanRecord, found: DisclosureMap = {}) {
    const pending: ObdPendingScan = { recalculate: 1, hasLightsAdjustment2: [found] };
    nodeOf(`appraisals/${id}`).next({ data: pending });
    await pass();
    test.take('GET', `v2/obd/${id}`).flush({ data });
    await pass();
  }
  // Waits for the debounced save and answers it. The pass afterwards lets `sendUpdate` clear the
  // node; the request is returned so that a test can check its body.
  async function save(id: number) {
    await pass(500);
    const save = test.take('PUT', `quorprice/appraisal/${id}`);
    save.flush({ status: 0, updated: '2026-01-01 09:00:00' });
    await pass();
    return save.request;
  }
  // Gives the keys whose value is truthy, in the order of the map, so an unticked light that is
  // still in the map is left out.
  const lights = () =>
    Object.entries(store.getAppraisal().hasLightsAdjustment2?.[0] ?? {}).flatMap(
      ([key, { value }]) => (value ? key : []),
    );
  const shown = () => TestBed.inject(ObdStateService).getState();

  it('adds what it found and takes back what the one before had found, not what a person entered', async () => {
    const noticed = createDisclosureMap('hasLightsAdjustment2', { tpms: ticked() });
    open(1, { hasLightsAdjustment2: [noticed], hasMechanicalIssues2: [{ turbo: ticked() }] });
    await arrive(1, red, { abs: ticked(), srs: ticked() });
    expect(lights()).toEqual(['abs', 'srs', 'tpms']);
    // 10,000 less 300 for abs, 200 for srs and 90 for tpms, which was ticked by hand, gives 9410.
    // The turbo takes nothing off.
    expect(store.getState().pricing.targetTrade).toBe(9410);
    // The total covers what the scan found, -300 and -200; the 90 for tpms isn't part of it.
    expect(shown()).toMatchObject({
      color: 'red',
      manualResetStringMatch: true,
      lightsTranslations: ['abs', 'airbagSrs'],
      items: [{ totalAdjustments: -500 }],
    });
    expect(shown().items[0]?.value[0]?.value).toEqual([{ key: 'C0035', level: 'New' }]);
    expect(test.pending('GET', 'corvask/reportid/K-1')).toHaveLength(1);
    // Taking the scan into the appraisal isn't enough to clear the node: the save has to succeed
    // first.
    expect(nodeOf('appraisals/1').value).not.toBeNull();
    await save(1);
    expect(nodeOf('appraisals/1').value).toBeNull();

    // A person now gives srs a comment and a price of its own, so it no longer counts as the
    // scan's: -300 and -50 make -350.
    store.setPartialAppraisal({
      hasLightsAdjustment2: [{ ...noticed, abs: ticked(), srs: ticked('Seat was out', -50) }],
    });
    expect(shown().items[0]?.totalAdjustments).toBe(-350);
    // The green scan takes abs back. It leaves srs, which a person has edited, and tpms and turbo,
    // which were there before the first scan.
    await arrive(1, green);
    expect(lights()).toEqual(['srs', 'tpms']);
    expect(store.getAppraisal().hasMechanicalIssues2?.[0]?.['turbo']?.value).toBe(1);
    expect(told).toEqual(['detailMode', 'noIssues']);
    expect((await save(1)).body).toMatchObject({ obd2: { scan_id: 2 } });
  });

  // A gray scan has no result, so it must not clear abs. The green one after it still has to know
  // that abs came from a scan, although the record directly before it lists no findings.
  it('leaves it to the next one with a result to take findings back', async () => {
    open(1);
    await arrive(1, red, { abs: ticked() });
    await save(1);
    await arrive(1, { scan_id: 2, color: 'gray', items: null });
    expect(lights()).toEqual(['abs']);
    await save(1);
    await arrive(1, green);
    expect(lights()).toEqual([]);
    expect(told).toEqual(['detailMode', 'noScan', 'noIssues']);
  });

  // Appraisal 2 has no scan, so a notice that followed the state would lose its text here.
  it('keeps its words while another appraisal opens behind its notice', async () => {
    open(1);
    await arrive(1, red, { abs: ticked() });
    open(2);
    expect(notice.description).toBe('obd.modal.message.detailMode');
  });

  // The light is ticked all the same, but abs takes no 300 off the price.
  it('costs nothing under warranty', async () => {
    open(1, { service_status: { underWarranty: 1 } });
    await arrive(1, red, { abs: ticked() });
    expect(lights()).toEqual(['abs']);
    expect(store.getState().pricing.targetTrade).toBe(10_000);
  });

  // For a reader the record is shown while ticks and node stay as they are. The notice is
  // 'estimateMode' because the condition doesn't have the finding.
  it('is shown to whoever may only read, and left for those who work on the appraisal', async () => {
    open(1, { isReadOnly: true });
    await arrive(1, red, { abs: ticked() });
    expect(lights()).toEqual([]);
    expect(shown().color).toBe('red');
    expect(told).toEqual(['estimateMode']);
    expect(nodeOf('appraisals/1').value).not.toBeNull();

    // The scan that was seen is joined to an appraisal with the same id, which brings in the tick
    // that the store's own record lacks.
    const { hasLightsAdjustment2 } = TestBed.inject(ObdService).withSeenScan(store.getAppraisal());
    expect(hasLightsAdjustment2).toMatchObject([{ abs: { value: 1 } }]);

    // The reset forgets the seen scan, but the node still holds it. On reopening it is the first
    // value, hence no news: it is shown again without a second notice.
    TestBed.inject(ObdStateService).reset();
    open(1, { isReadOnly: true });
    test.take('GET', 'v2/obd/1').flush({ data: red });
    await pass();
    expect(shown().color).toBe('red');
    expect(told).toHaveLength(1);
  });

  // A refused save leaves the node filled, so the scan isn't lost. The next attempt follows after
  // the 5000 of `RETRIES`, and its success clears the node.
  it('waits in the database until a save has taken it', async () => {
    open(1);
    await arrive(1, red, { abs: ticked() });
    await pass(500);
    const refusal = { status: 500, statusText: 'Failed' };
    test.take('PUT', 'quorprice/appraisal/1').flush(null, refusal);
    await pass();
    expect(nodeOf('appraisals/1').value).not.toBeNull();
    await pass(5000);
    await save(1);
    expect(nodeOf('appraisals/1').value).toBeNull();
  });

  // Focus in an input holds back the notice, not the findings: abs is ticked at once, and the
  // dialog comes after the field is left.
  it('tells of itself once nobody types', async () => {
    open(1);
    const field = document.body.appendChild(document.createElement('input'));
    field.focus();
    await arrive(1, red, { abs: ticked() });
    expect(lights()).toEqual(['abs']);
    expect(told).toEqual([]);
    field.blur();
    field.remove();
    await pass(500);
    expect(told).toEqual(['detailMode']);
  });

  it('isn’t told of over the next appraisal, which is still loading', async () => {
    open(1);
    const field = document.body.appendChild(document.createElement('input'));
    field.focus();
    await arrive(1, red, { abs: ticked() });
    // Not awaited: appraisal 2 must still be loading when the field loses focus.
    void TestBed.inject(AppraisalDataService).loadAppraisalAndVehicle(2);
    field.blur();
    field.remove();
    await pass(500);
    expect(told).toEqual([]);
  });

  // The ticks are in the node from the start, yet they wait for the record, so that a failed
  // request leaves no half-taken scan. The retry sends the request anew.
  it('changes nothing until its record is there, and is asked for again', async () => {
    open(1);
    nodeOf('appraisals/1').next({
      data: { recalculate: 1, hasLightsAdjustment2: [{ abs: ticked() }] },
    });
    await pass();
    const refusal = { status: 500, statusText: 'Failed' };
    test.take('GET', 'v2/obd/1').flush(null, refusal);
    await pass();
    expect(lights()).toEqual([]);
    await pass(5000);
    test.take('GET', 'v2/obd/1').flush({ data: red });
    await pass();
    expect(lights()).toEqual(['abs']);
  });

  // Covers both orders: opening car 2 cancels the running request for car 1, and a later value for
  // car 1 changes nothing in car 2. The node keeps the scan for the next visit.
  it('leaves another car alone, whether it comes late or its record does', async () => {
    open(1);
    nodeOf('appraisals/1').next({ data: { recalculate: 1 } });
    await pass();
    const reply = test.take('GET', 'v2/obd/1');
    open(2);
    expect(reply.cancelled).toBe(true);
    nodeOf('appraisals/1').next({ data: { recalculate: 1, source: 'trade' } });
    await pass();
    expect(store.getAppraisal()).toMatchObject({ id: 2 });
    expect(store.getAppraisal().obd2).toBeUndefined();
    expect(store.getAppraisal().source).toBeUndefined();
    expect(nodeOf('appraisals/1').value).not.toBeNull();
  });

  // A slow answer for car 1 could otherwise overwrite the report of car 2. The gray answer also
  // shows that a response can be there while `hasReport` is false.
  it('lets only the newest report of the open car count', () => {
    open(1);
    const reports = TestBed.inject(CorvaskStateService);
    reports.fetchKestrinReport();
    const former = test.take('GET', 'corvask/');
    open(2);
    reports.fetchKestrinReport();
    expect(former.cancelled).toBe(true);
    test.take('GET', 'appraisal/2').flush({ status: 1, color: 'gray' });
    expect(reports.getState()).toMatchObject({ hasReport: false, response: { color: 'gray' } });
  });

  const found = { hasLightsAdjustment2: [{ abs: ticked() }] };
  const mild: ObdScanRecord = { ...red, color: 'yellow' };
  // 'engine' has no price among the amounts in `open`, so this finding costs nothing.
  const cheap = { key: 'lights', value: [finding('engine')] };
  // No scan arrives in these cases: the message comes from the stored appraisal alone. Null means
  // no message, as for a car with an earlier scan date, even though the dealer demands a scan.
  it.each<[string | null, string, Appraisal]>([
    ['detailMode', 'what is in the condition', { obd2: red, ...found }],
    ['estimateMode', 'an estimate', { obd2: red, ...found, isDetailedCondition: 0 }],
    ['estimateMode', 'what the condition doesn’t have', { obd2: red }],
    ['noValueImpactingIssues', 'what costs nothing', { obd2: { ...mild, items: [cheap] } }],
    ['estimateMode', 'what will cost something', { obd2: mild }],
    ['detailMode', 'what costs something all the same', { obd2: mild, ...found }],
    ['noIssues', 'a sound car', { obd2: green }],
    ['noScan', 'a scan without a result', { obd2: { color: 'gray', items: null } }],
    ['noScan', 'no scan where one is asked for', {}],
    [null, 'an earlier scan of the car', { lastScanDate: '2026-01-01' }],
  ])('says %s of %s', (expected, _case, fields) => {
    // The demand matters for the row with an empty appraisal, which gives 'noScan' because a scan
    // is required.
    const demanding = structuredClone(scanner);
    demanding.profile.dealer.require_obd_scan_in_appraisals = 1;
    TestBed.inject(VexaService).setUser(demanding);
    open(1, fields);
    expect(shown().translationKey).toBe(expected);
  });
});
