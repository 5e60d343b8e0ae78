/*
 * Reads the listing, stops if it already is the user's or can't be bought as agreed, and otherwise
 * sends the purchase through `ListingAttempts`, which also gets the means to read the listing
 * back. The result is judged from that last listing first and from the error only after it.
 * Attempts without a known result are remembered by id across calls, since the service is a
 * singleton, and this decides what is said when a later read fails.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { describeFailure } from '@app/core/session/http/errors';
import type { CtaTexts } from '@app/trade/actions/engine/cta-loading.service';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { firstValueFrom } from 'rxjs';
import { MarketplaceListingApiService } from '../api/marketplace-listing-api.service';
import { MarketplaceListingDisposition } from '../model/codes';
import { failureTexts } from '../model/errors';
import { ExtendedListing } from '../model/extended-listing';
import type { MarketplaceListing } from '../model/listing';
import { ListingAttempts } from './listing-attempt';

export interface PurchaseOutcome {
  /** Null when the vehicle is the user's. */
  readonly failure: CtaTexts | null;
  /** As it was read last, if it could be. */
  readonly listing: ExtendedListing | null;
}

const failed = (reason: string, listing: ExtendedListing | null = null): PurchaseOutcome => ({
  failure: failureTexts('purchaseOnMarketplace', reason, {
    price: listing?.priceDisplay,
    buyer: listing?.buyerNameDisplay,
  }),
  listing,
});

/** Buys a vehicle once, at the price that was agreed to, or not at all. */
@Injectable({ providedIn: 'root' })
export class ListingPurchaseService {
  private readonly api = inject(MarketplaceListingApiService);
  private readonly attempts = inject(ListingAttempts);
  private readonly vexaService = inject(VexaService);

  /** Listings of which nobody knows yet whether the user has bought them. */
  private readonly unsettled = new Set<number>();

  async buy(id: number, agreedPrice: number | null): Promise<PurchaseOutcome> {
    const current = await this.api.fetchListingById(id).catch((error: unknown) => {
      console.error('Failed to fetch listing.', describeFailure(error));
      return null;
    });
    // Nothing has been sent in this call. If an earlier attempt is still open, though, 'failed'
    // would wrongly suggest that the vehicle isn't bought, so the answer stays 'unknown'.
    if (!current) return failed(this.unsettled.has(id) ? 'unknown' : 'failed');
    // From here the listing just read decides. The id is added again below if this attempt also
    // ends without a known result.
    this.unsettled.delete(id);
    // An earlier attempt may have gone through.
    if (this.isBought(current)) return { failure: null, listing: current };
    // With 9,000 agreed and 9,500 now asked, the call ends here as 'priceChanged' and no purchase
    // is sent.
    const obstacle = this.obstacleOf(current, agreedPrice);
    if (obstacle) return failed(obstacle, current);

    const { isDone, isKnown, listing, error } = await this.attempts.make({
      send: async () => {
        // The agreed price goes along with the request, as the offer may change after the read
        // above.
        const reply = await firstValueFrom(this.api.purchaseListing(id, agreedPrice));
        return this.fetchPurchased(reply.appraisal, current);
      },
      read: () => this.api.fetchListingById(id),
      isDone: (found) => this.isBought(found),
    });
    if (isDone) return { failure: null, listing };
    // The listing read back explains more than an error does. It is asked before `isKnown`, so
    // after a lost reply a listing that went to somebody else is reported as sold, not as unknown.
    const reason = listing && this.obstacleOf(listing, agreedPrice);
    if (reason) return failed(reason, listing);
    if (!isKnown) {
      this.unsettled.add(id);
      return failed('unknown', listing);
    }
    // With no obstacle to name, the texts for the error's code are used; 'failed' is left for an
    // error without a known code or a code without texts.
    const code = this.api.getFirstKnownCode(error);
    const failure = code && this.api.getKeysByCode(code);
    return failure ? { failure, listing } : failed('failed', listing);
  }

  /** Why the listing can't be bought as agreed. */
  private obstacleOf(listing: ExtendedListing, agreedPrice: number | null): string | null {
    const { buyer_dealer, offer_price } = listing.listing;
    // The null check keeps a listing without a buying dealer from passing as a colleague's
    // purchase when the user has no dealer either.
    const isOwn = buyer_dealer !== null && buyer_dealer === this.vexaService.userDealerId;
    // Sold is asked first, so it is the reason given whatever the other flags say.
    if (listing.isSold) return isOwn ? 'boughtByColleague' : 'listingAlreadySold';
    if (listing.isRemoved) return 'listingRemoved';
    if (listing.isExpired) return 'listingExpired';
    return offer_price === agreedPrice ? null : 'priceChanged';
  }

  private isBought(listing: ExtendedListing): boolean {
    const buyerId = ExtendedListing.buyerId(listing);
    return listing.isSold && buyerId !== null && buyerId === this.vexaService.userProfileId();
  }

  /** The vehicle is bought by now, so a failure to read the listing again is none of the purchase. */
  private async fetchPurchased(
    appraisalId: number,
    held: ExtendedListing,
  ): Promise<ExtendedListing | null> {
    // A rejection here would reach `ListingAttempts` as a failed send, so the error is caught and
    // the listing held before is returned with the purchase laid over it.
    try {
      return await this.api.fetchMostRecentListingByAppraisalId(appraisalId);
    } catch (error) {
      console.error('Failed to fetch listing.', describeFailure(error));
      return ExtendedListing.fromListing({ ...held.listing, ...this.purchaseByUser() });
    }
  }

  private purchaseByUser(): Partial<MarketplaceListing> {
    const { user } = this.vexaService;
    return {
      status: MarketplaceListingStatus.SOLD,
      disposition: MarketplaceListingDisposition.WON,
      purchased: new Date().toISOString(),
      buyer_dealer: this.vexaService.userDealerId ?? null,
      buyer_dealer_name: this.vexaService.userDealerName ?? null,
      buyer: user && {
        id: user.profile.id,
        first_name: user.first_name,
        last_name: user.last_name,
        email: user.email,
        contact_phone: user.profile.contact_phone ?? null,
        photo: user.profile.profile_picture_url ?? null,
      },
    };
  }
}
