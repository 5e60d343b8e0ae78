/*
 * Offers the market photos as a function and the auction photos as a stream, each behind an
 * injection token, so that their users needn't know the services behind them. Both tokens have a
 * root factory and work without a provider, yet a test can replace either.
 */
import { InjectionToken, inject } from '@angular/core';
import { AuctionAppraisalStateService } from '@app/auctions/appraisal/auction-appraisal-state.service';
import { MarketCheckService } from '@app/local-market/data/market-check.service';
import type { Observable } from 'rxjs';

/** The photos of the newest market listing of a VIN. */
export type MarketPhotos = (vin: string) => Observable<{ media: { photo_links: string[] } }>;

/**
 * Both the record and its VIN can be missing, so readers have to check each.
 */
export interface AuctionVehiclePhotos {
  record: { vin?: string | null } | null;
  imageUrls: string[];
}

export const MARKET_PHOTOS = new InjectionToken<MarketPhotos>('photos of market listings', {
  providedIn: 'root',
  factory: () => {
    // Injected here because the returned function runs later, outside the injection context.
    const market = inject(MarketCheckService);
    return (vin) => market.getPhotos(vin);
  },
});

/** The auction vehicle behind the open appraisal. */
export const AUCTION_VEHICLE_PHOTOS = new InjectionToken<Observable<AuctionVehiclePhotos>>(
  'photos of the auction vehicle',
  {
    providedIn: 'root',
    factory: () => inject(AuctionAppraisalStateService).state$,
  },
);
