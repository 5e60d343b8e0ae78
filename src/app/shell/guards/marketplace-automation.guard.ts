import { inject, Injectable } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  CanActivate,
  Router,
  RouterStateSnapshot,
  UrlTree,
} from '@angular/router';
import { AuthService } from '@app/session/auth/auth.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { MarketplaceAutomationListId } from '../common/list-ids';
import { isManagerRole } from '../common/roles';
import { chainParams } from '../navigation/active-route';
import { DEFAULT_ROUTE } from '../platform/default-route';
import {
  MarketplaceAutomationAccessProps as AccessProps,
  MarketplaceAutomationAccessRules as Rules,
} from './marketplace-automation-access';

const LIST_RULES: Record<string, (access: AccessProps) => boolean> = {
  [MarketplaceAutomationListId.BUYING]: (access) => Rules.canAccessBuyingList(access.accessLevel),
  [MarketplaceAutomationListId.SELLING]: (access) => Rules.canAccessSellingList(access.accessLevel),
  [MarketplaceAutomationListId.WHOLESALE_MANUAL_BIDS]: (access) =>
    Rules.canAccessManualBidsList(access.accessLevel),
  [MarketplaceAutomationListId.WHOLESALE_INVENTORY_SEARCH]: (access) =>
    Rules.canAccessVehicleSearch(access),
};

@Injectable({ providedIn: 'root' })
export class MarketplaceAutomationGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly auth = inject(AuthService);
  private readonly vexa = inject(VexaService);

  async canActivate(
    _route: ActivatedRouteSnapshot,
    state: RouterStateSnapshot,
  ): Promise<boolean | UrlTree> {
    await this.auth.authenticating();
    if (!this.auth.isAuthenticated()) {
      return false;
    }
    const access = AccessProps.fromProfile(this.vexa.user?.profile);
    return isAllowed(access, state) || this.router.parseUrl(DEFAULT_ROUTE);
  }
}

function isAllowed(access: AccessProps, { url, root }: RouterStateSnapshot): boolean {
  const { accessLevel, userRole } = access;
  const isAllowedInList = LIST_RULES[chainParams(root)['listId']];
  return (
    isManagerRole(userRole) &&
    !Rules.hasNoAccess(accessLevel) &&
    (!url.includes('marketplace-automation/dashboard') ||
      Rules.canAccessDashboardRoute(accessLevel)) &&
    (!url.includes('rules-engine') || Rules.canAccessRulesEngine(accessLevel, userRole)) &&
    (!isAllowedInList || isAllowedInList(access))
  );
}
