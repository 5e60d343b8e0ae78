/*
 * Turns a market listing into the values and texts that a screen shows, using functions that keep
 * no state and accept a missing listing. Plain readers give null for an absent field, while the
 * trim and the engine give an empty text as long as there is a listing. The composed members call
 * the others through the constant's own name and not through `this`, so each can be passed on as a
 * bare function.
 */
import { dollarDisplay, milesDisplay, numberDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { websiteDisplay } from '@app/core/utils/urls';
import type { MarketCheckListing } from './market-listing';

type Listing = MarketCheckListing | null | undefined;
/** What an odometer text is made from: listings and entries of histories have it. */
type Driven = { readonly miles?: number | null } | null | undefined;

/** What a screen shows of a listing. */
export const MarketListingDisplay = {
  _heading: (listing: Listing) => listing?.heading ?? null,
  _domDisplay: (listing: Listing) => numberDisplay(listing?.dom_active),
  _priceDisplay: (listing: Listing) => dollarDisplay(listing?.price, 0),

  // The test is for truthiness, so 0 miles counts as unknown and gives null, just like a missing
  // value.
  _milesDisplay: (listing: Driven) => (listing?.miles ? milesDisplay(listing.miles, 'mi') : null),
  _kmDisplay: (listing: Driven) => (listing?.miles ? milesDisplay(listing.miles, 'km') : null),
  _odometerDisplay: (listing: Driven, country: string | null | undefined) =>
    country === 'CA'
      ? MarketListingDisplay._kmDisplay(listing)
      : MarketListingDisplay._milesDisplay(listing),
  /** From where the search was made. */
  _distanceDisplay: (listing: Listing, country: string | null | undefined) =>
    milesDisplay(listing?.dist, country === 'CA' ? 'km' : 'mi'),

  _vin: (listing: Listing) => listing?.vin ?? null,
  _year: (listing: Listing) => listing?.build?.year ?? null,
  _make: (listing: Listing) => listing?.build?.make ?? null,
  _model: (listing: Listing) => listing?.build?.model ?? null,
  // A missing listing passes through as null or undefined, but a listing without a trim gives an
  // empty text, so the two cases stay distinct.
  _trim: (listing: Listing) => listing && (listing.build?.trim ?? ''),
  _engine: (listing: Listing) => listing && (listing.build?.engine ?? ''),
  _style: (listing: Listing) =>
    listing && joinNonEmpty([listing.build?.trim, listing.build?.engine], ' '),
  _exteriorColor: (listing: Listing) => listing?.exterior_color ?? null,
  _yearMakeModel: (listing: Listing) =>
    listing && joinNonEmpty([listing.build?.year, listing.build?.make, listing.build?.model], ' '),
  // Joins two texts that are already joined, which fixes the order: year, make, model, trim,
  // engine.
  _yearMakeModelStyle: (listing: Listing) =>
    listing &&
    joinNonEmpty(
      [MarketListingDisplay._yearMakeModel(listing), MarketListingDisplay._style(listing)],
      ' ',
    ),

  // Only null and undefined become null here: a name made of blanks is trimmed to an empty text
  // and returned as such.
  _dealerName: (listing: Listing) => listing?.dealer?.name?.trim() ?? null,
  _dealerCity: (listing: Listing) => listing?.dealer?.city?.trim() ?? null,
  _dealerState: (listing: Listing) => listing?.dealer?.state?.trim() ?? null,
  _dealerWebsite: (listing: Listing) => websiteDisplay(listing?.dealer?.website),
  _dom: (listing: Listing) => listing?.dom ?? null,
  _firstPhoto: (listing: Listing) => listing?.media?.photo_links?.[0] ?? null,
};
