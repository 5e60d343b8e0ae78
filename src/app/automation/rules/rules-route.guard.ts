import { Injectable, inject } from '@angular/core';
import { CanActivate, CanDeactivate, Router } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { MarketplaceAutomationAccessRules } from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { firstValueFrom, race, timer } from 'rxjs';
import { RulesUtils } from './model/rules-utils';
import { RulesStore } from './store/rules.store';

const PATIENCE = 3_000;

/** Lets those in who may have buying rules, and asks before unsaved edits of one are left behind. */
@Injectable({ providedIn: 'root' })
export class RulesRouteGuard implements CanActivate, CanDeactivate<unknown> {
  private readonly router = inject(Router);
  private readonly vexaService = inject(VexaService);
  private readonly rulesStore = inject(RulesStore);
  private readonly confirmService = inject(ConfirmService);

  canActivate(): boolean {
    const profile = this.vexaService.user?.profile;
    const level = profile?.dealer?.enable_dealer_marketplace_automation;
    const isAllowed = MarketplaceAutomationAccessRules.canAccessRulesEngine(
      level,
      profile?.user_role,
    );
    if (!isAllowed) void this.goToDefaultRoute();
    return isAllowed;
  }

  async canDeactivate(): Promise<boolean> {
    // Who is logged out can't save any more.
    if (!this.vexaService.user) return true;
    // What is being saved isn't lost, but nobody is held here by a save that hangs.
    await firstValueFrom(race(this.rulesStore.whenSaved(), timer(PATIENCE)));
    if (!RulesUtils.anyFormHasChanges(this.rulesStore.getState())) return true;
    const answer$ = this.confirmService.confirmDeactivateRoute();
    return !!(await firstValueFrom(answer$, { defaultValue: false }));
  }

  goToDefaultRoute(): Promise<boolean> {
    return this.router.navigateByUrl(DEFAULT_ROUTE);
  }
}
