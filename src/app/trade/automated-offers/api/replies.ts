import type { MaOfferStates, MaShortcutList } from '../model/codes';

/** One row of the selling or the buying list. */
export interface RawOffer {
  id: number;
  vin: string;
  year: number;
  make: string;
  model: string;
  style: string;
  stock_number: string | null;
  thumbnail: string | null;
  odometer: number | null;
  inventory_days: number | null;
  retail_price: number | null;
  /** The offer's part of the retail price, as a fraction. */
  offer_percentage: number | null;
  offer_price: number | null;
  cost: number | null;
  profit: number | null;
  offer_time: string | null;
  /** Until the offer expires. */
  seconds_remaining: number | null;
  state: MaOfferStates;
  rule: OfferRule | null;
}

export interface OfferRule {
  id: number;
  title: string;
}

/** A vehicle that another dealership sells. */
export interface RawWholesaleItem {
  id: number;
  vin: string;
  year: number;
  make: string;
  model: string;
  style: string;
  thumbnail: string | null;
  odometer: number | null;
  inventory_days: number | null;
  retail_price: number | null;
  dealer_name: string;
  /** From the user's dealership, in the units of its country. */
  distance: number | null;
}

/** One row of the manual bids. */
export interface RawManualBid {
  id: number;
  appraisal: number;
  inventory_item: number;
  vin: string;
  year: number;
  make: string;
  model: string;
  style: string;
  thumbnail: string | null;
  odometer: number | null;
  offer_price: number;
  offer_time: string;
  seconds_remaining: number | null;
  state: MaOfferStates;
  rule: OfferRule | null;
}

/** A sale or purchase as the vehicle page reads it, also the answer to each action on one. */
export interface AutomationOffer {
  id: number;
  vin: string;
  appraisal: number | null;
  state: MaOfferStates;
  cancelled_reason: string | null;
  facilitator_notes: string | null;
  offer_price: number;
  quorvane_price: number;
  offer_price_info: {
    pricing_guidebook: number;
    pricing_guidebook_data: { trim: string }[];
    pricing_guidebook_trim: string | null;
  };
  offer_price_rule_description: string | null;
  guid: string;
  title_present: boolean | null;
  inventory_item: Record<string, unknown> & { id: number; title_present: boolean | null };
  appraisal_reused: boolean;
  offer_accepted_by: string | null;
  offer_accepted_time: string | null;
  offer_verified_by: string | null;
  offer_verified_time: string | null;
  offer_complete_time: string | null;
  seller_dealer: { name: string };
}

/** What a buying rule would pay for an appraised vehicle. */
export interface OfferPotential {
  offer_price_boost: number;
  rule: OfferRule;
}

export type OfferKpis = Partial<Record<MaShortcutList, { count: number; amount: number }>>;

/** An offer on the dashboard that needs attention. */
export interface ShortcutOffer {
  vin: string;
  year: number;
  make: string;
  model: string;
  style: string;
  odometer: number | null;
  inventory_days: number | null;
  offer_price: number;
  profit: number | null;
  seconds_remaining: number | null;
  highlights: { doi: boolean; offer: boolean; profit: boolean } | null;
  rule: OfferRule | null;
}

/** An appraisal for which a rule made an offer lately. */
export interface TriggeredProspect {
  year: number;
  make: string;
  model: string;
  vin: string;
  rule?: { title: string } | null;
  appraisal_status: number;
  offer_time: string;
  appraisal_id: number;
}

// Manual bids

/** What the bidder enters. */
export interface NewManualBid {
  inventory_item: number;
  appraisal: number;
  offer_price: number;
  offer_expiration_days: number;
}

/** The highest bid on a vehicle. */
export interface LastBid {
  offer_price: number | null;
  offered_by_you: boolean;
}

/** A bid with the vehicle, the seller and what has happened to it. */
export interface ManualBid {
  id: number;
  appraisal: number;
  inventory_item: number;
  state: MaOfferStates;
  offer_price: number;
  offer_time: string;
  offer_expiration_days: number;
  seconds_remaining: number;
  last_bid_amount: LastBid;
  year: number;
  make: string;
  model: string;
  style: string;
  seller_dealer: {
    name: string;
    main_account: {
      profile_picture_url: string | null;
      contact_name: string | null;
      contact_email: string | null;
      contact_phone: string | null;
    };
  };
  bidder: { contact_name: string };
  offer_withdrawn_by: string | null;
  offer_withdrawn_time: string | null;
  offer_accepted_by: string | null;
  offer_accepted_time: string | null;
  offer_verified_by: string | null;
  offer_verified_time: string | null;
  offer_cancelled_by: string | null;
}
