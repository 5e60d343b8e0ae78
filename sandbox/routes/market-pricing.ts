/*
 * Finds the listings that compete with a vehicle and derives price advice from them. Both handlers
 * go through competitors, which separates what is for sale from what was sold lately. The GET
 * handler lists these rows page by page, while the POST handler turns them into plot points,
 * medians and a recommended price. The body of the POST is first rewritten as query parameters, so
 * that one function can read both.
 */
import { Country } from '../../src/app/core/common/country.ts';
import type { Call } from '../core/call.ts';
import { paginate, sort } from '../core/lists.ts';
import { Dice } from '../core/numbers.ts';
import { routes } from '../core/routes.ts';
import { findModel, trimsOf } from '../seeds/catalogue.ts';
import { listingsOf, type StoredListing } from '../seeds/market-listings.ts';
import { distance, findPlace } from '../seeds/places.ts';

/** Brontide API: what a vehicle of the inventory competes with, and what that says of its price. */

export default routes({
  'GET /brontide/api/vehicles/local-market/': (call) => {
    const { forSale, sold } = competitors(call, call.query);
    const hasDealer = call.query.get('dealer_data') === 'true';
    // The dealer is taken out of each row unless the client asks for it.
    const rows = [...forSale, ...sold].map(({ dealer, ...row }) =>
      hasDealer ? { ...row, dealer } : row,
    );
    // The names of related records are joined by two underscores.
    const ordering = call.query.get('ordering')?.replaceAll('__', '.') ?? 'distance';
    return paginate(sort(rows, ordering), call.url);
  },

  'POST /brontide/api/vehicles/local-market/pricing/': (call) => {
    // String turns a boolean true into 'true', which is what the market flags are compared with.
    const query = new URLSearchParams(
      Object.entries(call.record()).map(([key, value]) => [key, String(value)]),
    );
    return price(call, query);
  },
});

const DAY = 86_400_000;
const ANYWHERE = 5000;
/** What dealers pay each other, of what they ask their customers. */
const WHOLESALE_SHARE = 0.86;
/** At the price that others ask, a vehicle stands for months. */
const QUICK_SALE_SHARE = 0.8;

type Competitor = ReturnType<typeof toRow>;

function competitors(call: Call, query: URLSearchParams) {
  const model = findModel(query.get('make') ?? '', query.get('model') ?? '');
  const year = Number(query.get('year'));
  // An unknown model, or a year in which it had no trims, gives empty lists and not an error. The
  // prices and medians that follow are then null.
  if (!model || !trimsOf(model, year).length) return { forSale: [], sold: [] };
  const home = findPlace(query.get('postal_code')) ?? findPlace(call.dealer.contact_postal);
  // The radius counts only together with a postal code. Otherwise ANYWHERE applies, which switches
  // the distance filter off below.
  const radius = query.has('postal_code') ? Number(query.get('radius') ?? ANYWHERE) : ANYWHERE;
  const country = Number(query.get('country')) as Country;
  const style = query.get('style');
  // Without a known home every distance is 0, so all listings would count as near.
  const near = listingsOf(call.world, model, year)
    .filter(({ place, build }) => place.country === country && (!style || build?.trim === style))
    .map((listing) => ({ listing, away: home ? distance(home, listing.place) : 0 }))
    .filter(({ away }) => radius >= ANYWHERE || away <= radius);
  // With 30 days, a sold listing must have been seen within the last 2,592,000,000 milliseconds.
  const since = Date.now() - Number(query.get('sold_market_days') ?? 0) * DAY;
  const rows = (wanted: (listing: StoredListing) => boolean) =>
    near.filter(({ listing }) => wanted(listing)).map(({ listing, away }) => toRow(listing, away));
  // Each list is filled only if its flag is sent as 'true'. A sold listing without a last date
  // parses to NaN, fails the comparison and is left out.
  return {
    forSale: query.get('current_market') === 'true' ? rows(({ isActive }) => isActive) : [],
    sold:
      query.get('sold_market') === 'true'
        ? rows(
            ({ isActive, last_seen_at_date }) =>
              !isActive && Date.parse(last_seen_at_date ?? '') >= since,
          )
        : [],
  };
}

