/*
 * Builds marketplace listings and list rows in the states that the displays have to tell apart. A
 * common set of offer fields is spread into the samples, and the fields that follow the spread
 * override it to make a listing private, expired, removed or sold. Times are given in minutes
 * relative to now, so the samples do not age between visits that reload the app. The results go
 * through the model's own factories, as plain objects would lack what those add.
 */
import { ListingVisibility } from '@app/trade/marketplace/model/codes';
import { ExtendedListing } from '@app/trade/marketplace/model/extended-listing';
import { ListingMember, MarketplaceListing } from '@app/trade/marketplace/model/listing';
import {
  MarketplaceListRecord,
  MarketplaceListRow,
} from '@app/trade/marketplace/model/marketplace-list-record';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';

/**
 * Negative minutes lie in the past: fromNow(-90) is an hour and a half ago, as an ISO string in
 * UTC.
 */
const fromNow = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();

/**
 * One member has a full contact and has viewed the listing; the other has just an email and no
 * views, which exercises the display without a name.
 */
const members: ListingMember[] = [
  {
    contact: {
      account: { photo: null },
      first_name: 'Zoe',
      last_name: 'Marsh',
      email: 'zoe.marsh@lakeside.example',
      contact_cellphone: '5550100199',
      dealer_name: 'Lakeside Motors',
    },
    view_count: 3,
  },
  {
    contact: {
      first_name: null,
      last_name: null,
      email: 'buying@a-rather-long-dealer-name.example',
      dealer_name: null,
    },
    view_count: 0,
  },
];

/**
 * Evaluated once, when the module loads. The offer was therefore created 90 minutes before that
 * moment and expires 30 hours (60 * 30 minutes) after it, however late a sample is built.
 */
const offered: Partial<MarketplaceListing> = {
  id: 7001,
  appraisal: 5007,
  offer_price: 24_500,
  visibility: ListingVisibility.PUBLIC,
  title_status: 1,
  created: fromNow(-90),
  expired: fromNow(60 * 30),
  facilitator: {
    id: 1,
    name: 'Dealer to dealer',
    buyer_fee: 100,
    seller_fee: 250,
    description: null,
  },
  seller_dealer: 101,
  seller_dealer_name: 'Harbor Point Motors',
  seller_dealer_contact_phone: '5550100100',
  seller_dealer_contact_address: '12 Shore Road',
  seller_dealer_contact_city: 'Sandusky',
  seller_dealer_contact_province: 'OH',
  seller_dealer_contact_postal: '44870',
};

/**
 * The email is derived from the names and lowercased as a whole.
 */
const person = (id: number, first_name: string, last_name: string) => ({
  id,
  first_name,
  last_name,
  email: `${first_name}.${last_name}@dealer.example`.toLowerCase(),
  contact_phone: '5550100142',
  photo: null,
});

/** Listings in the states that the displays tell apart. */
export function sampleListings(userId: number): Record<string, ExtendedListing | null> {
  // With the given user as seller, the listing counts as their own; the sample of somebody else
  // gets the id -1 instead.
  const mine = { ...offered, seller: person(userId, 'Dana', 'Whitfield') };
  const toListing = (partial: Partial<MarketplaceListing>) =>
    ExtendedListing.fromListing(MarketplaceListing.create(partial));
  // Order matters inside the spreads: a field written before mine would be overwritten by it. The
  // sold sample was purchased an hour before the call and created at least 90 minutes before it,
  // so it was on offer for half an hour or more.
  return {
    private: toListing({ ...mine, visibility: ListingVisibility.PRIVATE, members }),
    overpriced: toListing({ ...mine, overprice_reason: 'New tires, one owner, no accidents.' }),
    'somebody else’s': toListing({ ...offered, seller: person(-1, 'Zoe', 'Marsh') }),
    expired: toListing({ ...mine, expired: fromNow(-5) }),
    removed: toListing({ ...mine, status: MarketplaceListingStatus.REMOVED }),
    sold: toListing({
      ...mine,
      status: MarketplaceListingStatus.SOLD,
      purchased: fromNow(-60),
      buyer: person(-2, 'Priya', 'Nair'),
      buyer_dealer_name: 'Lakeside Motors',
    }),
  };
}

export function listedVehicle(): MarketplaceListRecord {
  // The cast lets the row leave out fields of its type, so the compiler does not point out one
  // that a display needs.
  const row = {
    ...offered,
    status: MarketplaceListingStatus.ACTIVE,
    view_count: 12,
    seller: person(-1, 'Zoe', 'Marsh'),
    vehicle: {
      year: 2021,
      make: 'Subaru',
      model: 'Outback',
      style: 'Premium 4d Wagon',
      odometer: 38_400,
      vin: null,
      photo: 'assets/images/car-placeholder2.svg',
    },
  } as MarketplaceListRow;
  return MarketplaceListRecord.toExtended(row, 'mi', null);
}

/**
 * Gives a record whose sale happened at the time of the call, the given number of minutes after it
 * was listed. With 4, it was created four minutes ago and purchased now.
 */
export function soldAfter(minutes: number): MarketplaceListRecord {
  const row = {
    id: 1,
    status: MarketplaceListingStatus.SOLD,
    created: fromNow(-minutes),
    purchased: fromNow(0),
  } as MarketplaceListRow;
  return MarketplaceListRecord.toExtended(row, 'mi', null);
}
