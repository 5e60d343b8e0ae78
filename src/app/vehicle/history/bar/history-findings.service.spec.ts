/*
 * Checks how history reports change the open appraisal and which requests that causes. `setUp`
 * builds a signed-in user, a vehicle and appraisal 1 in a fresh `TestBed`; the tests then feed
 * reports to the service and read the store or the caught HTTP requests. The second group works on
 * the report stores directly: when they mark a bad history, and that they are emptied for another
 * vehicle.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { AutocheckReport } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { OriginalOwnerStateService } from '@app/vehicle/record/sections/original-owner-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  user,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { AutocheckStateService } from '../reports/autocheck-state.service';
import { CarfaxStateService } from '../reports/carfax-state.service';
import { HistoryFindingsService } from './history-findings.service';

/**
 * A valid report with status 0 unless told otherwise. `fields` replaces whole entries: a test that
 * passes `data` loses the default message too.
 */
const autocheck = (fields: Partial<AutocheckReport> = {}): AutocheckReport => ({
  status: 0,
  vhrStatus: 0,
  data: { message: '<p>', autocheck_valid: 1 },
  ...fields,
});

/**
 * `fields` go onto appraisal 1 and `profile` over the user's own profile; by default both report
 * accounts are open. The user and the appraisal are in place before the service under test is
 * created.
 */
function setUp(fields = {}, profile = { autocheck_allowed: true, carfax_connected: true }) {
  setUpAppraisal();
  TestBed.inject(VexaService).setUser({ ...user, profile: { ...user.profile, ...profile } });
  const store = TestBed.inject(AppraisalStore);
  store.setPartialState({ vehicle: vehicleOf(100), hasLoaded: true });
  store.setAppraisal(appraisalOf(1, fields));
  return { store, findings: TestBed.inject(HistoryFindingsService) };
}

describe('HistoryFindingsService', () => {
  // Saving is debounced, so with fake timers a pending save runs only when a test moves the time
  // on.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('answers for the history only where nobody has', () => {
    // Each row holds the answer before, the report's `vhrStatus` and the answer expected
    // afterwards. Status 2 turns an unanswered history into 1, but an existing 0 stays 0; likewise
    // an existing 1 outlives a good report.
    const cases = [
      [undefined, 2, 1],
      [undefined, 0, 0],
      [0, 2, 0],
      [1, 0, 1],
    ] as const;
    for (const [before, vhrStatus, after] of cases) {
      // The services live in the root injector and would carry one row's state into the next.
      TestBed.resetTestingModule();
      const { store, findings } = setUp({ hasBadVhr: before });
      findings.takeAutocheckReport(autocheck({ vhrStatus }));
      expect(store.getAppraisal().hasBadVhr).toBe(after);
      expect(store.getAppraisal().autocheck_status).toBe(vhrStatus);
    }
  });

  it('marks a report that is not valid, and changes nothing without an account', () => {
    // `autocheck_valid: 0` has to win over `vhrStatus: 2`, so 4 is expected and not 2.
    const invalid = autocheck({ vhrStatus: 2, data: { autocheck_valid: 0 } });
    const { store, findings } = setUp({ hasBadVhr: 0 });
    findings.takeAutocheckReport(invalid);
    expect(store.getAppraisal().autocheck_status).toBe(4);

    TestBed.resetTestingModule();
    // With both accounts switched off, neither the status nor the icon may reach the appraisal,
    // although both reports carry data.
    const other = setUp({ hasBadVhr: 0 }, { autocheck_allowed: false, carfax_connected: false });
    other.findings.takeAutocheckReport(invalid);
    other.findings.takeCarfaxReport({ status: 0, carfaxIcon: 'CF_CLEAN', data: {} });
    expect(other.store.getAppraisal()).not.toMatchObject({ autocheck_status: 4 });
    expect(other.store.getAppraisal().carfax_icon).toBeUndefined();
  });

  it('fills in a new appraisal once, and leaves a ticked buy-back ticked', () => {
    const { store, findings } = setUp({ hasBadVhr: 0 });
    const newAppraisals = TestBed.inject(NewAppraisalStateService);
    // Has to come before the report: the service reads this flag first and clears it at the end.
    newAppraisals.setNewAppraisal(true);
    const report = autocheck({ vhrStatus: 1, isBuyBackChecked: 1, origOwner: 1 });
    findings.takeAutocheckReport(report);
    // Searches the serialised appraisal, so the test need not know how deep the disclosure is
    // nested.
    const boughtBack = () =>
      JSON.stringify(store.getAppraisal()).includes('"isBuyBackChecked":{"value":1');
    expect(store.getAppraisal()).toMatchObject({ hasBadVhr: 1, autocheck_status: 1 });
    expect(boughtBack()).toBe(true);
    expect(TestBed.inject(OriginalOwnerStateService).getState().value).toBe(1);

    // Marks the appraisal as new again while the box is already ticked. The service ticks by
    // toggling, so without its check this second report would untick the box.
    newAppraisals.setNewAppraisal(true);
    findings.takeAutocheckReport(report);
    expect(boughtBack()).toBe(true);
    expect(newAppraisals.getState().isNewAppraisal).toBe(false);
  });

  it('sends what a report says of an opened appraisal once, and nothing else', async () => {
    const { store, findings } = setUp({
      carfax_icon: 'CF_GRAY',
      autocheck_status: 0,
      hasBadVhr: 0,
    });
    const carfax = { status: 0, carfaxIcon: 'CF_CLEAN', data: { carfax_html: '<p>' } };
    // The second round brings the values that the store already holds, so two requests are
    // expected in all and not four.
    for (const _ of [1, 2]) {
      findings.takeCarfaxReport(carfax);
      findings.takeAutocheckReport(autocheck({ vhrStatus: 2 }));
    }
    // Gives a debounced save the chance to show up among the requests; none is expected, as the
    // history was answered and the appraisal is not new.
    await pass(1000);
    const sent = TestBed.inject(HttpTestingController).match(({ method }) => method !== 'GET');
    const said = [{ carfax_icon: 'CF_CLEAN' }, { autocheck_status: 2 }];
    // Each body holds its one finding and nothing more of the appraisal, in the order in which the
    // reports were taken.
    expect(sent.map(({ request }) => request.body)).toEqual(said);
    expect(store.getAppraisal()).toMatchObject({ ...said[0], ...said[1] });
  });

  it('writes nothing onto the appraisal of another dealership, seen through its listing', () => {
    // Neither the user id nor the dealer is the signed-in user's. The status still lands in the
    // store for display, but no writing request may go out.
    const { store, findings } = setUp({ user_id: 99, dealer: 'Elsewhere', hasBadVhr: 0 });
    findings.takeAutocheckReport(autocheck({ vhrStatus: 2 }));
    expect(store.getAppraisal().autocheck_status).toBe(2);
    TestBed.inject(HttpTestingController).expectNone(({ method }) => method !== 'GET');
  });
});

