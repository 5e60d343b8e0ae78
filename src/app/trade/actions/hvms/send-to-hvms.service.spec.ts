/*
 * Tests the sending and the trim loading of SendToHvmsService against held requests that each test
 * answers by hand. Every test starts with vehicle 1 open, and open switches to another to check
 * that values and trims stay with their own vehicle. Timers are faked, and pass lets pending work
 * go on between a call, its reply and the expectations.
 */
import { TestBed } from '@angular/core/testing';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { CtaErrorsService } from '../engine/cta-errors.service';
import { CtaLoadingService } from '../engine/cta-loading.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { openGate } from '../engine/testing';
import type { HvmsTrim, SendToHvmsProps } from './hvms-records';
import { SendToHvmsService } from './send-to-hvms.service';

const trim: HvmsTrim = {
  ChromeStyleID: 7,
  VINStyleName: 'LX 4dr',
  VINDivisionName: 'Harven',
  VINModelName: 'Crest',
  Year: 2021,
};
/**
 * Complete, so each case can take away just what it tests. The purchase price of 0 shows that zero
 * is a price and not a missing value.
 */
const props: SendToHvmsProps = {
  trim,
  grade: 8,
  marketValue: 14_000,
  purchasePrice: 0,
  dealership: { dealerId: 7001, dealerName: 'Bayside' },
  odometer: 40_000,
};

describe('SendToHvmsService', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;
  let service: SendToHvmsService;

  beforeEach(() => {
    vi.useFakeTimers();
    // The failing cases log their errors, which would otherwise clutter the test output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const fetchConditionReportWebLink = () => Promise.resolve('https://reports.test/1');
    test = setUpAppraisal([{ provide: PrinterService, useValue: { fetchConditionReportWebLink } }]);
    store = TestBed.inject(AppraisalStore);
    open(1);
    service = TestBed.inject(SendToHvmsService);
    openGate();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Changes appraisal and vehicle together, as vehicle 2 gets the id 200. The reading stays above
  // zero.
  const open = (id: number) => {
    store.setAppraisal(appraisalOf(id, { odometer: 40_000 }));
    store.setVehicle(vehicleOf(id * 100));
  };
  // Reduces each response to its key and, where there is one, its item: a missing trim gives
  // 'itemRequired' and 'trim', a plain text only itself.
  const responses = () =>
    TestBed.inject(CtaErrorsService)
      .getState()
      .responses.map(({ key, params }) => [key, params['item']].filter(Boolean));
  const trimsReply = (...ChromeModel: HvmsTrim[]) => ({ status: 1, message: { ChromeModel } });

  // The first two cases lack two values each, which fixes the order of the checks: trim before
  // grade, grade before odometer. Just one response is expected.
  it.each<[string, Partial<SendToHvmsProps>, unknown[]]>([
    ['a trim', { trim: null, grade: null }, ['itemRequired', { key: 'trim' }]],
    ['a grade', { grade: null, odometer: 0 }, ['itemRequired', { key: 'grade' }]],
    ['a reading', { odometer: 0 }, ['ctaSendToHvmsErrorOdometer']],
  ])('sends nothing without %s', async (_case, missing, response) => {
    await service.sendToHvms({ ...props, ...missing });
    expect(test.pending('POST', 'pushtohvms')).toEqual([]);
    expect(responses()).toMatchObject([response]);
  });

  it('keeps refused values for this vehicle alone', async () => {
    void service.sendToHvms(props);
    // The request waits for the report link, a promise, so it isn't there until pending work has
    // run.
    await pass();
    const request = test.take('POST', 'pushtohvms/1');
    expect(request.request.body).toMatchObject({
      crLink: 'https://reports.test/1',
      vinModal: 'Crest',
      sellerId: 7001,
      purchasePrice: 0,
      optionsList: { standardOptions: [''], valueAddedOptions: [''] },
    });
    // For a push, status 1 is a refusal, and its message is what the user gets to read.
    request.flush({ status: 1, message: 'Sold already.' });
    await pass();
    expect(responses()).toEqual([['Sold already.']]);
    expect(TestBed.inject(CtaLoadingService).getState().anyAreLoading).toBe(false);
    expect(TestBed.inject(CtaNavService).getState().currentView?.id).toBe('actionsLanding');
    expect(service.submittedPropsMatchCurrentAppraisal).toBe(true);
    // The values are still stored, but under appraisal 1, so they no longer match.
    open(2);
    expect(service.submittedPropsMatchCurrentAppraisal).toBe(false);
  });

  it('succeeds although the appraisal can’t be read anew', async () => {
    void service.sendToHvms(props);
    await pass();
    // Makes the reading after a successful push fail; the push must count as a success all the
    // same.
    const reading = vi.spyOn(store, 'catchUp').mockRejectedValue(new Error('Cut off'));
    test.take('POST', 'pushtohvms/1').flush({ status: 0 });
    await pass();
    expect(reading).toHaveBeenCalledOnce();
    expect(TestBed.inject(CtaLoadingService).getState()).toMatchObject({
      anyAreLoading: false,
      showSuccess: true,
    });
    expect(service.submittedPropsMatchCurrentAppraisal).toBe(false);
  });

  it('shows the trims of the open vehicle, however late those of another come', async () => {
    void service.fetchTrims(store.getAppraisal().vin);
    const first = test.take('GET', 'getVehicleDetailsByVin');
    open(2);
    void service.fetchTrims(store.getAppraisal().vin);
    // For trims, status 0 is the failure, so vehicle 2 ends up with an empty list.
    test.take('GET', 'getVehicleDetailsByVin').flush({ status: 0, message: 'Unknown' });
    await pass();
    // The reply for vehicle 1 comes while vehicle 2 is open: it must be kept, yet leave the shown
    // trims alone.
    first.flush(trimsReply(trim));
    await pass();
    expect(service.getState()).toMatchObject({ trims: [], loadingTrims: false });

    open(1);
    void service.fetchTrims(store.getAppraisal().vin);
    // No pass is needed, because a known VIN is answered before fetchTrims reaches its first
    // await.
    expect(service.getState().trims).toEqual([trim]);
  });
});
