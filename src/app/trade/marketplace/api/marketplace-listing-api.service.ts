import { Injectable, inject } from '@angular/core';
import { AdHocReply, BrontideService } from '@app/core/session/brontide/brontide.service';
import { RequestCacheService } from '@app/core/session/cache/request-cache.service';
import type { CtaTexts } from '@app/trade/actions/engine/cta-loading.service';
import { Observable, firstValueFrom, map } from 'rxjs';
import { MarketplaceErrorCode } from '../model/codes';
import { MarketplaceError, MarketplacePurchaseErrorCodes, failureTexts } from '../model/errors';
import { ExtendedListing } from '../model/extended-listing';
import type { Facilitator, MarketplaceListing } from '../model/listing';
import type { MarketplaceShareForm } from '../model/share-form';
import { type ListingRequest, toListingRequest } from './listing-request';
import { MarketplaceEndpoints } from './marketplace-endpoints';

type Id = number | string;

const purchaseFailures: Partial<Record<string, string>> = {
  [MarketplaceErrorCode.ListingAlreadySold]: 'listingAlreadySold',
  [MarketplaceErrorCode.ListingRemoved]: 'listingRemoved',
};

/** The marketplace's listings on the back end. A refusal carries its codes as a list. */
@Injectable({ providedIn: 'root' })
export class MarketplaceListingApiService {
  private readonly brontide = inject(BrontideService);
  private readonly requestCache = inject(RequestCacheService);

  createListing(form: MarketplaceShareForm, appraisalId: number): Promise<ExtendedListing | null> {
    const body = toListingRequest(form, appraisalId);
    return this.postListing(MarketplaceEndpoints.Listing(), body);
  }

  removeListing(id: Id): Observable<MarketplaceListing | null> {
    return this.post$(MarketplaceEndpoints.Remove(id));
  }

  /** The back end sells at no other price than the one that is named. */
  purchaseListing(id: Id, offer_price: number | null = null): Observable<{ appraisal: number }> {
    return this.post$(
      MarketplaceEndpoints.Purchase(id),
      offer_price === null ? {} : { offer_price },
    );
  }

  /** Answers the new listing that takes the place of one that ended. */
  relistListing(id: Id): Promise<ExtendedListing | null> {
    return this.postListing(MarketplaceEndpoints.Relist(id));
  }

  /** Answers the listing with everybody now invited. */
  addMembers(id: Id, emails: readonly string[]): Promise<ExtendedListing | null> {
    return this.postListing(MarketplaceEndpoints.Members(id), { emails });
  }

  fetchListingById(id: Id): Promise<ExtendedListing | null> {
    return this.fetchListing(MarketplaceEndpoints.ListingById(id));
  }

  /** Whatever its status; fails with status 404 when the appraisal was never listed. */
  fetchMostRecentListingByAppraisalId(appraisalId: Id): Promise<ExtendedListing | null> {
    this.requestCache.invalidate('brontide:/api/marketplace/listing/appraisal');
    return this.fetchListing(MarketplaceEndpoints.MostRecentByAppraisal(appraisalId));
  }

  /** Fails with status 404 when nobody offers the vehicle. */
  fetchActiveUnexpiredListingByVin(vin: string): Observable<MarketplaceListing | null> {
    return this.brontide.getJson({ endpoint: MarketplaceEndpoints.ActiveByVin(vin) });
  }

  async fetchFacilitators(): Promise<Facilitator[]> {
    const endpoint = MarketplaceEndpoints.Facilitators();
    try {
      return await firstValueFrom(this.brontide.getJson<Facilitator[]>({ endpoint }));
    } catch (error) {
      // Or the next try would get the kept failure.
      this.brontide.forget(endpoint);
      throw error;
    }
  }

  /** Judges the audience alone or a whole form. Answers the codes of what stands in the way. */
  validate(body: Partial<ListingRequest>): Promise<string[]> {
    const request = { endpoint: MarketplaceEndpoints.Validate(), body };
    return firstValueFrom(
      this.brontide
        .postJson<AdHocReply<null>>(request)
        .pipe(map(({ is_valid, messages }) => (is_valid ? [] : (messages ?? [])))),
    );
  }

  /** The next question for the appraisal goes to the back end. */
  forgetAppraisal(id: Id): void {
    this.requestCache.invalidate(`tolvan:/quorprice/appraisal/${id}`);
  }

  hasAnyKnownCode(failure: unknown): boolean {
    return this.getFirstKnownCode(failure) !== null;
  }

  getFirstKnownCode(failure: unknown): MarketplaceErrorCode | null {
    const isIn = (code: MarketplaceErrorCode) => MarketplaceError.hasCode(code, failure);
    return MarketplacePurchaseErrorCodes.find(isIn) ?? null;
  }

  getKeysByCode(code: string): CtaTexts | null {
    const reason = purchaseFailures[code];
    return reason ? failureTexts('purchaseOnMarketplace', reason) : null;
  }

  private fetchListing(endpoint: string): Promise<ExtendedListing | null> {
    const reply = this.brontide.getJson<MarketplaceListing | null>({ endpoint });
    return firstValueFrom(reply).then(ExtendedListing.fromListing);
  }

  private postListing(endpoint: string, body: unknown = {}): Promise<ExtendedListing | null> {
    return firstValueFrom(this.post$<MarketplaceListing>(endpoint, body)).then(
      ExtendedListing.fromListing,
    );
  }

  private post$<T>(endpoint: string, body: unknown = {}): Observable<T> {
    return this.brontide.postJson<T>({ endpoint, body });
  }
}
