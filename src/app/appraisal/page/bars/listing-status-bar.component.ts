import { Component, computed, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { Translatable } from '@app/core/common/translatable';
import { NavService } from '@app/core/navigation/nav.service';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { mayOpen } from '@app/core/session/model/page-rights';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { ExtendedListing } from '@app/trade/marketplace/model/extended-listing';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import {
  MarketplaceAppraisalStatusBarComponent,
  type MarketplaceStatusBarConfig,
} from './marketplace-appraisal-status-bar.component';

/** Leads from a vehicle to its listing on the marketplace, but no customer and no buyer. */
@Component({
  selector: 'listing-status-bar',
  imports: [MarketplaceAppraisalStatusBarComponent],
  template: `
    @if (config(); as config) {
      <marketplace-appraisal-status-bar
        [config]="config"
        (buttonClicked)="goToMarketplaceListing()"
        (dblclick)="context.logState()"
      />
    } @else if (awaited(); as config) {
      <marketplace-appraisal-status-bar class="awaited" [config]="config" />
    }
  `,
  styles: `
    .awaited {
      visibility: hidden;
    }
  `,
})
export class ListingStatusBarComponent {
  private readonly navService = inject(NavService);
  /**
   * Tells which way back the listing page should offer.
   */
  private readonly isInStock = inject(OpenVehicleService).isInventoryContext;
  private readonly page = inject(AppraisalPageState);
  protected readonly context = inject(MarketplaceContext);

  private readonly user = inject(VexaService).currentUser;
  private readonly failure = this.context.selectSignal(({ listingFailure }) => listingFailure);

  protected readonly config = computed(() => this.configFor(this.page.listing()));
  /** The listing comes long after the page: its room is kept. */
  protected readonly awaited = computed(() => {
    const status = this.page.appraisal()?.marketplace_status;
    // Room is kept only while a listing can still come. Without the check for a failure the
    // invisible line would leave a gap for good.
    if (!status || this.page.listing() || this.failure()) return null;
    // The sample texts are never seen and only give the line its width. A status of SOLD makes
    // isSold true and so reserves the sold line; REMOVED yields null and no room; a status that
    // matches none of the three reserves the active line.
    return this.configFor({
      isRemoved: status === MarketplaceListingStatus.REMOVED,
      isSold: status === MarketplaceListingStatus.SOLD,
      isExpired: status === MarketplaceListingStatus.EXPIRED,
      priceDisplay: '$00,000',
      soldDateDisplayMmDdYyyy: '00/00/0000',
    });
  });

  protected goToMarketplaceListing(): void {
    // The page's listing wraps the actual record, which holds both ids. If either level is absent,
    // the empty object leaves both undefined and the next line stops the navigation.
    const { appraisal, id } = this.page.listing()?.listing ?? {};
    if (!appraisal || !id) return;
    const { navService } = this;
    // From the stock, the current address travels along as the way back. From an appraisal, the
    // list it was opened from is taken out of the path instead.
    if (this.isInStock()) {
      const wayBack = navService.currentBackUrlEncodedQueryParam;
      void navService.goToMarketplaceListingDetail(appraisal, id, wayBack);
      return;
    }
    const listId = navService.getAppraisalListIdFromPath();
    void navService.goFromAppraisalDetailToListingDetail(appraisal, id, listId);
  }

  /**
   * Called inside both computed signals, so a change of mode, buyer context or user brings a new
   * result for each. For a buyer or in consumer mode the listing is not even looked at.
   */
  private configFor(listing: Partial<ExtendedListing> | null): MarketplaceStatusBarConfig | null {
    return this.page.isBuyerContext() || this.page.mode().isConsumerMode
      ? null
      : configOf(listing, mayOpen(this.user(), '/appraisal/*/marketplace'));
  }
}

/**
 * Nothing for a listing that was taken back: the vehicle can be offered again. Who has no right to the
 * marketplace learns where the vehicle is, not its price there.
 */
function configOf(
  held: Partial<ExtendedListing> | null,
  mayFollow: boolean,
): MarketplaceStatusBarConfig | null {
  // Checked before the other flags, so a listing that is both sold and removed shows nothing.
  if (!held || held.isRemoved) return null;
  const { priceDisplay: price, soldDateDisplayMmDdYyyy: date } = held;
  // One flag governs the button text and the choice of title, so a user without the right gets
  // neither a way to follow nor the wording with the price.
  const buttonText = mayFollow ? 'listingStatusBar.viewListing' : null;
  if (held.isSold) {
    const key = mayFollow ? 'listingStatusBar.sold' : 'listingStatusBar.soldWithoutPrice';
    const title = new Translatable(key, { price, date });
    return { title, buttonText, iconName: 'check_circle' };
  }
  // This title holds no price, so it needs no second wording for users without the right.
  if (held.isExpired) {
    return { title: 'listingStatusBar.expired', buttonText, iconName: 'schedule' };
  }
  // What is left is taken as active; no flag is asked for, so a listing without any of the three
  // ends up here.
  const key = mayFollow ? 'listingStatusBar.active' : 'listingStatusBar.activeWithoutPrice';
  const title = new Translatable(key, { price });
  return { title, buttonText, iconName: 'public', iconColor: BrontideColor.Sage };
}
