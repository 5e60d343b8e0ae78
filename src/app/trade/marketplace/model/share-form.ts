import type { Choice } from '@app/core/common/choices';
import type { MarketplaceTitleStatus } from '@app/ui/forms/inputs/selects/title-status-choices';
import { ListingVisibility } from './codes';
import type { Facilitator } from './listing';

/** What a seller fills in to offer the open appraisal. */
export interface MarketplaceShareForm {
  price: number | null;
  /** Asked for when the price lies above the target auction value. */
  priceExplanation: string | null;
  facilitator: number | null;
  /** 0 while none is chosen. */
  titleStatus: MarketplaceTitleStatus | 0;
  shareWith: ListingVisibility | null;
  messageSubject: string | null;
  messageRecipients: string[];
  /** The seller's part of the invitation. */
  messageBodyUser: string | null;
  /** Follows below it and can't be edited. */
  messageBodyReadonly: string | null;
}

export const MarketplaceShareForm = {
  create: (partial: Partial<MarketplaceShareForm> = {}): MarketplaceShareForm => ({
    price: null,
    priceExplanation: null,
    facilitator: 1,
    titleStatus: 0,
    shareWith: ListingVisibility.PUBLIC,
    messageSubject: null,
    messageRecipients: [],
    messageBodyUser: null,
    messageBodyReadonly: null,
    ...partial,
  }),
};

export interface SelectedFacilitator {
  facilitator: Facilitator | null;
  buyerFeeDisplay: string | null;
  sellerFeeDisplay: string | null;
  text: string | null;
}

export const SelectedFacilitator = {
  create: (partial: Partial<SelectedFacilitator> = {}): SelectedFacilitator => ({
    facilitator: null,
    buyerFeeDisplay: null,
    sellerFeeDisplay: null,
    text: null,
    ...partial,
  }),
};

export const FacilitatorChoices = {
  toChoices: (facilitators?: readonly Facilitator[] | null): Choice<number, string>[] =>
    (facilitators ?? []).map(({ id, name }) => ({ id, label: name })),
};
