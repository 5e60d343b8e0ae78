/*
 * Checks the rules for what a user may do with a listing and which view the action column turns
 * to. `setUp` replaces the user, the appraisal and the navigation with plain stubs, while the
 * service for the column's views is the real one. The defaults describe a seller at the dealership
 * that holds the vehicle, so a case names just what differs from that.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { APPRAISAL_STATUSES, MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ListingVisibility } from '../model/codes';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceListing } from '../model/listing';
import { MarketplaceState } from '../model/marketplace-state';
import { MarketplaceActionsService } from './marketplace-actions.service';

/**
 * The first is a profile id, the other two are dealer ids. They are compared with different
 * fields, so the values are kept apart.
 */
const [SELLER, OWN, OTHER] = [1001, 101, 102];
const { SOLD, REMOVED } = MarketplaceListingStatus;

const listingOf = (partial: Partial<MarketplaceListing> = {}) =>
  ExtendedListing.fromListing(
    MarketplaceListing.create({
      id: 5,
      seller: { id: SELLER } as MarketplaceListing['seller'],
      seller_dealer: OWN,
      ...partial,
    }),
  );
const live = listingOf();
const expired = live && ExtendedListing.expire(live);

function setUp(who: object = {}, appraisal: object = {}) {
  const vexa = {
    user: { profile: { dealer: {} } },
    userCanSellOnMarketplace: true,
    userCanBuyOnMarketplace: true,
    userCanManageMarketplaceListings: true,
    userIsPartOfAGroup: true,
    userDealerId: OWN,
    userDealerName: 'Harbor Point',
    userProfileId: () => SELLER,
    ...who,
  };
  // The dealer's name equals the stub user's, which is how the service tells that the vehicle is
  // at the user's dealership. A case with 'Lakeshore' breaks that match.
  const record = { dealer: 'Harbor Point', ...appraisal };
  const nav = {
    url: '/appraisal/1/marketplace/5?a=1',
    navigateToCurrentRouteWithModifiedQueryParams: vi.fn(),
  };
  // A testing module can't be configured once something has been injected from it, so the reset
  // lets `setUp` be called at any point.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: VexaService, useValue: vexa },
      { provide: AppraisalStore, useValue: { getState: () => ({ appraisal: record }) } },
      { provide: NavService, useValue: nav },
    ],
  });
  return { service: TestBed.inject(MarketplaceActionsService), nav };
}

/**
 * These defaults meet the conditions for sharing that lie in the state, so an empty result in the
 * table below comes from what the case changes.
 */
const stateOf = (partial: Partial<MarketplaceState>): MarketplaceState => ({
  ...MarketplaceState.create(),
  vinCheck: { isLoading: false, hasChecked: true, hasListing: false },
  isSharedToMarketplace: true,
  userCanManageListing: true,
  ...partial,
});

