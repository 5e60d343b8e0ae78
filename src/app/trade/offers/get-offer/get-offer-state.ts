/*
 * Holds the state that the steps of the instant offer share, with its initial values and the
 * limits and options that go with it. InstantOfferStore builds its state through
 * GetOfferState.create() and starts over the same way.
 */
import type { Translatable } from '@app/core/common/translatable';
import type { DropoffLocationChoice } from '@app/core/session/tolvan/tolvan.service';
import { PICKUP_FEE } from '@app/vehicle/record/model/codes';

export { PICKUP_FEE };

/** Dollars. Nobody buys a vehicle for less. */
export const MIN_INSTANT_OFFER = 500;

/**
 * Constant and type share one name, so an import gives both the values to compare with and the
 * union 'PICKUP' | 'DROPOFF'.
 */
export const TransportationOption = { PICKUP: 'PICKUP', DROPOFF: 'DROPOFF' } as const;
export type TransportationOption = (typeof TransportationOption)[keyof typeof TransportationOption];

export interface GetOfferState {
  didAgreeToTerms: boolean;
  titleStatus: number | null;
  /** The offer was taken before the view was opened. */
  didSubmit: boolean;
  isLoading: boolean;
  /** Why the last run failed. */
  error: string | null;
  transportationOptionId: TransportationOption | null;
  /**
   * null until the store's first reset fills it in from the user's features.
   */
  transportationEnabled: boolean | null;
  /** Label of the button that submits. */
  submitDisplay: Translatable | null;
  isLoadingDropoffLocations: boolean;
  dropoffLocationChoices: readonly DropoffLocationChoice[];
  selectedDropoffChoice: DropoffLocationChoice | null;
}

export const GetOfferState = {
  // The partial is spread last, so its entries win over the defaults.
  create: (partial: Partial<GetOfferState> = {}): GetOfferState => ({
    didAgreeToTerms: false,
    titleStatus: null,
    didSubmit: false,
    isLoading: false,
    error: null,
    transportationOptionId: null,
    transportationEnabled: null,
    submitDisplay: null,
    isLoadingDropoffLocations: false,
    dropoffLocationChoices: [],
    selectedDropoffChoice: null,
    ...partial,
  }),
};
