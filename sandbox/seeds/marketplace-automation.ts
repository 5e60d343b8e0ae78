/*
 * Seeds automatic offers and manual bids on vehicles in stock, with states, dates and appraisals
 * that fit each other. The offers come from two tables, one of sales by seller and one of
 * purchases by buyer, whose states are paired one by one with unsold vehicles. Where a deal needs
 * an appraisal that its reader can open, one is looked up or added, so building these records also
 * changes the appraisals. The manual bids read the finished offers first, because they keep to
 * vehicles that have none.
 */
import { MaOfferStates } from '../../src/app/trade/automated-offers/model/codes.ts';
import { AppraisalOrigin, AttributionSource } from '../../src/app/vehicle/record/model/codes.ts';
import { hoursFromNow } from '../core/dates.ts';
import { Dice } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import {
  draftAppraisal,
  photosOf,
  withPrices,
  type Draft,
  type StoredAppraisal,
} from './appraisal-draft.ts';
import { appraisals } from './appraisals.ts';
import { findTrim } from './catalogue.ts';
import { dealers } from './dealers.ts';
import { people, type Person } from './people.ts';
import { rules } from './rules.ts';
import { stock, type StockVehicle } from './stock.ts';
import { marketOf, odometerAdjustment, valuationOf } from './vehicles.ts';

/** An offer that a buying rule made for a vehicle in another dealership's stock. */
export interface SeededOffer {
  id: number;
  vehicle_id: number;
  buyer_id: number;
  /**
   * Null when the buyer has no buying rules.
   */
  rule_id: number | null;
  state: MaOfferStates;
  offer_price: number;
  /**
   * The later steps count from this moment: acceptance 20 hours on, verification 44 and completion
   * 66. The end of an accepted offer counts from now instead.
   */
  offered: string;
  /** When an accepted offer must be confirmed. */
  expires: string | null;
  /**
   * The buyer's appraisal on a purchase that needs one, otherwise the one that the stock vehicle
   * carries, if it has one.
   */
  appraisal_id: number | null;
  book_trim: string | null;
  cancelled_reason: string | null;
  facilitator_notes: string | null;
  accepted_by: string | null;
  accepted: string | null;
  verified_by: string | null;
  verified: string | null;
  completed: string | null;
}

/** A bid that somebody placed by hand. */
export interface SeededBid {
  id: number;
  vehicle_id: number;
  bidder_id: number;
  appraisal_id: number;
  rule_id: number | null;
  state: MaOfferStates;
  offer_price: number;
  offer_expiration_days: number;
  offered: string;
  /** By whom and when it came into its state. */
  changed_by: string | null;
  changed: string | null;
}

const { PENDING, ACCEPTED, PROCESSING, COMPLETED, CANCELLED, OUTBID, WITHDRAWN } = MaOfferStates;

/** The sellers whose people log in, and the states of their sales. */
const SALES: { seller: number; states: [MaOfferStates, number][] }[] = [
  {
    seller: 101,
    // The first vehicles of a stock have the appraisals that these need.
    states: [
      [ACCEPTED, 9],
      [PROCESSING, 7],
      [PENDING, 27],
      [COMPLETED, 11],
      [CANCELLED, 8],
    ],
  },
  {
    seller: 102,
    states: [
      [ACCEPTED, 2],
      [PROCESSING, 2],
      [PENDING, 6],
      [COMPLETED, 2],
      [CANCELLED, 2],
    ],
  },
  {
    seller: 103,
    states: [
      [ACCEPTED, 2],
      [PENDING, 4],
    ],
  },
];

/**
 * Each purchase comes from a different seller, so buyer 101 needs 22 sellers with unsold stock to
 * fill these counts. States without a vehicle are left out.
 */
const PURCHASES: { buyer: number; states: [MaOfferStates, number][] }[] = [
  {
    buyer: 101,
    states: [
      [PENDING, 2],
      [ACCEPTED, 2],
      [PROCESSING, 7],
      [COMPLETED, 8],
      [CANCELLED, 3],
    ],
  },
  {
    buyer: 102,
    states: [
      [PROCESSING, 2],
      [COMPLETED, 3],
      [CANCELLED, 1],
    ],
  },
];

/** Hours that accepted offers have left: a minute and a half, some hours, days. */
const HOURS_LEFT = [0.025, 1.5, 5, 72];
/**
 * Picked by the offer's number: offer 56 gives 56 % 5 = 1, so 'rule_miss'.
 */
const REASONS = ['by_seller', 'rule_miss', 'cond_adj', 'by_auction', 'book_trim'];

