import { inject, Injectable } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  CanActivate,
  Router,
  RouterStateSnapshot,
  UrlTree,
} from '@angular/router';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { isManagerRole } from '@app/core/common/roles';
import { chainParams } from '@app/core/platform/active-route';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import {
  MarketplaceAutomationAccessProps as AccessProps,
  MarketplaceAutomationAccessRules as Rules,
} from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';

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
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  async canActivate(
    _route: ActivatedRouteSnapshot,
    state: RouterStateSnapshot,
  ): Promise<boolean | UrlTree> {
    await this.authService.authenticating();
    if (!this.authService.isAuthenticated()) {
      return false;
    }
    const access = AccessProps.fromProfile(this.vexaService.user?.profile);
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