function toRow(listing: StoredListing, away: number) {
  // Missing mileage, price and dom become null here, because medianOf sorts out null and not
  // undefined.
  return {
    year: listing.build?.year,
    make: listing.build?.make,
    model: listing.build?.model,
    style: listing.build?.trim,
    vin: listing.vin,
    mileage: listing.miles ?? null,
    price: listing.price ?? null,
    dom: listing.dom_active ?? null,
    distance: Math.round(away * 100) / 100,
    exterior_color: listing.exterior_color,
    thumbnail: listing.photo_url,
    seller_type: listing.seller_type === 'fsbo' ? 'private' : 'dealer',
    sale_type: listing.inventory_type,
    dealer: {
      name: listing.dealer?.name,
      city: listing.dealer?.city,
      state: listing.dealer?.state,
    },
  };
}

function price(call: Call, query: URLSearchParams) {
  const { forSale, sold } = competitors(call, query);
  const all = [...forSale, ...sold];
  // A parameter that was not sent stays null and does not turn into 0, as Number(null) would make
  // it.
  const number = (name: string) => (query.has(name) ? Number(query.get(name)) : null);
  const median = medianOf(all.map((row) => row.price));
  const cost = number('total_cost');
  const trade = number('target_trade');
  // A median of 21,330 gives 17,064 at the quick-sale share, which is rounded to 17,100 and
  // lowered to 17,095. A null median stays null, as the whole calculation stands behind the &&.
  // The wholesale position needs a total cost and a target trade other than 0; a trade equal to
  // the cost is already strong.
  return {
    retail_plot_data: all.map((row) => toPoint(row, 1)),
    // Every third of them has changed hands between dealers.
    wholesale_plot_data: all
      .filter((_row, index) => index % 3 === 0)
      .map((row) => toPoint(row, WHOLESALE_SHARE)),
    current_market: query.get('current_market') === 'true',
    sold_market: query.get('sold_market') === 'true',
    current_market_stats: statsOf(forSale, query),
    sold_market_stats: statsOf(sold, query),
    mileage: number('mileage'),
    retail_price: number('retail_price'),
    total_cost: cost,
    retail_price_recommendation: median && Math.round((median * QUICK_SALE_SHARE) / 100) * 100 - 5,
    wholesale_position: cost === null || !trade ? null : trade >= cost ? 'strong' : 'weak',
  };
}

function toPoint({ dealer: _dealer, ...row }: Competitor, share: number) {
  // Prices are rounded to steps of 5: 20,010 at a share of 0.86 is 17,208.6 and becomes 17,210. A
  // missing price stays null.
  return { ...row, price: row.price && Math.round((row.price * share) / 5) * 5 };
}

function statsOf(rows: Competitor[], query: URLSearchParams) {
  // The seed rests on the year and the length of the model's name: 2020 and Civic give 2025.
  const seed = Number(query.get('year')) + (query.get('model')?.length ?? 0);
  return {
    count: rows.length,
    median_price: medianOf(rows.map((row) => row.price)),
    median_odometer: medianOf(rows.map((row) => row.mileage)),
    median_dom: medianOf(rows.map((row) => row.dom)),
    market_day_supply: rows.length ? new Dice(seed).between(25, 95) : null,
  };
}

function medianOf(values: (number | null)[]): number | null {
  const known = values.filter((value) => value !== null).sort((a, b) => a - b);
  // An even count averages the two in the middle and rounds the result. An empty list looks up
  // index -1, finds undefined and answers null.
  const middle = (known.length - 1) / 2;
  const [low, high] = [known[Math.floor(middle)], known[Math.ceil(middle)]];
  return low === undefined || high === undefined ? null : Math.round((low + high) / 2);
}
