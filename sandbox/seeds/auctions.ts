/*
 * Builds the auction side of the sandbox: houses with their next sale, a run list that fills the
 * lanes of each house with random vehicles, and the sales that a user has already opened. The run
 * list follows from the lane counts of the houses. Once it is complete, some entries are rewritten
 * so that appraisals which name an auction run find their own vehicle there. Vehicles come from
 * the catalogue, and their ids run on across all houses.
 */
import { PAINTS } from '../core/car-picture.ts';
import { day, daysFromNow } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { appraisals } from './appraisals.ts';
import { MODELS, findTrim, trimsOf, type Trim } from './catalogue.ts';
import { findPlace, type Place } from './places.ts';
import { makeVin } from './vins.ts';

/** An auction house, which sells once a week. Its lists count from today. */
export interface AuctionHouse {
  id: number;
  location_code: string;
  location_name: string;
  operated_by: string;
  address1: string;
  place: Place;
  /** The next sale. */
  sale_date: string;
  /**
   * Number of runs by lane number. Object keys are text, so the run list gets its lane numbers as
   * strings.
   */
  lanes: Record<string, number>;
}

export interface RunListVehicle {
  id: number;
  house_id: number;
  sale_date: string;
  lane_number: string;
  run_number: string;
  vin: string;
  ph_guid: string | null;
  year: number;
  make: string;
  model: string;
  trim: string;
  mileage: number | null;
  condition_grade_num_decimal: number | null;
  exterior_color: string;
  images: { smallUrl: string; largeUrl: string }[];
  cr_url: string | null;
}

/** A sale that somebody has opened. */
export interface SaleView {
  id: number;
  user_id: number;
  house_id: number;
  sale_date: string;
  /** The order in which sales were opened. */
  seen: number;
}

/**
 * Models with projected prices stay in, unlike in the everyday appraisals, which take current
 * prices only.
 */
const SOLD = MODELS.filter(({ prices }) => prices !== 'none');

type Row = [
  code: string,
  name: string,
  company: string,
  street: string,
  town: string,
  days: number,
];

/**
 * The last column counts the days until the next sale, 0 being today. Ids follow the position,
 * from 401, and saleViews and addAppraisedVehicles name houses by id, so a new house belongs at
 * the end.
 */
const HOUSES: Row[] = [
  ['OVAA', 'Ohio Valley Auto Auction', 'Manheim', '4700 Groveport Rd', 'Columbus', 2],
  ['MIAM', 'Miami Valley Dealer Exchange', 'AuctionEdge', '210 Needmore Rd', 'Dayton', 0],
  ['LAKE', 'Lake Erie Auto Auction', 'Manheim', '1900 Harvard Ave', 'Cleveland', 1],
  ['QUEE', 'Queen City Auto Exchange', 'AuctionEdge', '88 Spring Grove Ave', 'Cincinnati', 2],
  ['DETR', 'Motor City Dealer Auction', 'Manheim', '600 Wyoming St', 'Detroit', 3],
  ['KEYS', 'Keystone Auto Auction', 'Manheim', '31 Carson St', 'Pittsburgh', 4],
  ['WIND', 'Windy City Auto Auction', 'AuctionEdge', '4400 Pulaski Rd', 'Chicago', 6],
  ['MAPL', 'Maple Leaf Auto Auction', 'Manheim', '75 Dundas St E', 'Mississauga', 5],
];

export const auctionHouses = collection<AuctionHouse>('auction-houses', (world) =>
  HOUSES.map(([location_code, location_name, operated_by, address1, town, days], index) => {
    const place = findPlace(town);
    // Seeding stops here rather than go on with a house that has no place.
    if (!place) throw new Error(`Nobody knows where ${town} is.`);
    const sale_date = day(world, daysFromNow(days));
    // The first house is large enough for several pages of lanes and runs.
    const lanes = index === 0 ? largeHouse() : { 1: 64, 2: 58, 3: 41 };
    const id = 401 + index;
    return { id, location_code, location_name, operated_by, address1, place, sale_date, lanes };
  }),
);

function largeHouse(): Record<string, number> {
  // Lane 14 is the long one. The others have between 13 and 41 runs without any dice: lane 5 gets
  // 12 plus the remainder of 35 by 30, so 17. Together that makes 800 vehicles.
  const lanes = range(1, 20).map((lane) => [lane, lane === 14 ? 280 : 12 + ((lane * 7) % 30)]);
  return Object.fromEntries(lanes);
}

