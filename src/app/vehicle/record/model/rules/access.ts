/*
 * Answers what a user may do with an appraisal, from the record and his profile alone; nothing
 * here changes either. The central check is whether he may modify the record: its own user may,
 * otherwise his role at the same dealership decides, otherwise his rooftops and group. The
 * read-only state, the dealer value and the two prospect buttons build on that answer and add
 * conditions on status, listing, archive and expiry.
 */
import { DealerBranding } from '@app/core/common/branding';
import { UserRoles, isManagerRole } from '@app/core/common/roles';
import type { UserProfile, VexaUser } from '@app/core/session/model/user';
import type { Appraisal } from '../appraisal';
import { APPRAISAL_STATUSES, MarketplaceListingStatus, TradeDeskStatus } from '../codes';
import {
  isArchived,
  isExpired,
  isProspect,
  sentToHvms,
  submittedForOffer,
  userInAppraisalDealership,
} from './kind';

type MaybeAppraisal = Appraisal | null | undefined;
type MaybeProfile = UserProfile | null | undefined;

/** Roles that may change the appraisals of their colleagues. */
const EDITOR_ROLES: readonly UserRoles[] = [
  UserRoles.SUPERADMIN,
  UserRoles.ACQUISITION_MANAGER,
  UserRoles.SALES_MANAGER,
  UserRoles.BDC_MANAGER,
  UserRoles.BASIC_ADMIN,
];

/**
 * Typed as unknown so that `includes` takes whatever status a record holds, undefined too.
 */
const CLOSED_STATUSES: readonly unknown[] = [
  APPRAISAL_STATUSES.REJECTED,
  APPRAISAL_STATUSES.ACCEPTED,
];
const LISTED_STATUSES: readonly unknown[] = [
  MarketplaceListingStatus.SOLD,
  MarketplaceListingStatus.ACTIVE,
];

const TRADE_DESK_OUTCOMES: readonly unknown[] = Object.values(TradeDeskStatus);

/**
 * The branches don't add up: for a record of his own dealership the role alone decides, and
 * rooftops aren't looked at any more. A basic user is refused there even if he manages a rooftop
 * elsewhere.
 */
export function userCanModify(appraisal: MaybeAppraisal, profile: MaybeProfile): boolean {
  if (!appraisal || !profile) return false;
  if (profile.id === appraisal.user_id) return true;
  if (userInAppraisalDealership(appraisal, profile.dealer?.name)) {
    return EDITOR_ROLES.includes(profile.user_role);
  }
  return managesDealer(profile, appraisal.dealerId);
}

/**
 * No record is not read-only, but a record without a profile is, since nobody may then modify it.
 */
export function isReadOnly(appraisal: MaybeAppraisal, profile: MaybeProfile): boolean {
  if (!appraisal) return false;
  // Only an explicit 0 marks a prospect, so a new record without `isStartedAppraisal` stays
  // editable.
  return (
    !!appraisal.isReadOnly ||
    appraisal.isStartedAppraisal === 0 ||
    !userCanModify(appraisal, profile) ||
    LISTED_STATUSES.includes(appraisal.marketplace_status) ||
    submittedForOffer(appraisal) ||
    sentToHvms(appraisal) ||
    CLOSED_STATUSES.includes(appraisal.status) ||
    appraisal.archived === 1 ||
    TRADE_DESK_OUTCOMES.includes(appraisal.tradeDeskStatus) ||
    !!appraisal.hasMaOfferInProcessingOrCompleteStatus
  );
}

export function allowSetDealerValue(
  appraisal: MaybeAppraisal,
  user: VexaUser | null | undefined,
): boolean {
  // The check of `bid_advancement` has to come before the reads of `profile.dealer`, as it also
  // rules out a missing profile.
  const profile = user?.profile;
  return (
    !!appraisal &&
    !!profile?.bid_advancement &&
    !profile.dealer.enable_lease_company &&
    profile.dealer.branding !== DealerBranding.Tavren &&
    userCanModify(appraisal, profile) &&
    (appraisal.status ?? APPRAISAL_STATUSES.NONE) === APPRAISAL_STATUSES.NONE &&
    !appraisal.ma_offer_potential_id
  );
}

export const startAppraisalButtonVisible = (
  profile: MaybeProfile,
  appraisal: MaybeAppraisal,
): boolean => canStartProspect(profile, appraisal) && !appraisal?.driveway_appraisal_id;

export const setDealerValueOnProspectButtonVisible = (
  profile: MaybeProfile,
  appraisal: MaybeAppraisal,
  enabled: boolean,
): boolean => enabled && canStartProspect(profile, appraisal);

function canStartProspect(profile: MaybeProfile, appraisal: MaybeAppraisal): boolean {
  // A basic user may start a prospect that he couldn't modify otherwise.
  const mayStart = userCanModify(appraisal, profile) || profile?.user_role === UserRoles.BASIC_USER;
  return isProspect(appraisal) && mayStart && !isExpired(appraisal) && !isArchived(appraisal);
}

/**
 * A rooftop counts only with a manager's role there, a region's dealer with any role.
 */
function managesDealer(profile: UserProfile, dealerId: number | null | undefined): boolean {
  if (dealerId == null) return false;
  const isDealer = (dealer: { dealer_id: number }): boolean => dealer.dealer_id === dealerId;
  return (
    !!profile.rooftops?.some((rooftop) => isManagerRole(rooftop.user_role) && isDealer(rooftop)) ||
    !!profile.group_dealers?.regions?.some((region) => region.dealers.some(isDealer))
  );
}
