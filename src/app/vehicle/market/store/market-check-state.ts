import type { MarketCheckListing } from './market-listing';
import type { VehicleSearchControls } from './search-controls';

export interface MarketCheckState {
  /** A place is being looked up. */
  fetching: boolean;
  /** Whether the last look-up found nothing; null before the first. */
  noResults: boolean | null;
  locationDisplay: string | null;
  controls: VehicleSearchControls | null;
  /** The newest listing of the VIN that is being viewed. */
  localMarketRecord: MarketCheckListing | null;
  /** Of the listing that the user opened last: private sellers' listings have a path of their own. */
  selectedRecordSellerType: string | null;
  isLoadingLocalMarketRecord: boolean;
  /** Whether there is one isn't known: it couldn't be asked for. */
  hasLocalMarketRecordFailed: boolean;
}

export const MarketCheckState = {
  create: (partial: Partial<MarketCheckState> = {}): MarketCheckState => ({
    fetching: false,
    noResults: null,
    locationDisplay: null,
    controls: null,
    localMarketRecord: null,
    selectedRecordSellerType: null,
    isLoadingLocalMarketRecord: false,
    hasLocalMarketRecordFailed: false,
    ...partial,
  }),
};
