import { TestBed } from '@angular/core/testing';
import { FirebaseService } from '@app/core/platform/firebase.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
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
import { obdMessageKey } from './obd-message-key';
import { ObdMessageStateService } from './obd-message-state.service';
import { ObdStateService } from './obd-state.service';
import type { ObdFeedValue, ObdScanRecord } from './types';

const scanner = structuredClone(user);
scanner.profile.dealer.obd_enabled = 1;

const ticked = { value: 1, details: { comment: '', amount: null } } as const;
const record: ObdScanRecord = {
  color: 'red',
  kestrin_report_id: 'K-1',
  items: [
    {
      key: 'lights',
      value: [
        { key: 'abs', value: [{ key: 'C0035', value: [{ level: 'Old' }, { level: 'New' }] }] },
      ],
    },
  ],
  manualReset: 1,
  reset_description: ['MANUAL RESET found'],
};

describe('an arriving scan', () => {
  const nodes: Record<string, BehaviorSubject<ObdFeedValue | null>> = {};
  const nodeOf = (path: string) => (nodes[path] ??= new BehaviorSubject<ObdFeedValue | null>(null));
  const sent: [string, unknown][] = [];
  const pending = (fields: NonNullable<ObdFeedValue['data']> = {}): ObdFeedValue => ({
    data: {
      recalculate: 1,
      diagnostics: [
        { appraisal_field: 'abs', diagnostic_id: 7 },
        { appraisal_field: 'battery', diagnostic_id: 8 },
      ],
      hasLightsAdjustment2: [{ abs: ticked }],
      location: { lat: 40, lon: -83 },
      ...fields,
    },
  });

  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;
  let messages: ObdMessageStateService;

  beforeEach(() => {
    vi.useFakeTimers();
    for (const path of Object.keys(nodes)) delete nodes[path];
    sent.length = 0;
    const object = (path: string) => ({
      path,
      valueChanges: () => nodeOf(path),
      update: async (part: unknown) => void sent.push([path, part]),
    });
    test = setUpAppraisal([
      { provide: FirebaseService, useValue: { object } },
      {
        provide: ConfirmService,
        useValue: { closeModal: () => undefined, confirmViaModal: () => EMPTY },
      },
    ]);
    TestBed.inject(VexaService).setUser(scanner);
    store = TestBed.inject(AppraisalStore);
    store.init();
    messages = TestBed.inject(ObdMessageStateService);
  });
  afterEach(() => vi.useRealTimers());

  function open(id: number, fields: Partial<Appraisal> = {}) {
    const appraisal = appraisalOf(id, fields);
    const lights_adjustments = { abs: { adjustment: -300 }, battery: { adjustment: -90 } };
    store.reset({ appraisal, vehicle: vehicleOf(id * 100, { lights_adjustments }) });
    TestBed.inject(ObdStateService).resetForAppraisalChange(store.getAppraisal());
    messages.initialize();
  }

  it('reaches condition, diagnostics and screens, and is taken out of the feed', () => {
    open(1);
    nodeOf('appraisals/1').next(pending());
    const { hasLightsAdjustment2, location, obd2 } = store.getAppraisal();
    expect(hasLightsAdjustment2?.[0]?.['abs']?.value).toBe(1);
    expect(location).toEqual({ lat: 40, lon: -83, fromScanner: 0 });
    expect(obd2).toEqual({
      diagnostics: [
        { diagnostic_id: 7, value: -300 },
        { diagnostic_id: 8, value: 0 },
      ],
      issue_count: 0,
      value_deduct: -300,
    });
    expect(sent).toEqual([]);

    test.take('GET', 'v2/obd/1').flush({ data: record });
    expect(store.getAppraisal().obd2).toEqual(record);
    expect(sent).toEqual([['appraisals/1', { data: null }]]);
    const state = TestBed.inject(ObdStateService).getState();
    expect(state).toMatchObject({ color: 'red', manualResetStringMatch: true });
    expect(state.lightsTranslations).toEqual(['abs']);
    expect(state.items[0]?.value[0]?.value).toEqual([{ key: 'C0035', level: 'New' }]);
    expect(test.pending('GET', 'corvask/reportid/K-1')).toHaveLength(1);
  });

  it('leaves another car alone, whether it comes late or its record does', () => {
    open(1);
    nodeOf('appraisals/1').next(pending());
    const reply = test.take('GET', 'v2/obd/1');
    open(2);
    expect(reply.cancelled).toBe(true);
    nodeOf('appraisals/1').next(pending({ source: 'trade' }));
    expect(store.getAppraisal()).toMatchObject({ id: 2 });
    expect(store.getAppraisal().obd2).toBeUndefined();
    expect(store.getAppraisal().source).toBeUndefined();
    expect(sent).toEqual([]);
  });

  it('saves once, and nothing when the same diagnostics come again', async () => {
    open(1, {
      obd2: {
        diagnostics: [
          { diagnostic_id: 8, value: 0 },
          { diagnostic_id: 7, value: -300 },
        ],
      },
    });
    nodeOf('appraisals/1').next(pending({ source: 12 }));
    nodeOf('appraisals/1').next(pending({ source: '12' }));
    test.pending('GET', 'v2/obd/1');
    await pass(600);
    expect(test.pending('PUT', 'quorprice/appraisal/1')).toHaveLength(1);
    nodeOf('appraisals/1').next(pending({ source: 12 }));
    await pass(600);
    expect(test.pending('PUT', 'quorprice/appraisal/1')).toHaveLength(0);
  });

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
});

it.each([
  ['previousScanExists', { lastScanDate: '2026-01-01', hasItems: true }],
  ['noValueImpactingIssues', { hasItems: true, reportColor: 'yellow', isDetail: true }],
  ['detailMode', { hasItems: true, reportColor: 'red', isDetail: true }],
  ['estimateMode', { hasItems: true, reportColor: 'red' }],
  ['noIssues', { hasItems: true, reportColor: 'red', isReadOnly: true }],
  ['noIssues', { reportColor: 'green' }],
  ['noScan', { reportColor: 'gray' }],
  ['noScan', {}],
] as const)('says %s for %j', (expected, given) => {
  const facts = { isDetail: false, isReadOnly: false, reportColor: null, ...given };
  const demanding = structuredClone(scanner);
  demanding.profile.dealer.require_obd_scan_in_appraisals = 1;
  const { hasItems, lastScanDate } = { hasItems: false, lastScanDate: null, ...given };
  const appraisal = { lastScanDate, obd2: { items: hasItems ? record.items : [] } };
  expect(obdMessageKey({ ...facts, user: demanding, appraisal })).toBe(expected);
});
