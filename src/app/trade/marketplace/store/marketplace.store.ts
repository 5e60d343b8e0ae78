import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { MarketplaceListType } from '@app/core/common/list-ids';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { isMatchWith } from 'lodash-es';
import { Subject } from 'rxjs';
import { MarketplaceAddressBookService } from '../api/marketplace-address-book.service';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceState } from '../model/marketplace-state';
import { SelectedFacilitator } from '../model/share-form';
import { MarketplaceActionsService } from './marketplace-actions.service';
import { MarketplaceExpirationService } from './marketplace-expiration.service';

/** The listing of the open appraisal, with everything that follows from it. */
export abstract class MarketplaceStore extends BaseStore<MarketplaceState> {
  protected readonly vexaService = inject(VexaService);
  protected readonly actions = inject(MarketplaceActionsService);
  protected readonly addressBook = inject(MarketplaceAddressBookService);
  protected readonly expiration = inject(MarketplaceExpirationService);
  protected readonly modeService = inject(BrontideModeStateService);
  protected readonly context = inject(MarketplaceContext);

  readonly isBuyerContextChanged$ = new Subject<boolean>();

  constructor() {
    super(MarketplaceState.create());
  }

  get isBuyerContext(): boolean {
    return this.state.isBuyerContext;
  }

  get listing(): ExtendedListing | null {
    return this.state.listing;
  }

  get listingId(): number | null {
    return ExtendedListing.listingId(this.state.listing);
  }

  get listingPrice(): number | null {
    return ExtendedListing.offerPrice(this.state.listing);
  }

  get previousListType(): MarketplaceListType | null {
    return this.state.previousMarketplaceListId;
  }

  get shareFlowStepCount(): number {
    return this.state.shareFormStepCount;
  }

  getPermittedActions() {
    return this.actions.getPermittedActions(this.state);
  }

  override setState(partial: Partial<MarketplaceState>): MarketplaceState {
    const { isBuyerContext, listing } = partial;
    if (isBuyerContext !== undefined) this.isBuyerContextChanged$.next(isBuyerContext);
    Object.assign(this.state, partial);
    if (listing !== undefined) {
      Object.assign(this.state, this.permissionsFor(listing));
      this.addressBook.setListingEmailsAndRecalcChoices(listing?.memberEmails ?? []);
      // A listing that has run out by now is stored once more from within this call.
      this.expiration.recalculateDisplay(listing);
    }
    return this.emitState();
  }

  override emitState(): MarketplaceState {
    Object.assign(this.state, this.derivedState());
    this.tellContext();
    this.doConditionalCtaNavigation();
    return super.emitState();
  }

  protected doConditionalCtaNavigation(): void {
    const { isConsumerMode } = this.modeService.getState();
    this.actions.doConditionalCtaNavigation(this.state, isConsumerMode);
  }

  private permissionsFor(listing: ExtendedListing | null): Partial<MarketplaceState> {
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
    const isOfInterest = state.userIsSeller || !state.isBuyerContext || this.actions.canBuy(state);
    return {
      isSharedToMarketplace: MarketplaceState.hasUnremovedListing(state),
      mobileActionsTabVisible: !!state.listing && isOfInterest,
      mobileActionsTabLabel: state.userIsSeller
        ? 'marketplace.mobileTab.reviewListing'
        : 'marketplace.mobileTab.buyNow',
      ...(MarketplaceState.facilitatorPropsNeedsPopulated(state) && {
        selectedFacilitator: selectFacilitator(state),
      }),
    };
  }

  /** The appraisal and its page know the marketplace by this record alone. */
  private tellContext(): void {
    const { listing, loadingListing, mobileActionsTabLabel, mobileActionsTabVisible } = this.state;
    const next = {
      isBuyerContext: this.isBuyerContext,
      listing,
      loadingListing,
      previousListType: this.previousListType,
      mobileActionsTabLabel,
      mobileActionsTabVisible,
    };
    if (!isMatchWith(this.context.getState(), next, Object.is)) this.context.setState(next);
  }
}

function selectFacilitator({ facilitators, formValue }: MarketplaceState): SelectedFacilitator {
  const facilitator = facilitators.find(({ id }) => id === formValue.facilitator);
  if (!facilitator) return SelectedFacilitator.create();
  return {
    facilitator,
    buyerFeeDisplay: dollarDisplay(facilitator.buyer_fee),
    sellerFeeDisplay: dollarDisplay(facilitator.seller_fee),
    text: facilitator.description,
  };
}
