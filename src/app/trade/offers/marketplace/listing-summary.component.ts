/*
 * Draws the open listing from the marketplace state and the vehicle from the appraisal store, for
 * other views to embed. The two load apart, so the vehicle can be on screen while a spinner still
 * stands for the listing. The inputs decide whether the buyer is named below the seller and
 * whether invitations may appear; the component itself changes nothing.
 */
import { Component, inject, input } from '@angular/core';
import { MarketplaceListingDetailsComponent } from '@app/trade/marketplace/display/marketplace-listing-details.component';
import { MarketplaceListingPriceDisplayComponent } from '@app/trade/marketplace/display/marketplace-listing-price-display.component';
import {
  MarketplaceShareProfileComponent,
  MarketplaceShareProfileType,
} from '@app/trade/marketplace/display/marketplace-share-profile.component';
import { PrivateMarketplaceContentComponent } from '@app/trade/marketplace/share/private-marketplace-content.component';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { flag, flagOr } from '@app/ui/input-transforms';
import { SidebarVehicleDisplayComponent } from '@app/vehicle/frame/sidebar-vehicle-display.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** The open listing as all sides see it: the vehicle, its price, who sells it and how. */
@Component({
  selector: 'listing-summary',
  imports: [
    CircularSpinnerComponent,
    MarketplaceListingDetailsComponent,
    MarketplaceListingPriceDisplayComponent,
    MarketplaceShareProfileComponent,
    PrivateMarketplaceContentComponent,
    SidebarVehicleDisplayComponent,
  ],
  template: `
    @if (hasVehicle()) {
      <sidebar-vehicle-display [isInactive]="state().listing?.isInactive" />
    }
    @if (state().listing; as listing) {
      <marketplace-listing-price-display [listing]="listing" />
      @if (isPurchase()) {
        <marketplace-share-profile
          borderHidden
          showFlowIcon
          [type]="Side.SELLER"
          [state]="state()"
          [hasPartialWidthBorder]="false"
        />
        <marketplace-share-profile [type]="Side.BUYER" [state]="state()" />
      } @else {
        <marketplace-share-profile [type]="Side.SELLER" [state]="state()" />
      }
      <marketplace-listing-details />
      @if (showsInvitations() && listing.hasPrivateVisibility) {
        <private-marketplace-content />
      }
    } @else if (state().loadingListing) {
      <circular-spinner />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
    }
  `,
})
export class ListingSummaryComponent {
  /** Names the buyer too. */
  readonly isPurchase = input(false, { transform: flag });
  /**
   * On unless switched off, as the view for a listing that is over does. Even when on, invitations
   * appear just for a listing with private visibility.
   */
  readonly showsInvitations = input(true, { transform: flagOr(true) });

  /**
   * A template reaches members of its class but not imports, so the enum is passed on here.
   */
  protected readonly Side = MarketplaceShareProfileType;
  /**
   * The template tests listing before loadingListing, so a listing already there stays visible
   * during a reload instead of giving way to the spinner.
   */
  protected readonly state = inject(MarketplaceService).selectSignal((state) => state);
  /**
   * Comes from another store than the listing, which may still be missing when this turns true;
   * hence the optional access to isInactive.
   */
  protected readonly hasVehicle = inject(AppraisalStore).selectSignal(({ vehicle }) => !!vehicle);
}
