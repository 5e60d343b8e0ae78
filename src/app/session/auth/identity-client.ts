import { HttpErrorResponse } from '@angular/common/http';
import type { Auth0Error, Authentication, WebAuth } from 'auth0-js';
import { environment } from '@app/shell/platform/environment';
import { AuthBackend } from './auth-types';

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

  private client: Promise<Authentication | WebAuth> | null = null;

  async login(username: string, password: string): Promise<IdentityResult> {
    this.authenticating = true;
    this.authenticated = false;
    try {
      const client = await this.load();
      const result = await new Promise<IdentityResult>((resolve, reject) => {
        client.login({ username, password, realm: REALM }, (error, answer) =>
          error ? reject(refusalOf(error)) : resolve(answer),
        );
      });
      this.authenticated = true;
      return result;
    } finally {
      this.authenticating = false;
    }
  }

  abstract logout(options?: object): void | Promise<void>;

  /** Hands on the tokens that the provider's redirect left in the page's address. */
  async onRedirect(callback: Callback): Promise<void> {
    const { WebAuth } = await import('auth0-js');
    new WebAuth(environment.auth0).parseHash(callback);
  }

  /** A client that couldn't be fetched is fetched anew by the next attempt. */
  protected load(): Promise<Authentication | WebAuth> {
    this.client ??= this.create().catch((error) => {
      this.client = null;
      throw error;
    });
    return this.client;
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
