/*
 * Derives from a manual bid alone which footer lines apply and whether its remaining time is
 * shown.
 */
import { Translatable } from '@app/core/common/translatable';
import type { ManualBid } from '@app/trade/automated-offers/api/replies';
import { MaOfferStates } from '@app/trade/automated-offers/model/codes';

const { PENDING, ACCEPTED, OUTBID, PROCESSING, COMPLETED, WITHDRAWN, CANCELLED } = MaOfferStates;

/** Which lines tell what has happened to a bid. */
export interface BidFooter {
  bid: boolean;
  withdrawn: boolean;
  accepted: boolean;
  inspected: boolean;
  cancelled: boolean;
  cancelledByDisplay: Translatable | null;
}

/**
 * A bid in PROCESSING sets bid, accepted and inspected together, while WITHDRAWN and CANCELLED
 * each set just their own flag. The cancelledByDisplay text follows from its field, whatever the
 * state.
 */
export function bidFooter({ state, offer_cancelled_by: value }: ManualBid): BidFooter {
  const isIn = (...states: MaOfferStates[]) => states.includes(state);
  return {
    bid: isIn(PENDING, ACCEPTED, OUTBID, PROCESSING, COMPLETED),
    withdrawn: isIn(WITHDRAWN),
    accepted: isIn(PROCESSING, COMPLETED),
    inspected: isIn(PROCESSING, COMPLETED),
    cancelled: isIn(CANCELLED),
    cancelledByDisplay: value ? new Translatable('cancelledByWithValue', { value }) : null,
  };
}

/**
 * Narrower than the bid line above: PROCESSING and COMPLETED keep that line but show no time.
 */
export const showsTimeRemaining = ({ state }: ManualBid): boolean =>
  state === PENDING || state === ACCEPTED || state === OUTBID;
