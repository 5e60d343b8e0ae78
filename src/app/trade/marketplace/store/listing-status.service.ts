/*
 * Turns a listing's end date and flags into a stream of display states. Both record types are
 * first reduced to the same input, and each state is then built by one method, which asks for the
 * text and the class separately. Both answers consult `finalStatus` first, so they agree on
 * whether the listing is over.
 */
import { Injectable } from '@angular/core';
import { secondsBetween } from '@app/core/utils/dates';
import { TimeRemaining } from '@app/core/utils/time-remaining';
import { Observable, defer, map, of, takeWhile, timer } from 'rxjs';
import { ListingStatusDisplay } from '../model/codes';
import { ExpirationState, type CountdownInput } from '../model/countdown';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceListRecord } from '../model/marketplace-list-record';

/** From here on the display calls for attention. */
const ALMOST_EXPIRED_SECONDS = 120;

type Input = CountdownInput | null | undefined;
type Time = TimeRemaining | null | undefined;

/** Makes the countdown of any listing. Each subscription runs its own timer until it ends. */
@Injectable({ providedIn: 'root' })
export class ListingStatusService {
  createCountdownObservableFromListRecord(
    record: MarketplaceListRecord,
  ): Observable<ExpirationState> {
    return this.createCountdownObservable(MarketplaceListRecord.statusProps(record));
  }

  createCountdownObservableFromExtendedListing(
    listing: ExtendedListing | null,
  ): Observable<ExpirationState> {
    return this.createCountdownObservable(ExtendedListing.statusProps(listing));
  }

  /** At once and then each second, down to 0; a single value when nothing is left to count. */
  createCountdownObservable(input: Input): Observable<ExpirationState> {
    if (!input) return of(ExpirationState.create());
    // The time is judged at each subscription, not when the stream is made, so a stream kept for
    // an hour still starts from the right state.
    return defer(() => {
      // `new Date(null)` would be the start of 1970, a valid date. NaN gives an invalid one, which
      // the check below can recognize as no end date.
      const end = new Date(input.expirationDate ?? NaN);
      const isOver = secondsBetween(end, new Date(), false) < 0;
      if (input.isInactive || isOver || Number.isNaN(end.getTime())) {
        return of(this.stateAt(new TimeRemaining(), input, null));
      }
      // The rest is worked out from the end date at each tick instead of being counted down, so
      // late ticks cause no drift. The `true` lets the state with 0 seconds through before the
      // stream completes; without it the last state shown would be the one before the end.
      return timer(0, 1000).pipe(
        map(() => this.stateAt(TimeRemaining.createFromDates(end), input, input.expirationDate)),
        takeWhile(({ timeRemaining }) => !!timeRemaining?.totalSeconds, true),
      );
    });
  }

  getStatusDisplay(time: Time, input: Input): string | null {
    if (!time || !input) return null;
    return finalStatus(time, input) ?? TimeRemaining.getTwoFieldDisplay(time);
  }

  getStatusClass(time: Time, input: Input): ListingStatusDisplay | null {
    if (!time || !input) return null;
    // 121 seconds are still active, 120 are almost expired. Zero also lands in the second case,
    // but `finalStatus` overrides it below.
    const whileActive =
      time.totalSeconds <= ALMOST_EXPIRED_SECONDS
        ? ListingStatusDisplay.ALMOST_EXPIRED
        : ListingStatusDisplay.ACTIVE;
    return finalStatus(time, input) ?? whileActive;
  }

  private stateAt(
    timeRemaining: TimeRemaining,
    input: CountdownInput,
    expirationDate: string | null,
  ): ExpirationState {
    return {
      expirationDate,
      timeRemaining,
      statusDisplay: this.getStatusDisplay(timeRemaining, input),
      statusClass: this.getStatusClass(timeRemaining, input),
    };
  }
}

function finalStatus(time: TimeRemaining, input: CountdownInput): ListingStatusDisplay | null {
  // Sold and removed come before the time, so a listing sold yesterday that has since run out
  // still shows as sold.
  if (input.isSold) return ListingStatusDisplay.SOLD;
  if (input.isRemoved) return ListingStatusDisplay.REMOVED;
  const hasRunOut = !time.days && !time.hours && !time.minutes && !time.seconds;
  return hasRunOut || input.isExpired ? ListingStatusDisplay.EXPIRED : null;
}
