/*
 * Turns a marketplace listing into the flat record that a page can show: ready texts for prices,
 * people, places and dates, plus one state with its four flags. fromListing builds the record by
 * way of extend, where stateOf picks the state from the status and the clock and inState spells
 * out the flags. The raw listing stays inside the record, and small readers such as status and
 * offerPrice look into it. They accept a missing record, so callers needn't check first. Nothing
 * here watches the time: expire has to be called to turn a held record into an expired one.
 */
import type { Translatable } from '@app/core/common/translatable';
import { dateDisplay, dateTimeDisplay, parseDate } from '@app/core/utils/dates';
import { compact } from '@app/core/utils/lists';
import { dollarDisplay, sum } from '@app/core/utils/numbers';
import {
  cityStateZipDisplay,
  joinNonEmpty,
  phoneDisplay,
  possessiveName,
} from '@app/core/utils/texts';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { MarketplaceTitleStatusChoices, MarketplaceVisibilityChoices } from './choices';
import { ListingVisibility } from './codes';
import type { CountdownInput } from './countdown';
import type { ListingPerson, MarketplaceListing } from './listing';
import { viewCountText } from './view-count';

/** Sold is sold, also when its time is over. */
export type ListingState = 'live' | 'sold' | 'removed' | 'expired';

/** A listing with everything that the open appraisal's page shows of it. */
export interface ExtendedListing {
  listing: MarketplaceListing;
  priceDisplay: string | null;
  /** A key. */
  titleStatusDisplay: string | null;
  salespersonNameDisplay: string | null;
  salespersonPhoneDisplay: string | null;
  /**
   * Falls back to the dealership's cellphone when the phone is missing or an empty text.
   */
  sellingDealerPhoneDisplay: string | null;
  sellingDealerCityStateZip: string;
  sellingDealerPossessiveName: string;
  buyingDealerPhoneDisplay: string | null;
  buyingDealerCityStateZip: string;
  buyerNameDisplay: string | null;
  buyerEmail: string | null;
  buyerPhoneDisplay: string | null;
  buyerPhoto: string | null;
  sellerPhoto: string | null;
  /** By the clock when the record was built; the countdown ends it later. */
  state: ListingState;
  /** These four follow from the state. */
  isSold: boolean;
  isRemoved: boolean;
  isExpired: boolean;
  isInactive: boolean;
  hasPrivateVisibility: boolean;
  /** A key. */
  visibilityDisplay: string | null;
  /**
   * Adds up the views of the invited members; the listing's own view_count isn't part of it.
   */
  totalViewCount: number;
  totalViewCountDisplay: Translatable;
  memberEmails: string[];
  /**
   * Counts the addresses in memberEmails, so it can be lower than the number of members.
   */
  memberEmailsCount: number;
  createdDateWithTime: string | null;
  soldDateDisplayWithTime: string | null;
  soldDateDisplayMmDdYyyy: string | null;
  expiredDateWithTime: string | null;
}

type Held = ExtendedListing | null | undefined;

export const ExtendedListing = {
  fromListing(listing: MarketplaceListing | null | undefined): ExtendedListing | null {
    return listing ? extend(listing) : null;
  },

  /** Its time has run out while it was held. */
  expire: (held: ExtendedListing): ExtendedListing => ({ ...held, ...inState('expired') }),

  appraisalId: (held: Held) => held?.listing?.appraisal ?? null,
  listingId: (held: Held) => held?.listing?.id ?? null,
  // The status as the listing carries it, which expire leaves alone: a listing that was ACTIVE
  // still reads ACTIVE here after its time ran out.
  status: (held: Held) => held?.listing?.status ?? null,
  hasSoldStatus: (held: Held) => held?.listing?.status === MarketplaceListingStatus.SOLD,
  hasRemovedStatus: (held: Held) => held?.listing?.status === MarketplaceListingStatus.REMOVED,
  // Null means that there is no listing to judge, which differs from false for one that hasn't
  // expired.
  isExpired: (held: Held) => (held?.listing ? held.isExpired : null),
  sellerId: (held: Held) => held?.listing?.seller?.id ?? null,
  sellerDealerId: (held: Held) => held?.listing?.seller_dealer ?? null,
  buyerId: (held: Held) => held?.listing?.buyer?.id ?? null,
  offerPrice: (held: Held) => held?.listing?.offer_price ?? null,
  // Null without a listing, false when its members are null or an empty list.
  hasMembers: (held: Held) => (held?.listing ? !!held.listing.members?.length : null),
  expirationDate: (held: Held) => held?.listing?.expired ?? null,

  // Gives a held listing the same shape that MarketplaceListRecord.statusProps gives a list row.
  // The flags are the record's own, so after expire they say expired and inactive, while status
  // and expirationDate keep their values.
  statusProps(held: Held): CountdownInput | null {
    if (!held?.listing) return null;
    const { isExpired, isInactive, isRemoved, isSold, listing } = held;
    const { expired: expirationDate, status } = listing;
    return { isExpired, isInactive, expirationDate, isRemoved, isSold, status };
  },
};

