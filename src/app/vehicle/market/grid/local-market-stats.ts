/** What the vehicles of the last search have in common. Null while it isn't known. */
export interface LocalMarketStats {
  /** Dollars. */
  medianPrice: number | null;
  medianPriceDisplay: string | null;
  /** Kilometers when the search is limited to Canada, else miles. */
  medianMiles: number | null;
  medianMilesDisplay: string | null;
  medianDom: number | null;
  /** Days, or the text for "not available". */
  marketDaySupply: number | string | null;
}

export const LocalMarketStats = {
  create: (partial: Partial<LocalMarketStats> = {}): LocalMarketStats => ({
    medianPrice: null,
    medianPriceDisplay: null,
    medianMiles: null,
    medianMilesDisplay: null,
    medianDom: null,
    marketDaySupply: null,
    ...partial,
  }),
};
