/*
 * Defines where a price or a note can come from and reads the value for a given source out of an
 * appraisal and its pricing. The choice lists hold what a user can pick, and priceOf and noteOf
 * turn a type into its value. CUSTOM is a valid type that neither list offers, so code that looks
 * up a type in a list has to expect no match.
 */
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { AppraisalPricingState } from '@app/vehicle/record/pricing/pricing-state';

export const VAutoPriceType = {
  TARGET_TRADE: 'targetTrade',
  TARGET_AUCTION: 'targetAuction',
  DEALER_PRICE: 'dealerPrice',
  CUSTOM: 'custom',
} as const;
export type VAutoPriceType = (typeof VAutoPriceType)[keyof typeof VAutoPriceType];

export const VAutoNoteType = {
  COMMENT: 'comment',
  RECON: 'recon',
  PRIVATE: 'private',
  DEALER: 'dealer',
  CUSTOM: 'custom',
} as const;
export type VAutoNoteType = (typeof VAutoNoteType)[keyof typeof VAutoNoteType];

/** What is typed by hand belongs to none of them. */
export const priceChoices = [
  { id: VAutoPriceType.TARGET_TRADE, label: 'targetTrade' },
  { id: VAutoPriceType.TARGET_AUCTION, label: 'targetAuction' },
  { id: VAutoPriceType.DEALER_PRICE, label: 'dealerPrice' },
];

/**
 * Ids and labels differ here: the id 'recon' carries the label 'reconNote'.
 */
export const noteChoices = [
  { id: VAutoNoteType.COMMENT, label: 'comment' },
  { id: VAutoNoteType.RECON, label: 'reconNote' },
  { id: VAutoNoteType.PRIVATE, label: 'privateNote' },
  { id: VAutoNoteType.DEALER, label: 'dealerNote' },
];

export function priceOf(
  type: VAutoPriceType,
  appraisal: Appraisal,
  pricing: Partial<AppraisalPricingState> | null | undefined,
): number {
  // Typing this as a Record makes the compiler ask for an entry here whenever a price type is
  // added.
  const prices: Record<VAutoPriceType, number | null | undefined> = {
    [VAutoPriceType.TARGET_TRADE]: pricing?.instantOffer,
    [VAutoPriceType.TARGET_AUCTION]: pricing?.targetAuction,
    [VAutoPriceType.DEALER_PRICE]: appraisal.user_offer_price,
    [VAutoPriceType.CUSTOM]: 0,
  };
  // A missing price and a price of 0 both come out as 0, so callers can't tell them apart.
  return prices[type] ?? 0;
}

export function noteOf(type: VAutoNoteType, appraisal: Appraisal): string {
  const notes: Record<VAutoNoteType, string | null | undefined> = {
    [VAutoNoteType.COMMENT]: appraisal.comments,
    [VAutoNoteType.RECON]: appraisal.recon_note,
    [VAutoNoteType.PRIVATE]: appraisal.private_note,
    [VAutoNoteType.DEALER]: appraisal.dealerNote,
    [VAutoNoteType.CUSTOM]: null,
  };
  return notes[type] ?? '';
}