function extend(listing: MarketplaceListing): ExtendedListing {
  const { buyer, seller } = listing;
  // A contact may come without an address; compact leaves those out, so the result holds texts
  // only.
  const memberEmails = compact(listing.members?.map(({ contact }) => contact.email));
  const totalViewCount = sum(listing.members?.map((member) => member.view_count));
  return {
    listing,
    priceDisplay: dollarDisplay(listing.offer_price),
    titleStatusDisplay: MarketplaceTitleStatusChoices.getLabelById(listing.title_status),
    salespersonNameDisplay: nameOf(seller),
    salespersonPhoneDisplay: phoneDisplay(seller?.contact_phone),
    sellingDealerPhoneDisplay: phoneDisplay(
      listing.seller_dealer_contact_phone || listing.seller_dealer_contact_cellphone,
    ),
    sellingDealerCityStateZip: cityStateZipDisplay(
      listing.seller_dealer_contact_city,
      listing.seller_dealer_contact_province,
      listing.seller_dealer_contact_postal,
    ),
    sellingDealerPossessiveName: possessiveName(listing.seller_dealer_name),
    buyingDealerPhoneDisplay: phoneDisplay(listing.buyer_dealer_contact_phone),
    buyingDealerCityStateZip: cityStateZipDisplay(
      listing.buyer_dealer_contact_city,
      listing.buyer_dealer_contact_province,
      listing.buyer_dealer_contact_postal,
    ),
    buyerNameDisplay: nameOf(buyer),
    buyerEmail: buyer?.email ?? null,
    buyerPhoneDisplay: phoneDisplay(buyer?.contact_phone),
    buyerPhoto: buyer?.photo ?? null,
    sellerPhoto: seller?.photo ?? null,
    ...inState(stateOf(listing)),
    hasPrivateVisibility: listing.visibility === ListingVisibility.PRIVATE,
    visibilityDisplay: MarketplaceVisibilityChoices.getLabelById(listing.visibility),
    totalViewCount,
    totalViewCountDisplay: viewCountText('marketplace.manageListing.totalView', totalViewCount),
    memberEmails,
    memberEmailsCount: memberEmails.length,
    createdDateWithTime: dateTimeDisplay(listing.created),
    soldDateDisplayWithTime: dateTimeDisplay(listing.purchased),
    soldDateDisplayMmDdYyyy: dateDisplay(listing.purchased),
    expiredDateWithTime: dateTimeDisplay(listing.expired),
  };
}

/**
 * The order matters: SOLD and REMOVED are tested before the clock, so a listing sold on Monday
 * whose time ended on Tuesday stays 'sold'. With another status the end date decides.
 */
function stateOf({ status, expired }: MarketplaceListing): ListingState {
  if (status === MarketplaceListingStatus.SOLD) return 'sold';
  if (status === MarketplaceListingStatus.REMOVED) return 'removed';
  return hasPassed(expired) ? 'expired' : 'live';
}

/**
 * Derives the flags from one state, so at most one of isSold, isRemoved and isExpired is true, and
 * isInactive is true exactly when one of them is. Both extend and expire spread this result, which
 * keeps state and flags in step.
 */
const inState = (state: ListingState) => ({
  state,
  isSold: state === 'sold',
  isRemoved: state === 'removed',
  isExpired: state === 'expired',
  isInactive: state !== 'live',
});

const nameOf = (person: ListingPerson | null): string | null =>
  person && joinNonEmpty([person.first_name, person.last_name], ' ');

/**
 * Without a date to compare the answer is false, so a listing with no end stays live.
 */
function hasPassed(moment: string | null): boolean {
  const end = parseDate(moment);
  // The end itself already counts as passed, since equal milliseconds give true.
  return !!end && end.getTime() <= Date.now();
}
