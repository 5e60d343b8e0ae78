import { Injectable, computed, inject, resource } from '@angular/core';
import { Router } from '@angular/router';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure, logError } from '@app/core/session/http/errors';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { samePage } from '@app/core/utils/still';
import { MarketplaceListingApiService } from '@app/trade/marketplace/api/marketplace-listing-api.service';
import type { ExtendedListing } from '@app/trade/marketplace/model/extended-listing';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';

/**
 * Of dealerships outside the own group, users see an appraisal only because it is listed on the
 * marketplace. It opens as that listing, whichever address led to it.
 */
@Injectable({ providedIn: 'root' })
export class ForeignAppraisalService {
  private readonly api = inject(VexaApiService);
  private readonly listings = inject(MarketplaceListingApiService);
  private readonly page = inject(AppraisalPageState);
  private readonly router = inject(Router);
  private readonly store = inject(AppraisalStore);
  private readonly context = inject(MarketplaceContext);
  private readonly navService = inject(NavService);

  private readonly dealerId = computed(() => this.page.appraisal()?.dealerId);
  private readonly isOfOwnDealership = computed(() => {
    const [id, profile] = [this.dealerId(), this.page.profile()];
    if (!id || !profile) return true;
    return (
      id === profile.dealer.id || !!profile.rooftops?.some(({ dealer_id }) => dealer_id === id)
    );
  });
  /** Asked for with the first appraisal of another dealership. */
  private readonly group = resource({
    params: () => {
      const profile = this.page.profile();
      const seesGroup = !!profile?.allow_group_appraisals && !!profile.dealer.group;
      return !this.isOfOwnDealership() && seesGroup ? profile.dealer.group : undefined;
    },
    loader: () => this.api.fetchGroupDealerships(),
  });

  /** Null until the group's dealerships are known. A listing's report states its terms to all of them. */
  readonly isForeign = computed<boolean | null>(() => {
    if (this.navService.isReportOfListing()) return true;
    if (this.isOfOwnDealership()) return false;
    if (this.group.isLoading()) return null;
    // Without an answer it may still be one of them.
    if (this.group.error()) return false;
    return !this.group.value()?.some(({ id }) => id === this.dealerId());
  });
  /** Nothing of it is shown before its listing is. */
  readonly isHeldBack = computed(() => this.isForeign() !== false && !this.page.isBuyerContext());
  /** The listing's own page may have been left before its answer, or got none. */
  readonly lacksListing = computed(
    () => !!this.isForeign() && !(this.page.isBuyerContext() && this.page.listing()),
  );

  async openListing(): Promise<void> {
    const isStillHere = samePage(this.navService);
    const listing = await this.findListing();
    if (!listing || !isStillHere()) return;
    const { id } = this.store.getAppraisal();
    await this.router.navigate(['/appraisal', id, 'marketplace', listing.listing.id], {
      queryParamsHandling: 'preserve',
      replaceUrl: true,
    });
  }

  /** For pages that state the listing's terms themselves. */
  async takeListing(): Promise<void> {
    const listing = await this.findListing();
    if (listing) this.context.setState({ isBuyerContext: true, listing });
  }

  /** Without one, the appraisal is shown as to a buyer. */
  private async findListing(): Promise<ExtendedListing | null> {
    const { id } = this.store.getAppraisal();
    if (!id) return null;
    const listing = await this.listings
      .fetchMostRecentListingByAppraisalId(id)
      .catch((error: unknown) => {
        if (describeFailure(error).status !== 404) logError(error);
        return null;
      });
    if (!this.store.isOpen(id) || !this.lacksListing()) return null;
    if (!listing?.listing.id) {
      this.context.setIsBuyerContext(true);
      return null;
    }
    return listing;
  }
}
