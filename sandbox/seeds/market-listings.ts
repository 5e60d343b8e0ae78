/*
 * Generates retail listings on demand and answers questions about them by id or vehicle number.
 * Current listings are made per model year from a seed and kept in a cell of the world; earlier
 * ones are made afresh from the vehicle number on each request. Both pass through `listing`, which
 * turns an `Offer` into a full record with price, seller, options and photos. `historyOf` joins
 * the two kinds for one vehicle. Seen dates are offsets from today, so they move with the clock
 * while the draws repeat.
 */
import { Country } from '../../src/app/core/common/country.ts';
import type {
  MarketCheckListing,
  VinHistoryRecord,
} from '../../src/app/vehicle/market/store/market-listing.ts';
import { PAINTS, type Angle } from '../core/car-picture.ts';
import { daysFromNow } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { cell, type World } from '../core/world.ts';
import { MODELS, lastYear, trimsOf, type Body, type Model, type Trim } from './catalogue.ts';
import { PLACES, type Place } from './places.ts';
import { UNITED_STATES, odometerAdjustment, valuationOf, type Market } from './vehicles.ts';
import { decodeVin, makeVin } from './vins.ts';

/** The retail market: what dealers and private sellers all over the country have on offer. */

/** A listing as the market data keeps it: what it is searched by comes on top. */
export interface StoredListing extends MarketCheckListing {
  isActive: boolean;
  place: Place;
  options: Record<string, string>;
}

/**
 * Stands for every Canadian place when a price is looked up, whatever its province.
 */
const CANADA: Market = { isCanadian: true, region: 'Canada', province: 'ON' };
const GROUPS = [
  'Auto Exchange',
  'Motors',
  'Pre-Owned Center',
  'Auto Mall',
  'Certified Cars',
  'Car Company',
];
/**
 * Photos are cut from the front of this list, so a listing that has photos leads with
 * 'three-quarter', which becomes its `photo_url`.
 */
const ANGLES: Angle[] = ['three-quarter', 'side', 'rear-quarter', 'interior', 'dashboard'];
const SUBTYPES: Partial<Record<Body, string>> = { suv: 'Crossover', truck: 'Crew', van: 'Minivan' };
/**
 * The listing's number is added to this for its vehicle number: the first listing gets serial
 * 300,001.
 */
const FIRST_SERIAL = 300_000;

type Known = Map<string, StoredListing[]>;
const listings = cell<Known>('market-listings', () => new Map());

/** All listings of a model year, sold ones included. They are made when somebody asks for them. */
export function listingsOf(world: World, model: Model, year: number): StoredListing[] {
  // The map is changed in place and callers get the cached array itself, so a change they make to
  // it is seen by later callers.
  const known = world.read(listings);
  const key = `${model.id}-${year}`;
  const made = known.get(key) ?? make(world, model, year);
  known.set(key, made);
  return made;
}

export function findListing(world: World, id: string): StoredListing | undefined {
  // Two forms of id meet here. A vehicle number of 17 characters with one digit is an earlier
  // listing; anything else is read as model, year and number, such as `12-2021-5`. Without a match
  // the empty array leaves `vin` undefined.
  const [, vin, entry] = /^(\w{17})-(\d)$/.exec(id) ?? [];
  // The digit is used as an index, which works because `pastListings` numbers its ids from 0 in
  // array order.
  if (vin) return pastListings(world, vin)[Number(entry)];
  const [modelId, year] = id.split('-').map(Number);
  const model = MODELS.find((one) => one.id === modelId);
  // A missing year becomes 0, which is too old to have listings, so a malformed id of that kind
  // finds nothing.
  return model && listingsOf(world, model, year ?? 0).find((one) => one.id === id);
}

function make(world: World, model: Model, year: number): StoredListing[] {
  const trims = trimsOf(model, year);
  // Each model year has its own sequence, model 12 of 2021 starting from 122,021, so the order in
  // which years are asked for does not matter.
  const dice = new Dice(model.id * 10_000 + year);
  const age = new Date().getFullYear() - year;
  const isRare = model.prices === 'none';
  // Supply shrinks with age: 4 years give 190 - 36 = 154 listings, and 20 years give the minimum
  // of 12. Rare models get 3. No trims must mean none, as there would be nothing to pick from
  // below.
  const count = !trims.length || age > 20 ? 0 : isRare ? 3 : Math.max(12, 190 - age * 9);
  return range(1, count).map((number) => {
    const trim = dice.pick(trims);
    const vin = makeVin(trim, FIRST_SERIAL + number);
    const isNew = year >= lastYear() - 1 && dice.chance(30);
    // Squaring crowds the listings towards recent days: a draw of 0.5 gives 39 days instead of 76.
    // The added 1 rules out 0.
    const days = Math.round(dice.next() ** 2 * 150) + 1;
    const isActive = !dice.chance(12);
    // A sold listing starts 40 days further back, at least 41 days ago, so its first sighting
    // stays before its last, which is at most 40 days ago.
    return listing(world, dice, {
      id: `${model.id}-${year}-${number}`,
      vin,
      trim,
      isNew,
      isActive,
      place: dice.pick(PLACES),
      isPrivate: !isNew && dice.chance(5),
      firstSeen: -days - (isActive ? 0 : 40),
      lastSeen: isActive ? 0 : -dice.between(5, 40),
    });
  });
}

