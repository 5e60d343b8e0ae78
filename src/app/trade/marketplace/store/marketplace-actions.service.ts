/*
 * Derives from the user, the appraisal and the marketplace state what may be done with a listing,
 * and moves the action column to a view that fits. The permissions are computed afresh at each
 * call and nothing is stored here. The navigation uses the same rule for managing a listing as the
 * rights do, so a view for managing goes to those who may manage. It compares the present view
 * with the fitting one and acts only when they differ and the user isn't midway through something.
 */
import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { urlQueryParams } from '@app/core/utils/urls';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import type { CtaPermissions, ListingRights } from '@app/trade/actions/engine/cta-rule-context';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { APPRAISAL_STATUSES, MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceVisibilityChoices, type VisibilityChoice } from '../model/choices';
import { ListingVisibility } from '../model/codes';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceState } from '../model/marketplace-state';

type Held = ExtendedListing | null;

/** What the user may do with a listing, and which view of the action column fits it. */
@Injectable({ providedIn: 'root' })
export class MarketplaceActionsService {
  private readonly vexaService = inject(VexaService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaNav = inject(CtaNavService);
  private readonly navService = inject(NavService);

  get appraisalIsAtUsersDealership(): boolean {
    // Dealerships are compared by name here. An appraisal without a dealer, or one not loaded yet,
    // never matches, even if the user has no dealer name either.
    const dealer = this.appraisalStore.getState().appraisal?.dealer;
    return !!dealer && dealer === this.vexaService.userDealerName;
  }

  /** An action that doesn't concern the user is missing, which differs from false. */
  getPermittedActions(state: MarketplaceState): CtaPermissions {
    // While the listing loads it may still be null, which `canShare` would take as free to be
    // shared.
    if (state.loadingListing) return {};
    // Spreading false adds no keys, so a user without the right to sell gets neither selling
    // action, not even as false.
    return {
      ...(this.vexaService.userCanSellOnMarketplace && {
        [CtaActionValue.ShareOnMarketplace]: this.canShare(state),
        [CtaActionValue.ManageMarketplaceListing]: this.canManageFromActions(state),
      }),
      ...(this.vexaService.userCanBuyOnMarketplace && {
        [CtaActionValue.PurchaseOnMarketplace]: this.canBuy(state),
      }),
    };
  }

  /** For what no list of actions offers. */
  getListingRights({ listing, userIsSeller, vinCheck }: MarketplaceState): ListingRights {
    // Relisting also needs a VIN check without a listing, so a vehicle that is on sale again isn't
    // offered twice. Inviting is for the seller alone; a manager of the dealership doesn't get it.
    return {
      [CtaActionValue.RemoveFromMarketplace]: this.canRemoveListing(listing),
      [PageAction.Relist]: this.canRelist(listing) && !vinCheck.hasListing,
      [PageAction.InviteDealers]: listing?.state === 'live' && userIsSeller,
    };
  }

  /**
   * The right to buy is checked here as well, so the answer also holds for a caller that doesn't
   * come through `getPermittedActions`.
   */
  canBuy(state: MarketplaceState): boolean {
    return (
      state.listing?.state === 'live' &&
      this.vexaService.userCanBuyOnMarketplace &&
      state.isBuyerContext &&
      !state.userIsSeller &&
      !state.userIsAtSellersDealership
    );
  }

  canManageListing(listing: Held): boolean {
    if (!listing) return false;
    const sellerId = ExtendedListing.sellerId(listing);
    // The seller may manage without any further right. The null check keeps a listing without a
    // seller from matching a user without a profile id.
    if (sellerId !== null && sellerId === this.vexaService.userProfileId()) return true;
    return (
      ExtendedListing.sellerDealerId(listing) === this.vexaService.userDealerId &&
      this.vexaService.userCanManageMarketplaceListings
    );
  }

  canRemoveListing(listing: Held): boolean {
    return listing?.state === 'live' && this.canManageListing(listing);
  }

  canRelist(listing: Held): boolean {
    return isOver(listing) && this.canManageListing(listing);
  }

  /** Keeps the action column on a view that fits the listing shown as such. */
  doConditionalCtaNavigation(state: MarketplaceState, isConsumerMode: boolean | null): void {
    const { listing } = state;
    // Outside the buyer context, or before a listing is there, the column is left as it is.
    if (!state.isBuyerContext || !listing?.listing) return;
    const present = this.ctaNav.getState().currentView?.id;
    // What has become of a purchase is read first.
    if (present === CtaViewId.ActionSyncing) return;
    const isDefault = this.ctaNav.isDefaultView();
    // This comes after the check for syncing, so even a switch to consumer mode doesn't interrupt
    // that view.
    if (isConsumerMode) {
      if (!isDefault) this.ctaNav.goToDefaultView();
      return;
    }
    const fitting = this.viewOf(listing);
    const isAtStart = !!present && STARTS.includes(present);
    // A page may come straight from a listing that is over.
    const isAtEnd = !!present && ENDS.includes(present);
    // A live listing leaves a buyer on a view in between, such as the confirmation of the
    // purchase; otherwise each new state would throw the user back to the start. The default view,
    // the starts and the ends aren't protected and give way to the fitting view.
    const mayStay = listing.state === 'live' && !isDefault && !isAtStart && !isAtEnd;
    if (present === fitting || mayStay) return;
    // This is the change from one start to the other, as for a buyer who opens a link with the
    // seller's view. The address is rewritten to match; `ctaView` comes last in the object, so it
    // replaces the old value while the other parameters stay.
    if (listing.state === 'live' && isAtStart) {
      void this.navService.navigateToCurrentRouteWithModifiedQueryParams({
        ...urlQueryParams(this.navService.url),
        ctaView: fitting,
      });
    }
    this.ctaNav.setViewById(fitting);
  }

  private viewOf(listing: ExtendedListing): CtaViewId {
    // Sold is decided before the right to manage, so the seller of a sold listing sees the
    // purchase details too. An expired listing still goes to the managing view for those who may
    // manage it, and to the inactive view for others.
    if (listing.state === 'sold') return CtaViewId.MarketplacePurchaseDetails;
    if (this.canManageListing(listing)) return CtaViewId.ManageMarketplaceListing;
    return isOver(listing) ? CtaViewId.MarketplaceInactiveListing : CtaViewId.MarketplaceBuyerStart;
  }

  /** For the way from a list. The page itself turns to `viewOf` once the listing is there. */
  getCtaViewByStatus(
    status: MarketplaceListingStatus | null,
    isExpired: boolean,
    userIsSeller: boolean,
  ): CtaViewId {
    if (status === MarketplaceListingStatus.SOLD) return CtaViewId.MarketplacePurchaseDetails;
    // This local value hides the function `isOver` within the method. It works from the plain
    // fields of a list, where no `ExtendedListing` is at hand.
    const isOver = status === MarketplaceListingStatus.REMOVED || isExpired;
    return isOver || userIsSeller
      ? CtaViewId.ManageMarketplaceListing
      : CtaViewId.MarketplaceBuyerStart;
  }

  getShareChoices(user: VexaUser | null): VisibilityChoice[] {
    const isOffered: Partial<Record<ListingVisibility, boolean>> = {
      [ListingVisibility.GROUP]: this.vexaService.userIsPartOfAGroup,
      [ListingVisibility.PRIVATE]: !!user?.profile.enable_private_marketplace,
    };
    // An audience without an entry above is open to everybody. `??` replaces only a missing entry,
    // so an explicit false still hides the choice, which `||` would not do.
    return MarketplaceVisibilityChoices.ALL.filter(({ id }) => isOffered[id] ?? true);
  }

  /** Another live listing of the same vehicle is told of when the listing is created. */
  private canShare({ listing, isBuyerContext, vinCheck }: MarketplaceState): boolean {
    const appraisal = this.appraisalStore.getState().appraisal;
    // A removed or expired listing leaves the way free, a live or sold one doesn't. Without an
    // appraisal the dealership check already fails, so the optional reads after it can't let a
    // missing record through. Until the VIN check has finished, the action stays false.
    return (
      (!listing || isOver(listing)) &&
      !isBuyerContext &&
      this.appraisalIsAtUsersDealership &&
      vinCheck.hasChecked &&
      !appraisal?.hvms_report_url &&
      appraisal?.status !== APPRAISAL_STATUSES.EXPIRED &&
      appraisal?.marketplace_status !== MarketplaceListingStatus.SOLD
    );
  }

  /**
   * Whether the user may manage is taken from the state here, while the rights above work it out
   * from the listing.
   */
  private canManageFromActions(state: MarketplaceState): boolean {
    return (
      state.listing?.state === 'live' &&
      state.isSharedToMarketplace &&
      this.appraisalIsAtUsersDealership &&
      state.userCanManageListing
    );
  }
}

/** What shows that a listing is over. */
const ENDS: readonly CtaViewId[] = [
  CtaViewId.MarketplacePurchaseDetails,
  CtaViewId.MarketplaceInactiveListing,
];

/** Where the seller and the buyer of a live listing begin. */
const STARTS: readonly CtaViewId[] = [
  CtaViewId.ManageMarketplaceListing,
  CtaViewId.MarketplaceBuyerStart,
];

/** Without having been sold. */
const isOver = (listing: Held): boolean =>
  listing?.state === 'removed' || listing?.state === 'expired';
