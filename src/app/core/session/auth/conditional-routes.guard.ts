import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, RouterStateSnapshot, UrlTree } from '@angular/router';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { UserPermissions } from '@app/core/common/user-permissions';
import { filter, firstValueFrom } from 'rxjs';
import type { VexaUser } from '../model/user';
import { VexaService } from '../vexa/vexa.service';
import { AuthService } from './auth.service';

interface ConditionalRoute {
  pattern: RegExp;
  isAllowed: (user: VexaUser) => boolean;
}

const CONDITIONAL_ROUTES: ConditionalRoute[] = [
  {
    pattern: /\/report\/prospects/,
    isAllowed: ({ profile }) => !!profile.settings?.enable_prospects,
  },
  {
    pattern: /\/appraisal\/\d+\/valuation\/trade/,
    isAllowed: ({ profile }) => !!profile.enable_tavren_market_report,
  },
];

/** Turns users away from pages whose feature is switched off for them. */
@Injectable({ providedIn: 'root' })
export class ConditionalRoutesGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  async canActivate(_route: unknown, { url }: RouterStateSnapshot): Promise<true | UrlTree> {
    const user = await firstValueFrom(this.vexaService.user$.pipe(filter((user) => user !== null)));
    if (UserPermissions.isMarketplaceOnlyUser(user.profile) && !url.includes('marketplace')) {
      return this.router.parseUrl(`/marketplace/listings/${MarketplaceListType.ACTIVE}`);
    }
    const route = CONDITIONAL_ROUTES.find(({ pattern }) => pattern.test(url));
    if (!route || route.isAllowed(user)) {
      return true;
    }
    return this.router.parseUrl(this.authService.useV2Sidebar ? '/dashboard-v2' : '/dashboard');
  }
}
