/*
 * Plays the retail market: single listings, the history of a VIN, a supply figure and the search.
 * A search decodes the VIN or VIN pattern into a trim and collects the comparable listings of that
 * model. It narrows them by trim, then sorts and cuts out one page. Facets and statistics are
 * computed over the whole result and not over the page. Listings pass through publicRecord on
 * their way out, which drops the fields that serve the filters only.
 */
import { Country } from '../../src/app/core/common/country.ts';
import { hasValidVinCheckDigit } from '../../src/app/core/platform/vin.ts';
import { notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { Dice, range } from '../core/numbers.ts';
import { routes } from '../core/routes.ts';
import { trimsOf, type Trim } from '../seeds/catalogue.ts';
import {
  findListing,
  historyOf,
  listingsOf,
  type StoredListing,
} from '../seeds/market-listings.ts';
import { distance, findPlace } from '../seeds/places.ts';
import { decodeVin } from '../seeds/vins.ts';

/** Brontide API: the retail market. */

const PLOT_ROWS = 1000;
/** What a search may be limited to; anything else asks for both. */
const COUNTRIES: Record<string, Country> = { US: Country.USA, CA: Country.CANADA };

export default routes({
  'GET /brontide/api/marketcheck/v2/listing/car/:id/': (call) => one(call, false),
  'GET /brontide/api/marketcheck/v2/listing/car/fsbo/:id/': (call) => one(call, true),

  'GET /brontide/api/marketcheck/v2/history/car/:vin/': ({ world, params, query }) => {
    // Without the parameter the entries go out whole; with it, each keeps just the named fields,
    // and unknown names have no effect.
    const fields = query.get('fields')?.split(',');
    const history = historyOf(world, params.vin);
    if (!fields) return history;
    return history.map((entry) =>
      Object.fromEntries(Object.entries(entry).filter(([name]) => fields.includes(name))),
    );
  },

  'GET /brontide/api/marketcheck/v2/mds/car/': ({ query }) => {
    const trim = trimOf(query.get('vin') ?? '');
    // Nothing but the gid of the trim feeds the dice. A VIN that cannot be decoded has no figure.
    return { mds: trim ? new Dice(trim.gid + 1).between(15, 95) : null };
  },

  'GET /brontide/api/marketcheck/v2/search/car/active/': search,
});

function one({ world, params }: Call<'id'>, isPrivate: boolean) {
  const listing = findListing(world, params.id);
  // An unknown id is an error, but a known listing on the wrong path answers an empty object.
  if (!listing) throw notFound();
  // The application asks on both paths wherever it has nothing but the id.
  return (listing.seller_type === 'fsbo') === isPrivate ? publicRecord(listing) : {};
}

/**
 * The distance that comparable adds is not among the dropped fields, so search results keep it as
 * dist.
 */
const publicRecord = ({
  isActive: _active,
  place: _place,
  options: _options,
  ...rest
}: StoredListing) => rest;

/** A pattern such as 1HGCM826?3* leaves the check digit open, which can be found by trying. */
function trimOf(text: string): Trim | undefined {
  if (!text.includes('?')) return decodeVin(text)[0]?.trim;
  // From 1HGCM826?3* this takes the start 1HGCM826 and the rest 3.
  const [start = '', rest = ''] = text.replace('*', '').split('?');
  // The digit 0 gives 1HGCM82603, filled up with zeros to the 17 characters of a VIN. The first
  // candidate that decodes to a trim wins.
  return [...'0123456789X']
    .map((digit) => decodeVin(`${start}${digit}${rest}`.padEnd(17, '0'))[0]?.trim)
    .find(Boolean);
}

function search(call: Call) {
  const { query } = call;
  const vin = query.get('vins') ?? query.get('vin') ?? '';
  // Only a complete VIN is checked. Patterns and shorter texts go on to trimOf.
  if (vin.length === 17 && !vin.includes('?') && !hasValidVinCheckDigit(vin)) {
    throw refuse(422, { detail: 'Invalid check digit.' });
  }
  const trim = trimOf(vin);
  // Without a trim there is nothing to compare with, so the answer is empty but keeps its usual
  // shape.
  if (!trim) return { listings: [], num_found: 0, facets: {}, range_facets: {}, stats: {} };

  const isTrimMatched = !!query.get('match')?.split(',').includes('trim');
  // Trims that the query names go before the decoded one, and null lets every trim pass.
  const wantedTrims = list(query, 'trim') ?? (isTrimMatched ? [trim.style] : null);
  const around = comparable(call, trim);
  const found = around.filter((listing) => matches(wantedTrims, listing.build?.trim));
  const sorted = sort(found, query.get('sort_by'), query.get('sort_order') === 'desc');
  const start = Number(query.get('start')) || 0;
  const isPlot = query.get('plot') === 'true';
  // A request for 200 rows gets at most 50, unless it is for a plot, which may have up to 1,000.
  const rows = Math.min(Number(query.get('rows') ?? 10), isPlot ? PLOT_ROWS : 50);
  // The count is that of all matches before the page is cut, so that clients can tell how many
  // pages there are.
  return {
    num_found: found.length,
    listings: sorted.slice(start, start + rows).map(publicRecord),
    // Whoever picks one trim wants to see that there are others.
    facets: facets(query, { trim: around }, found),
    range_facets: {},
    stats: stats(query, found),
  };
}

/** Every listing of the model that the search allows, whatever its trim. */
function comparable(call: Call, trim: Trim): StoredListing[] {
  const { query, world } = call;
  // Years that the query names come first, then the trim's own year if the match asks for it, and
  // otherwise the years around it.
  const years =
    list(query, 'year')?.map(Number) ??
    (query.get('match')?.includes('year') ? [trim.year] : range(trim.year - 2, trim.year + 2));
  const here = {
    latitude: Number(query.get('latitude')),
    longitude: Number(query.get('longitude')),
  };
  const home = findPlace(call.visitor ? call.dealer.contact_postal : null);
  // Sent coordinates win over the dealership's postal code.
  const center = query.get('latitude') ? here : (home ?? here);
  // A missing or zero radius becomes Infinity, which no distance exceeds.
  const radius = Number(query.get('radius')) || Infinity;
  const country = COUNTRIES[query.get('country') ?? ''];
  const colors = list(query, 'base_exterior_color');
  // A year without trims of the model is skipped before its listings are asked for. The spread
  // copies each listing, so the distance of this search is not written into the stored one. It is
  // rounded to one decimal before the radius is compared. Each option of a listing can be filtered
  // by a parameter of the same name.
  return years
    .flatMap((year) =>
      trimsOf(trim.model, year).length ? listingsOf(world, trim.model, year) : [],
    )
    .map((listing) => ({ ...listing, dist: Math.round(distance(center, listing.place) * 10) / 10 }))
    .filter(
      (listing) =>
        listing.isActive &&
        listing.dist <= radius &&
        (!country || listing.place.country === country) &&
        matches(list(query, 'car_type'), listing.inventory_type) &&
        matches(colors, baseColor(listing)) &&
        isWithin(query.get('miles_range'), listing.miles) &&
        isWithin(query.get('price_range'), listing.price) &&
        isWithin(query.get('dom_active_range'), listing.dom_active) &&
        (query.get('carfax_1_owner') !== 'true' || listing.carfax_1_owner) &&
        (query.get('carfax_clean_title') !== 'true' || listing.carfax_clean_title) &&
        Object.entries(listing.options).every(([name, value]) => matches(list(query, name), value)),
    );
}

const list = (query: URLSearchParams, name: string) => query.get(name)?.split(',') ?? null;

/**
 * A missing filter lets everything pass. A missing value is compared as an empty text, so it fails
 * against a list of real names.
 */
const matches = (wanted: string[] | null, value: string | null | undefined): boolean =>
  !wanted || wanted.includes(value ?? '');

/** The plain color under whatever the maker calls it. */
function baseColor({ exterior_color }: StoredListing): string {
  // Burgundy becomes Red, and silver becomes Silver. The filter and the facet both use this form,
  // so a counted color can be sent back as a filter.
  const name = exterior_color === 'burgundy' ? 'red' : (exterior_color ?? '');
  return name.charAt(0).toUpperCase() + name.slice(1);
}

/** "20000-40000", "20000-" or a single value; a vehicle without the figure is in no range. */
function isWithin(text: string | null, value: number | null | undefined): boolean {
  if (!text) return true;
  if (value == null) return false;
  // The text "20000-" leaves an empty upper end, which means no limit. In "20000" the upper end is
  // missing altogether and takes the lower one, so only exactly 20000 fits.
  const [from = '', to = from] = text.split('-');
  return value >= Number(from) && (to === '' || value <= Number(to));
}

function valueOf(listing: StoredListing, name: string): string | number | null | undefined {
  if (name === 'base_exterior_color') return baseColor(listing);
  const { build, options } = listing;
  // With equal names the listing's own field wins over the build's, and that one over the
  // option's.
  const fields: Record<string, unknown> = { ...options, ...build, ...listing };
  return fields[name] as string | number | null | undefined;
}

/** Vehicles that lack the figure stand last either way. */
function sort(listings: StoredListing[], key: string | null, isDescending: boolean) {
  if (!key) return listings;
  // The copy keeps the caller's array in its order.
  return [...listings].sort((left, right) => {
    const [a, b] = [valueOf(left, key), valueOf(right, key)];
    // This returns before the direction is applied, which is why missing figures are last in
    // descending order too.
    if (a == null || b == null) return Number(a == null) - Number(b == null);
    const order = a < b ? -1 : Number(a > b);
    return isDescending ? -order : order;
  });
}

function facets(
  query: URLSearchParams,
  wider: Record<string, StoredListing[]>,
  found: StoredListing[],
) {
  return Object.fromEntries(
    (list(query, 'facets') ?? []).map((name) => {
      const counts = new Map<string, number>();
      // A facet named in wider is counted over that larger set, the others over what was found.
      // For the trim this shows the alternatives to the one chosen.
      for (const listing of wider[name] ?? found) {
        const item = valueOf(listing, name);
        if (item != null) counts.set(String(item), (counts.get(String(item)) ?? 0) + 1);
      }
      const items = [...counts].map(([item, count]) => ({ item, count }));
      return [name, items.sort((a, b) => b.count - a.count)];
    }),
  );
}

function stats(query: URLSearchParams, found: StoredListing[]) {
  return Object.fromEntries(
    (list(query, 'stats') ?? []).flatMap((name) => {
      // Texts and missing values drop out here, and a name that has no number left is absent from
      // the answer.
      const values = found
        .map((listing) => valueOf(listing, name))
        .filter((value) => typeof value === 'number')
        .sort((a, b) => a - b);
      // With four values middle is 1.5, so those at 1 and 2 are averaged: 10, 20, 30 and 50 give
      // 25. With three values both indexes are 1.
      const middle = (values.length - 1) / 2;
      const median = ((values[Math.floor(middle)] ?? 0) + (values[Math.ceil(middle)] ?? 0)) / 2;
      return values.length ? [[name, { median, count: values.length }]] : [];
    }),
  );
}
