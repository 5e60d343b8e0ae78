/*
 * Shows the marketplace displays in two ways. The upper groups get fixed values directly through
 * their inputs, one case per visibility or status. The last group works on an open listing: a
 * button calls choose, which puts a sample into the shared marketplace state, and the template
 * reads that state back to decide which profiles, private content and buttons appear. The
 * constructor opens the first sample, and leaving the page clears the listing again.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { BuyerSellerFeesDisplayComponent } from '@app/trade/marketplace/display/buyer-seller-fees-display.component';
import { ListingVisibilityDisplayComponent } from '@app/trade/marketplace/display/listing-visibility-display.component';
import { MarketplaceListingDetailsComponent } from '@app/trade/marketplace/display/marketplace-listing-details.component';
import { MarketplaceListingPriceDisplayComponent } from '@app/trade/marketplace/display/marketplace-listing-price-display.component';
import { MarketplaceOverpriceReasonComponent } from '@app/trade/marketplace/display/marketplace-overprice-reason.component';
import { MarketplaceShareProfileComponent } from '@app/trade/marketplace/display/marketplace-share-profile.component';
import { MarketplaceSoldTimeDisplayComponent } from '@app/trade/marketplace/display/marketplace-sold-time-display.component';
import { MarketplaceTimeRemainingDisplayComponent } from '@app/trade/marketplace/display/marketplace-time-remaining-display.component';
import { RelistVehicleButtonComponent } from '@app/trade/marketplace/display/relist-vehicle-button.component';
import { RemoveListingButtonComponent } from '@app/trade/marketplace/display/remove-listing-button.component';
import { ListingStatusDisplay, ListingVisibility } from '@app/trade/marketplace/model/codes';
import { PrivateMarketplaceContentComponent } from '@app/trade/marketplace/share/private-marketplace-content.component';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import { TimerSize } from '@app/ui/display/timer-size';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';
import { sampleListings, soldAfter } from './marketplace-samples';

/**
 * In the first group the left display of a pair leaves iconSizePx unset and the right one sets it
 * to 10. In the second group the loops are nested, so a status case holds one timer for each size.
 * The buyer profile needs a sold listing and the private content a private one, so at most some of
 * the cases are visible for a given sample. The price and the profiles receive the state through
 * inputs, whereas the details, the private content and the two buttons are given none here.
 */
@Component({
  imports: [
    BuyerSellerFeesDisplayComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    ListingVisibilityDisplayComponent,
    MarketplaceListingDetailsComponent,
    MarketplaceListingPriceDisplayComponent,
    MarketplaceOverpriceReasonComponent,
    MarketplaceShareProfileComponent,
    MarketplaceSoldTimeDisplayComponent,
    MarketplaceTimeRemainingDisplayComponent,
    PrivateMarketplaceContentComponent,
    RelistVehicleButtonComponent,
    RemoveListingButtonComponent,
  ],
  template: `
    <demo-group name="listing-visibility-display, buyer-seller-fees-display">
      @for (visibility of visibilities; track visibility) {
        <demo-case of="iconSizePx=9, 10">
          <listing-visibility-display [visibility]="visibility" />
          <listing-visibility-display [iconSizePx]="10" [visibility]="visibility" />
        </demo-case>
      }
      <demo-case><buyer-seller-fees-display [buyerFee]="100" [sellerFee]="250" /></demo-case>
      <demo-case of="isBold">
        <buyer-seller-fees-display isBold [buyerFee]="100" [sellerFee]="250" />
      </demo-case>
    </demo-group>

    <demo-group name="marketplace-time-remaining-display, marketplace-sold-time-display">
      @for (status of statuses; track status) {
        <demo-case [of]="status">
          @for (size of sizes; track size) {
            <marketplace-time-remaining-display
              ignoreState
              [size]="size"
              [statusClass]="status"
              [statusDisplay]="textOf(status)"
            />
          }
        </demo-case>
      }
      <demo-case of="sold within 5 minutes">
        <marketplace-sold-time-display [listing]="hotItem" />
      </demo-case>
      <demo-case of="sold later">
        <marketplace-sold-time-display [listing]="soldLater" />
      </demo-case>
    </demo-group>

    <demo-group name="marketplace-overprice-reason">
      <demo-case width="300px"><marketplace-overprice-reason [reason]="reason" /></demo-case>
      <demo-case of="inlineLabelAndReason" width="480px">
        <marketplace-overprice-reason inlineLabelAndReason [reason]="reason" />
      </demo-case>
    </demo-group>

    <demo-group name="the open listing">
      <div class="samples" role="group" aria-label="Listings">
        @for (name of names; track name) {
          <button type="button" [attr.aria-pressed]="name === chosen()" (click)="choose(name)">
            {{ name }}
          </button>
        }
      </div>
      <demo-case of="price, seller, details" width="300px">
        <marketplace-listing-price-display [listing]="state().listing" />
        <marketplace-share-profile type="seller" [state]="state()" />
        <marketplace-listing-details />
      </demo-case>
      @if (state().listing?.isSold) {
        <demo-case of="buyer" width="300px">
          <marketplace-share-profile type="buyer" showFlowIcon borderHidden [state]="state()" />
        </demo-case>
      }
      @if (state().listing?.hasPrivateVisibility) {
        <demo-case of="private-marketplace-content" width="300px">
          <private-marketplace-content />
        </demo-case>
      }
      <demo-case of="buttons" width="300px">
        @if (state().userCanRemoveListing) {
          <remove-listing-button />
        }
        @if (state().userCanRelist) {
          <relist-vehicle-button />
        }
      </demo-case>
    </demo-group>
  `,
  styles: `
    .samples {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-4);
      width: 100%;
    }

    .samples button {
      color: var(--color-blue);
    }

    .samples [aria-pressed='true'] {
      font-family: var(--font-medium);
      text-decoration: underline;
    }
  `,
})
export default class MarketplacePageComponent {
  private readonly marketplace = inject(MarketplaceService);
  /**
   * The user's id makes them the seller in several samples. It is read once, when the page is
   * created, so a user who arrives later does not change the samples. Without a user the id is 0,
   * which still differs from the negative ids of the other people.
   */
  private readonly listings = sampleListings(inject(VexaService).user?.profile.id ?? 0);

