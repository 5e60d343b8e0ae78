import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, Router, UrlTree } from '@angular/router';
import { NavQueryParam } from '@app/core/navigation/nav-state';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { AppraisalStore } from './appraisal.store';

const MARKETPLACE_LIST = 'fromMarketplaceList';

/**
 * The pages below an appraisal draw from the one that is held. Unless that is the one of their own
 * address, its main page comes first.
 */
@Injectable({ providedIn: 'root' })
export class AppraisalRouteGuard implements CanActivate {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot): true | UrlTree {
    const id = route.paramMap.get('id') ?? route.paramMap.get('appraisalId');
    if (!id) return this.router.parseUrl(DEFAULT_ROUTE);
    // While one loads, the held one is about to be replaced.
    const { isLoading } = this.appraisalStore.getState();
    if (this.appraisalStore.isOpen(toNumberOrNull(id)) && !isLoading) return true;

    const backUrl = inAppPath(route.queryParamMap.get(NavQueryParam.backUrl));
    return backUrl?.includes(MARKETPLACE_LIST)
      ? this.router.parseUrl(backUrl)
      : this.router.createUrlTree(['/appraisal', id]);
  }
}

/** Addresses of other sites, and texts that don't decode, count as none. */
function inAppPath(encoded: string | null): string | null {
  try {
    const path = decodeURIComponent(encoded ?? '');
    return /^\/(?![/\\])/.test(path) ? path : null;
  } catch {
    return null;
  }
}
