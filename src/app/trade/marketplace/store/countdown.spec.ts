/*
 * Drives the expiration service with a fake clock and checks the status it shows, the event it
 * emits at the end and the timers it leaves behind. The tests set a listing first and then advance
 * the clock, as nothing moves by itself under fake timers.
 */
import { TestBed } from '@angular/core/testing';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import type { ExpirationState } from '../model/countdown';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceListing } from '../model/listing';
import { MarketplaceExpirationService } from './marketplace-expiration.service';

const now = new Date('2026-03-09T10:00:00Z');
/**
 * The seconds double as the id, so a collected id tells which listing ran out: `endingIn(121)` has
 * id 121 and ends at 10:02:01.
 */
const endingIn = (seconds: number, partial: Partial<MarketplaceListing> = {}) =>
  ExtendedListing.fromListing(
    MarketplaceListing.create({
      id: seconds,
      expired: new Date(now.getTime() + seconds * 1000).toISOString(),
      ...partial,
    }),
  );

describe('MarketplaceExpirationService', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    vi.setSystemTime(now);
  });
  afterEach(() => vi.useRealTimers());

  function setUp() {
    const service = TestBed.inject(MarketplaceExpirationService);
    const expired: (number | null)[] = [];
    service.listingExpired$.subscribe(({ listing }) => expired.push(listing.id));
    const shown = ({ statusClass, statusDisplay }: ExpirationState) => [statusClass, statusDisplay];
    return { service, expired, now: () => shown(service.getState()) };
  }

  it('counts down to the end and tells of it once', () => {
    const { service, expired, now } = setUp();
    service.recalculateDisplay(endingIn(121));
    // Under fake timers even a timer of 0 ms fires only when the clock is advanced.
    vi.advanceTimersByTime(0);
    expect(now()).toEqual(['active', '2m 1s']);
    // From 121 to 120 seconds left: the limit itself already counts as almost expired.
    vi.advanceTimersByTime(1000);
    expect(now()).toEqual(['almost-expired', '2m 0s']);
    vi.advanceTimersByTime(120_000);
    expect(now()).toEqual(['expired', 'expired']);
    vi.advanceTimersByTime(5000);
    expect(expired).toEqual([121]);
    expect(vi.getTimerCount()).toBe(0);
  });

  it('also ends when the machine slept past the end', () => {
    const { service, expired, now } = setUp();
    service.recalculateDisplay(endingIn(60));
    vi.advanceTimersByTime(0);
    // Moves the clock on by an hour without running timers, as sleep does. The next tick finds the
    // end long past instead of hitting it exactly.
    vi.setSystemTime(Date.now() + 3_600_000);
    vi.advanceTimersByTime(1000);
    expect(now()).toEqual(['expired', 'expired']);
    expect(expired).toEqual([60]);
  });

  it('follows the listing that came last', () => {
    const { service, now } = setUp();
    service.recalculateDisplay(endingIn(600));
    vi.advanceTimersByTime(1000);
    service.recalculateDisplay(endingIn(600, { status: MarketplaceListingStatus.SOLD }));
    // Had the first countdown gone on, one of its ticks in these five seconds would have replaced
    // 'sold' with the time left.
    vi.advanceTimersByTime(5000);
    expect(now()).toEqual(['sold', 'sold']);
    service.recalculateDisplay(null);
    expect(now()).toEqual([null, null]);
    expect(vi.getTimerCount()).toBe(0);
  });
});
