/*
 * Serves auction houses, their sales and the vehicles on the run list. Lists of sales and vehicles
 * start from `housesFor`, which refuses users without auctions. `allVehicles` joins each vehicle
 * to its house and to the dealer's appraisal of it, and `vehiclesFor` applies the query's filters
 * to that; the vehicle list and the filter values share it. The one thing that changes here is the
 * list of recently viewed sales, which `remember` keeps.
 */
import { Country } from '../../src/app/core/common/country.ts';
import { AuctionVehicleFilterKey } from '../../src/app/trade/auctions/model/codes.ts';
import { forbidden, html, notFound } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { among, between, paginate, search, sort, valueAt } from '../core/lists.ts';
import { open, routes } from '../core/routes.ts';
import { appraisals } from '../seeds/appraisals.ts';
import {
  auctionHouses,
  runList,
  saleViews,
  type AuctionHouse,
  type RunListVehicle,
} from '../seeds/auctions.ts';
import { MODELS, YEARS, trimsOf } from '../seeds/catalogue.ts';
import { distance, findPlace } from '../seeds/places.ts';

/** Brontide API: auctions, their sales and the vehicles that run there. */

const WEEK = 7 * 24 * 3_600_000;

export default routes({
  'GET /brontide/manheim/state_list/': (call) => {
    const states = housesFor(call).map(({ place }) => place.state);
    return [...new Set(states)].sort().map((state) => ({ id: state, label: state }));
  },

  'GET /brontide/manheim/sales/': (call) => {
    // Both are optional. If a date is given, the houses that sell on it remain and their records
    // show that date instead of the house's own.
    const [state, date] = [call.query.get('state'), call.query.get('sale_date')];
    const houses = housesFor(call).filter(
      (house) => (!state || house.place.state === state) && (!date || sellsOn(house, date)),
    );
    return paginate(
      houses.map((house) => saleRecord(call, house, date)),
      call.url,
    );
  },

  'GET /brontide/manheim/sales_locations/': (call) =>
    housesFor(call).map((house) => saleRecord(call, house)),
  'GET /brontide/api/manheim/sale_locations/:id/': (call) => saleRecord(call, houseOf(call)),

  /** Whoever opens a sale finds it among the recent ones. */
  'GET /brontide/api/manheim/sales/:id/': (call) => {
    const house = houseOf(call);
    // The date is settled first, so that the remembered view and the answer speak of the same
    // sale. This GET therefore changes state.
    const date = call.query.get('sale_date') ?? house.sale_date;
    remember(call, house.id, date);
    return saleRecord(call, house, date);
  },

  'GET /brontide/api/runlist/auctions/recently_viewed/': (call) => {
    const mine = call.world.use(saleViews).filter(({ user_id }) => user_id === call.user.id);
    const sales = mine
      .sort((a, b) => b.seen - a.seen)
      .map(({ house_id, sale_date }) => {
        // A view stores just the number of the house, so name and city have to be fetched here
        // before the search below can look at them.
        const house = call.world.use(auctionHouses).get(house_id);
        if (!house) throw notFound();
        return saleRecord(call, house, sale_date);
      });
    const found = search(sales, call.query.get('search'), ['location_name', 'city']);
    return paginate(sort(found, call.query.get('ordering')), call.url);
  },

  'POST /brontide/api/runlist/auctions/recently_viewed/': (call) => {
    const { id, sale_date } = call.record<{ id: number; sale_date: string }>();
    const house = call.world.use(auctionHouses).get(id);
    if (!house) throw notFound();
    remember(call, house.id, sale_date ?? house.sale_date);
    return {};
  },

  'GET /brontide/manheim/vehicles/': (call) =>
    paginate(sort(vehiclesFor(call), call.query.get('ordering')), call.url),

  'GET /brontide/api/manheim/vehicles/:id/': (call) => {
    // The number in the path is text, so the vehicle's own is made text for the comparison.
    const vehicle = allVehicles(call).find(({ id }) => String(id) === call.params.id);
    if (!vehicle) throw notFound();
    return vehicle;
  },

  /** The values that the vehicles left by the other filters have. */
  'GET /brontide/manheim/filters/': (call) => {
    // Checked against the known filter keys before any row is read, so other fields of a vehicle
    // can't be listed this way.
    const key = call.query.get('filter') ?? '';
    if (!Object.values<string>(AuctionVehicleFilterKey).includes(key)) throw notFound();
    const values = vehiclesFor(call).map((vehicle) => valueAt(vehicle, key));
    // Numeric order puts lane 9 before lane 10, which a plain comparison of text would turn round.
    return [...new Set(values)].sort((a, b) =>
      String(a).localeCompare(String(b), 'en', { numeric: true }),
    );
  },

  'GET /brontide/api/vehicles/autocomplete/': ({ query }) => {
    // Every word has to occur somewhere in year, make, model or style, in any order and also as a
    // part of a longer word: `20` fits 2020.
    const words = (query.get('term') ?? '').toLowerCase().split(/\s+/).filter(Boolean);
    // `every` is true for an empty list, so without this line a blank term would match all trims
    // and return the first 25.
    if (!words.length) return [];
    // `reverse` works in place, hence the copy: `YEARS` is shared with other code. Starting from
    // the other end also decides which trims survive the cut at 25.
    return [...YEARS]
      .reverse()
      .flatMap((year) => MODELS.flatMap((model) => trimsOf(model, year)))
      .map(({ gid, year, style, model }) => {
        return { guid: String(gid), year, make: model.make, model: model.model, style };
      })
      .filter(({ year, make, model, style }) => {
        const text = `${year} ${make} ${model} ${style}`.toLowerCase();
        return words.every((word) => text.includes(word));
      })
      .slice(0, 25);
  },

  'GET /outside/auction-report/:id': open(({ params, world }) => {
    const vehicle = world.use(runList).get(params.id);
    if (!vehicle) throw notFound();
    const { year, make, model, trim, condition_grade_num_decimal: grade } = vehicle;
    return html(
      `<!doctype html><title>Condition report</title><body style="font-family:sans-serif;padding:24px">
<h1>${year} ${make} ${model} ${trim}</h1><p>Lane ${vehicle.lane_number}, run ${vehicle.run_number}</p>
<p>Condition grade: ${grade ?? 'not graded'}</p><p>Starts and drives. No announcements.</p>`,
    );
  }),
});