  /**
   * Taking the values from the enum means that a new visibility gets its case without a change
   * here; statuses and sizes work the same way.
   */
  protected readonly visibilities = Object.values(ListingVisibility);
  protected readonly statuses = Object.values(ListingStatusDisplay);
  protected readonly sizes = Object.values(TimerSize);
  /**
   * Listed four minutes before the sale, which falls inside the five minutes named in the case's
   * label.
   */
  protected readonly hotItem = soldAfter(4);
  /**
   * 60 * 50 is 3000 minutes, so this one sold 50 hours after it was listed, far beyond the five
   * minutes.
   */
  protected readonly soldLater = soldAfter(60 * 50);
  protected readonly reason = 'New tires, one owner, no accidents.';
  /**
   * Has to come after listings, because fields are set up in the order they are written. The keys
   * serve as button captions and as the argument of choose.
   */
  protected readonly names = Object.keys(this.listings);
  /**
   * Must be one of the keys of the samples; otherwise the page would open with no listing and no
   * button pressed.
   */
  protected readonly chosen = signal('private');
  /**
   * Selects the whole state, since the template needs the listing as well as the flags for
   * removing and relisting.
   */
  protected readonly state = this.marketplace.selectSignal((state) => state);

  constructor() {
    // Puts the first sample into the state before the template is first rendered, so that its
    // button and the listing agree from the start.
    this.choose(this.chosen());
    // The service is not provided by this component, so its state can outlast the page. Without
    // this step a sample could still be the open listing afterwards.
    inject(DestroyRef).onDestroy(() => this.marketplace.clearListing());
  }

  /**
   * Changes the pressed button and the open listing together; setting just one of them would leave
   * the button and the displays out of step.
   */
  protected choose(name: string): void {
    this.chosen.set(name);
    // A name without a sample opens no listing, as does a sample that is itself null. The template
    // allows for this with optional chaining on the listing.
    this.marketplace.setState({ listing: this.listings[name] ?? null });
  }

  /** While time is left it takes the place of the word. */
  protected textOf(status: ListingStatusDisplay): string {
    // The timers on this page are given ignoreState and a fixed text, so nothing counts down here.
    const { ACTIVE, ALMOST_EXPIRED } = ListingStatusDisplay;
    // An active listing reads "2d 3h" and one about to expire "1m 59s"; the remaining statuses are
    // shown by their own value.
    if (status === ACTIVE) return '2d 3h';
    return status === ALMOST_EXPIRED ? '1m 59s' : status;
  }
}
