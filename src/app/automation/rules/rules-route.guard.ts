/*
 * Decides who enters the rule pages and who may leave an editor. Entry depends on the dealership's
 * automation level and the user's role; leaving is handed to the leaving service together with the
 * store's current unsaved work.
 */
import { Injectable, inject } from '@angular/core';
import { CanActivate, CanDeactivate, Router } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { MarketplaceAutomationAccessRules } from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { RulesStore } from './store/rules.store';

/** Lets those in who may have buying rules, and asks before unsaved edits of one are left behind. */
@Injectable({ providedIn: 'root' })
export class RulesRouteGuard implements CanActivate, CanDeactivate<unknown> {
  private readonly router = inject(Router);
  private readonly vexaService = inject(VexaService);
  private readonly rulesStore = inject(RulesStore);
  private readonly leaving = inject(LeavingService);

  canActivate(): boolean {
    // Without a user both values are undefined, and the access rules still make the decision.
    const profile = this.vexaService.user?.profile;
    const level = profile?.dealer?.enable_dealer_marketplace_automation;
    const isAllowed = MarketplaceAutomationAccessRules.canAccessRulesEngine(
      level,
      profile?.user_role,
    );
    // Not awaited, so the router gets its synchronous false while the redirect runs as a
    // navigation of its own.
    if (!isAllowed) void this.goToDefaultRoute();
    return isAllowed;
  }

  canDeactivate(): Promise<boolean> {
    return this.leaving.mayLeave(this.rulesStore.unsavedWork);
  }

  goToDefaultRoute(): Promise<boolean> {
    return this.router.navigateByUrl(DEFAULT_ROUTE);
  }
}
