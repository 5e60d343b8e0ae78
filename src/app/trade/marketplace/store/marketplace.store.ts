/*
 * Holds the state around one listing and passes its changes on. Writes go through setState, which
 * merges them, works out the user's permissions when a listing came along, and ends in emitState.
 * That adds the derived fields, informs the shared context if it differs, lets the actions service
 * pick a view and then hands over to BaseStore. init connects the outside sources: the user, the
 * consumer mode, the current action view and the expiry of listings. The state object is changed
 * in place, so each step reads what the earlier ones wrote.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { isMatchWith, pick } from 'lodash-es';
import { Subject, delay, filter, pairwise, skip } from 'rxjs';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MarketplaceAddressBookService } from '../api/marketplace-address-book.service';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceState } from '../model/marketplace-state';
import { SelectedFacilitator } from '../model/share-form';
import { MarketplaceActionsService } from './marketplace-actions.service';
import { MarketplaceExpirationService } from './marketplace-expiration.service';

/**
 * Copied to MarketplaceContext under their own names. A field not listed stays out of it, except
 * previousMarketplaceListId, which tellContext adds under another name.
 */
const SHARED = [
  'isBuyerContext',
  'listing',
  'listingFailure',
  'loadingListing',
  'mobileActionsTabLabel',
  'mobileActionsTabVisible',
] as const;

