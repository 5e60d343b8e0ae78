import type { ManualBid } from '@app/trade/automated-offers/api/replies';
import { MaOfferStates } from '@app/trade/automated-offers/model/codes';

export interface MaManualBidState {
  isLoading: boolean;
  hasLoaded: boolean;
  hasError: boolean;
  bidObject: ManualBid | null;
  /** The vehicle in stock that is bid on; null where nothing names it. */
  inventoryId: number | null;
  /** Translated. */
  bidDisplayDetails: { title: string; message: string };
  formattedTimeRemaining: string;
  /** The highest bid on the vehicle, whoever made it. */
  offer_price: number | null;
  /** What the user bids, or is about to bid, isn't enough. */
  outbid: boolean;
  manualBidAmount: number | null;
  bidExpirationDays: number | null;
  didAgreeToTerms: boolean;
  allowPlaceBid: boolean;
  placeBidInProcess: boolean;
}

export const MaManualBidState = {
  create: (): MaManualBidState => ({
    isLoading: false,
    hasLoaded: false,
    hasError: false,
    bidObject: null,
    inventoryId: null,
    bidDisplayDetails: { title: '', message: '' },
    formattedTimeRemaining: '',
    offer_price: null,
    outbid: false,
    manualBidAmount: null,
    bidExpirationDays: null,
    didAgreeToTerms: false,
    allowPlaceBid: false,
    placeBidInProcess: false,
  }),

  /** The bid entered last decides; before that, the one that stands. */
  isOutbid({ bidObject, manualBidAmount, offer_price: highest }: MaManualBidState): boolean {
    const amount = manualBidAmount ?? bidObject?.offer_price;
    const leads = !!bidObject?.last_bid_amount.offered_by_you;
    return amount !== undefined && !leads && !!highest && amount <= highest;
  },

  mayPlaceBid(state: MaManualBidState): boolean {
    const { bidExpirationDays, bidObject, didAgreeToTerms, manualBidAmount } = state;
    return (
      (!bidObject || mayChange(bidObject)) &&
      didAgreeToTerms &&
      isWholeAndPositive(manualBidAmount) &&
      isWholeAndPositive(bidExpirationDays) &&
      !MaManualBidState.isOutbid(state)
    );
  },
};

export const mayChange = ({ state }: ManualBid): boolean =>
  state === MaOfferStates.PENDING || state === MaOfferStates.OUTBID;

export const hasRunOut = (bid: ManualBid): boolean => mayChange(bid) && bid.seconds_remaining === 0;

const isWholeAndPositive = (value: number | null): boolean =>
  Number.isInteger(value) && Number(value) > 0;
