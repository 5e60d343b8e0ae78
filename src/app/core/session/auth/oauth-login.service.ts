/*
 * Sends a visitor to the provider for login and gives the resulting tokens to AuthService as an
 * OAUTH session. In a browser this spans two page loads: login leaves the page, and after the
 * return initialize has to run again before handleRedirect. On a phone one call does it all, since
 * the shell's authorize resolves with the tokens.
 */
import { Injectable, inject } from '@angular/core';
import { DeviceService } from '@app/core/platform/device.service';
import { environment } from '@app/core/platform/environment';
import { nativeShell } from '@app/core/platform/native-shell';
import type { Auth0Client } from '@auth0/auth0-spa-js';
import { logError } from '../http/errors';
import { AuthBackend, SessionExpiredReason } from './auth-types';
import { AuthService } from './auth.service';
import './phone-identity';

/** Stands in for the access token, which a hosted login has no use for. */
const ACCESS_TOKEN = 'hosted-login';

/** Login on the identity provider's own page. */
@Injectable({ providedIn: 'root' })
export class OAuthLoginService {
  private readonly authService = inject(AuthService);
  private readonly deviceService = inject(DeviceService);
  private client: Auth0Client | null = null;

  async initialize(): Promise<void> {
    // Keeps the first client, so login can call this again without cost.
    if (this.client) return;
    const { createAuth0Client } = await import('@auth0/auth0-spa-js');
    const { clientID, domain, scope } = environment.auth0;
    this.client = await createAuth0Client({
      domain,
      clientId: clientID,
      useRefreshTokens: true,
      // The worker that keeps tokens in memory can't reach a local provider below a path.
      cacheLocation: domain.startsWith('http') ? 'localstorage' : 'memory',
      authorizationParams: { scope },
    });
  }

  async login(): Promise<void> {
    const login_hint = this.authService.lastLogin ?? '';
    if (environment.platform === 'mobile') return this.loginOnPhone(login_hint);
    await this.initialize();
    await this.client?.loginWithRedirect({
      authorizationParams: { login_hint, redirect_uri: environment.auth0.redirectUri },
    });
  }

  /** Completes the login once the provider has sent the visitor back. */
  async handleRedirect(): Promise<void> {
    // Trades the code in the page's address for tokens. Without a client both calls are skipped
    // and the missing claims raise the error below.
    await this.client?.handleRedirectCallback();
    const claims = await this.client?.getIdTokenClaims();
    if (!claims) throw new Error('invalid token');
    // The exp claim is a moment in epoch seconds, while the session wants the seconds left: exp
    // 1700003600 read at 1700000000 gives 3600.
    const now = Math.floor(Date.now() / 1000);
    await this.authService.handleAuthentication(
      {
        idToken: `Bearer ${claims.__raw}`,
        accessToken: ACCESS_TOKEN,
        expiresIn: Number(claims.exp) - now,
      },
      AuthBackend.OAUTH,
    );
  }

  async logout(): Promise<void> {
    if (environment.platform === 'mobile') {
      await this.authService.auth0.logout();
      return;
    }
    // The browser comes back to the login page; without a client no provider logout takes place.
    const returnTo = `${environment.brontide.baseUrl}/auth/login`;
    await this.client?.logout({ logoutParams: { returnTo } });
  }

  async loginWithAnotherAccount(): Promise<void> {
    // The app's own session ends first, because the provider's logout leaves the page. Both must
    // end, or the provider could log the same user in again without asking.
    this.authService.logout(SessionExpiredReason.USER_TRIGGERED);
    await this.logout();
  }

  private async loginOnPhone(login_hint: string): Promise<void> {
    await this.deviceService.onReady();
    const { domain, clientID, packageIdentifier, redirectUri, scope, audience } = environment.auth0;
    const client = { domain, clientId: clientID, packageIdentifier, redirect_uri: redirectUri };
    const tokens = await nativeShell()
      .identity?.authorize({ ...client, scope, audience, login_hint })
      .catch(logError);
    // A failed authorize is only logged, so it ends here like a shell without an identity client:
    // no session is started and the caller sees no error.
    if (!tokens) return;
    const { idToken, accessToken, expiresIn } = tokens;
    await this.authService.handleAuthentication(
      { idToken: `Bearer ${idToken}`, accessToken, expiresIn },
      AuthBackend.OAUTH,
    );
  }
}
