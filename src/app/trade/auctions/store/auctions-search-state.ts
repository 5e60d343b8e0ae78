/*
 * Describes the shared state behind the auction pages and makes its starting value. It covers the
 * search for sales, the sale that is selected and the choices for filtering its vehicles. Lists
 * start empty, flags start false, and the days on offer are worked out from the current date.
 */
import { dateDisplay, toApiDate, weekdayName } from '@app/core/utils/dates';
import { addDays } from 'date-fns';
import type { TextChoice } from '../api/auctions-api.service';
import type { AuctionSale } from '../model/auction-sale';
import type { AuctionSearchMode } from '../model/codes';
import type { AuctionRunGroup } from '../model/run-group';
import { AuctionSalesControls } from '../model/sales-controls';

/** What the auction pages show, besides the records of their lists. */
export interface AuctionsSearchState {
  mode: AuctionSearchMode | null;

  saleStateChoices: TextChoice[];
  hasStates: boolean;
  didStatesFail: boolean;
  isLoadingStates: boolean;
  daysOfWeek: TextChoice[];
  salesControls: AuctionSalesControls;
  sales: AuctionSale[];
  /**
   * Null until a count is known, which differs from a search that found 0 sales.
   */
  count: number | null;
  countDisplay: string | null;
  nextUrl: string | null;
  previousUrl: string | null;
  didSalesFail: boolean;
  isLoadingSales: boolean;

  selectedSale: AuctionSale | null;
  isLoadingSale: boolean;
  isLoadingVehicle: boolean;

  laneChoices: string[];
  isLoadingLanes: boolean;
  runGroupChoices: AuctionRunGroup[];
  isLoadingRuns: boolean;
  companyChoices: TextChoice[];
  isLoadingCompanies: boolean;
  stateFilterChoices: TextChoice[];
  isLoadingStateFilterChoices: boolean;
}

/**
 * Shares its name with the interface, which TypeScript allows because types and values are kept
 * apart.
 */
export const AuctionsSearchState = {
  create(partial?: Partial<AuctionsSearchState>): AuctionsSearchState {
    // Every call makes new arrays, so two states never share a default list. The partial is spread
    // last and wins over the defaults, even with a key that is set to undefined.
    return {
      mode: null,
      saleStateChoices: [],
      hasStates: false,
      didStatesFail: false,
      isLoadingStates: false,
      daysOfWeek: comingDays(),
      salesControls: AuctionSalesControls.create(),
      sales: [],
      count: null,
      countDisplay: null,
      nextUrl: null,
      previousUrl: null,
      didSalesFail: false,
      isLoadingSales: false,
      selectedSale: null,
      isLoadingSale: false,
      isLoadingVehicle: false,
      laneChoices: [],
      isLoadingLanes: false,
      runGroupChoices: [],
      isLoadingRuns: false,
      companyChoices: [],
      isLoadingCompanies: false,
      stateFilterChoices: [],
      isLoadingStateFilterChoices: false,
      ...partial,
    };
  },
};

/** The seven days from today on, in the order of the week. */
export function comingDays(today = new Date()): TextChoice[] {
  // Seven days in a row have seven different weekdays, so the sort has no ties. From Tuesday,
  // March 10, 2026 the list runs Sunday 15, Monday 16, Tuesday 10 and on to Saturday 14, so today
  // is not always first.
  return [0, 1, 2, 3, 4, 5, 6]
    .map((days) => addDays(today, days))
    .sort((a, b) => a.getDay() - b.getDay())
    .map((day) => ({
      id: toApiDate(day) ?? '',
      label: `${weekdayName(day)} (${dateDisplay(day)})`,
    }));
}
