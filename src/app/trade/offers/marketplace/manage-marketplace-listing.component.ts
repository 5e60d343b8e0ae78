/*
 * Shows the open listing in a scrolling part and keeps the buttons for removing and relisting
 * fixed below it. The marketplace state supplies the listing, the appraisal store says whether
 * there is a vehicle to show, and the actions service decides on each button. A sold listing also
 * names its buyer. The buttons are components of their own, so this one decides when they appear
 * but not what they do.
 */
import { Component, inject } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { MarketplaceListingDetailsComponent } from '@app/trade/marketplace/display/marketplace-listing-details.component';
import { MarketplaceListingPriceDisplayComponent } from '@app/trade/marketplace/display/marketplace-listing-price-display.component';
import {
  MarketplaceShareProfileComponent,
  MarketplaceShareProfileType,
} from '@app/trade/marketplace/display/marketplace-share-profile.component';
import { RelistVehicleButtonComponent } from '@app/trade/marketplace/display/relist-vehicle-button.component';
import { RemoveListingButtonComponent } from '@app/trade/marketplace/display/remove-listing-button.component';
import { PrivateMarketplaceContentComponent } from '@app/trade/marketplace/share/private-marketplace-content.component';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import { SidebarFlexibleStickyContainerComponent } from '@app/ui/dialogs/sidebar-flexible-sticky-container.component';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { SidebarVehicleDisplayComponent } from '@app/vehicle/frame/sidebar-vehicle-display.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** The open listing as all sides see it, on sale, sold or over, with what its seller can do about it. */
@Component({
  selector: 'manage-marketplace-listing',
  imports: [
    CircularSpinnerComponent,
    MarketplaceListingDetailsComponent,
    MarketplaceListingPriceDisplayComponent,
    MarketplaceShareProfileComponent,
    PrivateMarketplaceContentComponent,
    RelistVehicleButtonComponent,
    RemoveListingButtonComponent,
    SidebarFlexibleStickyContainerComponent,
    SidebarVehicleDisplayComponent,
  ],
  template: `
    <sidebar-flexible-sticky-container>
      <div flexibleContent class="listing">
        @if (hasVehicle()) {
          <sidebar-vehicle-display [isInactive]="state().listing?.isInactive" />
        }
        @if (state().listing; as listing) {
          <marketplace-listing-price-display [listing]="listing" />
          <marketplace-share-profile
            [type]="Side.SELLER"
            [state]="state()"
            [borderHidden]="listing.isSold"
            [showFlowIcon]="listing.isSold"
          />
          @if (listing.isSold) {
            <marketplace-share-profile [type]="Side.BUYER" [state]="state()" />
          }
          <marketplace-listing-details />
          @let isOver = listing.isExpired || listing.isRemoved;
          @if (listing.hasPrivateVisibility && (state().userCanManageListing || !isOver)) {
            <private-marketplace-content />
          }
        } @else if (state().loadingListing) {
          <circular-spinner />
        }
      </div>
      <ng-container ngProjectAs="[stuckToBottomContent]">
        @if (mayRemove()) {
          <remove-listing-button />
        }
        @if (mayRelist()) {
          <relist-vehicle-button />
        }
      </ng-container>
    </sidebar-flexible-sticky-container>
  `,
  styles: `
    .listing {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
    }

    remove-listing-button,
    relist-vehicle-button {
      display: block;
      margin-top: var(--space-3);
    }
  `,
})
export class ManageMarketplaceListingComponent extends CtaContentDirective {
  /**
   * Must stand before the two fields below, which call it while they are being set up.
   */
  private readonly actions = inject(AvailableActionsService);

  /**
   * A signal that the template calls, so the button comes and goes as the allowed actions change,
   * without reopening the view.
   */
  protected readonly mayRemove = this.actions.allows(CtaActionValue.RemoveFromMarketplace);
  /**
   * Asked separately from removal: the template has no else between the two, so both buttons, one
   * or neither can appear.
   */
  protected readonly mayRelist = this.actions.allows(PageAction.Relist);
  /**
   * Lets the template name the two sides. The seller is shown in each case; once the listing is
   * sold, the seller's border gives way to the flow icon that leads to the buyer below.
   */
  protected readonly Side = MarketplaceShareProfileType;
  /**
   * Also carries userCanManageListing, which matters once a private listing has expired or been
   * removed: its invitations then stay visible just for those who can manage it. While it is
   * neither, as when on sale or sold, everyone who sees this view sees them.
   */
  protected readonly state = inject(MarketplaceService).selectSignal((state) => state);
  /**
   * Kept apart from the listing, so the vehicle appears as soon as it is loaded, whether or not
   * the listing has arrived.
   */
  protected readonly hasVehicle = inject(AppraisalStore).selectSignal(({ vehicle }) => !!vehicle);
}