export const runList = collection<RunListVehicle>('run-list', (world) => {
  const dice = new Dice(88_04);
  // Raised before use, so the first vehicle is 890001. With 800 runs in the first house and 163 in
  // each of the other seven, the last is 891941.
  let id = 890_000;
  const all = world
    .use(auctionHouses)
    .all.flatMap((house) =>
      Object.entries(house.lanes).flatMap(([lane, runs]) =>
        range(1, runs).map((run) => vehicle(world, dice, house, { id: ++id, lane, run })),
      ),
    );
  // Has to wait until the list is complete, since it changes entries in place and adds none.
  addAppraisedVehicles(world, all);
  return all;
});

/**
 * Opened in the order of the list, so house 401 is the latest one seen.
 */
export const saleViews = collection<SaleView>('sale-views', (world) =>
  [403, 401].map((house_id, index) => ({
    id: index + 1,
    user_id: 1,
    house_id,
    sale_date: world.use(auctionHouses).get(house_id)?.sale_date ?? '',
    seen: index + 1,
  })),
);

function vehicle(
  world: World,
  dice: Dice,
  house: AuctionHouse,
  place: { id: number; lane: string; run: number },
): RunListVehicle {
  const trim = anyTrim(dice);
  // Goes into the mileage: a vehicle three years old has between 35400 and 44400.
  const age = Math.max(0, new Date().getFullYear() - trim.year);
  const color = dice.pick(Object.keys(PAINTS));
  // The remainders spread the gaps over a lane: runs 5, 34 and 63 have no catalogue number, runs
  // 9, 26 and 43 no pictures, and every fourth run no report. Grades lie between 1.4 and 5.0.
  return {
    id: place.id,
    house_id: house.id,
    sale_date: house.sale_date,
    lane_number: place.lane,
    run_number: String(place.run),
    vin: makeVin(trim, place.id),
    // The auction couldn't tell which vehicle of the catalogue it is.
    ph_guid: place.run % 29 === 5 ? null : String(trim.gid),
    ...description(trim),
    mileage: dice.chance(3) ? null : 900 + age * 11_500 + dice.between(0, 9_000),
    condition_grade_num_decimal: dice.chance(8) ? null : dice.between(14, 50) / 10,
    exterior_color: color.charAt(0).toUpperCase() + color.slice(1),
    images: place.run % 17 === 9 ? [] : photosOf(world, trim, color, place.id),
    cr_url: place.run % 4 ? `${world.origin}/outside/auction-report/${place.id}` : null,
  };
}

function photosOf(world: World, trim: Trim, color: string, id: number) {
  return ['three-quarter', 'side', 'rear-quarter'].map((angle) => {
    // The id gives each vehicle addresses of its own. As it already opens the query, the large
    // version can be appended with an ampersand.
    const address = `${world.origin}/photos/cars/${trim.model.body}/${color}/${angle}.svg?run=${id}`;
    return { smallUrl: address, largeUrl: `${address}&large=1` };
  });
}

function anyTrim(dice: Dice): Trim {
  const year = new Date().getFullYear() - dice.between(0, 11);
  const trims = trimsOf(dice.pick(SOLD), year);
  // Rolls year and model again when the model wasn't sold in that year.
  return trims.length ? dice.pick(trims) : anyTrim(dice);
}

const description = ({ year, style, model }: Trim) => ({
  year,
  make: model.make,
  model: model.model,
  trim: style,
});

/** Appraisals that were made from a vehicle of the list find it there. */
function addAppraisedVehicles(world: World, list: RunListVehicle[]): void {
  for (const { auction, vin, gid } of world.use(appraisals).all) {
    const trim = findTrim(gid);
    // Only the first house is searched. An appraisal without an auction has no lane to compare, so
    // it finds no entry and is skipped below.
    const entry = list.find(
      ({ house_id, lane_number, run_number }) =>
        house_id === 401 && lane_number === auction?.lane && run_number === auction.run,
    );
    if (!auction?.id || !trim || !vin || !entry) continue;
    // Id, VIN and trim now come from the appraisal, while lane, run, mileage and color stay as
    // they were rolled.
    const fields = { id: Number(auction.id), ph_guid: String(trim.gid), vin };
    Object.assign(entry, fields, description(trim));
  }
}
