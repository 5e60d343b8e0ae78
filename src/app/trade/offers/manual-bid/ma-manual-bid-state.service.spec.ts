/*
 * Checks how the manual bid state follows the open appraisal, places bids and judges what was
 * entered. Setup swaps the marketplace API, navigation and notifications for stubs, while the
 * appraisal store and the service under test are real. Tests drive it by setting an appraisal,
 * answering the pending bid request by hand, and then reading the state or the API calls. Replies
 * to the bid request have to be emitted by the test, so the order of those emissions and of the
 * settling in between is part of each scenario.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { settled } from '@app/core/testing/settled';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { openGate } from '@app/trade/actions/engine/testing';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { LastBid, ManualBid } from '@app/trade/automated-offers/api/replies';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalOrigin, AttributionSource } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { BehaviorSubject, EMPTY, Subject, of, throwError } from 'rxjs';
import { MaManualBidState } from './ma-manual-bid-state';
import { MaManualBidStateService } from './ma-manual-bid-state.service';

/**
 * The inventory item is ten times the id, so bid 5 belongs to item 50. Overrides replace top-level
 * fields only: changing offer_price leaves last_bid_amount at 9000 unless that is passed as well.
 */
const bidOf = (id: number, fields: Partial<ManualBid> = {}) =>
  ({
    id,
    inventory_item: id * 10,
    state: 'pending',
    offer_price: 9000,
    seconds_remaining: 0,
    last_bid_amount: { offer_price: 9000, offered_by_you: true },
    ...fields,
  }) as ManualBid;

function setUp() {
  // Holds the latest request per bid id. A second request for the same id replaces the subject, so
  // tests look it up again before each reply instead of keeping a reference.
  const replies = new Map<unknown, Subject<ManualBid>>();
  const api = {
    fetchWholesaleBid: vi.fn((id: unknown) => {
      const reply = new Subject<ManualBid>();
      replies.set(id, reply);
      return reply;
    }),
    fetchLastBidAmountByInventoryId: vi.fn(() =>
      of<LastBid>({ offer_price: 8000, offered_by_you: false }),
    ),
    postManualBid: vi.fn(() => of(bidOf(5))),
    fetchWholesaleInventoryItems: vi.fn(async () => ({ results: [{ id: 12, vin: 'VIN' }] })),
  };
  const showErrorMessageOnAppraisal = vi.fn();
  // The address gives the inventory id as a string, while the state is expected to hold the number
  // 344.
  const nav = { queryParams: { inventory_id: '344' }, state$: EMPTY, getState: () => ({}) };
  setUpAppraisal([
    { provide: MarketplaceAutomationApiService, useValue: api },
    { provide: NavService, useValue: nav },
    { provide: NotificationService, useValue: { showErrorMessageOnAppraisal } },
  ]);
  openGate();
  const store = TestBed.inject(AppraisalStore);
  // Created before a test opens an appraisal, so the service is there for each change of the
  // store.
  const service = TestBed.inject(MaManualBidStateService);
  return { api, replies, service, showErrorMessageOnAppraisal, store };
}

