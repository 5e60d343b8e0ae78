/*
 * Fills the lot of each dealership with current and sold vehicles. Acquired appraisals that have a
 * VIN come first, and random trims make up the rest of the number. Building the collection also
 * writes to those appraisals, which learn the id of their stock vehicle. One Dice with a fixed
 * seed serves all dealerships in turn, so an additional roll anywhere shifts the values of the
 * vehicles after it.
 */
import { hoursFromNow } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { PAINTS } from '../core/car-picture.ts';
import type { StoredAppraisal } from './appraisal-draft.ts';
import { appraisals } from './appraisals.ts';
import {
  lastYear,
  MODELS,
  findTrim,
  vehicleName,
  trimsOf,
  type Trim,
  type VehicleName,
} from './catalogue.ts';
import { dealers, type Dealer } from './dealers.ts';
import { marketOf, tradeValue, valuationOf } from './vehicles.ts';
import { makeVin } from './vins.ts';

/**
 * A vehicle on a dealership's lot. Inventory, wholesale, markets and dashboards all tell of these;
 * what only one of them knows belongs into a collection of its own, under the same number.
 */
export interface StockVehicle extends VehicleName {
  /**
   * Counts on across the dealerships, so it is unique in the whole collection.
   */
  id: number;
  dealer_id: number;
  /** The appraisal with which the dealership bought it. */
  appraisal_id: number | null;
  stock_number: string;
  vin: string;
  gid: number;
  /** A name of `PAINTS`. */
  color: string;
  odometer: number;
  cost: number;
  retail_price: number;
  is_certified: boolean;
  arrived: string;
  sold: string | null;
}

/** Current and sold vehicles; the other dealerships have a dozen. */
const SIZES: Record<number, [current: number, sold: number]> = {
  101: [130, 40],
  102: [45, 12],
  103: [32, 8],
  104: [24, 6],
};
const USUAL_SIZE: [number, number] = [12, 3];
const DAY = 24;

export const stock = collection<StockVehicle>('stock', (world) => {
  const dice = new Dice(4711);
  let id = 0;
  return world.use(dealers).all.flatMap((dealer) => {
    const [current, sold] = SIZES[dealer.id] ?? USUAL_SIZE;
    const bought = boughtBy(world, dealer);
    // Numbers above the current size are sold: dealership 101 has 1 to 130 on the lot and 131 to
    // 170 sold. The purchases take the lowest numbers, and those beyond the total get no vehicle.
    return range(1, current + sold).map((number) =>
      vehicle(world, dice, dealer, ++id, bought[number - 1], number > current),
    );
  });
});

const boughtBy = (world: World, dealer: Dealer): StoredAppraisal[] =>
  world
    .use(appraisals)
    .filter(({ dealerId, is_acquired, vin }) => dealerId === dealer.id && !!is_acquired && !!vin);

function vehicle(
  world: World,
  dice: Dice,
  dealer: Dealer,
  id: number,
  appraisal: StoredAppraisal | undefined,
  isSold: boolean,
): StockVehicle {
  const trim = findTrim(appraisal?.gid) ?? anyTrim(dice);
  const market = marketOf(dealer);
  const worth = tradeValue(trim, market);
  const usual = valuationOf(trim, market).basemiles ?? 0;
  // At least two days, so that a sale, at most days - 1 days ago, falls after the arrival.
  const days = dice.between(2, 140);
  // A purchase price of 0 counts as missing too. The substitute starts at 92 percent of the worth:
  // with 20_000 and a roll of 0.5 it is 0.99 of it, 19_800.
  const cost = appraisal?.purchase_price || round(worth * (0.92 + dice.next() * 0.14));
  const paint = appraisal?.color?.color?.toLowerCase() ?? '';
  // Closes the link in the other direction, from the appraisal to the stock vehicle.
  if (appraisal) appraisal.inventory_item_id = id;
  return {
    id,
    dealer_id: dealer.id,
    appraisal_id: appraisal?.id ?? null,
    stock_number: `${dealer.name.charAt(0)}${20_000 + id}`,
    vin: appraisal?.vin ?? makeVin(trim, 10_000 + id),
    gid: trim.gid,
    ...vehicleName(trim),
    color: paint in PAINTS ? paint : dice.pick(Object.keys(PAINTS)),
    odometer: appraisal?.odometer ?? Math.round(usual * (0.4 + dice.next())),
    cost,
    retail_price: round(cost * (1.04 + dice.next() * 0.2)),
    is_certified: trim.year > lastYear() - 6 && dice.chance(30),
    arrived: hoursFromNow(-days * DAY).toISOString(),
    sold: isSold ? hoursFromNow(-dice.between(0, days - 1) * DAY).toISOString() : null,
  };
}

function anyTrim(dice: Dice): Trim {
  const model = dice.pick(
    MODELS.filter(({ prices, make }) => prices === 'current' && make !== 'Test'),
  );
  // Reaches back at most eleven years from the newest year, but not before the model's first. A
  // model of 2015 to 2020 gives 2015 to 2020 when lastYear() is 2026.
  const newest = Math.min(model.lastYear, lastYear() - 1);
  return dice.pick(trimsOf(model, dice.between(Math.max(model.firstYear, newest - 11), newest)));
}

/**
 * To the nearest 50, so 18_430 becomes 18_450.
 */
const round = (amount: number) => Math.round(amount / 50) * 50;
