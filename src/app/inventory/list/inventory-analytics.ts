/** By what the list groups its vehicles; the empty text stands for nothing. */
export const InventoryAnalyticsType = {
  DAYS_ON_MARKET: 'dom',
  MARKET_DAY_SUPPLY: 'mds',
  PRICE_TO_MARKET: 'ptm',
} as const;

/**
 * `as const` keeps the exact texts as types, so a comparison with a mistyped one does not compile.
 */
export const InventoryAnalyticsSubtype = { CURRENT: 'current', SOLD: 'sold' } as const;

export const analyticsTypeChoices = [
  { id: InventoryAnalyticsType.DAYS_ON_MARKET, label: 'dom' },
  { id: InventoryAnalyticsType.MARKET_DAY_SUPPLY, label: 'marketDaySupply' },
  { id: InventoryAnalyticsType.PRICE_TO_MARKET, label: 'priceToMarket' },
];

export interface AnalyticsBucket {
  label: string;
  /** The upper end; the back end knows the open buckets by the next step. */
  value: number;
}

/**
 * A group is known by its last day: 30 stands for 16-30. The open group has no last day and takes
 * the next step of 15 instead, 120 + 15 = 135.
 */
const dayBuckets: AnalyticsBucket[] = [
  { label: '1-15', value: 15 },
  { label: '16-30', value: 30 },
  { label: '31-45', value: 45 },
  { label: '46-60', value: 60 },
  { label: '61-75', value: 75 },
  { label: '76-90', value: 90 },
  { label: '91-105', value: 105 },
  { label: '106-120', value: 120 },
  { label: '121+', value: 135 },
];

/**
 * The steps are 5 wide here, so the open group at the end gets 120 + 5 = 125, while the one at the
 * start keeps its bound, 85.
 */
const priceToMarketBuckets: AnalyticsBucket[] = [
  { label: '<85', value: 85 },
  { label: '85-90', value: 90 },
  { label: '91-95', value: 95 },
  { label: '96-100', value: 100 },
  { label: '101-105', value: 105 },
  { label: '106-110', value: 110 },
  { label: '111-115', value: 115 },
  { label: '116-120', value: 120 },
  { label: '120+', value: 125 },
];

/**
 * Accepts any text, as the type may come from a link. Null, the empty text and unknown types give
 * an empty list, which `linkedFilters` uses as its check. The lists are shared, so callers must
 * not change them.
 */
export function bucketsOf(type: string | null): AnalyticsBucket[] {
  switch (type) {
    case InventoryAnalyticsType.DAYS_ON_MARKET:
    case InventoryAnalyticsType.MARKET_DAY_SUPPLY:
      return dayBuckets;
    case InventoryAnalyticsType.PRICE_TO_MARKET:
      return priceToMarketBuckets;
    default:
      return [];
  }
}
