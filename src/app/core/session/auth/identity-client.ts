import { HttpErrorResponse } from '@angular/common/http';
import { environment } from '@app/core/platform/environment';
import { askedOnce } from '@app/core/utils/asked-once';
import type { Auth0Error, Authentication, WebAuth } from 'auth0-js';
import { AuthBackend } from './auth-types';
import { requestTokens } from './password-grant';

/** The provider's database of users and passwords. */
const REALM = 'Username-Password-Authentication';

export interface IdentityResult {
  idToken: string;
  accessToken: string;
  expiresIn: number;
}

type Callback = (error: unknown, result?: Partial<IdentityResult> | null) => void;

/** Logs in with a password at the identity provider, whose own client is loaded when needed. */
export abstract class IdentityClient {
  /** A password login waits for the provider. */
  authenticating = false;
  authenticated = false;

  private readonly client = askedOnce(() => this.create());

  async login(username: string, password: string): Promise<IdentityResult> {
    this.authenticating = true;
    this.authenticated = false;
    try {
      const isPlainLogin = environment.auth === AuthBackend.DEFAULT;
      const result = isPlainLogin
        ? await requestTokens(username, password, REALM)
        : await this.loginWithClient(username, password);
      this.authenticated = true;
      return result;
    } catch (error) {
      throw refusalOf(error as Auth0Error);
    } finally {
      this.authenticating = false;
    }
  }

  private async loginWithClient(username: string, password: string): Promise<IdentityResult> {
    const client = await this.load();
    return new Promise((resolve, reject) => {
      client.login({ username, password, realm: REALM }, (error, answer) =>
        error ? reject(error) : resolve(answer),
      );
    });
  }

  abstract logout(options?: object): void | Promise<void>;

  /** Hands on the tokens that the provider's redirect left in the page's address. */
  async onRedirect(callback: Callback): Promise<void> {
    const { WebAuth } = await import('auth0-js');
    new WebAuth(environment.auth0).parseHash(callback);
  }

  protected load(): Promise<Authentication | WebAuth> {
    return this.client();
  }

  private async create(): Promise<Authentication | WebAuth> {
    const { Authentication, WebAuth } = await import('auth0-js');
    return environment.auth === AuthBackend.DEFAULT
      ? new Authentication(environment.auth0)
      : new WebAuth(environment.auth0);
  }
}

/** Without a description the provider hasn't refused: it failed, or nobody answered. */
function refusalOf(error: Auth0Error): unknown {
  return error.description ? error : new HttpErrorResponse({ status: error.statusCode ?? 0 });
}
