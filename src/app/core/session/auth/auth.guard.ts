/*
 * Decides whether a navigation may go on, and otherwise answers with the page to show first. It
 * waits for the session, takes credentials out of the address and logs in with them, then asks for
 * a live session and finally for a complete user record. The address without credentials is what
 * the later steps save, pass to the login or redirect to.
 */
import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  GuardResult,
  RedirectCommand,
  Router,
  RouterStateSnapshot,
} from '@angular/router';
import { UserType } from '@app/core/common/roles';
import { isNativeApp } from '@app/core/platform/device-tests';
import { urlPath } from '@app/core/utils/urls';
import { CacheGuard } from '../cache/cache.guard';
import { logError } from '../http/errors';
import type { VexaUser } from '../model/user';
import { VexaService } from '../vexa/vexa.service';
import { AuthBackend } from './auth-types';
import { AuthService } from './auth.service';
import { SessionNavigation } from './session-navigation';
import { UrlCredentials, credentialsIn, decodeLogin, withoutCredentials } from './url-credentials';

/**
 * Not anchored at the end, so pages below a report match as well.
 */
const REPORT_PAGE = /\/appraisal\/\d*\/report/;

/** The door to everything behind the login. */
@Injectable({ providedIn: 'root' })
export class AuthGuard extends CacheGuard {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly authService = inject(AuthService);
  private readonly navigation = inject(SessionNavigation);

  override async canActivate(
    route?: ActivatedRouteSnapshot,
    state?: RouterStateSnapshot,
  ): Promise<GuardResult> {
    const { queryParams = {} } = route ?? {};
    const attemptedUrl = state?.url ?? '/';
    // In the phone app both addresses are the same, so the login from the address and the final
    // redirect are skipped there.
    const url = isNativeApp() ? attemptedUrl : withoutCredentials(attemptedUrl);

    // Has to come before `isAuthenticated` is asked, here and in `logInFromUrl`, as both answers
    // depend on the session being settled.
    await this.authService.ready();
    if (queryParams['waitForCache'] === 'true') {
      await super.canActivate();
    }
    if (url !== attemptedUrl) {
      // Done before the login, so that the credentials leave the history even when they are
      // refused.
      this.forgetInHistory(attemptedUrl, url);
      if (!(await this.logInFromUrl(credentialsIn(queryParams)))) {
        return this.navigation.loginUrl({ stateUrl: url });
      }
    }
    if (!this.authService.isAuthenticated()) {
      this.navigation.saveStateUrl(url);
      // What the browser still keeps can't go on: that page says why, and leads out of it.
      return this.authService.isHeldBack()
        ? this.router.parseUrl('/auth/error')
        : this.navigation.loginUrl({ stateUrl: url });
    }
    const page = this.pageBefore(url);
    if (page) {
      return this.router.parseUrl(page);
    }
    // Plain `true` would let the router show the attempted address with its credentials. The
    // redirect goes through this guard again, now with nothing to remove.
    return url === attemptedUrl || this.replaceWith(url);
  }

  /** An address with credentials that the browser already shows must not stay in its history. */
  private forgetInHistory(attemptedUrl: string, url: string): void {
    // When a link inside the application was followed, the browser still shows the page before it,
    // and that entry must not be overwritten. Both sides are stripped so that only the rest of the
    // address decides. The entry's state is handed back, since replacing the entry would lose it.
    if (withoutCredentials(this.location.path()) === withoutCredentials(attemptedUrl)) {
      this.location.replaceState(url, '', this.location.getState());
    }
  }

  private async logInFromUrl(credentials: UrlCredentials): Promise<boolean> {
    try {
      // An identity token is taken even over a live session, a password only when there is none.
      // With nothing to do the answer is still true; false means a failed login and leads to the
      // login page.
      if (credentials.idToken) {
        await this.authService.handleAuthentication(credentials, AuthBackend.OTHER);
      } else if (credentials.token && !this.authService.isAuthenticated()) {
        const { username, password } = decodeLogin(credentials.token);
        await this.authService.login(username, password);
      }
      return true;
    } catch (error) {
      logError(error);
      return false;
    }
  }

  /** The page that the user has to see before the attempted one, if any. */
  private pageBefore(url: string): string | null {
    const { user } = this.authService;
    // Whatever else the address says leads past nothing.
    const path = urlPath(url);
    const page = user && completionPage(user, path);
    // Without this test the completion page would redirect to itself: '/auth/signup/profile'
    // already contains 'signup/profile'.
    if (!page || path.includes(page)) {
      return null;
    }
    this.navigation.saveStateUrl(url);
    return `/auth/${page}`;
  }

  private replaceWith(url: string): RedirectCommand {
    return new RedirectCommand(this.router.parseUrl(url), { replaceUrl: true });
  }
}

/**
 * The first gap found decides, so a dealer's administrator with a pending dealer and no last name
 * gets 'signup/profile'. The path matters only for the phone number: a report opens without a
 * verified one, but not with an incomplete profile.
 */
function completionPage(user: VexaUser, path: string): string | null {
  const { profile } = user;
  const isDealerAdmin = profile.user_type === UserType.Dealer_Admin;
  if (isDealerAdmin && VexaService.isPendingCompletion(profile.dealer)) {
    return 'signup/profile';
  }
  if (VexaService.isProfileIncomplete(user)) {
    return 'signup/complete-information';
  }
  const needsNoPhone =
    VexaService.isCellphoneVerified(profile) ||
    VexaService.isCellphoneVerifiedException(user) ||
    REPORT_PAGE.test(path);
  return needsNoPhone ? null : 'signup/verify-cellphone';
}