describe('MaManualBidStateService', () => {
  // Silences the errors that failing requests may log.
  beforeEach(() => vi.spyOn(console, 'error').mockImplementation(() => undefined));
  afterEach(() => vi.restoreAllMocks());

  it('holds the bid of the open appraisal, whichever reply comes last', async () => {
    const { replies, service, store } = setUp();
    store.setAppraisal(appraisalOf(1, { manual_bid_id: 1 }));
    store.setAppraisal(appraisalOf(2, { manual_bid_id: 2 }));
    // The replies arrive in reverse: bid 2 first, then the outdated answer for bid 1, which must
    // not replace it.
    replies.get(2)?.next(bidOf(2));
    replies.get(1)?.next(bidOf(1));
    await settled();
    expect(service.getState()).toMatchObject({ hasLoaded: true, bidObject: { id: 2 } });

    // An appraisal without a bid brings back the initial state, except for the inventory id from
    // the address. This is checked without settling, so the reset has to happen synchronously.
    store.setAppraisal(appraisalOf(3));
    expect(service.getState()).toEqual({ ...MaManualBidState.create(), inventoryId: 344 });
  });

  // Columns after the title: extra appraisal fields, whether the user may list wholesale vehicles,
  // and the inventory id expected in the end.
  it.each([
    ['finds the vehicle where the address doesn’t name it', {}, true, 12],
    ['looks for none that is archived', { archived: 1 as const }, true, null],
    ['looks for none where the user may see no list of them', {}, false, null],
  ])('%s', async (_, fields, enable_wholesale_direct_offer, inventoryId) => {
    const { api, service, store } = setUp();
    // Changes the very object that the service was given, which takes away the 344 that would
    // otherwise answer the question without a search.
    Object.assign(TestBed.inject(NavService), { queryParams: {} });
    const dealer = { ...user.profile.dealer, enable_dealer_marketplace_automation: 30 as const };
    const profile = { ...user.profile, dealer, enable_wholesale_direct_offer };
    TestBed.inject(VexaService).setUser({ ...user, profile });
    const { MARKETPLACE_AUTOMATION: appraisal_origin } = AppraisalOrigin;
    const { MARKETPLACE_AUTOMATION: attribution_source } = AttributionSource;
    const found = { vin: 'VIN', appraisal_origin, attribution_source };
    store.setAppraisal(appraisalOf(3, { ...found, ...fields }));
    // An unrelated edit of the same appraisal. The single call expected below shows that it starts
    // no second search.
    store.setPartialAppraisal({ odometer: 9 });
    await settled();
    expect(service.getState().inventoryId).toBe(inventoryId);
    // Id 12 comes from the stubbed search result. The other rows must not even send the request.
    expect(api.fetchWholesaleInventoryItems).toHaveBeenCalledTimes(inventoryId ? 1 : 0);
  });

  it('places a first bid on the vehicle that the address names', async () => {
    const { api, service, store } = setUp();
    store.setAppraisal(appraisalOf(3));
    await service.initialize();
    // 8500 is above the 8000 that the stub reports as somebody else's last bid.
    service.setState({ manualBidAmount: 8500, bidExpirationDays: 3, didAgreeToTerms: true });
    await service.placeBid();
    expect(api.postManualBid).toHaveBeenCalledExactlyOnceWith({
      inventory_item: 344,
      appraisal: 3,
      offer_price: 8500,
      offer_expiration_days: 3,
    });
    // The id of the bid in the reply is written back to the open appraisal.
    expect(store.getAppraisal().manual_bid_id).toBe(5);
    const { currentView } = TestBed.inject(CtaNavService).getState();
    expect(currentView?.id).toBe(CtaViewId.MarketplaceAutomationBidDetails);
  });

  it('shows what others bid meanwhile when a bid is refused', async () => {
    const { api, replies, service, showErrorMessageOnAppraisal, store } = setUp();
    store.setAppraisal(appraisalOf(3, { manual_bid_id: 5 }));
    replies.get(5)?.next(bidOf(5, { offer_price: 8000 }));
    await settled();
    // 8500 beats the known 8000, so the entry is valid here and it is the back end that refuses
    // it.
    service.setState({ manualBidAmount: 8500, bidExpirationDays: 3, didAgreeToTerms: true });
    api.postManualBid.mockReturnValue(throwError(() => new Error('There is a higher bid.')));
    // From here on the highest bid is 8700, so the 8500 that stays entered counts as outbid and
    // can't be placed again.
    api.fetchLastBidAmountByInventoryId.mockReturnValue(
      of({ offer_price: 8700, offered_by_you: false }),
    );
    // Awaited only after the next reply, because a subject emits nothing until the test tells it
    // to. Awaiting at once could wait forever.
    const placing = service.placeBid();
    await settled();
    replies.get(5)?.next(bidOf(5, { offer_price: 8000 }));
    await placing;
    expect(showErrorMessageOnAppraisal).toHaveBeenCalledOnce();
    expect(service.getState()).toMatchObject({
      manualBidAmount: 8500,
      offer_price: 8700,
      outbid: true,
      allowPlaceBid: false,
      placeBidInProcess: false,
    });
  });

  it('asks anew once a colleague has raised the bid, and keeps what was entered', async () => {
    const { api, replies, service, store } = setUp();
    // Sets both the price and the last bid, and marks it as the dealer's own, so a colleague's
    // raise doesn't look like a rival's bid.
    const raisedTo = (offer_price: number) =>
      bidOf(5, { offer_price, last_bid_amount: { offer_price, offered_by_you: true } });
    store.setAppraisal(appraisalOf(3, { manual_bid_id: 5 }));
    replies.get(5)?.next(raisedTo(8200));
    await settled();
    service.setState({ manualBidAmount: 8400, bidExpirationDays: 3, didAgreeToTerms: true });
    const placing = service.placeBid();
    await settled();
    // The user agreed to go from 8200 to 8400, but the bid stands at 9700 by now. Nothing may be
    // posted, and the message names both amounts.
    replies.get(5)?.next(raisedTo(9700));
    await placing;
    expect(api.postManualBid).not.toHaveBeenCalled();
    expect(service.getState()).toMatchObject({ manualBidAmount: 8400, offer_price: 9700 });
    expect(TestBed.inject(CtaErrorsService).getState().responses).toMatchObject([
      { key: 'ma.manualBid.changed', params: { now: '$9,700', before: '$8,200' } },
    ]);
  });

  it.each([
    ['a first bid', null],
    ['a raised one', 5],
  ])('asks for no other try of %s where the vehicle is sold by now', async (_, bidId) => {
    const { api, service, store } = setUp();
    // Answers every request at once, so this test needs no replies by hand. Unlike the result of
    // of(), it is also a Subject, as the mock's type demands.
    api.fetchWholesaleBid.mockReturnValue(new BehaviorSubject(bidOf(5)));
    store.setAppraisal(appraisalOf(3, { manual_bid_id: bidId }));
    await settled();
    service.setState({ manualBidAmount: 8500, bidExpirationDays: 3, didAgreeToTerms: true });
    const sold = new HttpErrorResponse({ status: 404 });
    // Set only after the appraisal has loaded, so the 404 meets the placing of the bid.
    api.fetchLastBidAmountByInventoryId.mockReturnValue(throwError(() => sold));
    await service.placeBid();
    expect(api.postManualBid).not.toHaveBeenCalled();
    expect(TestBed.inject(CtaErrorsService).getState().responses).toMatchObject([
      { key: 'cta.gone' },
    ]);
  });

  it('says that the time of a bid has run out, and what the back end has made of it', async () => {
    // Comes before the setup, so that timers started by the service run on the fake clock.
    vi.useFakeTimers();
    const { replies, service, store } = setUp();
    const message = () => service.getState().bidDisplayDetails.message;
    store.setAppraisal(appraisalOf(3, { manual_bid_id: 5 }));
    // Two seconds remain: after one the message is still pending, after the second it is expired.
    replies.get(5)?.next(bidOf(5, { seconds_remaining: 2 }));
    await vi.advanceTimersByTimeAsync(1000);
    expect(message()).toBe('ma.manualBid.message.pending');
    await vi.advanceTimersByTimeAsync(1000);
    expect(message()).toBe('ma.manualBid.message.expired');
    replies.get(5)?.next(bidOf(5, { state: 'withdrawn' }));
    // Moves no time, but lets pending promises and due timers run before the message is read.
    await vi.advanceTimersByTimeAsync(0);
    expect(message()).toBe('ma.manualBid.message.withdrawn');
    vi.useRealTimers();
  });

  // Each row changes a valid entry of 8100 against a price of 8000. An equal amount counts as
  // outbid, a missing one doesn't. 7000 is allowed only in the row where the leading bid is the
  // user's own.
  it.each<[string, Partial<MaManualBidState>, { allowPlaceBid: boolean; outbid: boolean }]>([
    ['a higher amount', {}, { allowPlaceBid: true, outbid: false }],
    ['the same amount', { manualBidAmount: 8000 }, { allowPlaceBid: false, outbid: true }],
    ['no amount', { manualBidAmount: null }, { allowPlaceBid: false, outbid: false }],
    [
      'nothing where nobody has bid',
      { manualBidAmount: 0, offer_price: null },
      { allowPlaceBid: false, outbid: false },
    ],
    ['no days', { bidExpirationDays: 0 }, { allowPlaceBid: false, outbid: false }],
    ['no agreement', { didAgreeToTerms: false }, { allowPlaceBid: false, outbid: false }],
    [
      'less than the own leading bid',
      { manualBidAmount: 7000, bidObject: bidOf(1) },
      { allowPlaceBid: true, outbid: false },
    ],
    [
      'an amount for a bid that has ended',
      { bidObject: bidOf(1, { state: 'withdrawn' }) },
      { allowPlaceBid: false, outbid: false },
    ],
  ])('judges %s', (_, change, expected) => {
    const { service } = setUp();
    const valid = { manualBidAmount: 8100, bidExpirationDays: 3, didAgreeToTerms: true };
    // The row's change is spread last so that it overrides the valid values.
    service.setState({ offer_price: 8000, ...valid, ...change });
    expect(service.getState()).toMatchObject(expected);
  });
});
