/** The two ways to compare a vehicle with its market. */
export const LocalMarketViewKey = { LIST: 'list', SCATTERPLOT: 'scatterplot' } as const;
export type LocalMarketViewKey = (typeof LocalMarketViewKey)[keyof typeof LocalMarketViewKey];