interface Offer {
  id: string;
  vin: string;
  trim: Trim;
  isNew?: boolean;
  isActive: boolean;
  isPrivate: boolean;
  place: Place;
  /**
   * Both sightings are days from today and negative in the past, with `firstSeen` the lower one.
   */
  firstSeen: number;
  lastSeen: number;
  /**
   * Given for earlier listings, so that mileage falls as they go back; otherwise it is drawn.
   */
  miles?: number;
}

/** Who asks less has driven more; nobody asks quite what the tables say. */
function listing(world: World, dice: Dice, offer: Offer): StoredListing {
  const { trim, place, vin, isPrivate, isNew = false } = offer;
  const { model, year, level } = trim;
  const market = place.country === Country.CANADA ? CANADA : UNITED_STATES;
  const usual = valuationOf(trim, UNITED_STATES).basemiles ?? 0;
  // Drawn even if `offer.miles` or a new car makes it unnecessary. With usual miles of 40,000 and
  // a draw of 0.5 it is 36,000.
  const drawn = Math.round(usual * (0.4 + dice.next()));
  const miles = isNew ? dice.between(5, 120) : (offer.miles ?? drawn);
  // `||` rather than `??`, so a retail value of 0 also falls back to 80 percent of the model's
  // price. Private sellers ask 8 percent less.
  const worth = (valuationOf(trim, market).retail || model.price * 0.8) * (isPrivate ? 0.92 : 1);
  const change = odometerAdjustment(trim, UNITED_STATES, miles).adjustment;
  // Varies the value, rounds to hundreds and takes off 5. A worth of 20,000 with a change of -600
  // and a draw of 0.5 gives 19,400 * 1.01 = 19,594, then 19,600, then 19,595.
  const price = Math.round(((worth + change) * (0.93 + dice.next() * 0.16)) / 100) * 100 - 5;
  const color = dice.pick(Object.keys(PAINTS));
  const days = offer.lastSeen - offer.firstSeen;
  const seller = isPrivate ? 'Private Seller' : sellerOf(dice, model, place);
  // Each run of characters other than letters becomes one hyphen: 'Springfield Auto Mall' gives
  // `springfield-auto-mall.test`.
  const site = `${seller.toLowerCase().replace(/[^a-z]+/g, '-')}.test`;
  const options = optionsOf(trim, dice);
  const photos = dice.chance(94) ? ANGLES.slice(0, dice.between(3, 5)) : [];
  const addresses = photos.map(
    (angle) => `${world.origin}/photos/cars/${model.body}/${color}/${angle}.svg`,
  );
  // Price and miles are now and then null, and so is `photo_url` when no photos were drawn, so
  // readers must cope with gaps. `dom` adds days to `dom_active` and is never the smaller one.
  return {
    id: offer.id,
    vin,
    heading: `${isNew ? 'New' : 'Used'} ${year} ${model.make} ${model.model} ${trim.style}`,
    price: dice.chance(96) ? price : null,
    miles: dice.chance(98) ? miles : null,
    dom: days + dice.between(0, 20),
    dom_active: days,
    exterior_color: color,
    seller_type: isPrivate ? 'fsbo' : 'dealer',
    seller_name: seller,
    stock_no: isPrivate ? null : `${seller.charAt(0)}${dice.between(10_000, 99_999)}`,
    vdp_url: `${world.origin}/outside/${site}/${vin}`,
    inventory_type: isNew ? 'new' : 'used',
    carfax_1_owner: isNew || dice.chance(55 - level * 5),
    carfax_clean_title: dice.chance(88),
    first_seen_at_date: daysFromNow(offer.firstSeen).toISOString(),
    last_seen_at_date: daysFromNow(offer.lastSeen).toISOString(),
    source: isPrivate ? 'local-classifieds.test' : site,
    build: {
      year,
      make: model.make,
      model: model.model,
      trim: trim.style,
      engine: options['engine'] ?? null,
    },
    dealer: {
      name: seller,
      city: place.city,
      state: place.state,
      website: isPrivate ? null : site,
      phone: `(${place.areaCode}) 555-0${dice.between(100, 199)}`,
    },
    media: { photo_links: addresses },
    photo_url: addresses[0] ?? null,
    extra: { seller_comments: commentsOf(trim, seller, dice) },
    isActive: offer.isActive,
    place,
    options,
  };
}

