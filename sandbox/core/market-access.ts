/*
 * Decides from a person's marketplace access, role and dealership what they may do with listings.
 * `mayBuy` and `maySell` read the access value, and the other rules build on them. Nothing is
 * cached, so a change made by `letBuy` counts from the next check.
 */
import { MarketplaceAccess } from '../../src/app/core/common/marketplace-access.ts';
import { isManagerRole } from '../../src/app/core/common/roles.ts';
import { ListingVisibility } from '../../src/app/trade/marketplace/model/codes.ts';
import { dealers } from '../seeds/dealers.ts';
import { listings, type StoredListing } from '../seeds/marketplace.ts';
import type { Person } from '../seeds/people.ts';
import type { Call } from './call.ts';
import type { World } from './world.ts';

/** Who sees which listing, and through it another dealership's appraisal. */

const BUYING: unknown[] = [MarketplaceAccess.BuyOnly, MarketplaceAccess.BuyAndSell];
/**
 * Typed as `unknown[]`, like the list above, so that `includes` takes whatever the profile holds.
 */
const SELLING: unknown[] = [MarketplaceAccess.SellOnly, MarketplaceAccess.BuyAndSell];

export const mayBuy = ({ profile }: Person): boolean =>
  BUYING.includes(profile.quorvane_marketplace_access);

export const maySell = ({ profile }: Person): boolean =>
  SELLING.includes(profile.quorvane_marketplace_access);

/** Whoever becomes a seller's contact may buy from then on. */
export function letBuy(user: Person): void {
  // Without this return, somebody with `BuyOnly` or `BuyAndSell` would be written again. Below,
  // `SellOnly` becomes `BuyAndSell`, and anything else `BuyOnly`.
  if (mayBuy(user)) return;
  const { BuyAndSell, BuyOnly } = MarketplaceAccess;
  user.profile.quorvane_marketplace_access = maySell(user) ? BuyAndSell : BuyOnly;
}

/** Who offered the vehicle, and the managers of the same dealership. */
export const mayManage = (user: Person, { seller, seller_dealer }: StoredListing): boolean =>
  seller.id === user.profile.id ||
  (seller_dealer === user.dealer_id && maySell(user) && isManagerRole(user.profile.user_role));

export function maySeeListing(call: Call, listing: StoredListing): boolean {
  const { user, dealer, world } = call;
  // Comes before the check of access: both dealerships of a deal see it even if this user may
  // neither buy nor sell.
  if (listing.seller_dealer === dealer.id || listing.buyer_dealer === dealer.id) return true;
  if (!mayBuy(user) && !maySell(user)) return false;
  if (listing.visibility === ListingVisibility.PUBLIC) return true;
  if (listing.visibility === ListingVisibility.PRIVATE) {
    // Only the member's address is lowered, so `user.email` has to be in lower case already.
    return listing.members.some(({ email }) => email.toLowerCase() === user.email);
  }
  // What is neither public nor private is open to the seller's dealer group. Two dealerships
  // without a group would both give `undefined` and match, hence the extra test.
  const group = world.use(dealers).get(listing.seller_dealer)?.group?.id;
  return group !== undefined && group === dealer.group?.id;
}

/**
 * Listings created at the same moment are decided by the higher `id`. Without a listing the result
 * is `undefined`.
 */
export function newestListingOf(world: World, appraisalId: number): StoredListing | undefined {
  return world
    .use(listings)
    .filter(({ appraisal_id }) => appraisal_id === appraisalId)
    .sort((a, b) => b.created.localeCompare(a.created) || b.id - a.id)[0];
}
