import { AppraisalListTypeId } from '@app/core/common/list-ids';
import { isManagerRole, StartAppraisalMode } from '@app/core/common/roles';
import { UserPermissions } from '@app/core/common/user-permissions';
import { MarketplaceAutomationAccessRules } from '@app/core/session/model/marketplace-automation-access';
import type { UserProfile, VexaUser } from '@app/core/session/model/user';
import { SidebarPermissions, SidebarState } from './sidebar-state';

export function isAdmin(user: VexaUser): boolean {
  return !!user.roles?.some((role) => role.name === 'ADMIN');
}

export function reportsPathOf(user: VexaUser): string | null {
  const { profile } = user;
  const hasReports = !!profile.settings?.enable_quorvane_reporting;
  if (!hasReports || UserPermissions.isMarketplaceOnlyUser(profile)) {
    return null;
  }
  return isAdmin(user) ? '/reports/admin/dealer-api-usage' : '/reports/valuations/history';
}

export function permissionsOf(user: VexaUser, hasDashboardAccess: boolean): SidebarPermissions {
  const { profile } = user;
  const automationLevel = profile.dealer?.enable_dealer_marketplace_automation;
  return {
    ...startPermissionsOf(profile),
    appraisalListsEnabled: true,
    auctionsEnabled: !!profile.enable_auctions,
    dashboardEnabled: hasDashboardAccess,
    inventoryEnabled:
      !!profile.enable_account_inventory && !!profile.dealer?.enable_dealer_inventory,
    marketplaceEnabled: UserPermissions.marketplaceEnabled(profile),
    marketplaceAutomationEnabled:
      isManagerRole(profile.user_role) &&
      MarketplaceAutomationAccessRules.hasBuyOrSellAccess(automationLevel),
  };
}

function startPermissionsOf(profile: UserProfile) {
  const mode = profile.start_appraisal_mode;
  const mayStart = mode !== StartAppraisalMode.NONE;
  const allowStartDealerAppraisal = mayStart && mode !== StartAppraisalMode.CONSUMER;
  const allowStartConsumerAppraisal = mayStart && mode !== StartAppraisalMode.DEALER;
  const allowStartServiceLaneAppraisal = mayStart && !!profile.enable_service_lane;
  return {
    allowStartDealerAppraisal,
    allowStartConsumerAppraisal,
    allowStartServiceLaneAppraisal,
    allowStartAnyAppraisal:
      allowStartDealerAppraisal || allowStartConsumerAppraisal || allowStartServiceLaneAppraisal,
  };
}

export function appraisalListsOf({ profile }: VexaUser): SidebarState['elements'] {
  return {
    [AppraisalListTypeId.ALL]: true,
    [AppraisalListTypeId.ACTIVE]: true,
    [AppraisalListTypeId.ARCHIVED]: true,
    [AppraisalListTypeId.PROSPECTS]:
      Number(profile.has_quorprice_key) === 1 && !!profile.settings?.enable_prospects,
    [AppraisalListTypeId.OFFERS]: !!profile.dealer?.product?.guaranteed,
    [AppraisalListTypeId.SERVICE_DRIVE]:
      UserPermissions.serviceDriveEnabledForUserAndDealer(profile),
  };
}

export function drivewayAppraisalsEnabled(profile: UserProfile | null | undefined): boolean {
  return (
    UserPermissions.launchCustomerExperienceButtonPermitted(profile) &&
    !!profile?.dealer?.enable_driveway_appraisals
  );
}