export const automationOffers = collection<SeededOffer>('automation-offers', (world) => {
  // One dice serves all the offers in turn, so a draw added or removed for one of them shifts the
  // values of those that follow.
  const dice = new Dice(2210);
  const offers: SeededOffer[] = [];
  const add = (vehicle: StockVehicle | undefined, buyer_id: number, state: MaOfferStates) => {
    // The number comes from the length of the list, so a missing vehicle leaves no gap in the
    // numbers.
    if (vehicle) offers.push(offerFor(world, dice, vehicle, buyer_id, state, offers.length + 1));
  };
  for (const { seller, states } of SALES) {
    // Vehicles are used up in stock order, so the order of the states decides which vehicle gets
    // which. Seller 101 comes first with accepted offers, which hold numbers 1 to 4 and so take
    // the four values of HOURS_LEFT.
    const vehicles = vehiclesOf(world, seller);
    const buyers = tradersWith(world, seller);
    for (const state of spread(states)) add(vehicles.shift(), dice.pick(buyers), state);
  }
  for (const { buyer, states } of PURCHASES) {
    const sellers = tradersWith(world, buyer);
    // The first unsold vehicle of each seller. A seller without one leaves an undefined entry,
    // which uses up a state and makes no offer.
    const vehicles = sellers.map((seller) => vehiclesOf(world, seller)[0]);
    for (const state of spread(states)) add(vehicles.shift(), buyer, state);
  }
  return offers;
});

/**
 * Repeats each state by its count, in order: [[ACCEPTED, 2], [PENDING, 1]] becomes ACCEPTED,
 * ACCEPTED, PENDING.
 */
const spread = (states: [MaOfferStates, number][]) =>
  states.flatMap(([state, count]) => Array.from({ length: count }, () => state));

const vehiclesOf = (world: World, dealerId: number) =>
  world.use(stock).filter(({ dealer_id, sold }) => dealer_id === dealerId && !sold);

/** From this number on nobody logs in. */
const OTHERS = 201;

/** Dealerships of the same country that aren't among those whose people log in. */
function tradersWith(world: World, dealerId: number): number[] {
  const country = world.use(dealers).get(dealerId)?.country;
  return world
    .use(dealers)
    .filter((dealer) => dealer.id >= OTHERS && dealer.country === country)
    .map(({ id }) => id);
}

function offerFor(
  world: World,
  dice: Dice,
  vehicle: StockVehicle,
  buyer_id: number,
  state: MaOfferStates,
  id: number,
): SeededOffer {
  // Rules belong to the buying dealership, so the offer can only name one of the buyer's own.
  const ofBuyer = world.use(rules).filter(({ dealer_id }) => dealer_id === buyer_id);
  const isAccepted = state === ACCEPTED || state === PROCESSING || state === COMPLETED;
  const isVerified = state === PROCESSING || state === COMPLETED;
  // Completion lies 66 hours after the offer, so anything past pending starts at least 70 hours
  // ago and its last step is still in the past.
  const hoursAgo = state === PENDING ? dice.between(1, 60) : dice.between(70, 400);
  // Turns hours after the offer into a time: with hoursAgo at 70, at(20) lies 50 hours ago.
  const at = (hours: number) => hoursFromNow(hours - hoursAgo).toISOString();
  // Those who log in read it: the seller's own, or the one that came with a purchase.
  const isPurchase = vehicle.dealer_id >= OTHERS;
  // A completed sale does without an appraisal, while a completed purchase needs one for the
  // buyer.
  const needsAppraisal = state === ACCEPTED || state === PROCESSING || (isVerified && isPurchase);
  const keeper = isPurchase ? buyer_id : vehicle.dealer_id;
  const owner = world.use(people).find(({ dealer_id }) => dealer_id === keeper);
  // A vehicle sold from stock keeps the appraisal it has. A purchase gets one at the buyer's
  // dealership even if the seller has its own.
  const made =
    needsAppraisal && owner && (isPurchase || !vehicle.appraisal_id)
      ? appraisalOfVehicle(world, owner, vehicle)
      : null;
  // The price is a share of the cost, rounded to 50: a cost of 18,430 and a draw of 0.5 give 1.05
  // × 18,430 = 19,351.50, so 19,350. Fields of steps that the state has not reached stay null.
  return {
    id,
    vehicle_id: vehicle.id,
    buyer_id,
    rule_id: ofBuyer.length ? dice.pick(ofBuyer).id : null,
    state,
    offer_price: Math.round((vehicle.cost * (0.97 + dice.next() * 0.16)) / 50) * 50,
    offered: at(0),
    expires:
      state === ACCEPTED
        ? hoursFromNow(HOURS_LEFT[id - 1] ?? dice.between(20, 110)).toISOString()
        : null,
    appraisal_id: made?.id ?? vehicle.appraisal_id,
    book_trim: isAccepted ? vehicle.style : null,
    cancelled_reason: state === CANCELLED ? (REASONS[id % REASONS.length] ?? null) : null,
    facilitator_notes: state === CANCELLED ? 'The title did not arrive in time.' : null,
    accepted_by: isAccepted ? sellerName(world, vehicle) : null,
    accepted: isAccepted ? at(20) : null,
    verified_by: isVerified ? sellerName(world, vehicle) : null,
    verified: isVerified ? at(44) : null,
    completed: state === COMPLETED ? at(66) : null,
  };
}

