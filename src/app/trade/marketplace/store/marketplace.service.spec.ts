/*
 * Runs MarketplaceService with its real store, landing and progress services against a faked
 * listing API, and checks what ends up in state, which requests were sent and which view is shown.
 * Most tests go through setUp, which leaves listing reads hanging until answer settles them by
 * name, so a test decides in which order replies arrive. The tests about buying replace those
 * reads with a scripted sequence and run on fake timers. A test that changes the API after setUp
 * has to assign the new functions to the injected instance, because setUp copies them there once.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { openGate } from '@app/trade/actions/engine/testing';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { EMPTY, Subject, of, throwError } from 'rxjs';
import { MarketplaceListingApiService } from '../api/marketplace-listing-api.service';
import { MarketplaceContactService } from '../invite/marketplace-contact.service';
import { MarketplaceListDataService } from '../list/marketplace-list-data.service';
import { ListingVisibility, MarketplaceErrorCode } from '../model/codes';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceListing } from '../model/listing';
import { MarketplaceService } from './marketplace.service';

const { SOLD, REMOVED, ACTIVE } = MarketplaceListingStatus;
/**
 * Status 0 is how Angular reports a request that got no HTTP response, so refusal(0) stands for a
 * lost reply, where the request may still have taken effect.
 */
const refusal = (status: number, error: unknown = null) => new HttpErrorResponse({ status, error });

const listingOf = (id: number, appraisal: number, partial: Partial<MarketplaceListing> = {}) =>
  ExtendedListing.fromListing(MarketplaceListing.create({ id, appraisal, ...partial }));

/** Replies come when a test gives them; without a word nobody has listed anything. */
function setUp() {
  // Keyed by question, such as "listing 5" or "appraisal 1". Asking the same question again
  // replaces the subject, so answer reaches the latest asker and an earlier one stays pending.
  const replies = new Map<string, Subject<ExtendedListing | null>>();
  const ask = vi.fn((question: string) => {
    const reply = new Subject<ExtendedListing | null>();
    replies.set(question, reply);
    // A promise settles once, so the first value or error given to the subject is the reply.
    return new Promise<ExtendedListing | null>((resolve, reject) =>
      reply.subscribe({ next: resolve, error: reject }),
    );
  });
  const api = {
    fetchListingById: (id: number) => ask(`listing ${id}`),
    fetchMostRecentListingByAppraisalId: (id: number) => ask(`appraisal ${id}`),
    fetchActiveUnexpiredListingByVin: vi.fn(() => throwError(() => refusal(404))),
    validate: vi.fn(async (): Promise<string[]> => []),
    createListing: vi.fn(async () => listingOf(9, 1)),
    purchaseListing: vi.fn(() => of({ appraisal: 1 })),
    removeListing: vi.fn(() => of({})),
    forgetAppraisal: () => undefined,
  };
  const nav = {
    url: '/appraisal/1',
    getState: () => ({}),
    goToMarketplaceListingDetail: vi.fn(async () => true),
  };
  const totals = { fetchTotals: vi.fn() };
  setUpAppraisal([
    { provide: ConfirmService, useValue: { confirmViaModal: vi.fn(() => EMPTY) } },
    {
      provide: CtaErrorsService,
      useValue: {
        getState: () => ({}),
        notePress: vi.fn(),
        passesValidation: () => true,
        selectSignal: vi.fn(),
        setSingleResponse: vi.fn(),
        setState: vi.fn(),
      },
    },
    { provide: MarketplaceListDataService, useValue: totals },
    { provide: NavService, useValue: nav },
    {
      provide: MarketplaceContactService,
      useValue: { conditionallyAcceptContactRequestInQueryParams: async () => false },
    },
  ]);
  // The gate is a mock that lets actions through; a test closes it with mockReturnValue(false).
  const gate = openGate();
  const real = TestBed.inject(MarketplaceListingApiService);
  // Own properties shadow the methods of the real API service, and whatever isn't named in the
  // fake stays real. MarketplaceService looks a method up on this instance at each call, so a test
  // may still replace one after the service exists.
  Object.assign(real, api);
  const service = TestBed.inject(MarketplaceService);
  const view = () => TestBed.inject(CtaNavService).getState().currentView?.id;
  const answer = async (question: string, reply: ExtendedListing | null | HttpErrorResponse) => {
    // A question that nobody has asked has no subject, and the answer is then dropped without an
    // error. Let the code under test reach its request first, usually by awaiting settled().
    const waiting = replies.get(question);
    if (reply instanceof HttpErrorResponse) waiting?.error(reply);
    else waiting?.next(reply);
    await settled();
  };
  return { service, api, ask, answer, view, nav, totals, gate };
}