/**
 * The check for auctions sits here so that the routes that go through this function needn't repeat
 * it. It throws, so callers can rely on getting a list.
 */
function housesFor({ user, world }: Call): AuctionHouse[] {
  if (!user.profile.enable_auctions) throw forbidden();
  return world.use(auctionHouses).all;
}

/**
 * A user without auctions is refused before the number is looked at. For the others an unknown
 * number ends in not found.
 */
function houseOf(call: Call<'id'>): AuctionHouse {
  const house = housesFor(call).find(({ id }) => String(id) === call.params.id);
  if (!house) throw notFound();
  return house;
}

/**
 * A house sells every seven days, counted from its `sale_date` in both directions. From
 * 2024-03-05, the 19th is 14 days on and leaves no remainder, while the 20th does. A date that
 * can't be read gives NaN and so false.
 */
const sellsOn = ({ sale_date }: AuctionHouse, date: string): boolean =>
  (Date.parse(date) - Date.parse(sale_date)) % WEEK === 0;

/**
 * Measured from the postal code of the user's dealer and rounded to one decimal: 12.34 becomes
 * 123.4, then 123, then 12.3. It is null if no place is found for that code.
 */
function milesTo(call: Call, { place }: AuctionHouse): number | null {
  const home = findPlace(call.dealer.contact_postal);
  return home ? Math.round(distance(home, place) * 10) / 10 : null;
}

function saleRecord(call: Call, house: AuctionHouse, date?: string | null) {
  const { id, location_code, location_name, address1, place, sale_date } = house;
  return {
    id,
    location_code,
    location_name,
    address1,
    city: place.city,
    state_province_region: place.state,
    postal_code: place.postal,
    sale_date: date ?? sale_date,
    auction_distance: milesTo(call, house),
    auction_distance_units: 'mi',
  };
}

/**
 * `seen` is a counter and not a time: one more than the highest so far among all users. The 0
 * covers an empty collection, where the first view gets 1.
 */
