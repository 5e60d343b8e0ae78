import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { MaOfferStates } from './codes';

export { MaOfferStates };

export const MaSellingOfferCancelledReasons = {
  RULE_MISS: 'rule_miss',
  CONDITION_ADJUSTMENT: 'cond_adj',
  AUCTION: 'by_auction',
  BY_SELLER: 'by_seller',
  GUIDEBOOK_TRIM: 'book_trim',
} as const;
export type MaSellingOfferCancelledReasons =
  (typeof MaSellingOfferCancelledReasons)[keyof typeof MaSellingOfferCancelledReasons];

export const MaSellingOfferView = { INVENTORY: 1, APPRAISAL: 2 } as const;
export type MaSellingOfferView = (typeof MaSellingOfferView)[keyof typeof MaSellingOfferView];

export interface MaOfferPriceInfo {
  pricing_guidebook?: number | string | null;
  pricing_guidebook_data?: { trim: string }[] | null;
  /** The seller's choice, made before accepting. */
  pricing_guidebook_trim?: string | null;
}

/** A sale between dealerships that a buying rule has started, as the back end keeps it. */
export class MaOffer {
  id?: number | string;
  vin?: string;
  appraisal?: number | null;
  state?: MaOfferStates;
  cancelled_reason?: MaSellingOfferCancelledReasons | null;
  facilitator_notes?: string | null;

  offer_price?: number | null;
  /** What the vehicle behind the offer is worth to us. */
  quorvane_price?: number | null;
  offer_price_info?: MaOfferPriceInfo | null;
  offer_price_rule_description?: string | null;

  guid?: number | string | null;
  title_present?: boolean | null;
  inventory_item?: Partial<InventoryItem> | null;
  appraisal_reused?: boolean;

  offer_accepted_by?: string | null;
  offer_accepted_time?: string | null;
  offer_verified_by?: string | null;
  offer_verified_time?: string | null;
  offer_complete_time?: string | null;
  seller_dealer?: { name?: string | null } | null;

  /** Keeps fields, too, that nobody here reads. */
  static fromJson(json: object): MaOffer {
    return Object.assign(new MaOffer(), json);
  }
}