/**
 * Makes the signed-in user the seller by giving the listing the id of the user's profile.
 */
function holdOwnListing(service: MarketplaceService) {
  TestBed.inject(VexaService).setUser(user);
  const seller = { id: user.profile.id } as MarketplaceListing['seller'];
  service.setState({ listing: listingOf(5, 1, { seller }) });
}

describe('MarketplaceService', () => {
  // Failure paths log through console.error; the mock keeps expected failures out of the test
  // output.
  beforeEach(() => vi.spyOn(console, 'error').mockImplementation(() => undefined));
  afterEach(async () => {
    // What the test has set off ends with it.
    await settled();
    vi.restoreAllMocks();
  });

  // Replies come in reverse order: the one for appraisal 2 first, the late one for appraisal 1
  // after it. The late reply must not replace listing 22, nor leave the loading flag set.
  it('holds the listing of the appraisal that was opened last', async () => {
    const { service, answer } = setUp();
    void service.onAppraisalLanding(1, 'VIN1', null);
    await settled();
    void service.onAppraisalLanding(2, 'VIN2', null);
    await settled();
    await answer('appraisal 2', listingOf(22, 2));
    await answer('appraisal 1', listingOf(11, 1));
    expect(service.listingId).toBe(22);
    expect(service.getState().loadingListing).toBe(false);
    expect(TestBed.inject(MarketplaceContext).getState().listing?.listing.id).toBe(22);
  });

  // The last column counts the questions asked over two landings on the same appraisal. Where a
  // second one goes out, it stays unanswered, and listingId is null because the earlier listing
  // isn't shown while a new reading is under way.
  it.each([
    ['asks again for one on sale', ACTIVE, null, 2],
    ['keeps a sold one', SOLD, null, 1],
    ['keeps the one that the page names', ACTIVE, 11, 1],
  ])('%s', async (_name, status, listingId, requests) => {
    const { service, ask, answer } = setUp();
    void service.onAppraisalLanding(1, null, null);
    await settled();
    await answer('appraisal 1', listingOf(11, 1, { status }));
    void service.onAppraisalLanding(1, null, listingId);
    await settled();
    expect(ask).toHaveBeenCalledTimes(requests);
    expect(service.listingId).toBe(requests === 1 ? 11 : null);
  });

  it('turns to the listing that the address names', async () => {
    const { service, answer } = setUp();
    const router = TestBed.inject(Router);
    // The wildcard route accepts every address, so navigation succeeds without the app's real
    // routes.
    router.resetConfig([{ path: '**', children: [] }]);
    service.init();
    await router.navigateByUrl('/appraisal/1/marketplace/11');
    // The id arrives as text, as it does from an address, while the listing is held under the
    // number 11.
    void service.onAppraisalLanding(1, null, '11');
    await settled();
    await answer('listing 11', listingOf(11, 1));
    expect(service.listingId).toBe(11);

    // The appraisal stays open, and doesn't land again.
    await router.navigateByUrl('/appraisal/1/marketplace/12');
    await answer('listing 12', refusal(404));
    expect(service.getState()).toMatchObject({ listing: null, listingFailure: 'gone' });

    await router.navigateByUrl('/appraisal/1/marketplace/11');
    await answer('listing 11', listingOf(11, 1));
    // Nothing is answered after this step: leaving for another appraisal must drop listing 11 at
    // once, not when the next reply comes.
    await router.navigateByUrl('/appraisal/2/marketplace/22');
    expect(service.listingId).toBeNull();
  });

  // The same VIN twice and then null, all on appraisal 1: three landings, one request. The null
  // landing must leave the earlier check standing.
  it('lets a vehicle be shared once its VIN is checked, and remembers the answer', async () => {
    const { service, api } = setUp();
    for (const vin of ['VIN1', 'VIN1', null]) {
      void service.onAppraisalLanding(1, vin, null);
      await settled();
      expect(service.getState().vinCheck).toMatchObject({ hasChecked: true, hasListing: false });
    }
    expect(api.fetchActiveUnexpiredListingByVin).toHaveBeenCalledTimes(1);
  });

  it('creates a listing and opens it; an obstacle leads back to the form', async () => {
    const { service, answer, api, view, nav, totals } = setUp();
    TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(1));
    // Only price and title status are set, so the other fields that formValid asks for have to
    // come from the initial state. Without them createListing would turn back to the form before
    // it validates.
    service.onFormValueChange({ price: 15_500, titleStatus: 10 });
    // Applies to the first attempt only; the second falls back to the empty list, which means no
    // objection.
    api.validate.mockResolvedValueOnce([MarketplaceErrorCode.ListingExistsForVin]);
    await service.createListing();
    expect(view()).toBe(CtaViewId.ShareOnMarketplaceAgreement);
    expect(service.getState().createValidationErrors).toHaveLength(1);
    expect(api.createListing).not.toHaveBeenCalled();
    // The duplicate VIN makes the service look up the appraisal's latest listing in the
    // background; this is the reply, and listing 8 is then held.
    await answer('appraisal 1', listingOf(8, 1));
    expect(service.listingId).toBe(8);

    await service.createListing();
    // The totals service is loaded by a dynamic import that createListing doesn't wait for, so its
    // call has to be polled for.
    await vi.waitFor(() => expect(totals.fetchTotals).toHaveBeenCalled());
    expect(service.listingId).toBe(9);
    // A created listing resets the form, and an empty form isn't valid.
    expect(service.getState().formValid).toBe(false);
    const query = { fromMarketplaceList: 'active' };
    expect(nav.goToMarketplaceListingDetail).toHaveBeenCalledWith(1, 9, query);
    expect(TestBed.inject(AppraisalStore).getAppraisal().marketplace_status).toBe(ACTIVE);
  });

  it('says nothing of an audience that was given up while it was judged', async () => {
    const { service, api } = setUp();
    TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(1));
    api.validate.mockResolvedValueOnce([MarketplaceErrorCode.ListingExistsForVin]);
    // Left pending on purpose: the audience changes to a group before the verdict arrives, so the
    // verdict belongs to a question no longer asked and must not be written to state.
    const judging = service.validateListingVisibility(ListingVisibility.PUBLIC, 1);
    service.onFormValueChange({ shareWith: ListingVisibility.GROUP });
    await judging;
    expect(service.getState().createValidationErrors).toEqual([]);
  });

  // With the gate closed, neither creating, buying nor removing may send anything. Removal would
  // begin by reading the listing, so the untouched ask mock shows that it is stopped before that
  // read.
  it('asks the rules before anything leaves', async () => {
    const { service, api, ask, gate, view } = setUp();
    gate.mockReturnValue(false);
    TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(1));
    service.setState({ formValid: true, listing: listingOf(5, 1) });
    await service.createListing();
    await service.purchaseListing();
    await service.removeListing();
    expect(api.createListing).not.toHaveBeenCalled();
    expect(ask).not.toHaveBeenCalled();
    expect(view()).toBe('actionsLanding');
    // Beside the listing itself nothing would stand there.
    service.init();
    service.setState({ isBuyerContext: true });
    await service.removeListing();
    expect(view()).toBe(CtaViewId.MarketplaceBuyerStart);
  });

  it('lets go of the listing as soon as another vehicle is open', () => {
    const { service } = setUp();
    // Each call hands over a freshly built appraisal, so the second open(1) shows that the id
    // decides whether the listing is kept, not the identity of the object.
    const open = (id: number) =>
      TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(id) });
    service.init();
    open(1);
    service.setState({ listing: listingOf(5, 1) });
    open(1);
    expect(service.listingId).toBe(5);
    open(2);
    expect(service.listingId).toBeNull();
  });

  // The shared context feeds the service in two ways: a listing already there when init runs, and
  // one that arrives later. The final check reads both sides, since the store and the context must
  // agree on listing 6.
  it('takes over the listing that a report brings', () => {
    const { service } = setUp();
    const context = TestBed.inject(MarketplaceContext);
    context.setState({ isBuyerContext: true, listing: listingOf(5, 1) });
    service.init();
    expect(service.listingId).toBe(5);
    context.setState({ isBuyerContext: false, listing: null });
    context.setState({ isBuyerContext: true, listing: listingOf(6, 2) });
    expect([service.listingId, context.getState().listing?.listing.id]).toEqual([6, 6]);
  });

  describe('buying', () => {
    const SELLER = 99;
    // An hour ahead of the real clock. The fake clock starts from the same time and moves ten
    // seconds, so the listing doesn't run out during a purchase.
    const expired = new Date(Date.now() + 3_600_000).toISOString();
    const onSale = { offer_price: 24_650, seller_dealer: SELLER, expired };
    // Buyer 7 is the profile that buy signs in, which makes this a sale to the user. The plain
    // sold variant has no buyer and so counts as a sale to somebody else.
    const bought = { ...onSale, status: SOLD, buyer: { id: 7 } as MarketplaceListing['buyer'] };
    const sold = { ...onSale, status: SOLD };
    const lost = refusal(0);
    const progress = () => TestBed.inject(CtaLoadingService).getState();

    /** The listing as each reading finds it, and what the purchase is answered. */
    async function buy(
      readings: (Partial<MarketplaceListing> | HttpErrorResponse)[],
      answer: HttpErrorResponse | null = null,
    ) {
      const parts = setUp();
      const { service, api } = parts;
      const left = [...readings];
      api.fetchListingById = vi.fn(async (id: number) => {
        // Readings are used up in order and the last one repeats. For [onSale, lost, bought] the
        // first read finds it on sale, the second gets no reply, and the third and later ones find
        // it bought.
        const found = left.length > 1 ? left.shift() : left[0];
        if (found instanceof HttpErrorResponse) throw found;
        return listingOf(id, 1, found);
      });
      // This route fails throughout, so the outcome can't be settled by a lookup through the
      // appraisal.
      api.fetchMostRecentListingByAppraisalId = async () => {
        throw refusal(500);
      };
      // Without an answer the purchase request keeps its successful default reply.
      if (answer) api.purchaseListing.mockReturnValue(throwError(() => answer));
      // setUp copied the functions before they were replaced here, so the new ones must be copied
      // to the instance again.
      Object.assign(TestBed.inject(MarketplaceListingApiService), api);
      TestBed.inject(VexaService).setUser({ ...user, profile: { ...user.profile, id: 7 } });
      service.init();
      service.setState({ listing: listingOf(5, 1, onSale), isBuyerContext: true });
      // Switched on after the set-up, so that waits set during the purchase pass by advancing the
      // clock instead of in real time.
      vi.useFakeTimers();
      const first = service.purchaseListing(24_650);
      // A second press while the first is running. It must not lead to a second purchase request,
      // which the request counts in the tables below confirm.
      const second = service.purchaseListing(24_650);
      await vi.advanceTimersByTimeAsync(10_000);
      await Promise.all([first, second]);
      return parts;
    }
    afterEach(() => vi.useRealTimers());

    // The last column is the number of purchase requests. In the third row the first reading
    // already shows the user as buyer, so success is reported without sending one.
    it.each([
      ['is done once', [onSale], null, 1],
      ['counts when its reply got lost', [onSale, lost, bought], lost, 1],
      ['counts when an earlier attempt went through', [bought], null, 0],
    ])('%s', async (_name, readings, answer, requests) => {
      const { service, api, view } = await buy(readings, answer);
      expect(api.purchaseListing).toHaveBeenCalledTimes(requests);
      expect(service.getState()).toMatchObject({ userIsBuyer: true, listing: { isSold: true } });
      expect(progress()).toMatchObject({ showSuccess: true, showError: false });
      expect(view()).toBe(CtaViewId.ActionSyncing);
      // The result is shown in the syncing view; going back reveals the view that the action set
      // to follow it.
      TestBed.inject(CtaNavService).goToBackViewOrDefaultThenClearBackView();
      expect(view()).toBe(CtaViewId.MarketplacePurchaseDetails);
    });

    const { MarketplacePurchaseConfirmation, MarketplacePurchaseDetails } = CtaViewId;
    const { MarketplaceInactiveListing } = CtaViewId;
    // Columns are the reason in the text key, the readings, the reply to the purchase, the number
    // of purchase requests and the view behind the result. A lost first reading is "failed", since
    // nothing was sent. A lost reply is "unknown" when later readings fail too or still show the
    // vehicle on sale, because the request may yet take effect.
    it.each([
      [
        'priceChanged',
        [{ ...onSale, offer_price: 30_000 }],
        null,
        0,
        MarketplacePurchaseConfirmation,
      ],
      ['listingAlreadySold', [sold], null, 0, MarketplacePurchaseDetails],
      ['listingAlreadySold', [onSale, sold], refusal(409), 1, MarketplacePurchaseDetails],
      [
        'boughtByColleague',
        [onSale, { ...sold, buyer_dealer: user.profile.dealer.id }],
        refusal(409, [MarketplaceErrorCode.ListingAlreadySold]),
        1,
        MarketplacePurchaseDetails,
      ],
      [
        'listingRemoved',
        [onSale, { ...onSale, status: REMOVED }],
        refusal(409, [MarketplaceErrorCode.ListingRemoved]),
        1,
        MarketplaceInactiveListing,
      ],
      ['failed', [lost], null, 0, MarketplacePurchaseConfirmation],
      ['failed', [onSale], refusal(500), 1, MarketplacePurchaseConfirmation],
      ['unknown', [onSale, lost], lost, 1, MarketplacePurchaseConfirmation],
      ['unknown', [onSale], lost, 1, MarketplacePurchaseConfirmation],
    ])('says why it failed: %s', async (reason, readings, answer, requests, backView) => {
      const { service, api, view } = await buy(readings, answer);
      expect(api.purchaseListing).toHaveBeenCalledTimes(requests);
      expect(progress()).toMatchObject({ showError: true, showSuccess: false });
      expect(progress().currentText.text?.key).toBe(
        `cta.types.purchaseOnMarketplace.error.${reason}.text`,
      );
      // After a price change the held listing has been refreshed, so a new attempt starts from
      // 30,000. Otherwise the price stays as agreed.
      expect(service.listingPrice).toBe(reason === 'priceChanged' ? 30_000 : 24_650);
      expect(view()).toBe(CtaViewId.ActionSyncing);
      TestBed.inject(CtaNavService).goToBackViewOrDefaultThenClearBackView();
      expect(view()).toBe(backView);
    });
  });

  // Found is what the reading before removal returns. A sold listing ends the attempt there, with
  // no removal request and the sold status kept.
  it.each([
    ['removes a listing', {}, REMOVED, 1, CtaViewId.ManageMarketplaceListing],
    ['keeps one that was sold meanwhile', { status: SOLD }, SOLD, 0, 'actionsLanding'],
  ])('%s', async (_name, found, status, requests, shown) => {
    const { service, api, answer, view } = setUp();
    holdOwnListing(service);
    void service.removeListing();
    await answer('listing 5', listingOf(5, 1, found));
    expect(ExtendedListing.status(service.listing)).toBe(status);
    expect(api.removeListing).toHaveBeenCalledTimes(requests);
    expect(view()).toBe(shown);
  });

  // Relisting is refused, and the listing found afterwards matches in one respect only: the same
  // seller at 14,000 instead of 15,500, or the right price from profile 99. Price and seller must
  // both match before a listing counts as the user's own.
  it.each([
    ['one at another price', { offer_price: 14_000, seller: { id: user.profile.id } }],
    ['a colleague’s', { offer_price: 15_500, seller: { id: 99 } }],
  ])('takes no other listing for the one relisted: %s', async (_name, found) => {
    const { service } = setUp();
    const removed = listingOf(5, 1, { status: REMOVED, offer_price: 15_500 });
    Object.assign(TestBed.inject(MarketplaceListingApiService), {
      fetchListingById: async () => removed,
      // The cast lets a seller with nothing but an id pass the type check.
      fetchMostRecentListingByAppraisalId: async () => listingOf(9, 1, found as never),
      relistListing: () => Promise.reject(refusal(409)),
    });
    service.setState({ listing: removed });
    await service.relistVehicle();
    expect(TestBed.inject(CtaLoadingService).getState().showError).toBe(true);
  });

  it('knows who is invited when the reply got lost, however the address was written', async () => {
    const { service } = setUp();
    holdOwnListing(service);
    const contact = { email: 'ann@x.test', first_name: null, last_name: null, dealer_name: null };
    const invited = listingOf(5, 1, { members: [{ contact, view_count: 0 }] });
    Object.assign(TestBed.inject(MarketplaceListingApiService), {
      fetchListingById: async () => invited,
      addMembers: () => Promise.reject(refusal(0)),
    });
    vi.useFakeTimers();
    // Not awaited until the clock has moved, because the call could otherwise wait on a fake timer
    // that nobody advances.
    const isInvited = service.addMembers(['Ann@X.test']);
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(await isInvited).toBe(true);
  });

  it('says that a listing was not removed', async () => {
    const { service, api, answer, view } = setUp();
    holdOwnListing(service);
    api.removeListing.mockReturnValue(throwError(() => refusal(500)));
    void service.removeListing();
    await answer('listing 5', listingOf(5, 1));
    // The listing is read twice: once before the removal is sent, and once after the 500 to see
    // whether it took effect after all. Each reading needs its own answer.
    await answer('listing 5', listingOf(5, 1));
    const { showError, currentText } = TestBed.inject(CtaLoadingService).getState();
    expect(showError).toBe(true);
    expect(currentText.text?.key).toBe('cta.types.removeFromMarketplace.error.failed.text');
    expect(service.listing?.isRemoved).toBe(false);
    expect(view()).toBe(CtaViewId.ActionSyncing);
  });

  // A 404 for a named listing means it is gone, but for an appraisal it only means that nothing
  // was listed, which is no failure. A 500 is a failure in both cases.
  it.each([
    ['failed', 11, 500],
    ['gone', 11, 404],
    ['failed', null, 500],
    [null, null, 404],
  ])('tells a listing that is missing from none: %s', async (failure, listingId, status) => {
    const { service, answer } = setUp();
    void service.onAppraisalLanding(1, null, listingId);
    await settled();
    await answer(listingId ? 'listing 11' : 'appraisal 1', refusal(status));
    expect(service.getState()).toMatchObject({ listing: null, listingFailure: failure });
    expect(TestBed.inject(MarketplaceContext).getState().listingFailure).toBe(failure);
  });

  // The state is filled after the user scope begins, and ending the scope has to return both the
  // listing and the consent to their initial values.
  it('forgets the listing with its user', () => {
    const { service } = setUp();
    const scope = TestBed.inject(UserScope);
    scope.begin({ userId: 1, profileId: 1, dealerId: 101 });
    TestBed.inject(VexaService).setUser(user);
    service.setState({ listing: listingOf(5, 1), didAgreeToTerms: true });
    scope.end();
    expect(service.getState()).toMatchObject({ listing: null, didAgreeToTerms: false });
  });
});
