/*
 * Gives photo code two sources outside the appraisal as injection tokens, so that it depends on
 * small types instead of the services behind them. The market service is loaded only when somebody
 * subscribes.
 */
import { InjectionToken, Injector, inject } from '@angular/core';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { type Observable, defer, switchMap } from 'rxjs';

/** The photos of the newest market listing of a VIN. */
export type MarketPhotos = (vin: string) => Observable<{ media: { photo_links: string[] } }>;

export interface AuctionVehiclePhotos {
  record: { vin?: string | null } | null;
  imageUrls: string[];
}

export const MARKET_PHOTOS = new InjectionToken<MarketPhotos>('photos of market listings', {
  providedIn: 'root',
  factory: () => {
    // Taken now, because inject() no longer works once the import has resolved.
    const injector = inject(Injector);
    const file$ = defer(() => import('@app/vehicle/market/store/market-check.service'));
    return (vin) =>
      file$.pipe(switchMap((file) => injector.get(file.MarketCheckService).getPhotos(vin)));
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
