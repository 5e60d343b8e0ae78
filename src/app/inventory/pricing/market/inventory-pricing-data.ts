import { thousandsTicks } from '@app/core/utils/numbers';

/** What both searches of the market are asked with. Keys without a value are not sent. */
export interface InventoryPricingQuery {
  radius: number | null;
  postal_code: string | null;
  country: number | null;
  current_market: boolean | null;
  sold_market: true | null;
  sold_market_days: number | null;
  year: number | null;
  make: string | null;
  model: string | null;
  style: string | null;
  mileage: number | null;
  total_cost: number | null;
  retail_price: number | null;
  retail_profit: number | null;
  target_auction: number | null;
  target_trade: number | null;
  target_retail: number | null;
  limit: number;
  offset: number;
  ordering: string | null;
}

/** The vehicles for sale, or those sold lately, taken together. */
export interface MarketStats {
  count: number;
  median_price: number | null;
  median_odometer: number | null;
  median_dom: number | null;
  /** How long the vehicles on offer last at the pace at which they sell. */
  market_day_supply: number | null;
}

export interface PricingPlotPoint {
  price: number;
  mileage: number;
  /** In miles. */
  distance?: number | null;
  thumbnail?: string | null;
  year?: number | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
}

export interface InventoryPricingReply {
  wholesale_plot_data?: PricingPlotPoint[] | null;
  retail_plot_data?: PricingPlotPoint[] | null;
  current_market?: boolean | null;
  sold_market?: boolean | null;
  current_market_stats?: MarketStats | null;
  sold_market_stats?: MarketStats | null;
  mileage?: number | null;
  retail_price?: number | null;
  total_cost?: number | null;
  retail_price_recommendation?: number | null;
  wholesale_position?: string | null;
}

/** How a vehicle stands in its market. */
export interface InventoryPricingData extends InventoryPricingReply {
  _ext: PricingPlotBounds;
}

export type PricingPlotBounds = ReturnType<typeof plotBounds>;

const PRICE_TICKS = 9;
const MILES_TICKS = 5;
const MILES_AROUND = 20_000;

type Maybe = number | null | undefined;

export function plotBounds(
  reply: Pick<InventoryPricingReply, 'wholesale_plot_data' | 'retail_plot_data'>,
  target: { target_auction?: Maybe; target_retail?: Maybe; mileage?: Maybe },
) {
  const wholesale = boundsOf(reply.wholesale_plot_data, target.target_auction, target.mileage);
  const retail = boundsOf(reply.retail_plot_data, target.target_retail, target.mileage);
  const minPrice = Math.min(retail.minPrice, wholesale.minPrice);
  const maxPrice = Math.max(retail.maxPrice, wholesale.maxPrice);
  const minMiles = Math.min(retail.minMiles, wholesale.minMiles);
  const maxMiles = Math.max(retail.maxMiles, wholesale.maxMiles);
  return {
    minWholesalePrice: wholesale.minPrice,
    maxWholesalePrice: wholesale.maxPrice,
    minWholesaleMiles: wholesale.minMiles,
    maxWholesaleMiles: wholesale.maxMiles,
    minRetailPrice: retail.minPrice,
    maxRetailPrice: retail.maxPrice,
    minRetailMiles: retail.minMiles,
    maxRetailMiles: retail.maxMiles,
    minPrice,
    maxPrice,
    minMiles,
    maxMiles,
    xAxisRange: thousandsTicks(minPrice, maxPrice, PRICE_TICKS),
    yAxisRange: thousandsTicks(minMiles, maxMiles, MILES_TICKS),
  };
}

/** Points without a price or a mileage have no place on the plot. */
export function placeablePoints(
  points: readonly PricingPlotPoint[] | null | undefined,
): PricingPlotPoint[] {
  return (points ?? []).filter(
    ({ price, mileage }) => Number.isFinite(price) && Number.isFinite(mileage),
  );
}

function boundsOf(
  data: readonly PricingPlotPoint[] | null | undefined,
  targetPrice: Maybe,
  ownMileage: Maybe,
) {
  const points = placeablePoints(data);
  if (!points.length) {
    const price = targetPrice ?? 0;
    const miles = ownMileage ?? 0;
    return {
      minPrice: Math.round(price * 0.8),
      maxPrice: Math.round(price * 1.2),
      minMiles: Math.max(0, miles - MILES_AROUND),
      maxMiles: miles + MILES_AROUND,
    };
  }
  const prices = points.map(({ price }) => price);
  const miles = points.map(({ mileage }) => mileage);
  return {
    minPrice: Math.min(...prices),
    maxPrice: Math.max(...prices),
    minMiles: Math.min(...miles),
    maxMiles: Math.max(...miles),
  };
}