function sellerOf(dice: Dice, { make }: Model, { city }: Place): string {
  return dice.chance(40) ? `${city} ${make}` : `${city} ${dice.pick(GROUPS)}`;
}

function optionsOf({ model, level }: Trim, dice: Dice): Record<string, string> {
  const isElectric = model.make === 'Tesla' || model.model === 'EX60' || model.model === 'Ocean';
  const isLarge = model.body === 'truck' || model.price > 60_000;
  // Drawn for a large electric vehicle too, though the result is then replaced by 'Electric
  // Motor'.
  const engine = isLarge
    ? dice.pick(['3.5L V6', '5.0L V8'])
    : level > 1
      ? '2.0L I4 Turbo'
      : '2.0L I4';
  // The values are text, numbers included. Cylinders follow the engine: '3.5L V6' gives '6', and
  // '2.0L I4' has no V and falls back to '4'.
  return {
    drivetrain: dice.pick(isLarge || model.body === 'suv' ? ['AWD', '4WD', 'FWD'] : ['FWD', 'AWD']),
    transmission: dice.chance(95) ? 'Automatic' : 'Manual',
    cylinders: isElectric ? '0' : (/V(\d)/.exec(engine)?.[1] ?? '4'),
    body_type:
      model.body === 'suv' ? 'SUV' : model.body.charAt(0).toUpperCase() + model.body.slice(1),
    body_subtype: SUBTYPES[model.body] ?? 'Standard',
    doors: model.body === 'coupe' || model.body === 'convertible' ? '2' : '4',
    engine: isElectric ? 'Electric Motor' : engine,
    powertrain_type: isElectric ? 'BEV' : dice.chance(15) ? 'HEV' : 'Combustion',
  };
}

const commentsOf = ({ year, model, style }: Trim, seller: string, dice: Dice): string =>
  [
    `${year} ${model.make} ${model.model} ${style}.`,
    dice.pick([
      'Fresh service, new front brakes and a full tank.',
      'One key, small scratch on the rear bumper, priced accordingly.',
      'Local trade, always garaged, all records in the glove box.',
    ]),
    `Call ${seller} today: we take trades and deliver within 100 miles.`,
  ].join(' ');

/**
 * Where a vehicle was on offer before, the newest first. The last digit of its number decides:
 * 0 never was, 1 is with a private seller, 2 was last seen long ago; all others had dealers.
 */
function pastListings(world: World, vin: string): StoredListing[] {
  const trim = decodeVin(vin)[0]?.trim;
  const digit = Number(vin.at(-1));
  if (!trim || digit === 0) return [];
  // The seed depends on the vehicle alone, so asking again yields the same sellers and prices, and
  // an id found in the history can be looked up later.
  const dice = new Dice(Number(vin.slice(-6)) + trim.gid);
  const usual = valuationOf(trim, UNITED_STATES).basemiles ?? 0;
  // Days since the latest sighting: 200 for digit 2, 35 for 7 to 9, and 5 for the rest.
  const newest = digit === 2 ? 200 : 5 + (digit > 6 ? 30 : 0);
  const home = dice.pick(PLACES);
  const next = dice.pick(PLACES);
  // Each step back is 260 days and a listing lasts 70 at most, so periods do not overlap. Miles
  // drop by 24 percent of the usual figure a step, 50,000 then 38,000, but not below 900.
  return range(0, Math.min(3, 1 + (digit % 4))).map((number) =>
    listing(world, dice, {
      id: `${vin}-${number}`,
      vin,
      trim,
      isActive: false,
      isPrivate: digit === 1 && number === 0,
      place: number < 2 ? home : next,
      lastSeen: -newest - number * 260,
      firstSeen: -newest - number * 260 - dice.between(8, 70),
      miles: Math.max(900, Math.round(usual * (1 - number * 0.24))),
    }),
  );
}

export function historyOf(world: World, vin: string): VinHistoryRecord[] {
  const trim = decodeVin(vin)[0]?.trim;
  // Found only if the number belongs to a generated listing of its model year; a sold one counts
  // as well.
  const present = trim && listingsOf(world, trim.model, trim.year).find((one) => one.vin === vin);
  // The market's own listing goes before the earlier ones to keep the newest first. A number that
  // cannot be decoded gives an empty history.
  return [...(present ? [present] : []), ...pastListings(world, vin)].map((one) => ({
    id: one.id,
    seller_type: one.seller_type ?? null,
    seller_name: one.seller_name ?? null,
    first_seen_at_date: one.first_seen_at_date ?? null,
    last_seen_at_date: one.last_seen_at_date ?? null,
    status_date: one.last_seen_at_date ?? null,
    source: one.source ?? null,
    price: one.price ?? null,
    miles: one.miles ?? null,
    dom: one.dom ?? null,
    dom_active: one.dom_active ?? null,
    zip: one.place.postal,
    city: one.place.city,
    state: one.place.state,
  }));
}
