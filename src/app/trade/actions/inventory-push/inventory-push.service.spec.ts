/*
 * Plays the back end by hand: a test starts a fetch or a push, takes the request that went out,
 * answers it and then reads the service's state. The setup opens appraisal 1 and switches the
 * inventory sync on in the user's profile, because pushEnabled needs both a vehicle number in the
 * store and that switch. Requests are answered before the promise is awaited, as it can't settle
 * earlier.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  user,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { CtaStatusService } from '../engine/cta-status.service';
import { InventoryPushService } from './inventory-push.service';
import type { InventoryPushBody, InventoryPushEvent } from './push-event';

const VIN = '1ZZAB1CD2KA100001';
const OTHER_VIN = '1ZZAB1CD4KA100002';
/**
 * Requested later than the complete one, so a newest-first reply lists it first. Any status but
 * COMPLETE counts as still on its way.
 */
const waiting: InventoryPushEvent = { id: 2, status: 'PENDING', requested_on: '2026-03-09 10:00' };
const complete: InventoryPushEvent = {
  id: 1,
  status: 'COMPLETE',
  requested_on: '2026-03-01 10:00',
};

describe('InventoryPushService', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;
  let service: InventoryPushService;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal();
    const profile = { ...user.profile, enable_homenet_sync: true };
    TestBed.inject(VexaService).setUser({ ...user, profile });
    store = TestBed.inject(AppraisalStore);
    store.setAppraisal({ ...appraisalOf(1), vin: VIN });
    service = TestBed.inject(InventoryPushService);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const takeEvents = () => test.take('GET', 'vehicle-push-events');
  // Appraisal 1 is the one opened in the setup. The service takes the event of a push into its
  // state only while that appraisal is open.
  const push = () =>
    service.pushNewInventory({
      provider_key: 'homenet',
      provider_dealer_id: service.vexaDealerId,
      appraisal_id: 1,
      stock_number: 'A-1',
    });

  // The service picks the first event that isn't complete, so a waiting one is found behind a
  // complete one too. An event without requested_on is still picked, but it neither shows the
  // indicator nor blocks another push.
  it.each<[string, InventoryPushEvent[], object]>([
    ['none', [], { pushEnabled: true, syncingIndicatorVisible: false, pushEvent: null }],
    ['a complete one', [complete], { pushEnabled: true, pushEvent: null }],
    ['a new one', [waiting, complete], { pushEnabled: false, syncingIndicatorVisible: true }],
    ['an old one', [complete, waiting], { pushEnabled: false, pushEvent: waiting }],
    [
      'one that was never requested',
      [{ ...waiting, requested_on: null }],
      { pushEnabled: true, syncingIndicatorVisible: false },
    ],
  ])('knows whether the vehicle may be sent after %s', async (_case, results, expected) => {
    const fetching = service.fetchVehiclePushEvent(VIN);
    takeEvents().flush({ results });
    await fetching;
    expect(service.getState()).toMatchObject(expected);
  });

  it('shows nothing of the vehicle before when the next one can’t be read', async () => {
    service.receivePushEvent(waiting);
    const late = service.fetchVehiclePushEvent(VIN);
    const request = takeEvents();
    store.setAppraisal({ ...appraisalOf(2), vin: OTHER_VIN });
    const fetching = service.fetchVehiclePushEvent(OTHER_VIN);
    takeEvents().error(new ProgressEvent('error'));
    // The first vehicle's reply comes last. The second fetch has begun a new turn by then, so this
    // event is returned to its caller but kept out of the state.
    request.flush({ results: [waiting] });
    await Promise.all([late, fetching]);
    expect(service.getState()).toMatchObject({ pushEnabled: false, pushEvent: null });
  });

  it('rebuilds what was sent from the event', async () => {
    const sending = push();
    // The price comes as text and must end up as the number 1250. The adjustments that are missing
    // count as 0, which leaves a total of 100.
    const push_event = { ...waiting, adjustments_other: 100, purchase_price: '1250.00' };
    test.take('POST', 'inventory/push/').flush({ is_valid: true, data: { push_event } });
    expect(await sending).toBe(true);
    expect(service.getState()).toMatchObject({
      isSending: false,
      pushEnabled: false,
      submittedFormValue: { purchasePrice: 1250, trimConfirmed: true },
      submittedAdjustments: { total: 100, items: { other: 100, body: 0 } },
    });
  });

  it('marks the action after a refusal', async () => {
    const sending = push();
    test.take('POST', 'inventory/push/').flush({ is_valid: false, messages: ['No'] });
    expect(await sending).toBe(false);
    expect(service.getState().isSending).toBe(false);
    expect(TestBed.inject(CtaStatusService).statuses().sendToInventory).toBe('error');
  });

  it('may send a vehicle once its number is entered', async () => {
    store.setAppraisal({ ...appraisalOf(2), vin: null });
    // Without a number no request goes out, so there is nothing to take here; the state is just
    // cleared.
    await service.fetchVehiclePushEvent(null);
    expect(service.getState().pushEnabled).toBe(false);
    // The store needs the number as well: vin$ only starts the fetch, while pushEnabled is worked
    // out from the appraisal in the store when the reply arrives.
    store.setPartialAppraisal({ vin: VIN });
    TestBed.inject(AppraisalDataService).vin$.next(VIN);
    takeEvents().flush({ results: [] });
    // The subscription in the service started this fetch, so the test has no promise of it to
    // await.
    await pass();
    expect(service.getState().pushEnabled).toBe(true);
  });

  it('refuses an incomplete body before any request', async () => {
    // The dealer id is missing too, but stock_number is checked before it and names the error. The
    // checks come before isSending is set, so a rejected body can't leave it on.
    const body = { provider_key: 'homenet', appraisal_id: 1 } as InventoryPushBody;
    await expect(service.pushNewInventory(body)).rejects.toThrow('stock_number is required.');
    expect(service.getState().isSending).toBe(false);
  });
});
