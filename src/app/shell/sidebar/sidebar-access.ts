/*
 * Translates a user's rights into the flags and paths that the sidebar works with. Links to pages
 * ask mayOpen about a path, while start rights, the marketplace and dashboard access come from
 * other sources. Nothing is stored here, so the functions must be called again when the user
 * changes.
 */
import { AppraisalListTypeId } from '@app/core/common/list-ids';
import { UserPermissions } from '@app/core/common/user-permissions';
import { isAdmin, mayOpen } from '@app/core/session/model/page-rights';
import { startRightsOf } from '@app/core/session/model/start-rights';
import type { UserProfile, VexaUser } from '@app/core/session/model/user';
import { SidebarPermissions, SidebarState } from './sidebar-state';

/**
 * Null means that the user has no reports page. The right is checked for '/reports' as a whole;
 * admins then start at another report than the rest.
 */
export function reportsPathOf(user: VexaUser): string | null {
  if (!mayOpen(user, '/reports')) return null;
  return isAdmin(user) ? '/reports/admin/dealer-api-usage' : '/reports/valuations/history';
}

export function permissionsOf(user: VexaUser, hasDashboardAccess: boolean): SidebarPermissions {
  return {
    ...startPermissionsOf(user.profile),
    appraisalListsEnabled: true,
    auctionsEnabled: mayOpen(user, '/auctions'),
    dashboardEnabled: hasDashboardAccess,
    inventoryEnabled: mayOpen(user, '/inventory-list'),
    marketplaceEnabled: UserPermissions.marketplaceEnabled(user.profile),
    marketplaceAutomationEnabled: mayOpen(user, '/marketplace-automation'),
  };
}

function startPermissionsOf(profile: UserProfile) {
  const { dealer, consumer, serviceLane } = startRightsOf(profile);
  // With consumer alone true, allowStartAnyAppraisal is true as well.
  return {
    allowStartDealerAppraisal: dealer,
    allowStartConsumerAppraisal: consumer,
    allowStartServiceLaneAppraisal: serviceLane,
    allowStartAnyAppraisal: dealer || consumer || serviceLane,
  };
}

export function appraisalListsOf(user: VexaUser): SidebarState['elements'] {
  const mayList = (id: AppraisalListTypeId) => mayOpen(user, `/report/${id}`);
  // PROSPECTS needs two things: a has_quorprice_key that Number turns into 1, as it does 1, '1'
  // and true, and the right to the list's own page.
  return {
    [AppraisalListTypeId.ALL]: true,
    [AppraisalListTypeId.ACTIVE]: true,
    [AppraisalListTypeId.ARCHIVED]: true,
    [AppraisalListTypeId.PROSPECTS]:
      Number(user.profile.has_quorprice_key) === 1 && mayList(AppraisalListTypeId.PROSPECTS),
    [AppraisalListTypeId.OFFERS]: mayList(AppraisalListTypeId.OFFERS),
    [AppraisalListTypeId.SERVICE_DRIVE]: mayList(AppraisalListTypeId.SERVICE_DRIVE),
  };
}
