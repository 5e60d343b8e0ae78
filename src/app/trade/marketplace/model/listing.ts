/*
 * Gives the shape of a marketplace listing with the people, dealerships and invited members it
 * carries, and small helpers to build a listing and to read a member. MarketplaceListing and
 * ListingMember are each an interface and a constant of the same name, so one import serves both
 * as type and as value.
 */
import type { Translatable } from '@app/core/common/translatable';
import { joinNonEmpty, phoneDisplay } from '@app/core/utils/texts';
import type { MarketplaceTitleStatus } from '@app/ui/forms/inputs/selects/title-status-choices';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { MarketplaceListingDisposition, type ListingVisibility } from './codes';
import { viewCountText } from './view-count';

export interface ListingPerson {
  id: number;
  first_name: string | null;
  last_name: string | null;
  email?: string | null;
  contact_phone: string | null;
  photo: string | null;
}

/** Handles the paperwork and the payment of a sale. */
export interface Facilitator {
  id: number;
  name: string;
  buyer_fee: number | null;
  seller_fee: number | null;
  description: string | null;
}

/** Somebody invited to a private listing. */
export interface ListingMember {
  contact: {
    /** There once the invited person has an account. */
    account?: { photo?: string | null } | null;
    first_name: string | null;
    last_name: string | null;
    /** Only the seller's dealership gets addresses and phone numbers. */
    email?: string | null;
    contact_cellphone?: string | null;
    dealer_name: string | null;
  };
  view_count: number | null;
}

/** The dealerships of both sides, as a listing carries them. */
export interface ListingDealerContacts {
  seller_dealer_name?: string | null;
  seller_dealer_contact_phone?: string | null;
  seller_dealer_contact_cellphone?: string | null;
  seller_dealer_contact_address?: string | null;
  seller_dealer_contact_city?: string | null;
  seller_dealer_contact_province?: string | null;
  seller_dealer_contact_postal?: string | null;
  buyer_dealer_name?: string | null;
  buyer_dealer_contact_phone?: string | null;
  buyer_dealer_contact_address?: string | null;
  buyer_dealer_contact_city?: string | null;
  buyer_dealer_contact_province?: string | null;
  buyer_dealer_contact_postal?: string | null;
}

/** An appraised vehicle offered to other dealers. Moments are ISO texts. */
export interface MarketplaceListing extends ListingDealerContacts {
  id: number | null;
  status: MarketplaceListingStatus;
  disposition: MarketplaceListingDisposition;
  offer_price: number | null;
  /** Why the price lies above the target auction value. */
  overprice_reason: string | null;
  visibility: ListingVisibility | null;
  title_status: MarketplaceTitleStatus | null;
  /**
   * The moment when the offer ends, which can still lie ahead despite the name. While it is null,
   * the clock can't make the listing expired.
   */
  expired: string | null;
  /**
   * The sold dates of the extended listing are made from this moment.
   */
  purchased: string | null;
  created: string | null;
  modified: string | null;
  /**
   * Kept apart from the view_count of each member; the total on an extended listing sums those and
   * not this one.
   */
  view_count: number;
  appraisal: number | null;
  buyer: ListingPerson | null;
  buyer_dealer: number | null;
  seller: ListingPerson | null;
  seller_dealer: number | null;
  facilitator: Facilitator | null;
  /**
   * Can be null as well as empty, so readers go through members?. before they count or map.
   */
  members: ListingMember[] | null;
}

export const MarketplaceListing = {
  // Starts as an open, active listing with no price, people or dates. The partial is spread last
  // and so wins: create({ offer_price: 12000 }) changes the price and keeps the rest. A key that
  // is present with the value undefined also replaces its default, so leave the key out to keep
  // the default.
  create: (partial: Partial<MarketplaceListing> = {}): MarketplaceListing => ({
    id: null,
    status: MarketplaceListingStatus.ACTIVE,
    disposition: MarketplaceListingDisposition.OPEN,
    offer_price: null,
    overprice_reason: null,
    visibility: null,
    title_status: null,
    expired: null,
    purchased: null,
    created: null,
    modified: null,
    view_count: 0,
    appraisal: null,
    buyer: null,
    buyer_dealer: null,
    seller: null,
    seller_dealer: null,
    facilitator: null,
    members: null,
    ...partial,
  }),
};

export const ListingMember = {
  // An account object is enough, even one without a photo.
  hasCreatedAccount: ({ contact }: ListingMember): boolean => !!contact.account,
  fullNameDisplay: ({ contact }: ListingMember): string =>
    joinNonEmpty([contact.first_name, contact.last_name], ' '),
  // Makes one case of an address that was left out and one that is null: both give null.
  getEmail: ({ contact }: ListingMember): string | null => contact.email ?? null,
  phoneDisplay: ({ contact }: ListingMember): string | null =>
    phoneDisplay(contact.contact_cellphone),
  dealerName: ({ contact }: ListingMember): string | null => contact.dealer_name,
  viewCountDisplay: ({ view_count }: ListingMember): Translatable =>
    viewCountText('marketplace.manageListing.invites.viewCount', view_count),
};
