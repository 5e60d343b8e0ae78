/*
 * Translates the state of an offer into a label and a row of coloured segments. A table holds, per
 * list, the label function, the number of segments, how many of them a state fills and which
 * states have a colour of their own; offerProgress looks up the list and then the state.
 */
import { BrontideColor } from '@app/core/common/colors';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import type { MaOfferStates } from '@app/trade/automated-offers/model/codes';
import {
  buyingOfferStateLabel,
  manualBidStateLabel,
  sellingOfferStateLabel,
} from '@app/trade/automated-offers/model/offer-state-labels';

const { AthensGray, Red, Sage, Terracotta } = BrontideColor;

interface Stages {
  label: (state: MaOfferStates) => string;
  stepCount: number;
  /**
   * Counted from the left and at most stepCount. Ended states such as cancelled fill the whole
   * bar.
   */
  filled: Partial<Record<MaOfferStates, number>>;
  /**
   * Holds only the exceptions; a state without an entry is drawn in Sage.
   */
  colors: Partial<Record<MaOfferStates, string>>;
}

const STAGES: Partial<Record<MarketplaceAutomationListId, Stages>> = {
  [MarketplaceAutomationListId.SELLING]: {
    label: sellingOfferStateLabel,
    stepCount: 3,
    filled: { pending: 0, accepted: 1, processing: 2, complete: 3, cancelled: 3 },
    colors: { cancelled: Terracotta },
  },
  [MarketplaceAutomationListId.BUYING]: {
    label: buyingOfferStateLabel,
    stepCount: 2,
    filled: { pending: 1, accepted: 1, processing: 1, complete: 2, cancelled: 2 },
    colors: { cancelled: Terracotta },
  },
  [MarketplaceAutomationListId.WHOLESALE_MANUAL_BIDS]: {
    label: manualBidStateLabel,
    stepCount: 3,
    filled: {
      pending: 0,
      accepted: 1,
      processing: 2,
      complete: 3,
      cancelled: 3,
      outbid: 3,
      withdrawn: 3,
    },
    colors: { cancelled: Red, outbid: Terracotta, withdrawn: Terracotta },
  },
};

export interface OfferProgress {
  label: string | null;
  /** The colour of each segment. */
  steps: string[];
}

/** How far an offer has come, as the list shows it; a list without stages shows nothing. */
export function offerProgress(
  state: MaOfferStates | null | undefined,
  listId: MarketplaceAutomationListId | null | undefined,
): OfferProgress {
  const stages = listId && STAGES[listId];
  if (!stages || !state) return { label: null, steps: [] };
  // A state without an entry in its list keeps its label but fills no segment.
  const filled = stages.filled[state] ?? 0;
  const color = stages.colors[state] ?? Sage;
  // Steps count from 0: processing in selling has 2 filled, so steps 0 and 1 are coloured and step
  // 2 stays gray.
  return {
    label: stages.label(state),
    steps: Array.from({ length: stages.stepCount }, (_, step) =>
      step < filled ? color : AthensGray,
    ),
  };
}
