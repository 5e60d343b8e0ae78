/*
 * Makes the criteria for a sales search: today's date and no state, unless the caller's partial
 * says otherwise.
 */
import { toApiDate } from '@app/core/utils/dates';

/** What the sales search looks for. */
export interface AuctionSalesControls {
  stateAbbreviation: string | null;
  dateYyyyMmDd: string | null;
}

export const AuctionSalesControls = {
  create(partial?: Partial<AuctionSalesControls>): AuctionSalesControls {
    return { stateAbbreviation: null, dateYyyyMmDd: toApiDate(new Date()), ...partial };
  },
};
