/*
 * Holds the words KBB uses for conditions, markets and retail prices, and derives from them the
 * keys under which prices are looked up. `KBB_VALUES` crosses the markets with the conditions and
 * adds the retail prices, which have no condition of their own. A changed abbreviation therefore
 * changes the lookup keys too.
 */
import type { BookEntry, MarketCondition } from '../model/packaged-valuation';

/**
 * The abbreviation is the value in lower case unless given. 'Very Good' brings its own, since
 * lower-casing would leave the space in it.
 */
const entry = (label: string, value: string, abbreviation = value.toLowerCase()): BookEntry => ({
  label,
  value,
  short: label,
  abbreviation,
});

export const KBB_CONDITIONS = [
  entry('fair', 'Fair'),
  entry('good', 'Good'),
  entry('veryGood', 'Very Good', 'verygood'),
  entry('excellent', 'Excellent'),
];

export const KBB_MARKETS = [
  entry('auction', 'Auction'),
  { ...entry('tradeIn', 'Tradein'), short: 'tradein' },
];

export const KBB_SALES_TYPES = [entry('retail', 'Retail')];

/**
 * Lower-cased, each of these values is a whole lookup key by itself, such as `lendingvalue`, with
 * no market before it.
 */
export const KBB_RETAIL_TYPES = [
  entry('lendingvalue', 'lendingValue'),
  entry('fairpurchaseprice', 'fairPurchasePrice'),
  entry('typicallistingprice', 'typicalListingPrice'),
];

/**
 * `toReversed` makes a copy, so the best condition comes first here while `KBB_CONDITIONS` keeps
 * its order. For the auction, 'Very Good' gives the label `kbbAuctionVeryGood`, the value
 * `Auction-Very Good` and the key `auctionvalueverygood`.
 */
const pairsOf = (market: string, label: string, key: string): MarketCondition[] =>
  KBB_CONDITIONS.toReversed().map(({ value, abbreviation }) => ({
    label: `${label}${value.replace(' ', '')}`,
    value: `${market}-${value}`,
    key: `${key}value${abbreviation}`,
  }));

export const KBB_MARKET_CONDITIONS: MarketCondition[] = [
  ...pairsOf('Auction', 'kbbAuction', 'auction'),
  ...pairsOf('Trade In', 'kbbTradein', 'tradein'),
  { label: 'kbbRetailLendingValue', value: 'Retail-Lending Value', key: 'lendingvalue' },
  {
    label: 'kbbRetailTypicalListingPrice',
    value: 'Retail-Typical Listing Price',
    key: 'typicallistingprice',
  },
  {
    label: 'kbbRetailFairPurchasePrice',
    value: 'Retail-Fair Purchase Price',
    key: 'fairpurchaseprice',
  },
];

/** Where each price of the reply stands in the tables. */
export const KBB_VALUES = [
  ...KBB_MARKETS.flatMap(({ abbreviation: market }) =>
    KBB_CONDITIONS.map(({ abbreviation: condition }) => ({
      key: `${market}value${condition}`,
      market,
      condition,
      conditions: KBB_CONDITIONS,
      markets: KBB_MARKETS,
    })),
  ),
  ...KBB_RETAIL_TYPES.map(({ abbreviation: condition }) => ({
    key: condition,
    market: 'retail',
    condition,
    conditions: KBB_RETAIL_TYPES,
    markets: KBB_RETAIL_TYPES,
  })),
];

export const KbbError = {
  ZIPCODE_REQUIRED: 'VehicleService.zipCode.required',
  INVALID_ZIPCODE: 'VehicleService.InvalidZipCode',
  VEHICLEID_REQUIRED: 'VehicleService.vehicleId.required',
} as const;