/** The listing of the open appraisal, with everything that follows from it. */
@Injectable({ providedIn: 'root' })
export class MarketplaceStore extends BaseStore<MarketplaceState> {
  private readonly vexaService = inject(VexaService);
  private readonly actions = inject(MarketplaceActionsService);
  private readonly addressBook = inject(MarketplaceAddressBookService);
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly ctaNav = inject(CtaNavService);
  private readonly expiration = inject(MarketplaceExpirationService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly context = inject(MarketplaceContext);

  /**
   * Fires whenever setState is given isBuyerContext, even with the value already held, and before
   * the state takes it over. Late subscribers get nothing replayed.
   */
  readonly isBuyerContextChanged$ = new Subject<boolean>();

  constructor() {
    super(MarketplaceState.create());
  }

  override init(): void {
    // Without this, a second call would double the subscriptions below.
    if (this.didInit) return;
    this.vexaService.user$.subscribe((user) =>
      this.setState({ shareChoices: this.actions.getShareChoices(user) }),
    );
    this.modeService.isConsumerMode$.pipe(skip(1)).subscribe(() => this.showFittingView());
    // While the progress of an action is shown, the column waits for the user to leave it. After a
    // refusal it turns to the list of actions, which has no place beside a listing.
    this.ctaNav.currentViewId$
      .pipe(
        pairwise(),
        filter(
          ([before, now]) => before === CtaViewId.ActionSyncing || now === CtaViewId.ActionsLanding,
        ),
      )
      .subscribe(() => this.showFittingView());
    this.expiration.listingExpired$.subscribe((listing) =>
      this.refresh(ExtendedListing.expire(listing)),
    );
    // It has locked the record until now. The countdown ends up to a second early.
    this.expiration.listingExpired$
      .pipe(delay(1_000))
      .subscribe(({ listing }) => this.appraisalApi.outdated$.next(listing.appraisal ?? 0));
    super.init();
  }

  /** Takes news of a listing, unless another one is held by now. */
  refresh(listing: ExtendedListing | null): void {
    const { listing: held, vinCheck } = this.state;
    const id = ExtendedListing.listingId(listing);
    // News without an id, or with the id of another listing, is dropped, so a late answer cannot
    // replace the listing opened since.
    if (!id || id !== ExtendedListing.listingId(held)) return;
    // It was by this very listing that the vehicle was on offer.
    const hasEnded = held?.state === 'live' && listing?.state !== 'live';
    // hasListing is cleared only on the step from live to another state. Otherwise hasEnded is
    // false, spreads to nothing and vinCheck stays untouched.
    this.setState({ listing, ...(hasEnded && { vinCheck: { ...vinCheck, hasListing: false } }) });
  }

  /**
   * The share choices are worked out again from the current user, since the fresh state would
   * otherwise overwrite them until user$ emits next.
   */
  reset(): void {
    this.setState({
      ...MarketplaceState.create(),
      shareChoices: this.actions.getShareChoices(this.vexaService.user),
    });
  }

  override setState(partial: Partial<MarketplaceState>): MarketplaceState {
    const { isBuyerContext, listing } = partial;
    if (isBuyerContext !== undefined) this.isBuyerContextChanged$.next(isBuyerContext);
    Object.assign(this.state, partial);
    // undefined means that the caller left the listing alone. null is a real value and takes the
    // same steps, with an empty list of emails.
    if (listing !== undefined) {
      Object.assign(this.state, this.permissionsFor(listing));
      this.addressBook.setListingEmailsAndRecalcChoices(listing?.memberEmails ?? []);
      // A listing that has run out by now is stored once more from within this call.
      this.expiration.recalculateDisplay(listing);
    }
    // Works on this.state and not on partial, so after a nested call the newer listing is the one
    // sent out.
    return this.emitState();
  }

  override emitState(): MarketplaceState {
    // Has to come first: the context copies some of these fields, and the view is chosen from the
    // state that holds them.
    Object.assign(this.state, this.derivedState());
    this.tellContext();
    this.showFittingView();
    return super.emitState();
  }

  private showFittingView(): void {
    const { isConsumerMode } = this.modeService.getState();
    this.actions.doConditionalCtaNavigation(this.state, isConsumerMode);
  }

  private permissionsFor(listing: ExtendedListing | null): Partial<MarketplaceState> {
    // NaN equals nothing, not even itself. With undefined instead, a missing user and a missing
    // seller could compare as equal and make the user the seller.
    const profileId = this.vexaService.userProfileId() ?? NaN;
    return {
      userIsSeller: ExtendedListing.sellerId(listing) === profileId,
      userIsBuyer: ExtendedListing.buyerId(listing) === profileId,
      userIsAtSellersDealership:
        ExtendedListing.sellerDealerId(listing) === (this.vexaService.userDealerId ?? NaN),
      userCanManageListing: this.actions.canManageListing(listing),
      userCanRemoveListing: this.actions.canRemoveListing(listing),
      userCanRelist: this.actions.canRelist(listing),
    };
  }

  private derivedState(): Partial<MarketplaceState> {
    const { state } = this;
    const canBuy = this.actions.canBuy(state);
    // In the buyer context, a user who is no party to the listing and cannot buy it gets no tab.
    // Outside that context a listing is enough.
    const isOfInterest = state.userIsSeller || state.userIsBuyer || !state.isBuyerContext || canBuy;
    return {
      isSharedToMarketplace: MarketplaceState.hasUnremovedListing(state),
      mobileActionsTabVisible: !!state.listing && isOfInterest,
      mobileActionsTabLabel: canBuy
        ? 'marketplace.mobileTab.buyNow'
        : 'marketplace.mobileTab.reviewListing',
      ...(MarketplaceState.facilitatorPropsNeedsPopulated(state) && {
        selectedFacilitator: selectFacilitator(state),
      }),
    };
  }

  /** The appraisal and its page know the marketplace by this record alone. */
  private tellContext(): void {
    const { previousMarketplaceListId: previousListType } = this.state;
    const next = { ...pick(this.state, SHARED), previousListType };
    // Object.is compares the fields by identity, so an equal but newly built listing counts as a
    // change. Fields of the context outside next are not looked at, and without a difference
    // nothing is sent.
    if (!isMatchWith(this.context.getState(), next, Object.is)) this.context.setState(next);
  }
}

function selectFacilitator({ facilitators, formValue }: MarketplaceState): SelectedFacilitator {
  // An id that matches no facilitator, such as one from an earlier list, gives the blank selection
  // instead of keeping the fees of the last one.
  const facilitator = facilitators.find(({ id }) => id === formValue.facilitator);
  if (!facilitator) return SelectedFacilitator.create();
  return {
    facilitator,
    buyerFeeDisplay: dollarDisplay(facilitator.buyer_fee),
    sellerFeeDisplay: dollarDisplay(facilitator.seller_fee),
    text: facilitator.description,
  };
}
