import type { Call } from '../core/call.ts';
import { among, between, paginate, search, sort } from '../core/lists.ts';
import { askInventory } from '../core/rights.ts';
import { routes } from '../core/routes.ts';
import { findTrim } from '../seeds/catalogue.ts';
import { autocheckStatus, carfaxIcon, historyOf, isBad } from '../seeds/histories.ts';
import { inventoryDetails, totalCost } from '../seeds/inventory.ts';
import { inventoryItems } from '../seeds/inventory-pricing.ts';
import { stock, type StockVehicle } from '../seeds/stock.ts';
import { marketOf } from '../seeds/vehicles.ts';

/** Brontide API: the dealership's inventory. */

export default routes({
  'GET /brontide/api/inventory/items/': (call) => {
    askInventory(call);
    return paginate(findRows(call), call.url);
  },
});

const DAY = 86_400_000;
const MILES_PER_KILOMETRE = 0.621371;
const SEARCHED = ['stock_number', 'vin', 'year', 'make', 'model', 'style'];
const DAY_BUCKETS = [15, 30, 45, 60, 75, 90, 105, 120, 135];
const PRICE_BUCKETS = [85, 90, 95, 100, 105, 110, 115, 120, 125];

function findRows(call: Call) {
  const { query, world, dealer } = call;
  const isSold = query.get('status') === 'sold';
  let rows = world
    .use(stock)
    .filter((vehicle) => vehicle.dealer_id === dealer.id && !!vehicle.sold === isSold)
    .map((vehicle) => toRow(call, vehicle));
  for (const field of ['make', 'model', 'image_status'])
    rows = among(rows, field, query.get(field));
  for (const field of ['year', 'odometer', 'retail_price', 'image_count'])
    rows = between(rows, field, query.get(`${field}_min`), query.get(`${field}_max`));
  if (query.get('certified') === 'true') rows = rows.filter(({ certified }) => certified);
  const pending = query.get('has_transaction');
  if (pending) rows = rows.filter(({ read_only }) => String(read_only) === pending);
  const names = query.get('tags')?.split(',').filter(Boolean) ?? [];
  if (names.length) rows = rows.filter((row) => row.tags.some((name) => names.includes(name)));
  rows = inBuckets(rows, query.get('dom'), ({ days_on_lot }) => days_on_lot, DAY_BUCKETS);
  rows = inBuckets(rows, query.get('mds'), ({ mds }) => mds, DAY_BUCKETS);
  rows = inBuckets(rows, query.get('ptm'), ({ ptm }) => ptm, PRICE_BUCKETS);
  for (const word of query.get('search')?.split(/\s+/) ?? []) rows = search(rows, word, SEARCHED);
  return sort(rows, `${query.get('sort_dir') === '1' ? '-' : ''}${query.get('sort_col') ?? 'id'}`);
}

type Row = ReturnType<typeof toRow>;

/** A bucket is named by its upper end; what lies beyond all of them is in the last one. */
function inBuckets(
  rows: Row[],
  chosen: string | null,
  valueOf: (row: Row) => number,
  buckets: number[],
): Row[] {
  if (!chosen) return rows;
  const wanted = chosen.split(',').map(Number);
  return rows.filter((row) => {
    const end = buckets.find((bucket) => valueOf(row) <= bucket) ?? buckets.at(-1);
    return end !== undefined && wanted.includes(end);
  });
}

function toRow({ world, dealer, url }: Call, vehicle: StockVehicle) {
  const { id, vin, gid, color, odometer, retail_price, arrived, sold } = vehicle;
  const item = world.use(inventoryItems).get(id);
  const details = world.use(inventoryDetails).get(id);
  const history = historyOf(vin);
  const body = findTrim(gid)?.model.body;
  const isInKilometres = marketOf(dealer).isCanadian;
  const until = sold ? Date.parse(sold) : Date.now();
  return {
    id,
    vin,
    guid: gid,
    appraisal_id: vehicle.appraisal_id,
    stock_number: vehicle.stock_number,
    year: vehicle.year,
    make: vehicle.make,
    model: vehicle.model,
    style: vehicle.style,
    odometer: isInKilometres ? Math.round(odometer * MILES_PER_KILOMETRE) : odometer,
    retail_price,
    profit: retail_price - (details ? totalCost(vehicle, details) : vehicle.cost),
    certified: vehicle.is_certified,
    created: arrived,
    days_on_lot: Math.round(((until - Date.parse(arrived)) / DAY) * 10) / 10,
    thumbnail: item?.image_count ? `${url.origin}/photos/cars/${body}/${color}/side.svg` : null,
    image_count: item?.image_count ?? 0,
    image_status: item?.image_status ?? 1,
    disposition: item?.disposition ?? null,
    read_only: item?.read_only ?? false,
    depreciation: item?.depreciation ?? 0,
    water: item?.water ?? 0,
    mds: item?.mds ?? 0,
    ptm: item?.ptm ?? 100,
    tags: item?.tags ?? [],
    carfax_icon: isInKilometres ? null : carfaxIcon(history),
    autocheck_status: autocheckStatus(history),
    badVhr: isBad(history) ? 1 : 0,
    kestrin_status: null,
  };
}