function remember({ world, user }: Call, house_id: number, sale_date: string): void {
  const views = world.use(saleViews);
  const seen = Math.max(0, ...views.all.map((view) => view.seen)) + 1;
  const known = views.find(
    (view) =>
      view.user_id === user.id && view.house_id === house_id && view.sale_date === sale_date,
  );
  // The same user, house and date keep a single view that moves to the front, instead of piling up
  // entries.
  if (known) known.seen = seen;
  else views.add({ user_id: user.id, house_id, sale_date, seen });
}

function allVehicles(call: Call) {
  // The distance is worked out once for each house and not again for each of its vehicles.
  const houses = new Map(
    housesFor(call).map((house) => [house.id, { house, miles: milesTo(call, house) }]),
  );
  // Only the appraisals of the user's dealer that came from an auction vehicle. The keys are text
  // so that a number and its written form meet. If two appraisals name the same vehicle, the later
  // one in the collection stands.
  const made = new Map(
    call.world
      .use(appraisals)
      .filter(({ dealerId, auction }) => dealerId === call.dealer.id && !!auction?.id)
      .map((appraisal) => [String(appraisal.auction?.id), appraisal]),
  );
  // An empty list drops the vehicle if its house isn't among those found above.
  return call.world.use(runList).all.flatMap((vehicle) => {
    const at = houses.get(vehicle.house_id);
    if (!at) return [];
    const { house, miles } = at;
    const appraisal = made.get(String(vehicle.id));
    return {
      ...vehicle,
      location: house.id,
      auction_id: house.location_code,
      auction_start_date: vehicle.sale_date,
      auction_location: house.location_name,
      auction_city_state: `${house.place.city}, ${house.place.state}`,
      city: house.place.city,
      province: house.place.state,
      state: house.place.state,
      country: house.place.country === Country.CANADA ? 'CAN' : 'USA',
      operated_by: house.operated_by,
      auction_distance: miles,
      auction_distance_units: 'mi',
      is_acquired: !!appraisal?.is_acquired,
      appraisal: appraisal
        ? {
            id: appraisal.id,
            archived: !!appraisal.archived,
            status: appraisal.status ?? 0,
            auction_status: appraisal.auction?.status ?? 0,
            is_acquired: !!appraisal.is_acquired,
          }
        : null,
    };
  });
}

/**
 * Each step takes the rows that the step before left, so the filters add up and a vehicle has to
 * pass all of them.
 */
function vehiclesFor(call: Call) {
  const { query } = call;
  // Joins the two query names from one key: `grade` reads `grade_min` and `grade_max`, although
  // the field in the row is `condition_grade_num_decimal`.
  const range = (rows: ReturnType<typeof allVehicles>, field: string, key: string) =>
    between(rows, field, query.get(`${key}_min`), query.get(`${key}_max`));
  let rows = between(allVehicles(call), 'sale_date', query.get('sale_date__gte'), null);
  const exact: (keyof RunListVehicle | 'auction_id' | 'country')[] = [
    'auction_id',
    'sale_date',
    'lane_number',
    'country',
  ];
  // These work because the query parameter and the field in the row have the same name. `guid`
  // below needs its own line, since the row calls it `ph_guid`.
  for (const field of exact) rows = among(rows, field, query.get(field));
  for (const field of ['make', 'model', 'operated_by']) {
    rows = among(rows, field, query.get(field));
  }
  rows = among(rows, 'ph_guid', query.get('guid'));
  rows = range(rows, 'run_number', 'run');
  rows = range(rows, 'year', 'year');
  rows = range(rows, 'mileage', 'mileage');
  rows = range(rows, 'condition_grade_num_decimal', 'grade');
  // The circle is drawn round the postal code in the query, while `auction_distance` in the rows
  // is measured from the dealer. The filter is skipped if that place isn't found or the radius is
  // missing or 0.
  const center = findPlace(query.get('postal_code'));
  const radius = Number(query.get('radius'));
  if (center && radius) {
    // Houses are measured once, and the vehicles are then matched by the number of their house.
    const near = new Set(
      housesFor(call)
        .filter(({ place }) => distance(center, place) <= radius)
        .map(({ id }) => id),
    );
    rows = rows.filter(({ house_id }) => near.has(house_id));
  }
  return search(rows, query.get('search'), ['vin', 'make', 'model', 'trim', 'year']);
}
