import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { urlQueryParams } from '@app/core/utils/urls';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import type { CtaPermissions } from '@app/trade/actions/engine/cta-rule-context';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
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
    const dealer = this.appraisalStore.getState().appraisal?.dealer;
    return !!dealer && dealer === this.vexaService.userDealerName;
  }

  /** An action that doesn't concern the user is missing, which differs from false. */
  getPermittedActions(state: MarketplaceState): CtaPermissions {
    if (state.loadingListing) return {};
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

  canBuy(state: MarketplaceState): boolean {
    return (
      isOnSale(state.listing) &&
      this.vexaService.userCanBuyOnMarketplace &&
      state.isBuyerContext &&
      !state.userIsSeller &&
      !state.userIsAtSellersDealership
    );
  }

  canManageListing(listing: Held): boolean {
    if (!listing) return false;
    const sellerId = ExtendedListing.sellerId(listing);
    if (sellerId !== null && sellerId === this.vexaService.userProfileId()) return true;
    return (
      ExtendedListing.sellerDealerId(listing) === this.vexaService.userDealerId &&
      this.vexaService.userCanManageMarketplaceListings
    );
  }

  canRemoveListing(listing: Held): boolean {
    return !listing?.isInactive && this.canManageListing(listing);
  }

  canRelist(listing: Held): boolean {
    return !!listing && (listing.isExpired || listing.isRemoved) && this.canManageListing(listing);
  }

  /** Keeps the action column on a view that fits the listing shown as such. */
  doConditionalCtaNavigation(state: MarketplaceState, isConsumerMode: boolean | null): void {
    const { listing } = state;
    if (!state.isBuyerContext || !listing?.listing) return;
    // What has become of a purchase is read first.
    if (this.ctaNav.currentViewIs(CtaView.ActionSyncing())) return;
    if (isConsumerMode && !this.ctaNav.isDefaultView()) {
      this.ctaNav.goToDefaultView();
    } else if (listing.isSold) {
      this.show(CtaView.MarketplacePurchaseDetails());
    } else if (listing.isRemoved || listing.isExpired) {
      this.show(
        this.canRelist(listing)
          ? CtaView.ManageMarketplaceListing()
          : CtaView.MarketplaceInactiveListing(),
      );
    } else {
      this.showViewOfLiveListing(this.canManageListing(listing));
    }
  }

  getCtaViewByStatus(
    status: MarketplaceListingStatus | null,
    isExpired: boolean,
    userIsSeller: boolean,
  ): CtaViewId {
    if (status === MarketplaceListingStatus.SOLD) return CtaViewId.MarketplacePurchaseDetails;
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
    return MarketplaceVisibilityChoices.ALL.filter(({ id }) => isOffered[id] ?? true);
  }

  /** Another live listing of the same vehicle is told of when the listing is created. */
  private canShare({ listing, isBuyerContext, vinCheck }: MarketplaceState): boolean {
    const appraisal = this.appraisalStore.getState().appraisal;
    return (
      !isLive(listing) &&
      !isBuyerContext &&
      this.appraisalIsAtUsersDealership &&
      vinCheck.hasChecked &&
      !appraisal?.hvms_report_url &&
      appraisal?.status !== APPRAISAL_STATUSES.EXPIRED
    );
  }

  private canManageFromActions(state: MarketplaceState): boolean {
    return (
      isOnSale(state.listing) &&
      state.isSharedToMarketplace &&
      this.appraisalIsAtUsersDealership &&
      state.userCanManageListing
    );
  }

  private showViewOfLiveListing(canManage: boolean): void {
    const [own, other] = canManage
      ? [CtaView.ManageMarketplaceListing(), CtaView.MarketplaceBuyerStart()]
      : [CtaView.MarketplaceBuyerStart(), CtaView.ManageMarketplaceListing()];
    if (this.ctaNav.currentViewIs(other)) {
      void this.navService.navigateToCurrentRouteWithModifiedQueryParams({
        ...urlQueryParams(this.navService.url),
        ctaView: own.id,
      });
      this.ctaNav.setViewById(own.id);
    } else if (this.ctaNav.isDefaultView()) {
      this.ctaNav.setViewById(own.id);
    }
  }

  private show(view: CtaView): void {
    if (!this.ctaNav.currentViewIs(view)) this.ctaNav.setViewById(view.id);
  }
}

const isLive = (listing: Held): boolean =>
  !!listing?.listing && !listing.isRemoved && !listing.isExpired;

const isOnSale = (listing: Held): boolean => isLive(listing) && !listing?.isSold;
