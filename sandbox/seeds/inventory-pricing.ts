import { Dice } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { findTrim } from './catalogue.ts';
import { dealers } from './dealers.ts';
import { stock, type StockVehicle } from './stock.ts';
import { tags } from './tags.ts';
import { depreciationOf, marketOf, tradeValue } from './vehicles.ts';

/** What the dealership's inventory knows of a vehicle in stock, under that vehicle's number. */
export interface InventoryItem {
  id: number;
  image_count: number;
  /** 1 none, 2 not enough, 3 some to be taken again, 4 to be approved, 5 approved. */
  image_status: number;
  disposition: 'open' | 'retail' | 'wholesale' | 'cpo' | null;
  /** A sale is under way. */
  read_only: boolean;
  /** Dollars a day. */
  depreciation: number;
  /** What it would fetch today, less what it cost. */
  water: number;
  mds: number;
  /** The price in percent of the market's. */
  ptm: number;
  tags: string[];
}

const ENOUGH_PHOTOS = 8;

/** The cases that `inventory.ts` names, as far as the list shows them. */
const FIXED: Record<number, Partial<InventoryItem>> = {
  1: { image_count: 12, image_status: 5, disposition: 'retail', read_only: false },
  2: { image_count: 0, image_status: 1, read_only: false },
  3: { image_count: 9, image_status: 3, read_only: false },
  4: { image_count: 10, image_status: 5, read_only: true },
  5: { read_only: false },
  6: { read_only: false },
  40: { image_count: 8, image_status: 4, disposition: 'open', read_only: false },
};

export const inventoryItems = collection<InventoryItem>('inventory-items', (world) => {
  const dice = new Dice(2611);
  return world.use(stock).all.map((vehicle) => item(world, dice, vehicle));
});

function item(world: World, dice: Dice, vehicle: StockVehicle): InventoryItem {
  const { id, dealer_id, gid, cost } = vehicle;
  const trim = findTrim(gid);
  const dealer = world.use(dealers).get(dealer_id);
  const market = dealer && marketOf(dealer);
  const worth = trim && market ? tradeValue(trim, market) : cost;
  const image_count = dice.chance(12) ? 0 : dice.between(1, 26);
  const names = world
    .use(tags)
    .filter((tag) => tag.dealer_id === dealer_id && tag.status === 1)
    .map(({ name }) => name);
  return {
    id,
    image_count,
    image_status: photoStatus(image_count, dice),
    disposition: dice.chance(8) ? null : dice.chance(80) ? 'retail' : 'wholesale',
    read_only: dice.chance(7),
    depreciation: trim && market ? depreciationOf(trim, market).depreciation : 0,
    water: Math.round(worth - cost),
    mds: dice.between(8, 140),
    ptm: dice.between(82, 124),
    tags: names.length && dice.chance(30) ? [dice.pick(names)] : [],
    ...FIXED[id],
  };
}

function photoStatus(count: number, dice: Dice): number {
  if (!count) return 1;
  if (count < ENOUGH_PHOTOS) return 2;
  return dice.chance(60) ? 5 : dice.between(3, 4);
}
