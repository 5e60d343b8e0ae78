import type { TimeRemaining } from '@app/core/utils/time-remaining';
import type { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { ListingStatusDisplay } from './codes';

/** What a countdown must know of a listing, held or in a list. */
export interface CountdownInput {
  isExpired: boolean;
  isInactive: boolean;
  expirationDate: string | null;
  isRemoved: boolean;
  isSold: boolean;
  status: MarketplaceListingStatus | null;
}

export interface ExpirationState {
  expirationDate: string | null;
  timeRemaining: TimeRemaining | null;
  /** A status word, which is a key, or the time that remains. */
  statusDisplay: string | null;
  statusClass: ListingStatusDisplay | null;
}

export const ExpirationState = {
  create: (partial: Partial<ExpirationState> = {}): ExpirationState => ({
    expirationDate: null,
    timeRemaining: null,
    statusDisplay: null,
    statusClass: null,
    ...partial,
  }),
  createSoldState: (): ExpirationState =>
    ExpirationState.create({
      statusClass: ListingStatusDisplay.SOLD,
      statusDisplay: ListingStatusDisplay.SOLD,
    }),
};
