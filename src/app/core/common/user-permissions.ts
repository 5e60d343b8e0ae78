/*
 * Derives rights from the user's profile, its dealer and the marketplace access number. The
 * methods are static and keep no state, so each answer reflects the profile passed in. A profile
 * that is missing or has no dealer is allowed as input and is refused whatever depends on the
 * dealer. Larger rights are composed of smaller ones, so a change to hasSellAccess, for example,
 * reaches the address book too.
 */
import type { UserProfile, VexaDealer } from '@app/core/session/model/user';
import { allTrue } from '../utils/values';
import { DealerBranding } from './branding';
import { Country } from './country';
import { MarketplaceAccess } from './marketplace-access';
import { UserRoles, isManagerRole } from './roles';
import { ADDRESS_BOOK_ENABLED_FOR_ALL } from './switches';

type Profile = UserProfile | null | undefined;
type Access = MarketplaceAccess | number | null | undefined;

const PARTNER_INVENTORY_SOURCE = 12;

/** What a user may see and do. The back ends enforce the same rights on their side. */
export class UserPermissions {
  static isCanadaUser(profile: Profile): boolean {
    // Without a dealer both this and isUsaUser are false, so neither can stand for the negation of
    // the other.
    return dealerOf(profile)?.country === Country.CANADA;
  }

  static isUsaUser(profile: Profile): boolean {
    return dealerOf(profile)?.country === Country.USA;
  }

  static dealerBranding(profile: Profile): DealerBranding | null {
    return dealerOf(profile)?.branding ?? null;
  }

  static isTavrenUser(profile: Profile): boolean {
    return UserPermissions.dealerBranding(profile) === DealerBranding.Tavren;
  }

  static isCarfaxConnected(profile: Profile): boolean {
    // A user without a dealer doesn't count as Canadian here, so the profile's own flag decides.
    return !UserPermissions.isCanadaUser(profile) && !!profile?.carfax_connected;
  }

  /**
   * Narrower than isManagerRole: sales managers, BDC managers and the API role are left out.
   */
  static canAccessDealerProfile(role?: UserRoles | number | null): boolean {
    return (
      role === UserRoles.ACQUISITION_MANAGER ||
      role === UserRoles.SUPERADMIN ||
      role === UserRoles.BASIC_ADMIN
    );
  }

  static chromeEnabledInDealerConsole(profile: Profile): boolean {
    return allTrue([profile?.enable_chrome_build_data, dealerOf(profile)?.allow_chrome]);
  }

  /** Any automation level counts here, "none" included. */
  static canAccessRulesEngine(profile: Profile): boolean {
    const role = profile?.user_role;
    // BASIC_ADMIN doesn't pass, although it may open the dealer profile.
    const isAllowed = role === UserRoles.ACQUISITION_MANAGER || role === UserRoles.SUPERADMIN;
    // The level "none" is the number 10 and thus truthy; a missing level or 0 is what refuses.
    return isAllowed && !!dealerOf(profile)?.enable_dealer_marketplace_automation;
  }

  static serviceDriveEnabledForUserAndDealer(profile: Profile): boolean {
    return allTrue([dealerOf(profile)?.enable_service_drive, profile?.enable_service_lane]);
  }

  /** The dealer's id for inventory statistics. */
  static nimbrelOrPvId(profile: Profile) {
    // The inventory source decides which id is used. With source 12 a missing partner_id is not
    // replaced by nimbrel_dealer_id.
    if (profile?.inventory_source === PARTNER_INVENTORY_SOURCE) return profile.partner_id;
    return profile?.nimbrel_dealer_id;
  }

  static userHasInventoryAccess(profile: Profile): boolean {
    // The id is a condition of its own beside the two switches.
    return allTrue([
      profile?.enable_inventory,
      profile?.enable_account_inventory,
      UserPermissions.nimbrelOrPvId(profile),
    ]);
  }

  static isMarketplaceOnlyUser(profile: Profile): boolean {
    return !!dealerOf(profile)?.product?.marketplace_only;
  }

  static launchCustomerExperienceButtonPermitted(profile: Profile): boolean {
    return (
      !!profile?.settings?.enable_launch_consumer_experience &&
      !UserPermissions.isMarketplaceOnlyUser(profile)
    );
  }

  static hasBuyAccess(access: Access): boolean {
    // Compared by equality because the numbers are no ladder of rights: SellOnly is 25 and BuyOnly
    // 20, so a test for "at least 20" would let a sell-only user buy.
    return access === MarketplaceAccess.BuyAndSell || access === MarketplaceAccess.BuyOnly;
  }

  static hasSellAccess(access: Access): boolean {
    return access === MarketplaceAccess.BuyAndSell || access === MarketplaceAccess.SellOnly;
  }

  static userCanBuyOnMarketplace(profile: Profile): boolean {
    return UserPermissions.hasBuyAccess(profile?.quorvane_marketplace_access);
  }

  static userCanSellOnMarketplace(profile: Profile): boolean {
    return UserPermissions.hasSellAccess(profile?.quorvane_marketplace_access);
  }

  static hasNoMarketplaceAccess(profile: Profile): boolean {
    const access = profile?.quorvane_marketplace_access;
    // A missing access counts as none. An unlisted number such as 12 isn't none, yet it gives
    // neither the buying nor the selling right.
    return !access || access === MarketplaceAccess.None;
  }

  static marketplaceEnabled(profile: Profile): boolean {
    // Follows the buying right, so a user with SellOnly gets false.
    return UserPermissions.userCanBuyOnMarketplace(profile);
  }

  static userCanActivateAddressBook(profile: Profile): boolean {
    if (ADDRESS_BOOK_ENABLED_FOR_ALL) return true;
    // Needs the selling right as well as the private marketplace: with BuyOnly the answer is
    // false.
    return (
      !!profile?.enable_private_marketplace && UserPermissions.userCanSellOnMarketplace(profile)
    );
  }

  static vdpAllowed(profile: Profile): boolean {
    return (
      isManagerRole(profile?.user_role) && !!dealerOf(profile)?.is_updated_inventory_vdp_enabled
    );
  }

  static photoOverlayManagerAllowed(profile: Profile): boolean {
    // Differs from vdpAllowed in the dealer's switch alone; the role test is the same.
    return isManagerRole(profile?.user_role) && !!dealerOf(profile)?.is_updated_inventory_enabled;
  }
}

/**
 * The optional access lets callers read on with ?. and compare, instead of testing for a missing
 * profile first.
 */
function dealerOf(profile: Profile): VexaDealer | null | undefined {
  return profile?.dealer;
}
