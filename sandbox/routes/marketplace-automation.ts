/*
 * Serves two kinds of trade between dealerships: offers that rules have made, and bids that people
 * place by hand. Sellers and buyers see the same offers through sales and purchases, which both
 * read them through offersOf, where accepted offers past their deadline are cancelled. Handlers
 * check rights, ownership and state before they change a record, and answer with the record in its
 * full form. Lists turn records into rows first and then filter, sort and page these rows. A new
 * bid marks rival open bids on the vehicle as outbid.
 */
import { RuleGuidebook } from '../../src/app/automation/rules/model/codes.ts';
import { MaFilterParam, MaOfferStates } from '../../src/app/trade/automated-offers/model/codes.ts';
import { AppraisalType } from '../../src/app/vehicle/record/model/codes.ts';
import { forbidden, notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { hoursFromNow } from '../core/dates.ts';
import { among, between, paginate, search, sort } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import type { World } from '../core/world.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { findTrim, trimsOf } from '../seeds/catalogue.ts';
import { dealers } from '../seeds/dealers.ts';
import {
  appraisalOfVehicle,
  automationOffers,
  manualBids,
  type SeededBid,
  type SeededOffer,
} from '../seeds/marketplace-automation.ts';
import { people } from '../seeds/people.ts';
import { distance, findPlace } from '../seeds/places.ts';
import { rules } from '../seeds/rules.ts';
import { stock, type StockVehicle } from '../seeds/stock.ts';
import { KILOMETRES, marketOf, tradeValue } from '../seeds/vehicles.ts';

/** Brontide API: offers that rules make between dealerships, and bids placed by hand. */

const { PENDING, ACCEPTED, PROCESSING, COMPLETED, CANCELLED, OUTBID, WITHDRAWN } = MaOfferStates;
/**
 * Each word of a search text is looked up in these fields of a row.
 */
const SEARCHED = ['vin', 'stock_number', 'year', 'make', 'model', 'style'];
const HOUR = 3_600_000;

/** Levels of a dealership that may sell, and buy from dealers. */
const SELLERS: unknown[] = [16, 18, 25, 30];
/**
 * The levels 18 and 30 stand in both lists, so such dealerships may sell as well as buy.
 */
const BUYERS: unknown[] = [14, 18, 20, 30];

export default routes({
  'GET /brontide/api/marketplace/automation/offer_count/': (call) => ({
    selling_count: sales(call).length,
    buying_count: purchases(call).length,
    direct_count: bidsOf(call).length,
  }),

  'GET /brontide/api/marketplace/automation/offer_kpi/': (call) => {
    // Offers and bids both fit, as only the state and the price are read. A state without rows
    // gives a count and an amount of 0.
    const kpi = (rows: { state: MaOfferStates; offer_price: number }[], wanted: MaOfferStates) => {
      const group = rows.filter(({ state }) => state === wanted);
      return {
        count: group.length,
        amount: group.reduce((total, { offer_price }) => total + offer_price, 0),
      };
    };
    // Both lists are kept because each call goes through all offers again.
    const [sold, bought] = [sales(call), purchases(call)];
    return {
      seller_pending: kpi(sold, PENDING),
      seller_accepted: kpi(sold, ACCEPTED),
      seller_processing: kpi(sold, PROCESSING),
      seller_complete: kpi(sold, COMPLETED),
      buyer_direct: kpi(bidsOf(call), PENDING),
      buyer_processing: kpi(bought, PROCESSING),
      buyer_complete: kpi(bought, COMPLETED),
    };
  },

  'GET /brontide/api/marketplace/automation/selling/': (call) => {
    // The rights are checked before the rows are built, so a dealership of another level gets no
    // data.
    allow(call, SELLERS);
    return paged(call, sales(call).map(toOfferRow(call)));
  },
  'GET /brontide/api/marketplace/automation/buying/': (call) => {
    allow(call, BUYERS);
    return paged(call, purchases(call).map(toOfferRow(call)));
  },
  'GET /brontide/api/marketplace/automation/selling/filters/': (call) =>
    choices(call, sales(call).map(toOfferRow(call))),
  'GET /brontide/api/marketplace/automation/buying/filters/': (call) =>
    choices(call, purchases(call).map(toOfferRow(call))),

  'GET /brontide/api/marketplace/automation/selling/attractive/pending/': (call) =>
    shortList(call, sales(call), PENDING, '-profit'),
  'GET /brontide/api/marketplace/automation/selling/attractive/accepted/': (call) =>
    shortList(call, sales(call), ACCEPTED, 'seconds_remaining'),
  'GET /brontide/api/marketplace/automation/buying/attractive/processing/': (call) =>
    shortList(call, purchases(call), PROCESSING, '-offer_time'),
  'GET /brontide/api/marketplace/automation/buying/attractive/complete/': (call) =>
    shortList(call, purchases(call), COMPLETED, '-offer_time'),

  'GET /brontide/api/marketplace/automation/selling/:id/': (call) =>
    toOffer(call, offerOf(call, sales(call))),
  'GET /brontide/api/marketplace/automation/buying/:id/': (call) =>
    toOffer(call, offerOf(call, purchases(call))),

  'POST /brontide/api/marketplace/automation/selling/:id/accept/': (call) => {
    // Searching only the dealership's own sales makes another seller's offer look unknown. The
    // state is read afterwards, when overdue acceptances have already been cancelled.
    const offer = offerOf(call, sales(call));
    if (offer.state !== PENDING) throw refuse(400, { error: 'This offer is no longer open.' });
    const { book_trim } = call.record<{ book_trim?: string | null }>();
    const vehicle = vehicleOf(call.world, offer);
    // An appraisal that the offer already has is kept. Otherwise the vehicle's is asked for, and
    // the offer is accepted even if there is none.
    const appraisal_id =
      offer.appraisal_id ?? appraisalOfVehicle(call.world, call.user, vehicle)?.id ?? null;
    // From here the seller has 72 hours to verify the sale. After that, the next reading of the
    // offers cancels it.
    Object.assign(offer, {
      appraisal_id,
      state: ACCEPTED,
      book_trim: book_trim ?? vehicle.style,
      accepted_by: call.user.profile.contact_name ?? null,
      accepted: new Date().toISOString(),
      expires: hoursFromNow(72).toISOString(),
    } satisfies Partial<SeededOffer>);
    return toOffer(call, offer);
  },
  'POST /brontide/api/marketplace/automation/selling/:id/cancel/': (call) => {
    const offer = offerOf(call, sales(call));
    // Once a sale is processing, the seller can no longer step back.
    if (offer.state !== PENDING && offer.state !== ACCEPTED) {
      throw refuse(400, { error: 'This sale can no longer be cancelled.' });
    }
    // Clearing the deadline ends the countdown, since secondsUntil answers null for it.
    Object.assign(offer, { state: CANCELLED, cancelled_reason: 'by_seller', expires: null });
    return toOffer(call, offer);
  },
  'POST /brontide/api/marketplace/automation/selling/:id/verify/': (call) => {
    const offer = offerOf(call, sales(call));
    // An acceptance whose 72 hours are over is already cancelled at this point and is refused as
    // well.
    if (offer.state !== ACCEPTED) throw refuse(400, { error: 'Accept the offer first.' });
    if (!call.record<{ cr_link?: string }>().cr_link) {
      throw refuse(400, { error: 'The link to the condition report is missing.' });
    }
    // Without a deadline, offersOf no longer cancels the offer, and the new state would also keep
    // it from doing so.
    Object.assign(offer, {
      state: PROCESSING,
      expires: null,
      verified_by: call.user.profile.contact_name ?? null,
      verified: new Date().toISOString(),
    } satisfies Partial<SeededOffer>);
    return toOffer(call, offer);
  },

  'GET /brontide/api/marketplace/automation/potential/latest_offers/': ({ world, dealer }) => {
    const mine = world.use(rules).filter(({ dealer_id }) => dealer_id === dealer.id);
    // At most six prospects are shown, and they take the dealership's rules in turn. With two
    // rules, the rows 0, 2 and 4 show the first, and 1 and 5 the second. The times lie 2, 11, 20,
    // 29, 38 and 47 hours back.
    return world
      .use(appraisals)
      .filter(
        ({ type, dealerId, vin, archived }) =>
          type === AppraisalType.PROSPECT && dealerId === dealer.id && !!vin && !archived,
      )
      .slice(0, 6)
      .map((appraisal, index) => ({
        year: appraisal.year,
        make: appraisal.make,
        model: appraisal.model,
        vin: appraisal.vin,
        // One was found without a rule.
        rule: index === 3 ? null : { title: mine[index % mine.length]?.title },
        appraisal_status: appraisal.appraisal_status ?? 0,
        offer_time: hoursFromNow(-2 - index * 9).toISOString(),
        appraisal_id: appraisal.id,
      }));
  },
  'GET /brontide/api/marketplace/automation/potential/:id/': ({ world, dealer, params }) => {
    const mine = world.use(rules).filter(({ dealer_id }) => dealer_id === dealer.id);
    // The id wraps around the list: with three rules, 7 picks the one at index 1. Without rules,
    // or with an id that is no number, the index is NaN and the answer is not found.
    const rule = mine[Number(params.id) % mine.length];
    if (!rule) throw notFound();
    return { offer_price_boost: 350, rule: { id: rule.id, title: rule.title } };
  },

  'GET /brontide/api/marketplace/automation/inventory/': (call) => {
    // This right hangs on the person's profile and not on the level of the dealership.
    if (!call.user.profile.enable_wholesale_direct_offer) throw forbidden();
    return paged(call, wholesale(call));
  },
  'GET /brontide/api/marketplace/automation/inventory/filters/': (call) => {
    if (call.query.get('param') !== MaFilterParam.DEALERSHIP_NAME) {
      return choices(call, wholesale(call));
    }
    // The map leaves one entry for each dealership, however many vehicles it has.
    const sellers = new Map(wholesale(call).map((row) => [row.dealer_uuid, row.dealer_name]));
    const found = [...sellers].map(([dealer_uuid, dealer_name]) => ({ dealer_uuid, dealer_name }));
    return sort(search(found, call.query.get('dealer_search'), ['dealer_name']), 'dealer_name');
  },
  'POST /brontide/api/marketplace/automation/inventory/:id/appraisal_id/': (call) => {
    // The vehicle is looked up first, so one that is sold or the dealership's own ends as not
    // found before an appraisal is asked for.
    const appraisal = appraisalOfVehicle(call.world, call.user, wholesaleVehicle(call));
    if (!appraisal) throw refuse(400, { error: 'This vehicle cannot be appraised.' });
    return { appraisal_id: appraisal.id };
  },
  'GET /brontide/api/marketplace/automation/inventory/:id/last_bid_amount/': (call) =>
    lastBid(call, wholesaleVehicle(call).id),

  'GET /brontide/api/marketplace/automation/direct/': (call) => {
    allow(call, BUYERS);
    return paged(call, bidsOf(call).map(toBidRow(call)));
  },
  'POST /brontide/api/marketplace/automation/direct/': (call) => {
    allow(call, BUYERS);
    return placeBid(call);
  },
  'GET /brontide/api/marketplace/automation/direct/:id/': (call) => toBid(call, bidOf(call)),
  'POST /brontide/api/marketplace/automation/direct/:id/withdraw/': (call) => {
    const bid = bidOf(call);
    // Bids that are accepted, outbid or already withdrawn stay as they are.
    if (bid.state !== PENDING) throw refuse(400, { error: 'This bid can no longer be withdrawn.' });
    // toBid shows these two change fields as the withdrawal's person and time, so they must be set
    // along with the state.
    Object.assign(bid, {
      state: WITHDRAWN,
      changed_by: call.user.profile.contact_name ?? null,
      changed: new Date().toISOString(),
    } satisfies Partial<SeededBid>);
    return toBid(call, bid);
  },
});

function allow({ dealer }: Call, levels: unknown[]): void {
  if (!levels.includes(dealer.enable_dealer_marketplace_automation)) throw forbidden();
}

// Offers

function offersOf(world: World): SeededOffer[] {
  // Nothing runs in the background, so deadlines are enforced at this point. Code that needs
  // current states should read offers through this function and not from the store.
  const offers = world.use(automationOffers).all;
  for (const offer of offers) {
    // Only an accepted offer whose deadline has come is cancelled; pending ones are left alone
    // even if they have a date.
    if (offer.state !== ACCEPTED || !offer.expires || Date.parse(offer.expires) > Date.now()) {
      continue;
    }
    Object.assign(offer, {
      state: CANCELLED,
      cancelled_reason: 'by_auction',
      facilitator_notes: 'The sale was not confirmed in time.',
      expires: null,
    } satisfies Partial<SeededOffer>);
  }
  return offers;
}

/**
 * The seller is not written on the offer: it is the dealership that has the vehicle in stock.
 */
const sales = ({ world, dealer }: Call): SeededOffer[] =>
  offersOf(world).filter((offer) => vehicleOf(world, offer).dealer_id === dealer.id);

const purchases = ({ world, dealer }: Call): SeededOffer[] =>
  offersOf(world).filter(({ buyer_id }) => buyer_id === dealer.id);

/** The vehicle's page knows its VIN only. */
function offerOf({ world, params }: Call<'id'>, offers: SeededOffer[]): SeededOffer {
  // If several offers concern the same VIN, the first in the list is taken.
  const offer = offers.find(
    (one) => String(one.id) === params.id || vehicleOf(world, one).vin === params.id,
  );
  if (!offer) throw notFound();
  return offer;
}

/**
 * Offers and bids both fit, since only vehicle_id is needed. Lists call this for each row, so a
 * single record whose vehicle is gone makes the whole list fail as not found.
 */
function vehicleOf(world: World, { vehicle_id }: { vehicle_id: number }): StockVehicle {
  const vehicle = world.use(stock).get(vehicle_id);
  if (!vehicle) throw notFound();
  return vehicle;
}

function vehicleFields({ url }: Call, vehicle: StockVehicle) {
  const { vin, year, make, model, style, stock_number, odometer, retail_price, arrived } = vehicle;
  // An unknown trim still needs a picture, so the body falls back to a sedan.
  const body = findTrim(vehicle.gid)?.model.body ?? 'sedan';
  return {
    ...{ vin, year, make, model, style, stock_number, odometer, retail_price },
    thumbnail: `${url.origin}/photos/cars/${body}/${vehicle.color}/three-quarter.svg`,
    inventory_days: Math.round((Date.now() - Date.parse(arrived)) / (24 * HOUR)),
  };
}

const ruleFields = (world: World, id: number | null) => {
  // An offer without a rule, or with one that is not found, shows null.
  const rule = world.use(rules).get(id);
  return rule ? { id: rule.id, title: rule.title ?? '' } : null;
};

/**
 * Null means that there is no deadline, while 0 means that it has passed; a negative number never
 * comes out.
 */
const secondsUntil = (moment: string | null): number | null =>
  moment === null ? null : Math.max(0, Math.round((Date.parse(moment) - Date.now()) / 1_000));

/**
 * The call is bound first, so that the result can be handed directly to map.
 */
const toOfferRow = (call: Call) => (offer: SeededOffer) => {
  const vehicle = vehicleOf(call.world, offer);
  const { id, state, offer_price } = offer;
  // An offer of 18,000 on a vehicle with a retail price of 20,000 has a percentage of 0.9, so 1
  // stands for the full price. With a cost of 16,500 the profit is 1,500.
  return {
    ...vehicleFields(call, vehicle),
    id,
    state,
    offer_price,
    offer_percentage: Math.round((offer_price / vehicle.retail_price) * 100) / 100,
    cost: vehicle.cost,
    profit: offer_price - vehicle.cost,
    offer_time: offer.offered,
    seconds_remaining: secondsUntil(offer.expires),
    rule: ruleFields(call.world, offer.rule_id),
  };
};

function shortList(call: Call, offers: SeededOffer[], state: MaOfferStates, ordering: string) {
  const rows = offers.filter((offer) => offer.state === state).map(toOfferRow(call));
  // The order is made before the cut, so the eight rows that stay are the first by that order. The
  // highlights include their limits: 60 days, the full retail price and a profit of 1,500 all
  // count.
  return sort(rows, ordering)
    .slice(0, 8)
    .map((row) => ({
      ...row,
      highlights: {
        doi: row.inventory_days >= 60,
        offer: row.offer_percentage >= 1,
        profit: row.profit >= 1_500,
      },
    }));
}

function toOffer(call: Call, offer: SeededOffer) {
  const { world } = call;
  const vehicle = vehicleOf(world, offer);
  const seller = world.use(dealers).get(vehicle.dealer_id);
  const trim = findTrim(vehicle.gid);
  // Two missing appraisals would be equal, hence the test for null before an appraisal counts as
  // reused. The price of the offer stands in for the trade value if the trim or the seller is not
  // found. The guidebook data lists the trims of the same model and year.
  return {
    ...toOfferRow(call)(offer),
    appraisal: offer.appraisal_id,
    appraisal_reused: offer.appraisal_id !== null && offer.appraisal_id === vehicle.appraisal_id,
    cancelled_reason: offer.cancelled_reason,
    facilitator_notes: offer.facilitator_notes,
    quorvane_price: trim && seller ? tradeValue(trim, marketOf(seller)) : offer.offer_price,
    offer_price_info: {
      pricing_guidebook: RuleGuidebook.BLACK_BOOK,
      pricing_guidebook_data: (trim ? trimsOf(trim.model, trim.year) : []).map(({ style }) => ({
        trim: style,
      })),
      pricing_guidebook_trim: offer.book_trim,
    },
    offer_price_rule_description: ruleFields(world, offer.rule_id)?.title ?? null,
    guid: String(vehicle.gid),
    title_present: null,
    inventory_item: { ...vehicleFields(call, vehicle), id: vehicle.id, title_present: null },
    offer_accepted_by: offer.accepted_by,
    offer_accepted_time: offer.accepted,
    offer_verified_by: offer.verified_by,
    offer_verified_time: offer.verified,
    offer_complete_time: offer.completed,
    seller_dealer: { name: seller?.name ?? '' },
  };
}

// Lists

type Row = Pick<StockVehicle, 'year' | 'make' | 'model' | 'style'>;

/** The page of the rows that all filters, the search text and the order leave. */
function paged(call: Call, rows: Row[]) {
  const { query, url } = call;
  // The filters work on finished rows, which is why computed figures such as inventory_days can be
  // filtered like stored ones.
  let found = among(inYears(rows, query), 'state', query.get('state'));
  for (const field of ['make', 'model', 'style']) found = among(found, field, query.get(field));
  for (const field of ['inventory_days', 'offer_percentage', 'odometer', 'retail_price']) {
    found = between(found, field, query.get(`${field}_min`), query.get(`${field}_max`));
  }
  found = among(found, 'dealer_uuid', query.get('dealer_uuid'));
  const radius = query.get('location_radius');
  // Rows of offers and bids have no distance, so this filter runs only if a radius is sent.
  if (radius) found = between(found, 'distance', '0', radius);
  // Each word narrows what the one before has left, so "2020 civic" finds rows that match both, be
  // it in different fields.
  for (const word of query.get('search')?.split(/\s+/) ?? []) found = search(found, word, SEARCHED);
  // Sorting has to come before paging, or each page would be ordered on its own.
  return paginate(sort(found, query.get('ordering')?.replaceAll('__', '.') ?? null), url);
}

const inYears = (rows: Row[], query: URLSearchParams): Row[] =>
  between(rows, 'year', query.get('year_min'), query.get('year_max'));

/** What a filter offers, given the ones above it. */
function choices({ query }: Call, rows: Row[]) {
  const param = query.get('param') as keyof Row;
  // The years narrow the rows first, then make and model, so the choices fit what is already
  // selected.
  let found = inYears(rows, query);
  for (const field of ['make', 'model']) found = among(found, field, query.get(field));
  // The set leaves each value once. Every choice then becomes an object with the parameter as its
  // key, such as { make: 'Honda' }.
  const values = [...new Set(found.map((row) => row[param]))];
  return sort(
    values.map((value) => ({ [param]: value })),
    param,
  );
}

// Other dealerships' vehicles

function wholesale(call: Call) {
  const { world, dealer, query } = call;
  const { isCanadian } = marketOf(dealer);
  // A postal code in the query goes before the dealership's own.
  const here = findPlace(query.get('location_postal_code') ?? dealer.contact_postal);
  // Distances are worked out once for each seller, not for each vehicle. The map holds only other
  // dealerships of the same country, so it also decides whose vehicles are shown.
  const sellers = new Map(
    world
      .use(dealers)
      .filter(({ id, country }) => id !== dealer.id && country === dealer.country)
      .map((seller) => {
        const place = findPlace(seller.contact_postal);
        // If either place is unknown, the distance is 0 and the vehicle remains in the list. For a
        // Canadian dealer the miles are converted to kilometres before rounding.
        const miles = here && place ? distance(here, place) : 0;
        return [seller.id, { seller, away: Math.round(miles * (isCanadian ? KILOMETRES : 1)) }];
      }),
  );
  return world.use(stock).all.flatMap((vehicle) => {
    const found = sellers.get(vehicle.dealer_id);
    // A seller that is not in the map is the dealership itself or one in another country.
    if (!found || vehicle.sold) return [];
    return [
      {
        ...vehicleFields(call, vehicle),
        id: vehicle.id,
        dealer_uuid: found.seller.uuid,
        dealer_name: found.seller.name,
        distance: found.away,
      },
    ];
  });
}

function wholesaleVehicle({ world, dealer, params }: Call<'id'>): StockVehicle {
  const vehicle = world.use(stock).get(params.id);
  // A sold vehicle and one's own are treated like an unknown id, so neither can be appraised or
  // looked up for bids here.
  if (!vehicle || vehicle.sold || vehicle.dealer_id === dealer.id) throw notFound();
  return vehicle;
}

// Bids

const bidsOf = ({ world, dealer }: Call): SeededBid[] =>
  world
    .use(manualBids)
    .filter(({ appraisal_id }) => world.use(appraisals).get(appraisal_id)?.dealerId === dealer.id);

function bidOf(call: Call<'id'>): SeededBid {
  // A bid belongs to the dealership that has its appraisal, whichever person placed it. The bids
  // of others are not found.
  const bid = bidsOf(call).find(({ id }) => String(id) === call.params.id);
  if (!bid) throw notFound();
  return bid;
}

/**
 * The end is computed from the day of the bid and not stored. A bid of May 1 that holds for 3 days
 * ends on May 4. States with nothing left to wait for have no end, and toBidRow shows them as 0
 * seconds.
 */
const expiryOf = ({ state, offered, offer_expiration_days }: SeededBid): string | null =>
  state === PENDING || state === ACCEPTED || state === OUTBID
    ? new Date(Date.parse(offered) + offer_expiration_days * 24 * HOUR).toISOString()
    : null;

const toBidRow = (call: Call) => (bid: SeededBid) => ({
  ...vehicleFields(call, vehicleOf(call.world, bid)),
  id: bid.id,
  appraisal: bid.appraisal_id,
  inventory_item: bid.vehicle_id,
  state: bid.state,
  offer_price: bid.offer_price,
  offer_time: bid.offered,
  offer_expiration_days: bid.offer_expiration_days,
  seconds_remaining: secondsUntil(expiryOf(bid)) ?? 0,
  rule: ruleFields(call.world, bid.rule_id),
});

/**
 * Bids in these states still hold their place; outbid, withdrawn and cancelled ones do not.
 */
const STANDING: MaOfferStates[] = [PENDING, ACCEPTED, PROCESSING, COMPLETED];

/**
 * Only pending bids can be outbid, so an accepted one is not among them.
 */
const openBids = (world: World, vehicleId: number): SeededBid[] =>
  world.use(manualBids).filter((bid) => bid.vehicle_id === vehicleId && bid.state === PENDING);

/** A bid that was accepted stays the last one. Somebody else holds the highest bid on a lost vehicle. */
function lastBid(call: Call, vehicleId: number) {
  const standing = call.world
    .use(manualBids)
    .filter(({ vehicle_id, state }) => vehicle_id === vehicleId && STANDING.includes(state));
  // The first after sorting is the highest bid among all dealerships, not just the caller's.
  const [highest] = sort(standing, '-offer_price');
  if (highest) {
    return {
      offer_price: highest.offer_price,
      offered_by_you: bidsOf(call).includes(highest),
    };
  }
  // This is reached only when no bid stands. A lost bid of 15,000 is answered with 15,400 as the
  // bid of somebody else, and without a lost bid there is no amount.
  const lost = bidsOf(call).find((bid) => bid.vehicle_id === vehicleId && bid.state === OUTBID);
  return { offer_price: lost ? lost.offer_price + 400 : null, offered_by_you: false };
}

function toBid(call: Call, bid: SeededBid) {
  const { world } = call;
  const vehicle = vehicleOf(world, bid);
  const seller = world.use(dealers).get(vehicle.dealer_id);
  // A bid keeps one person and one time for its latest change. The state decides under which names
  // they appear, so a processing bid shows the same pair as accepted and as verified.
  const isIn = (...states: MaOfferStates[]) => states.includes(bid.state);
  const by = (isMatching: boolean) => (isMatching ? bid.changed_by : null);
  const at = (isMatching: boolean) => (isMatching ? bid.changed : null);
  return {
    ...toBidRow(call)(bid),
    last_bid_amount: lastBid(call, vehicle.id),
    seller_dealer: {
      name: seller?.name ?? '',
      main_account: {
        profile_picture_url: seller?.profile_picture_url ?? null,
        contact_name: seller?.contact_name ?? null,
        contact_email: seller?.contact_email ?? null,
        contact_phone: seller?.contact_phone ?? null,
      },
    },
    bidder: { contact_name: world.use(people).get(bid.bidder_id)?.profile.contact_name ?? '' },
    offer_withdrawn_by: by(isIn(WITHDRAWN)),
    offer_withdrawn_time: at(isIn(WITHDRAWN)),
    offer_accepted_by: by(isIn(ACCEPTED, PROCESSING, COMPLETED)),
    offer_accepted_time: at(isIn(ACCEPTED, PROCESSING, COMPLETED)),
    offer_verified_by: by(isIn(PROCESSING, COMPLETED)),
    offer_verified_time: at(isIn(PROCESSING, COMPLETED)),
    offer_cancelled_by: by(isIn(CANCELLED)),
  };
}

/**
 * All fields are optional because the body comes from the client; placeBid tests them before use.
 */
interface BidBody {
  inventory_item?: number;
  appraisal?: number;
  offer_price?: number;
  offer_expiration_days?: number;
}

/** A dealership has one bid on a vehicle: a new amount takes the place of the former. */
function placeBid(call: Call) {
  const { world, user } = call;
  const { inventory_item, appraisal, offer_price, offer_expiration_days } = call.record<BidBody>();
  const vehicle = world.use(stock).get(inventory_item);
  const record = world.use(appraisals).get(appraisal);
  if (!vehicle || vehicle.sold || !record) throw notFound();
  // Written as a negation, the test also catches missing values and texts: they become NaN, and
  // NaN > 0 is false.
  if (!(Number(offer_price) > 0) || !(Number(offer_expiration_days) > 0)) {
    throw refuse(400, { offer_price: ['Enter an amount and the days that it holds.'] });
  }
  // This must be read before other bids are marked as outbid, as they would no longer count
  // afterwards.
  const highest = lastBid(call, vehicle.id);
  // Someone else's bid of 15,000 refuses 15,000 and lets 15,001 through. Whoever holds the highest
  // bid may also lower it. On a vehicle without bids every positive amount is enough.
  if (!highest.offered_by_you && Number(offer_price) <= (highest.offer_price ?? 0)) {
    throw refuse(400, { offer_price: ['There is a higher bid.'] });
  }
  // An earlier bid that was withdrawn or outbid is found as well and comes back to life under its
  // old id.
  const mine = bidsOf(call).find((bid) => bid.vehicle_id === vehicle.id);
  for (const other of openBids(world, vehicle.id)) if (other !== mine) other.state = OUTBID;
  // A reused bid gets all of these fields, so the person and time of its former change are cleared
  // and its term starts anew.
  const fields: Omit<SeededBid, 'id'> = {
    vehicle_id: vehicle.id,
    bidder_id: user.id,
    appraisal_id: record.id,
    rule_id: null,
    state: PENDING,
    offer_price: Number(offer_price),
    offer_expiration_days: Number(offer_expiration_days),
    offered: new Date().toISOString(),
    changed_by: null,
    changed: null,
  };
  const bid = mine ? Object.assign(mine, fields) : world.use(manualBids).add(fields);
  // The appraisal points to the bid, which has an id only after it was stored or found.
  record.manual_bid_id = bid.id;
  return toBid(call, bid);
}
