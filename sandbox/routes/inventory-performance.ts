import { notFound } from '../core/answers.ts';
import { hoursFromNow } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { routes } from '../core/routes.ts';
import { findTrim, vehicleName } from '../seeds/catalogue.ts';
import { depreciationOf, marketOf, valuationOf } from '../seeds/vehicles.ts';
import { makeVin } from '../seeds/vins.ts';

/** Brontide API: how units of one trim sell at the dealership. */

export default routes({
  'GET /brontide/api/inventory/items/guid/:gid/performance/': ({ params, query, dealer, url }) => {
    const trim = findTrim(params.gid);
    if (!trim) throw notFound();
    const isSold = query.get('status') === 'sold';
    // Some trims have never been sold.
    const count = isSold ? (trim.level === 0 ? 0 : 12) : 10;
    const dice = new Dice(trim.gid + (isSold ? 1 : 0));
    const market = marketOf(dealer);
    const valuation = valuationOf(trim, market);
    const { depreciation } = depreciationOf(trim, market);
    const units = range(1, count).map((serial) => ({
      vin: makeVin(trim, 700_000 + serial),
      ...vehicleName(trim),
      odometer: dice.between(8_000, 90_000),
      retail_price: (valuation.retail ?? 0) + dice.between(-8, 8) * 100,
      target_trade: valuation.trade,
      days_on_lot: dice.between(2, 140),
      inventory_days: dice.between(20, 70),
      current_inventory: 10,
      market_day_supply: dice.between(25, 95),
      price_to_market: dice.between(92, 108),
      depreciation,
      scarcity: dice.between(4, 20) / 10,
      modified: hoursFromNow(-dice.between(1, 400)).toISOString(),
      thumbnail: `${url.origin}/photos/cars/${trim.model.body}/silver/side.svg`,
    }));
    const inventory = units.filter(({ vin }) => vin !== query.get('exclude_vin'));
    return { inventory, plot_data: [daysInStock(inventory.map(({ days_on_lot }) => days_on_lot))] };
  },
});

/** A label, then how many units stood up to 15, 30 … 120 days and longer. */
function daysInStock(days: number[]): number[] {
  const counts = Array.from<number>({ length: 9 }).fill(0);
  for (const count of days) {
    const column = Math.min(8, Math.floor((count - 1) / 15));
    counts[column] = (counts[column] ?? 0) + 1;
  }
  return [0, ...counts];
}
