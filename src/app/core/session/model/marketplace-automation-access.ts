/*
 * Decides from a user's automation level, and for some pages from his role or the direct offer
 * switch, what he may see of marketplace automation. Two lists sort the levels by dealer buying
 * and dealer selling, and the rules combine them without keeping any state. Some rules call others
 * through `this`, so call them on the class instead of passing them on as bare functions.
 */
import { MarketplaceAutomationAccess as Access } from '@app/core/common/marketplace-access';
import { isManagerRole, UserRoles } from '@app/core/common/roles';
import type { UserProfile } from './user';

type Level = Access | null | undefined;
type Role = UserRoles | null | undefined;

/** The facts of a user that decide about the pages of marketplace automation. */
export interface MarketplaceAutomationAccessProps {
  accessLevel: Level;
  wholesaleDirectOfferEnabled: boolean;
  userRole: Role;
}

/**
 * Shares its name with the interface, so one import brings both type and value. Without a profile,
 * level and role are undefined and the switch is false.
 */
export const MarketplaceAutomationAccessProps = {
  fromProfile: (profile: UserProfile | null | undefined): MarketplaceAutomationAccessProps => ({
    accessLevel: profile?.dealer?.enable_dealer_marketplace_automation,
    wholesaleDirectOfferEnabled: !!profile?.enable_wholesale_direct_offer,
    userRole: profile?.user_role,
  }),
};

/**
 * A level that both buys and sells stands in both lists. `ConsumerBuyOnly` is in neither, so rules
 * that admit it name it themselves.
 */
const DEALER_BUY: Level[] = [
  Access.ConsumerBuyDealerBuy,
  Access.ConsumerBuyDealerBuyAndSell,
  Access.DealerBuyOnly,
  Access.DealerBuyAndSell,
];
const DEALER_SELL: Level[] = [
  Access.ConsumerBuyDealerSell,
  Access.ConsumerBuyDealerBuyAndSell,
  Access.DealerSellOnly,
  Access.DealerBuyAndSell,
];

export class MarketplaceAutomationAccessRules {
  static hasNoAccess(level: Level): boolean {
    // The first test covers null, undefined and 0, the second the explicit level for no access.
    return !level || level === Access.None;
  }

  static hasBuyAccess(level: Level): boolean {
    // Wider than `DEALER_BUY`: `ConsumerBuyDealerSell` passes here, but not in
    // `canAccessBuyingList`.
    return this.hasBuyOrSellAccess(level) && level !== Access.DealerSellOnly;
  }

  static hasSellAccess(level: Level): boolean {
    return DEALER_SELL.includes(level);
  }

  static hasBuyOrSellAccess(level: Level): boolean {
    return this.canAccessDashboardRoute(level) || level === Access.ConsumerBuyOnly;
  }

  static canAccessDashboardRoute(level: Level): boolean {
    return DEALER_BUY.includes(level) || DEALER_SELL.includes(level);
  }

  static canAccessRulesEngine(level: Level, role: Role): boolean {
    // Role and level both have to fit; a manager with `ConsumerBuyDealerSell` is still refused.
    return isManagerRole(role) && (DEALER_BUY.includes(level) || level === Access.ConsumerBuyOnly);
  }

  static canAccessVehicleSearch(props: MarketplaceAutomationAccessProps): boolean {
    const { accessLevel, wholesaleDirectOfferEnabled } = props;
    // `DealerSellOnly` may search too, while both `ConsumerBuyOnly` and `ConsumerBuyDealerSell`
    // may not. The role in `props` isn't looked at here.
    const isLevelOfSearch =
      DEALER_BUY.includes(accessLevel) || accessLevel === Access.DealerSellOnly;
    return wholesaleDirectOfferEnabled && isLevelOfSearch;
  }

  static canAccessSellingList(level: Level): boolean {
    return DEALER_SELL.includes(level);
  }

  static canAccessBuyingList(level: Level): boolean {
    return DEALER_BUY.includes(level);
  }

  static canAccessManualBidsList(level: Level): boolean {
    return DEALER_BUY.includes(level);
  }

  static productSettingsSectionVisible(level: Level): boolean {
    return this.hasBuyOrSellAccess(level);
  }

  static productSettingsBuyFieldVisible(level: Level): boolean {
    return this.hasBuyAccess(level);
  }

  static productSettingsSellFieldVisible(level: Level): boolean {
    return this.hasSellAccess(level);
  }

  static buyingConfigTagVisible(level: Level): boolean {
    return this.hasBuyAccess(level);
  }

  static canAccessMarketplaceAutomationMyAccountSection(role: Role): boolean {
    return isManagerRole(role);
  }
}