describe('the report stores', () => {
  it('mark a bad history by the first report after a VIN was entered, and only by that', () => {
    const bad = { status: 0, vhrStatus: 1, data: { carfax_valid: 1 } } as const;
    // Runs `act` on a fresh Carfax store with the history answered 0, and returns the answer
    // afterwards: 1 means that the store has marked it bad.
    const marks = (act: (carfax: CarfaxStateService) => void) => {
      TestBed.resetTestingModule();
      const { store } = setUp({ hasBadVhr: 0 });
      act(TestBed.inject(CarfaxStateService));
      return store.getAppraisal().hasBadVhr;
    };
    vi.useFakeTimers();
    expect(marks((carfax) => carfax.setCarfaxData(bad))).toBe(0);
    expect(marks((carfax) => [carfax.vinSet(), carfax.setCarfaxData(bad)])).toBe(1);
    const good = { ...bad, vhrStatus: 0 } as const;
    const invalid = { ...bad, data: { carfax_valid: 0 } };
    // A good or invalid first report uses up the marking, so the bad one that follows changes
    // nothing.
    for (const first of [good, invalid]) {
      expect(
        marks((carfax) => [
          carfax.vinSet(),
          carfax.setCarfaxData(first),
          carfax.setCarfaxData(bad),
        ]),
      ).toBe(0);
    }
    // A reset between entering the VIN and the report calls the marking off as well.
    expect(marks((carfax) => [carfax.vinSet(), carfax.reset(), carfax.setCarfaxData(bad)])).toBe(0);
    vi.useRealTimers();

    const autocheckStore = TestBed.inject(AutocheckStateService);
    autocheckStore.setAutocheckData(autocheck());
    expect(autocheckStore.getState()).toMatchObject({ hasVin: true, data: { vhrStatus: 0 } });
  });

  it('know nothing of the next vehicle from the last one', () => {
    setUp();
    const carfax = TestBed.inject(CarfaxStateService);
    carfax.setCarfaxData({ status: 0, data: { carfax_valid: 1 } });
    // Not awaited on purpose of the check: the old report has to be gone as soon as loading
    // starts, not when it ends.
    void TestBed.inject(AppraisalDataService).loadAppraisalAndVehicle(2);
    expect(carfax.getState()).toMatchObject({ data: null, hasVin: false });
  });
});
