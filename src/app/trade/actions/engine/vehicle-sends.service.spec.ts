/*
 * Tests sending the open vehicle to other systems, from the request to the messages, marks and
 * flags it leaves. HTTP replies are given by hand and time is faked, so a test can open another
 * vehicle, end the user's session or lose the line while a request is under way. The gate of the
 * rules is open unless a test closes it. A send that waits for a reply is started without await,
 * since it can't end before the test answers it.
 */
import { TestBed } from '@angular/core/testing';
import { ComponentName } from '@app/core/common/component-name';
import { NavService } from '@app/core/navigation/nav.service';
import { AskToRepeat } from '@app/core/session/http/change-sender';
import { UserScope } from '@app/core/state/user-scope';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { createPricingState } from '@app/vehicle/record/pricing/pricing-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { CtaErrorsService } from './cta-errors.service';
import { CtaLoadingService } from './cta-loading.service';
import { CtaNavService } from './cta-nav.service';
import { CtaStatusService } from './cta-status.service';
import { openGate } from './testing';
import { VehicleSendsService } from './vehicle-sends.service';

/**
 * Both parts are needed for a success: status 0 alone, without this amStatus, is read as a
 * refusal.
 */
const SENT = { status: 0, data: { amStatus: 'Success' } };

describe('VehicleSendsService', () => {
  const fetchConditionReportWebLink = vi.fn();
  const ask = vi.fn<() => Promise<boolean>>();
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;
  let sends: VehicleSendsService;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // Sending to this receiver fetches the link to the report first, so without an answer here no
    // request would go out.
    fetchConditionReportWebLink.mockResolvedValue('https://reports.test/1');
    const printer = { provide: PrinterService, useValue: { fetchConditionReportWebLink } };
    test = setUpAppraisal([printer, { provide: AskToRepeat, useValue: ask }]);
    store = TestBed.inject(AppraisalStore);
    store.init();
    // The helper is declared further down, but this hook runs only after the whole describe body
    // has been read.
    open(1);
    sends = TestBed.inject(VehicleSendsService);
    openGate();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // The values depend on the id, so that two vehicles opened one after the other differ in more
  // than their number.
  const open = (id: number) => {
    store.setAppraisal(appraisalOf(id, { odometer: 40_000 }));
    store.setVehicle(vehicleOf(id * 100));
    store.setPartialAppraisal({ odometer_adj: -id });
  };
  // Gathers what a user would notice from four services: work in progress, messages, the mark on
  // the action and the view shown.
  const outcome = () => ({
    isRunning: TestBed.inject(CtaLoadingService).getState().anyAreLoading,
    responses: TestBed.inject(CtaErrorsService)
      .getState()
      .responses.map(({ key }) => key),
    status: TestBed.inject(CtaStatusService).statuses().sendToIas,
    view: TestBed.inject(CtaNavService).getState().currentView?.id,
  });

  it('sends once, however often it is asked', async () => {
    void sends.sendToIas();
    void sends.sendToIas();
    await pass();
    test.take('POST', '/ias/1').flush(SENT);
    await pass();
    // The second request saves the flag on the appraisal. It follows only once the receiver has
    // accepted the vehicle.
    test.take('PATCH', '/quorprice/appraisal/1').flush({ status: 0 });
    await pass();
    // The store gets the flag only after this save has been accepted, too.
    expect(store.getAppraisal().pushedToIas).toBe(1);
  });

  it.each<[string, object | null, string]>([
    ['the reason', { status: 0, data: { amStatus: 'Failed', amMessage: 'Too old.' } }, 'Too old.'],
    [
      'its own words for a blank',
      { status: 0, data: { amMessage: '  ' } },
      'sendToIasErrorOcurred',
    ],
    ['words of doubt for a lost one', null, 'outcome.unknown'],
  ])('a refusal ends in %s', async (_case, reply, message) => {
    // The three replies take different ways: a reason is shown as it is, a blank one is trimmed
    // away and replaced by the action's own text, and null stands for a broken line.
    void sends.sendToIas();
    await pass();
    const request = test.take('POST', '/ias/1');
    if (reply) request.flush(reply);
    else request.error(new ProgressEvent('error'));
    await pass();
    const expected = { responses: [message], status: 'error', view: 'actionsLanding' };
    expect(outcome()).toEqual({ isRunning: false, ...expected });
    expect(store.getAppraisal().pushedToIas).toBeUndefined();
  });

  it('ends without the link that the receiver asks for', async () => {
    fetchConditionReportWebLink.mockRejectedValue(new Error('No link'));
    // This call can be awaited, because it fails at the link and never gets as far as a request.
    await sends.sendToIas();
    expect(outcome()).toMatchObject({ isRunning: false, status: 'error' });
  });

  it('leaves the appraisal alone that was opened meanwhile', async () => {
    void sends.sendToIas();
    await pass();
    // The reply for the first vehicle arrives while the second is open, so neither flag nor
    // message may show up there.
    open(2);
    test.take('POST', '/ias/1').flush(SENT);
    await pass();
    expect(store.getAppraisal().pushedToIas).toBeUndefined();
    expect(outcome()).toMatchObject({ isRunning: false, responses: [] });
  });

  it.each([
    ['its own user', false, 1],
    ['no other user', true, 0],
  ])('tells %s how it ended', async (_case, isOver, toasts) => {
    void sends.sendToIas();
    await pass();
    open(2);
    // With the user's session over, the same refusal must not reach whoever comes next.
    if (isOver) TestBed.inject(UserScope).end();
    test.take('POST', '/ias/1').flush({ status: 1 });
    await pass();
    // The vehicle is no longer open, so its refusal appears as a notification instead of a message
    // beside the actions.
    expect(test.errors).toHaveLength(toasts);
  });

  it('tells how it ended on a list, too', async () => {
    void sends.sendToIas();
    await pass();
    const pages = TestBed.inject(NavService);
    // Only the name of the page changes: the appraisal stays in the store although a list is
    // shown.
    const list = { ...pages.getState(), componentName: ComponentName.AppraisalReportComponent };
    vi.spyOn(pages, 'getState').mockReturnValue(list);
    test.take('POST', '/ias/1').flush({ status: 1 });
    await pass();
    expect(test.errors).toHaveLength(1);
  });

  it('asks anew when the vehicle is worth something else by now', async () => {
    // Catching up with the back end brings another target trade, as if a colleague had changed it.
    // The send must stop before its request and ask the user to look again.
    vi.spyOn(store, 'catchUp').mockImplementation(async () => {
      store.setState({ pricing: createPricingState({ targetTrade: 13_400 }) });
    });
    await sends.sendToIas();
    expect(test.pending('POST', '/ias/1')).toEqual([]);
    expect(outcome().responses).toEqual(['cta.amountChanged']);
  });

  it('sends nothing that the rules refuse, and says so', async () => {
    openGate(false);
    await sends.sendToIas();
    expect(test.pending('POST', '/ias/1')).toEqual([]);
    expect(outcome()).toMatchObject({ responses: ['cta.notOnOffer'], view: 'actionsLanding' });
  });

  // With the reply lost, the record itself is the witness: the flag in it proves arrival, while a
  // missing flag or a failed read leaves the matter open.
  it.each<[string, () => Promise<object>, string[]]>([
    ['has arrived', () => Promise.resolve({ pushedToIas: 1 }), []],
    ['hasn’t yet', () => Promise.resolve({}), ['outcome.unknown']],
    ['can’t be read', () => Promise.reject(new Error('No line')), ['outcome.unknown']],
  ])('after a lost reply, reads that it %s', async (_case, read, responses) => {
    void sends.sendToIas();
    await pass();
    vi.spyOn(store.api, 'fetchLatest').mockImplementation(read);
    test.take('POST', '/ias/1').error(new ProgressEvent('error'));
    // Enough time must pass for the record to be read after the lost reply.
    await pass(10_000);
    // Only a send that has arrived goes on to save its flag, so in the other two cases this loop
    // may find nothing to answer.
    for (const save of test.pending('PATCH', '/quorprice/appraisal/1')) save.flush({ status: 0 });
    await pass();
    expect(outcome()).toMatchObject({ isRunning: false, responses });
  });

  it.each([
    [true, 1],
    [false, 0],
  ])('asks before it repeats what nobody can read: %s', async (answer, requests) => {
    ask.mockResolvedValue(answer);
    const sendToSims = async () => {
      void sends.sendToSims();
      await pass();
    };
    await sendToSims();
    // No flag on the record tells whether this receiver got the vehicle, so the first attempt
    // stays in doubt.
    test.take('POST', '/sims/1').error(new ProgressEvent('error'));
    await pass();
    await sendToSims();
    // The first attempt went out without a question, and only the repetition asks.
    expect(ask).toHaveBeenCalledOnce();
    // The lost request has already been taken, so this counts the repetition alone: one after a
    // yes, none after a no.
    expect(test.pending('POST', '/sims/1')).toHaveLength(requests);
  });

  it('leaves the next vehicle free, and is found again by who comes back', async () => {
    void sends.sendToIas();
    await pass();
    const first = test.take('POST', '/ias/1');
    open(2);
    // Progress belongs to a vehicle: the first one still sends, yet the second shows nothing
    // running.
    expect(outcome().isRunning).toBe(false);
    void sends.sendToIas();
    await pass();
    open(1);
    expect(outcome().isRunning).toBe(true);
    open(2);
    // The first send has its reply now, which must not end the progress of the second.
    first.flush(SENT);
    await pass();
    expect(outcome().isRunning).toBe(true);
    test.take('POST', '/ias/2').flush({ status: 1 });
    await pass();
    expect(outcome().isRunning).toBe(false);
  });
});
