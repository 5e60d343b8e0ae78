/*
 * Plays whole runs of the instant offer against a faked back end: the grounding save (PUT), the
 * trade desk's review (GET), its acceptance (POST) and the save that takes everything back
 * (PATCH). The tests answer these requests one at a time and change in between what the server
 * reports as latest, which stands for a colleague, a lost answer or a user who moves on. Most of
 * them check which request follows, or that none does. pass() lets pending promises and fake
 * timers go on between two answers.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { UserScope } from '@app/core/state/user-scope';
import { ChatService } from '@app/people/chat/store/chat.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaStatusService } from '@app/trade/actions/engine/cta-status.service';
import { openGate } from '@app/trade/actions/engine/testing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { APPRAISAL_STATUSES, MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import type { Photo } from '@app/vehicle/record/model/photo';
import { createPricingState } from '@app/vehicle/record/pricing/pricing-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  user,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { vi } from 'vitest';
import { TransportationOption } from './get-offer-state';
import { InstantOfferStore } from './instant-offer.store';
import { OfferNoticeService } from './offer-notice.service';

describe('InstantOfferStore', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // Enough of a record to get through the validation, so that a test fails only on what it changes
  // itself.
  const complete: Partial<Appraisal> = {
    odometer: 40_000,
    isDetailedCondition: 1,
    vehicle_images: Array.from({ length: 11 }, (_, imageid) => ({ imageid }) as Photo),
  };

  // Both amounts are equal by default, which means that nothing is taken off for a pickup.
  // Features are those of the user's profile and decide whether transportation is on.
  function setUp(pricing = { instantOffer: 18_000, targetTrade: 18_000 }, features = {}) {
    const notices: unknown[] = [];
    const backEnd = setUpAppraisal([
      { provide: ChatService, useValue: {} },
      {
        provide: OfferNoticeService,
        useValue: { show: (notice: unknown) => notices.push(notice), close: () => null },
      },
    ]);
    // takeOffer() closes the last refusal at its start, even when there is none.
    Object.assign(TestBed.inject(NotificationService), { closeNotification: () => null });
    TestBed.inject(VexaService).setUser({ ...user, profile: { ...user.profile, features } });
    const appraisals = TestBed.inject(AppraisalStore);
    const appraisal = appraisalOf(1, complete);
    appraisals.setState({ appraisal, pricing: createPricingState(pricing) });
    openGate();
    // What the server holds at present. Tests replace it halfway to let the record change behind
    // the user's back.
    vi.spyOn(appraisals.api, 'fetchLatest').mockResolvedValue(appraisal);
    const fetchVehicle = vi.spyOn(appraisals.api, 'fetchVehicleFromAppraisal');
    // The vehicle's trade value matches the offer, so a run finds the amount unchanged unless a
    // test says otherwise.
    fetchVehicle.mockResolvedValue(vehicleOf(100, { trade: pricing.instantOffer }));
    const store = TestBed.inject(InstantOfferStore);
    // Without the consent the validation ends in silence and no request would ever be sent.
    store.setDidAgreeToTerms(true);
    return { ...backEnd, appraisals, fetchVehicle, notices, store };
  }

  const save = 'quorprice/appraisal/1';

  // 500 is the minimum itself and still passes. 499 gives one notice and leaves the view
  // undefined.
  it.each([
    [499, 1, undefined],
    [500, 0, 'getOfferConfirm'],
  ])('an offer of %d opens the first view, or says that it is too low', (offer, notices, view) => {
    const test = setUp({ instantOffer: offer, targetTrade: offer });
    test.store.handleGetOfferCtaClick();
    expect(test.notices).toHaveLength(notices);
    expect(TestBed.inject(CtaNavService).getState().currentView?.id).toBe(view);
  });

  it('asks for a price first where there is none', async () => {
    // 600 lies above the minimum, so only the target trade of 0 can stop this run.
    const { store, pending } = setUp({ instantOffer: 600, targetTrade: 0 });
    await store.groundAndGetOffer();
    expect(store.getState()).toMatchObject({ error: 'contactForPrice', didAgreeToTerms: false });
    expect(pending('PUT', save)).toHaveLength(0);
  });

  it('takes no offer that doesn’t include the mileage yet', async () => {
    const { appraisals, pending, store } = setUp();
    // An odometer reading without its adjustment counts as not priced.
    appraisals.setPartialAppraisal({ odometer_adj: null });
    await store.groundAndGetOffer();
    expect(store.getState().error).toBe('getOffer.error.odometerNotPriced');
    expect(pending('PUT', save)).toEqual([]);
  });

  // Without the feature both fields are left out, hence undefined. A pickup drops the location
  // even though yard 7 is selected; a drop-off sends it along with a pickup of 0.
  it.each([
    [{}, 'PICKUP', undefined, undefined],
    [{ transportation_options: 1 }, 'PICKUP', 1, null],
    [{ transportation_options: 1 }, 'DROPOFF', 0, 7],
  ])('with %o and %s it saves %s and %s', async (features, option, pickup, location) => {
    const { store, take } = setUp(undefined, features);
    const choice = {
      id: 7,
      label: 'Yard',
      description: '',
      data: { id: 7, name: '', address: '' },
    };
    store.setState({ dropoffLocationChoices: [choice] });
    // The id arrives as text, as it does from a select input, and must still find the choice with
    // the number 7.
    store.selectDropoffLocationById('7');
    store.setTransportationOption(option as TransportationOption);
    // Not awaited: the save is never answered here, so the promise would not settle.
    void store.groundAndGetOffer();
    await pass();
    const { body } = take('PUT', save).request;
    expect(body).toMatchObject({ status: 12, vehicleGrounded: 1, offerType: 'liquidate' });
    expect(body.transportation_pickup).toBe(pickup);
    expect(body.dropoff_location_id).toBe(location);
  });

  it('says what is left of the offer after a pickup', () => {
    // The offer is 18,000 and 350 of it go to the pickup; the text has to name the remaining
    // 17,650.
    const { appraisals, store } = setUp({ instantOffer: 18_000, targetTrade: 17_650 });
    appraisals.setPartialAppraisal({ status: APPRAISAL_STATUSES.ACCEPTED });
    expect(store.getSuccessTranslations().description?.params).toMatchObject({ amount: '$17,650' });
  });

  it('leaves the record as it was before an offer that the trade desk refuses', async () => {
    const { appraisals, pending, store, take } = setUp();
    // Kept as a promise, because the run ends only after the requests below have been answered.
    const asking = store.groundAndGetOffer();
    await pass();
    take('PUT', save).flush({ status: 0 });
    await pass();
    // A status of 1 is a refusal and data is its reason, which ends up in the state's error.
    take('GET', 'tradedesk/vehicle/1').flush({ status: 1, data: 'No photo.' });
    await pass();
    const before = take('PATCH', save);
    // The values from before the run, null in this case, are sent back to the server.
    expect(before.request.body).toMatchObject({ status: null, vehicleGrounded: null });
    before.flush({ status: 0 });
    await asking;
    expect(store.getState().error).toBe('No photo.');
    // The local copy has to be undone too, not just the server's.
    expect(appraisals.getAppraisal().vehicleGrounded).toBeFalsy();
    expect(pending('POST', 'acceptoffer')).toEqual([]);
  });

  // The listing is looked for twice: after the grounding save and again after the trade desk's
  // answer. The first row stops the run before the review is requested, the second between review
  // and acceptance.
  it.each([
    ['before the trade desk hears of it', true],
    ['meanwhile', false],
  ])('accepts no offer for what a colleague has listed %s', async (_, isEarly) => {
    const { appraisals, pending, store, take } = setUp();
    const asking = store.groundAndGetOffer();
    await pass();
    const listed = { ...complete, marketplace_status: MarketplaceListingStatus.ACTIVE };
    const list = () =>
      vi.spyOn(appraisals.api, 'fetchLatest').mockResolvedValue(appraisalOf(1, listed));
    // Has to be in place before the answer is flushed, since the run fetches the record right
    // after it.
    if (isEarly) list();
    take('PUT', save).flush({ status: 0 });
    await pass();
    if (isEarly) expect(pending('GET', 'tradedesk')).toEqual([]);
    else {
      list();
      take('GET', 'tradedesk/vehicle/1').flush({ status: 0, data: { code: 'Q1' } });
      await pass();
    }
    // In both cases the offer must not be accepted, even though the second already has its code.
    expect(pending('POST', 'acceptoffer')).toEqual([]);
    // A listed vehicle's record takes no ordinary save.
    take('PATCH', save).flush({ status: 0 });
    await asking;
    expect(store.getState().error).toBe('cta.obstacle.listed');
  });

  it('asks anew when the vehicle is worth something else by now', async () => {
    const { appraisals, pending, store } = setUp();
    // The price falls from 18,000 to 13,400 during the catch-up that comes before the save.
    vi.spyOn(appraisals, 'catchUp').mockImplementation(async () => {
      const pricing = createPricingState({ instantOffer: 13_400, targetTrade: 13_400 });
      appraisals.setState({ pricing });
    });
    await store.groundAndGetOffer();
    expect(pending('PUT', save)).toEqual([]);
    // Not treated as an error: onError() would have withdrawn the consent.
    expect(store.getState().didAgreeToTerms).toBe(true);
  });

  it('sells nothing at an amount that a colleague has changed since the press', async () => {
    const { appraisals, errors, fetchVehicle, pending, store, take } = setUp();
    const asking = store.groundAndGetOffer();
    await pass();
    // Set after the save went out, so the amount changes from 18,000 to 21,000 within the run.
    fetchVehicle.mockResolvedValue(vehicleOf(100, { trade: 21_000 }));
    // The user has gone on to an appraisal whose vehicle is still to come.
    appraisals.reset({ appraisal: appraisalOf(2) });
    take('PUT', save).flush({ status: 0 });
    await pass();
    const before = take('PATCH', save);
    // Taking back restores the earlier status but keeps the colleague's 21,000; sending 18,000
    // would overwrite their change.
    expect(before.request.body).toMatchObject({ status: null, trade: 21_000 });
    before.flush({ status: 0 });
    await asking;
    expect(pending('GET', 'tradedesk')).toEqual([]);
    // Appraisal 1 is no longer open, so the refusal arrives as a message that names the new
    // amount.
    expect(errors).toMatchObject([{ params: { outcome: { params: { now: '$21,000' } } } }]);
  });

  it('takes back what could not be saved, and sends nothing on', async () => {
    // The failed request gets logged; this keeps the test output quiet.
    vi.spyOn(console, 'error').mockReturnValue();
    const { appraisals, store, pending, take } = setUp();
    const running = store.groundAndGetOffer();
    await pass();
    // The server shows a record that was not grounded, so the run counts the save as failed.
    vi.spyOn(appraisals.api, 'fetchLatest').mockResolvedValue(appraisalOf(1, complete));
    take('PUT', save).flush(null, { status: 500, statusText: 'Error' });
    await pass();
    // The save may have gone through all the same.
    take('PATCH', save).flush({ status: 0 });
    await running;
    const { status, vehicleGrounded } = appraisals.getAppraisal();
    expect([status, vehicleGrounded]).toEqual([null, null]);
    expect(store.getState().error).toBe('unknownError');
    // The action itself is marked too, not only the view's error text.
    expect(TestBed.inject(CtaStatusService).statuses().getOffer).toBe('error');
    expect(pending('GET', 'tradedesk')).toHaveLength(0);
  });

  it('grounds no vehicle for good when its user logs out meanwhile', async () => {
    const { appraisals, store, take } = setUp();
    // The amount to be restored, which has to be among the fields sent back.
    appraisals.setPartialAppraisal({ trade: 18_000 });
    void store.groundAndGetOffer();
    await pass();
    // Leaving must send the undoing save at once, while the first save is still unanswered.
    TestBed.inject(UserScope).leave();
    const before = { status: null, vehicleGrounded: null, titleStatus: null, trade: 18_000 };
    expect(take('PATCH', save).request.body).toMatchObject(before);
    take('PUT', save).flush({ status: 0 });
  });

  it('goes on when nothing but the answer to the first save got lost', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { appraisals, store, take } = setUp();
    void store.groundAndGetOffer();
    await pass();
    const grounding = take('PUT', save);
    // The server's record contains all that the save sent, which tells the run that only the
    // answer was lost.
    const grounded = appraisalOf(1, { ...complete, ...grounding.request.body });
    vi.spyOn(appraisals.api, 'fetchLatest').mockResolvedValue(grounded);
    grounding.error(new ProgressEvent('error'));
    await pass();
    // This request shows that the run went on to the trade desk instead of taking the grounding
    // back.
    take('GET', 'tradedesk/vehicle/1');
  });

  it('accepts once more when no answer comes, since nothing else would end the review', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { appraisals, pending, store, take } = setUp();
    void store.groundAndGetOffer();
    await pass();
    take('PUT', save).flush({ status: 0 });
    await pass();
    take('GET', 'tradedesk/vehicle/1').flush({ status: 0, data: { code: 'Q1' } });
    await pass();
    take('POST', 'tradedesk/acceptoffer').error(new ProgressEvent('error'));
    // The second attempt waits, so the fake clock has to move on before it can be answered.
    await pass(1_000);
    const accepted = appraisalOf(1, { ...complete, status: APPRAISAL_STATUSES.ACCEPTED });
    vi.spyOn(appraisals.api, 'fetchLatest').mockResolvedValue(accepted);
    // On its own this would be a refusal. As the latest record is already ACCEPTED, the first
    // attempt must have worked and the run ends well.
    const refusal = { status: 1, data: 'Accepted before.' };
    take('POST', 'tradedesk/acceptoffer').flush(refusal);
    await pass();
    expect(store.getState().error).toBeFalsy();
    expect(pending('PUT', save)).toEqual([]);
  });

  it('leads to the trade desk’s offer when nobody knows whether it was accepted', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { appraisals, store, take } = setUp();
    const asking = store.groundAndGetOffer();
    await pass();
    take('PUT', save).flush({ status: 0 });
    await pass();
    take('GET', 'tradedesk/vehicle/1').flush({ status: 0, data: { code: 'Q1' } });
    await pass();
    // The record does not show an acceptance either, so it cannot settle the question.
    vi.spyOn(appraisals.api, 'fetchLatest').mockResolvedValue(appraisalOf(1, complete));
    // Two attempts without an answer are the limit; after them the run gives up.
    for (const _ of ['first', 'second']) {
      take('POST', 'tradedesk/acceptoffer').error(new ProgressEvent('error'));
      await pass(1_000);
    }
    await asking;
    expect(store.getState().error).toBe(UNANSWERED);
    // The default view, not the first step, because the vehicle already lies with the trade desk.
    expect(TestBed.inject(CtaNavService).getState().currentView?.id).toBe('actionsLanding');
  });

  it('accepts for the vehicle it was asked for, whichever is open by then', async () => {
    const { appraisals, store, take } = setUp();
    void store.groundAndGetOffer();
    await pass();
    const grounded = appraisalOf(1, { ...complete, status: APPRAISAL_STATUSES.GROUNDED });
    vi.spyOn(appraisals.api, 'fetchLatest').mockResolvedValue(grounded);
    take('PUT', save).flush({ status: 0 });
    await pass();
    const push = take('GET', 'tradedesk/vehicle/1');
    const pricing = createPricingState({ instantOffer: 9_000, targetTrade: 9_000 });
    // The user opens appraisal 2, worth 9,000, while the review of appraisal 1 is still on its
    // way.
    appraisals.setState({ appraisal: appraisalOf(2), pricing });
    push.flush({ status: 0, data: { code: 'Q1' } });
    await pass();
    const acceptance = take('POST', 'tradedesk/acceptoffer');
    // Id and amount were fixed when the run began, so neither follows the open appraisal.
    expect(acceptance.request.body).toEqual({ apprid: 1, offer: 18_000 });
    // The code Q1 belongs to appraisal 1 and must not land on the record now open.
    expect(appraisals.getAppraisal().offerCode).toBeUndefined();
  });
});
