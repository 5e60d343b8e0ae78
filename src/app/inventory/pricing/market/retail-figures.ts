import { compact } from '@app/core/utils/lists';
import type { InventoryPricingData, MarketStats } from './inventory-pricing-data';
import { VehiclePricingStrength } from './vehicle-pricing-state';

/** What a list price means among the competitors. Null where the market doesn't say. */
export interface RetailFigures {
  profit: number | null;
  /** The cheapest are sold first: the days until those up to this price are gone. */
  projectedDom: number | null;
  /** 1 is the cheapest. */
  priceRank: number | null;
  /** The competitors and the vehicle itself. */
  rankTotal: number;
  /** The price in percent of the median price. */
  percentageOfMarket: number | null;
  /** The rank in percent of all ranks. */
  percentageToRanking: number | null;
  strength: VehiclePricingStrength | null;
}

export function retailFigures(data: InventoryPricingData): RetailFigures {
  const { retail_price: price, total_cost } = data;
  const prices = competitorPrices(data);
  const rankTotal = prices.length + 1;
  const hasRank = price != null && prices.length > 0;
  const priceRank = hasRank ? prices.filter((other) => other < price).length + 1 : null;
  const share = priceRank && priceRank / rankTotal;
  const { median_price, market_day_supply } = statsOf(data) ?? {};
  const ofMarket = price != null && median_price ? price / median_price : null;
  return {
    profit: price == null || total_cost == null ? null : price - total_cost,
    projectedDom: share && market_day_supply ? Math.round(share * market_day_supply) : null,
    priceRank,
    rankTotal,
    percentageOfMarket: ofMarket && Math.round(ofMarket * 100),
    percentageToRanking: share && Math.round(share * 100),
    strength: strengthOf(ofMarket),
  };
}

function strengthOf(ofMarket: number | null): VehiclePricingStrength | null {
  if (ofMarket === null) return null;
  return ofMarket <= 1 ? VehiclePricingStrength.STRONG : VehiclePricingStrength.WEAK;
}

type ListPrice = (data: InventoryPricingData, wanted: number) => number | null;

/** The way back: the list price that gives a vehicle the wanted figure. */
export const listPriceFor = {
  profit: ({ total_cost }, profit) => (total_cost == null ? null : total_cost + profit),

  projectedDom(data, days) {
    const supply = statsOf(data)?.market_day_supply;
    return supply ? priceOfShare(data, days / supply) : null;
  },

  priceRank(data, rank) {
    const prices = competitorPrices(data);
    const overtaken = prices[Math.max(rank, 1) - 1];
    if (overtaken !== undefined) return overtaken - 1;
    const dearest = prices.at(-1);
    return dearest === undefined ? null : dearest + 1;
  },

  percentageOfMarket(data, percent) {
    const median = statsOf(data)?.median_price;
    return median ? Math.round((median * percent) / 100) : null;
  },

  percentageToRanking: (data, percent) => priceOfShare(data, percent / 100),
} satisfies Record<string, ListPrice>;

function priceOfShare(data: InventoryPricingData, share: number): number | null {
  const rankTotal = competitorPrices(data).length + 1;
  return listPriceFor.priceRank(data, Math.round(share * rankTotal));
}

/** The vehicles for sale are the ones to beat; without them, those sold lately. */
function statsOf(data: InventoryPricingData): MarketStats | null | undefined {
  return data.current_market_stats?.count ? data.current_market_stats : data.sold_market_stats;
}

function competitorPrices({ retail_plot_data }: InventoryPricingData): number[] {
  return compact(retail_plot_data?.map(({ price }) => price)).sort((a, b) => a - b);
}