const sellerName = (world: World, { dealer_id }: StockVehicle): string =>
  world.use(dealers).get(dealer_id)?.contact_name ?? 'Sales Desk';

/** The appraisal in which a dealership looks at a vehicle that it doesn't own yet. */
export function appraisalOfVehicle(
  world: World,
  owner: Person,
  vehicle: StockVehicle,
): StoredAppraisal | null {
  // An unknown dealership or trim gives null, which the callers must handle: an offer falls back
  // to the vehicle's appraisal, a manual bid is dropped.
  const dealer = world.use(dealers).get(owner.dealer_id);
  const trim = findTrim(vehicle.gid);
  if (!dealer || !trim) return null;
  const { vin, odometer, color } = vehicle;
  // Looking first keeps a second call for the same vehicle and dealership from adding a duplicate.
  // Archived appraisals don't count.
  const known = world
    .use(appraisals)
    .find((one) => one.vin === vin && one.dealerId === dealer.id && !one.archived);
  if (known) return known;
  const plan = { dealer, owner, trim, createdHoursAgo: 1, updatedHoursAgo: 1 };
  // A dice of its own, started from the vehicle's number, leaves the caller's sequence of draws
  // alone.
  const usual = draftAppraisal(world, new Dice(vehicle.id), plan);
  const market = marketOf(dealer);
  const colors = valuationOf(trim, market).conditionadj?.colors ?? [];
  const reading = odometerAdjustment(trim, market, odometer);
  // The overrides must follow the usual draft, or its invented vehicle and customer would win. The
  // colour matches a lower-cased name from the valuation, else the draft's colour stays.
  const draft: Draft = {
    ...usual,
    color: colors.find((one) => one.color?.toLowerCase() === color) ?? usual.color,
    vin,
    odometer,
    odometer_adj: reading.adjustment,
    lowMileage: reading.desirable,
    appraisal_origin: AppraisalOrigin.MARKETPLACE_AUTOMATION,
    attribution_source: AttributionSource.MARKETPLACE_AUTOMATION,
    source: null,
    firstname: null,
    lastname: null,
    phone: null,
    email: null,
    consumer: { firstName: null, lastName: null },
  };
  // The report and the photos are numbered after the appraisal, so it has to be added before they
  // can be set. Appraisal 7100 would have report 507100 and photos from 710000.
  const made = world.use(appraisals).add(withPrices(draft, dealer));
  made.report_id = made.id + 500_000;
  made.vehicle_images = photosOf(world, made, ['three-quarter', 'side', 'interior'], made.id * 100);
  return made;
}

const HARBOR_POINT = 101;
const MANAGER = 1;
const BID_STATES = [PENDING, OUTBID, ACCEPTED, PROCESSING, COMPLETED, WITHDRAWN, CANCELLED];

/** One bid in each state. */
export const manualBids = collection<SeededBid>('manual-bids', (world) => {
  const owner = world.use(people).get(MANAGER);
  // These vehicles already have an automatic offer, and a manual bid on one would mix the two.
  const offered = new Set(world.use(automationOffers).all.map(({ vehicle_id }) => vehicle_id));
  const ofDealership = world.use(rules).filter(({ dealer_id }) => dealer_id === HARBOR_POINT);
  // One vehicle from each seller at most, in the order of the sellers.
  const vehicles = tradersWith(world, HARBOR_POINT).flatMap((seller) =>
    vehiclesOf(world, seller)
      .filter(({ id }) => !offered.has(id))
      .slice(0, 1),
  );
  // The position picks the state, the vehicle and the age. A state without a vehicle or an
  // appraisal yields an empty list, so its number is skipped and the others keep theirs.
  return BID_STATES.flatMap((state, index): SeededBid[] => {
    const vehicle = vehicles[index];
    const appraisal = owner && vehicle && appraisalOfVehicle(world, owner, vehicle);
    if (!appraisal) return [];
    const id = index + 1;
    // The link goes both ways: the bid names the appraisal and the appraisal names the bid.
    appraisal.manual_bid_id = id;
    // Positions 0, 3 and 6 try the rule at the same position and get null if there are fewer
    // rules. A cost of 18,430 gives 18,061.40, rounded to 18,100. The bid at position 2 was made
    // 44 hours ago and changed 42 hours ago.
    return [
      {
        id,
        vehicle_id: vehicle.id,
        bidder_id: MANAGER,
        appraisal_id: appraisal.id,
        rule_id: index % 3 ? null : (ofDealership[index]?.id ?? null),
        state,
        offer_price: Math.round((vehicle.cost * 0.98) / 100) * 100,
        offer_expiration_days: 3,
        offered: hoursFromNow(-4 - index * 20).toISOString(),
        changed_by: state === PENDING ? null : sellerName(world, vehicle),
        changed: state === PENDING ? null : hoursFromNow(-2 - index * 20).toISOString(),
      },
    ];
  });
});