describe('MarketplaceActionsService', () => {
  // The columns are the name, the changes to the state, the changes to the appraisal and the
  // actions expected to be true. The sold case has a date in the past too and shows that sold
  // outweighs expired: such a vehicle can't be shared again.
  it.each<[string, Partial<MarketplaceState>, object, string[]]>([
    ['no listing', { listing: null }, {}, ['shareOnMarketplace']],
    ['a listing on its way', { loadingListing: true }, {}, []],
    ['an unchecked VIN', { vinCheck: MarketplaceState.create().vinCheck }, {}, []],
    ['an own live listing', { listing: live }, {}, ['manageMarketplaceListing']],
    ['an expired listing', { listing: expired }, {}, ['shareOnMarketplace']],
    ['a removed listing', { listing: listingOf({ status: REMOVED }) }, {}, ['shareOnMarketplace']],
    [
      'a sold listing whose time is over',
      { listing: listingOf({ status: SOLD, expired: '2020-01-01' }) },
      {},
      [],
    ],
    ['an expired appraisal', {}, { status: APPRAISAL_STATUSES.EXPIRED }, []],
    ['a vehicle sent elsewhere', {}, { hvms_report_url: 'https://x.test' }, []],
    ['another dealership', {}, { dealer: 'Lakeshore' }, []],
    [
      'a listing to buy',
      { listing: live, isBuyerContext: true },
      { dealer: 'Lakeshore' },
      ['purchaseOnMarketplace'],
    ],
  ])('offers the right actions for %s', (_name, partial, appraisal, expected) => {
    // The stub user is the seller, yet the last case offers the purchase: `canBuy` reads the flags
    // for seller and dealership from the state, not from the user.
    const permitted = setUp({}, appraisal).service.getPermittedActions(stateOf(partial));
    expect(
      Object.entries(permitted)
        .filter(([, is]) => is)
        .map(([name]) => name),
    ).toEqual(expected);
  });

  it('leaves out what does not concern the user', () => {
    const { service } = setUp({ userCanSellOnMarketplace: false });
    // The two selling actions must be missing altogether; `toEqual` would reject them even with
    // the value false.
    expect(service.getPermittedActions(stateOf({}))).toEqual({ purchaseOnMarketplace: false });
  });

  // The seller needs no special right. Others need both the right and the seller's dealership, so
  // the last case fails on the dealership alone, since the right stays true by default.
  it.each<[string, object, boolean]>([
    ['the seller', { userCanManageMarketplaceListings: false }, true],
    ['a manager of the dealership', { userProfileId: () => 7 }, true],
    ['a colleague', { userProfileId: () => 7, userCanManageMarketplaceListings: false }, false],
    ['another dealer', { userProfileId: () => 7, userDealerId: OTHER }, false],
  ])('lets %s manage, remove and relist, or not', (_name, who, may) => {
    const { service } = setUp(who);
    expect(service.canManageListing(live)).toBe(may);
    expect(service.canRemoveListing(live)).toBe(may);
    expect(service.canRelist(expired)).toBe(may);
    // These two hold for everybody: removing needs a live listing, relisting one that is over, so
    // no listing allows both.
    expect(service.canRemoveListing(expired)).toBe(false);
    expect(service.canRelist(live)).toBe(false);
  });

  it('relists nothing that is on sale again', () => {
    const { service } = setUp();
    // The same expired listing is asked about twice, and just the result of the VIN check differs.
    const mayRelist = (hasListing: boolean) =>
      service.getListingRights(
        stateOf({ listing: expired, vinCheck: { isLoading: false, hasChecked: true, hasListing } }),
      )[PageAction.Relist];
    expect([mayRelist(false), mayRelist(true)]).toEqual([true, false]);
  });

  // The public audience has no condition, so it remains when both flags are false. The expected
  // order is that of the list of choices.
  it.each([
    [true, true, [ListingVisibility.PUBLIC, ListingVisibility.PRIVATE, ListingVisibility.GROUP]],
    [false, false, [ListingVisibility.PUBLIC]],
  ])('offers the audiences that the user has', (userIsPartOfAGroup, isPrivate, expected) => {
    const { service } = setUp({ userIsPartOfAGroup });
    const user = { profile: { enable_private_marketplace: isPrivate } } as VexaService['user'];
    expect(service.getShareChoices(user).map(({ id }) => id)).toEqual(expected);
  });

  const [start, manage, details] = [
    CtaView.MarketplaceBuyerStart(),
    CtaView.ManageMarketplaceListing(),
    CtaView.MarketplacePurchaseDetails(),
  ];
  const buyer = { userProfileId: () => 7, userDealerId: OTHER };
  // Each case names the user, the listing, the view at the start and the view expected, where null
  // means that the view stays. The confirmation is kept because the listing is live and the buyer
  // is midway. The purchase details are left for a live listing, as they belong to one that is
  // over.
  it.each([
    ['a buyer', buyer, live, CtaView.ActionsLanding(), start],
    ['a seller', {}, live, CtaView.ActionsLanding(), manage],
    ['a buyer on the seller’s view', buyer, live, manage, start],
    ['a buyer in between', buyer, live, CtaView.MarketplacePurchaseConfirmation(), null],
    ['a buyer who has just bought another', buyer, live, details, start],
    ['a buyer too late', buyer, listingOf({ status: SOLD }), start, details],
    ['a seller at the end', {}, expired, details, manage],
    ['a buyer at the end', buyer, expired, start, CtaView.MarketplaceInactiveListing()],
  ])('shows %s the view that fits the listing', (_name, who, listing, from, to) => {
    const { service, nav } = setUp(who);
    // Taken after `setUp`, so it is the same instance that the service under test uses.
    const ctaNav = TestBed.inject(CtaNavService);
    ctaNav.setViewByValue(from);
    // The buyer context must be set even for the sellers, since the method does nothing without
    // it.
    service.doConditionalCtaNavigation(stateOf({ listing, isBuyerContext: true }), false);
    expect(ctaNav.getState().currentView?.id).toBe((to ?? from).id);
    // In this case a buyer goes from one start view to the other, which also rewrites the address.
    // The parameter `a` from the stub's URL has to survive that.
    if (from === manage) {
      const query = { a: '1', ctaView: 'marketplaceBuyerStart' };
      expect(nav.navigateToCurrentRouteWithModifiedQueryParams).toHaveBeenCalledWith(query);
    }
    // Consumer mode leads back to the default view from wherever the first call ended.
    service.doConditionalCtaNavigation(stateOf({ listing, isBuyerContext: true }), true);
    expect(ctaNav.isDefaultView()).toBe(true);
  });
});
