import type { MaOfferStates } from './codes';

// One state is another stage for the seller, the buyer and whoever bids by hand.

export const sellingOfferStateLabel = (state: MaOfferStates) =>
  `marketplaceAutomation.sellerState.${state}`;

export const buyingOfferStateLabel = (state: MaOfferStates) =>
  `marketplaceAutomation.buyerState.${state}`;

export const manualBidStateLabel = (state: MaOfferStates) =>
  `marketplaceAutomation.manualBidState.${state}`;
