/**
 * The states a book's valuation can be in, as constants and type.
 */
export const FetchStatus = { FETCHING: 'FETCHING', COMPLETE: 'COMPLETE', ERROR: 'ERROR' } as const;
export type FetchStatus = (typeof FetchStatus)[keyof typeof FetchStatus];
