/*
 * Checks the listing models and their mappings without drawing anything, against a clock that
 * stands still. Small helpers complete a partial listing or list row, turn it into its extended
 * form and hand that to the assertions, so a case names just the fields it depends on. The later
 * tests follow a share form into the request made from it and a refusal into its text.
 */
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { toListingRequest } from '../api/listing-request';
import { ListingVisibility, MarketplaceErrorCode } from './codes';
import { MarketplaceError, marketplaceErrorKey } from './errors';
import { ExtendedListing } from './extended-listing';
import { MarketplaceListing, type ListingMember } from './listing';
import { MarketplaceListRecord, type MarketplaceListRow } from './marketplace-list-record';
import { MarketplaceShareForm } from './share-form';

const { ACTIVE, SOLD, REMOVED, EXPIRED } = MarketplaceListingStatus;
const now = new Date('2026-03-09T10:00:00Z');

beforeEach(() => {
  // Code under test reads the clock by itself and is given no time as an argument, so `now` has to
  // be in place before a listing is extended.
  vi.useFakeTimers();
  vi.setSystemTime(now);
});
afterEach(() => vi.useRealTimers());

/**
 * `fromListing` answers null for a null listing; the cast drops that case, since a created listing
 * is passed here.
 */
const extended = (partial: Partial<MarketplaceListing>): ExtendedListing =>
  ExtendedListing.fromListing(MarketplaceListing.create(partial)) as ExtendedListing;

describe('ExtendedListing', () => {
  // The end belongs to the expired side: with `now` at 10:00:00, an expiry at 10:00:01 still runs
  // and one at 10:00:00 is over. Time left outranks the status, so EXPIRED with a day to go counts
  // as running. Sold and removed listings are inactive whatever their time.
  it.each([
    ['runs', { expired: '2026-03-09T10:00:01Z' }, { isExpired: false, isInactive: false }],
    [
      'ends this moment',
      { expired: '2026-03-09T10:00:00Z' },
      { isExpired: true, isInactive: true },
    ],
    [
      'says expired but has time left',
      { status: EXPIRED, expired: '2026-03-10T10:00:00Z' },
      { isExpired: false, isInactive: false },
    ],
    ['is sold', { status: SOLD }, { isSold: true, isExpired: false, isInactive: true }],
    ['was removed', { status: REMOVED }, { isRemoved: true, isInactive: true }],
  ])('knows whether a listing %s', (_name, partial, expected) => {
    expect(extended(partial)).toMatchObject(expected);
  });

  it('counts the views and the addresses of those invited', () => {
    // The second member has neither address nor views. The missing address is left out of both
    // list and count, and the missing views add 0, so the total is 1 + 0 = 1 and takes the
    // singular text.
    const member = (email: string | null, view_count: number | null): ListingMember => ({
      contact: { first_name: 'Ann', last_name: null, email, dealer_name: null },
      view_count,
    });
    const held = extended({
      visibility: ListingVisibility.PRIVATE,
      members: [member('a@dealers.test', 1), member(null, null)],
    });
    expect(held).toMatchObject({ memberEmails: ['a@dealers.test'], memberEmailsCount: 1 });
    expect(held.totalViewCountDisplay).toMatchObject({
      key: 'marketplace.manageListing.totalView.singular',
      params: { viewCount: '1' },
    });
    expect(held.visibilityDisplay).toBe('marketplace.list.columns.visibility.private');
  });

  // Null goes in and null comes out, without an exception; only the question about the sold status
  // answers with false.
  it('has no answers without a listing', () => {
    expect(ExtendedListing.fromListing(null)).toBeNull();
    expect(ExtendedListing.statusProps(null)).toBeNull();
    expect(ExtendedListing.hasSoldStatus(null)).toBe(false);
  });
});

