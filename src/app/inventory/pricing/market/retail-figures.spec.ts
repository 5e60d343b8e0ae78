/*
 * Checks the figures read from a list price, the way back from a figure to a price, and the bounds
 * of the plot. The first two share one market of four competitors in no order of price. Each price
 * found by `listPriceFor` goes back through `retailFigures`, which must give the wanted figure
 * again.
 */
import { type InventoryPricingReply, plotBounds } from './inventory-pricing-data';
import { listPriceFor, retailFigures } from './retail-figures';

const stats = {
  count: 4,
  median_price: 20_000,
  median_odometer: 40_000,
  median_dom: 30,
  market_day_supply: 50,
};
const points = (...prices: number[]) => prices.map((price) => ({ price, mileage: 30_000 }));
const marketOf = (reply: InventoryPricingReply) => ({ ...reply, _ext: plotBounds(reply, {}) });
const market = marketOf({
  retail_price: 21_000,
  total_cost: 18_000,
  retail_plot_data: points(22_000, 17_000, 20_500, 19_500),
  current_market_stats: stats,
});

describe('the figures of a list price', () => {
  it('tell how it stands among the competitors', () => {
    // Three of the four competitors cost less than 21,000, so the rank is 4 of 5, a share of 0.8:
    // 80 percent, and 0.8 × 50 = 40 days. 21,000 / 20,000 is 105 percent, above the median and so
    // weak.
    expect(retailFigures(market)).toEqual({
      profit: 3_000,
      priceRank: 4,
      rankTotal: 5,
      projectedDom: 40,
      percentageOfMarket: 105,
      percentageToRanking: 80,
      strength: 'weak',
    });
  });

  it.each([
    ['profit', 500, 18_500],
    ['priceRank', 1, 16_999],
    ['priceRank', 3, 20_499],
    ['priceRank', 99, 22_001],
    ['projectedDom', 20, 19_499],
    ['percentageOfMarket', 98, 19_600],
    ['percentageToRanking', 40, 19_499],
  ] as const)('set the price: %s %i gives %i', (figure, wanted, price) => {
    // For 20 projected days the share is 20 / 50 = 0.4, which is rank 2 of 5; one below the second
    // cheapest, 19,500, gives 19,499.
    expect(listPriceFor[figure](market, wanted)).toBe(price);
    const reached = retailFigures({ ...market, retail_price: price })[figure];
    // Rank 99 is past the last competitor, so the price lands one above the dearest and reads back
    // as 5.
    expect(reached).toBe(Math.min(wanted, figure === 'priceRank' ? 5 : Infinity));
  });

  it('say nothing where there is no market', () => {
    const alone = marketOf({ retail_price: 21_000, total_cost: null });
    // The 1 that remains is `rankTotal`, which counts the vehicle itself.
    expect(Object.values(retailFigures(alone)).filter((figure) => figure !== null)).toEqual([1]);
    expect(Object.values(listPriceFor).map((priceFor) => priceFor(alone, 5))).toEqual(
      Object.values(listPriceFor).map(() => null),
    );
  });
});

describe('the bounds of the plot', () => {
  it.each([
    [{}, { target_auction: 20_000, mileage: 12_000 }, [0, 24_000, 0, 32_000]],
    [
      { retail_plot_data: points(18_500, 22_250) },
      { target_auction: 20_000, mileage: 30_000 },
      [16_000, 24_000, 10_000, 50_000],
    ],
    // One listing without a price mustn't take the others off the plot.
    [
      {
        retail_plot_data: [...points(18_500), { price: null as unknown as number, mileage: 9 }],
        wholesale_plot_data: points(15_000),
      },
      {},
      [15_000, 18_500, 30_000, 30_000],
    ],
  ])('of %j with the targets %j', (reply, targets, bounds) => {
    const { minPrice, maxPrice, minMiles, maxMiles, xAxisRange } = plotBounds(reply, targets);
    expect([minPrice, maxPrice, minMiles, maxMiles]).toEqual(bounds);
    expect(xAxisRange.length).toBeGreaterThan(1);
  });
});
