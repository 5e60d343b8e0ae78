/*
 * Runs one countdown at a time and copies every state it emits into this store. When a listing
 * that was live reaches zero seconds, the listing itself also goes out on listingExpired$, so that
 * a subscriber can mark it as expired.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { Subject, Subscription } from 'rxjs';
import { ExpirationState } from '../model/countdown';
import type { ExtendedListing } from '../model/extended-listing';
import { ListingStatusService } from './listing-status.service';

/** The countdown of the listing that the open appraisal's page holds. */
@Injectable({ providedIn: 'root' })
export class MarketplaceExpirationService extends BaseStore<ExpirationState> {
  private readonly listingStatus = inject(ListingStatusService);
  /**
   * Starts as the empty subscription, so the first recalculateDisplay can unsubscribe without a
   * null check.
   */
  private countdown = Subscription.EMPTY;

  /** A listing that ran out while it was held. */
  readonly listingExpired$ = new Subject<ExtendedListing>();

  constructor() {
    super(ExpirationState.create());
  }

  recalculateDisplay(listing: ExtendedListing | null): void {
    this.unsubscribeFromTimer();
    this.countdown = this.listingStatus
      .createCountdownObservableFromExtendedListing(listing)
      .subscribe((state) => {
        this.setState(state);
        // A state without a remaining time is undefined here, not 0, and so announces nothing.
        if (listing?.state === 'live' && state.timeRemaining?.totalSeconds === 0) {
          this.listingExpired$.next(listing);
        }
      });
  }

  unsubscribeFromTimer(): void {
    this.countdown.unsubscribe();
  }
}