describe('MarketplaceListRecord', () => {
  // Sale times are measured from here: 10:05:00 is 300 seconds later and still hot, 10:05:01 is
  // 301 and standard.
  const created = '2026-03-01T10:00:00Z';
  const row = (partial: Partial<MarketplaceListRow>) =>
    MarketplaceListRecord.toExtended(
      { status: ACTIVE, created, seller: null, ...partial } as MarketplaceListRow,
      'mi',
      1001,
    ).ext;

  // The remaining time reads as days, a blank, then hours:minutes:seconds, and the days are absent
  // on the last day. '10 03:15:20' becomes '10d 3h: 15m': the leading zero and the seconds go. A
  // null on an active row makes it expired although its status says otherwise.
  it.each<[string, Partial<MarketplaceListRow>, object]>([
    [
      'shows days while there are any',
      { time_remaining: '10 03:15:20' },
      { timeRemainingStatusDisplay: '10d 3h: 15m', isInactive: false },
    ],
    [
      'shows no days on the last day',
      { time_remaining: '03:15:20' },
      { timeRemainingStatusDisplay: '3h: 15m' },
    ],
    [
      'takes an active listing without time for expired',
      { time_remaining: null },
      { statusDisplay: 'expired', isExpired: true, isInactive: true },
    ],
    [
      'marks what sold within five minutes',
      { status: SOLD, purchased: '2026-03-01T10:05:00Z' },
      {
        soldTimeIcon: 'local_fire_department',
        soldTimeClasses: 'sold-timer sold-timer-hot-item',
        soldTimeDisplay: '5m 0s',
        timeRemainingStatusDisplay: 'marketplace.enum.status.sold',
      },
    ],
    [
      'but not a second later',
      { status: SOLD, purchased: '2026-03-01T10:05:01Z' },
      { soldTimeIcon: 'schedule', soldTimeClasses: 'sold-timer sold-timer-standard' },
    ],
  ])('%s', (_name, partial, expected) => {
    expect(row(partial)).toMatchObject(expected);
  });

  // The province decides the unit of the stored reading, the second value the unit shown. Ohio in
  // km gives 50,000 × 1.609344 = 80,467; Ontario in miles gives 50,000 / 1.609344 = 31,069,
  // rounded. Without a province, a reading shown in km stays unconverted.
  it.each([
    ['OH', 'mi', '50,000 mi'],
    ['OH', 'km', '80,467 km'],
    ['ON', 'km', '50,000 km'],
    ['ON', 'mi', '31,069 mi'],
    [null, 'km', '50,000 km'],
  ] as const)('reads the odometer of a seller in %s in %s', (province, units, text) => {
    const vehicle = { odometer: 50_000 };
    const listed = { status: ACTIVE, vehicle, seller_dealer_contact_province: province };
    const { ext } = MarketplaceListRecord.toExtended(listed as MarketplaceListRow, units, 1001);
    expect(ext.odometerDisplay).toBe(text);
  });
});

// Both requests come from the same filled-in recipients and differ in visibility alone. A public
// one drops them, so names left over from an earlier private choice are not invited.
it('invites those who were chosen to a private listing alone', () => {
  const messageRecipients = ['a@lot.test'];
  const invitedTo = (shareWith: ListingVisibility) =>
    toListingRequest(MarketplaceShareForm.create({ messageRecipients, shareWith }), 1).message
      .recipients;
  expect(invitedTo(ListingVisibility.PRIVATE)).toEqual(messageRecipients);
  expect(invitedTo(ListingVisibility.PUBLIC)).toEqual([]);
});

// A known code gives its translation key, an unknown one comes back as it is, and null gives the
// fallback. `hasCode` searches the list in `error`; a body that is plain text holds no code.
it('finds the text for a refusal', () => {
  expect(marketplaceErrorKey('obd_disabled')).toBe('marketplace.errors.obdDisabled');
  expect(marketplaceErrorKey('other')).toBe('other');
  expect(marketplaceErrorKey(null, 'fallback')).toBe('fallback');
  const refusal = { status: 409, error: [MarketplaceErrorCode.ListingRemoved] };
  expect(MarketplaceError.hasCode(MarketplaceErrorCode.ListingRemoved, refusal)).toBe(true);
  expect(MarketplaceError.hasCode(MarketplaceErrorCode.ListingRemoved, { error: 'x' })).toBe(false);
});
