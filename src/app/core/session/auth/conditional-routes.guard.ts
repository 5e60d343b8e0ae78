import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, RouterStateSnapshot, UrlTree } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { pageInstead } from '../model/page-rights';
import type { VexaUser } from '../model/user';
import { VexaService } from '../vexa/vexa.service';
import { AuthService } from './auth.service';

/** Turns users away from pages that aren't theirs. */
@Injectable({ providedIn: 'root' })
export class ConditionalRoutesGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  async canActivate(_route: unknown, { url }: RouterStateSnapshot): Promise<true | UrlTree> {
    const user = await firstValueFrom(this.vexaService.user$.pipe(filter((user) => user !== null)));
    return this.pageInstead(user, url) ?? true;
  }

  /** Where the user goes instead of a page that isn't his; null for one that he may open. */
  pageInstead(user: VexaUser, url: string): UrlTree | null {
    const dashboard = this.authService.useV2Sidebar ? '/dashboard-v2' : '/dashboard';
    const instead = pageInstead(user, url, dashboard);
    return instead === null ? null : this.router.parseUrl(instead);
  }
}
