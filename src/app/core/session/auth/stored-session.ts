import { PersistedProperty } from '@app/core/platform/persisted-property';
import { AuthBackend, AuthStorageKey, AuthTokens } from './auth-types';
import { expireSessionCookie, writeSessionCookie } from './session-cookie';

const DAY_IN_SECONDS = 24 * 60 * 60;

/** The session fields that survive a reload. */
export abstract class StoredSession {
  @PersistedProperty('auth.accessToken') accessor accessToken: string | null = null;
  /** With its scheme in front, as the back end takes it. */
  @PersistedProperty('auth.idToken') accessor idToken: string | null = null;
  /** Milliseconds since 1970, as text. */
  @PersistedProperty('auth.expiresAt') accessor expiresAt: string | null = null;
  @PersistedProperty('auth.expiresIn') accessor expiresIn: number | string | null = null;
  @PersistedProperty('auth.backend') accessor backend: AuthBackend | string | null = null;
  @PersistedProperty(AuthStorageKey.IMPERSONATING) accessor impersonating: boolean | null = null;
  /** The e-mail address of the last login; it outlives the logout. */
  @PersistedProperty('auth.lastLogin') accessor lastLogin: string | null = null;
  @PersistedProperty('auth.firebaseToken') accessor firebaseToken: string | null = null;
  /** User and dealership, so that each tab learns of a switch in another one. */
  @PersistedProperty('auth.scope') accessor storedScope: string | null = null;

  /** Looks at the stored session only: whether its end still lies ahead. */
  protected isStoredSessionLive(): boolean {
    return Date.now() < Number(this.expiresAt ?? 0) && !!this.backend;
  }

  setSession(tokens: AuthTokens, backend: AuthBackend | string): void {
    const expiresIn = tokens.expiresIn || DAY_IN_SECONDS;
    this.accessToken = tokens.accessToken ?? null;
    this.idToken = tokens.idToken ?? null;
    this.expiresAt = String(Date.now() + 1000 * Number(expiresIn));
    this.expiresIn = expiresIn;
    this.backend = backend;
    this.impersonating = backend === AuthBackend.OTHER;
    writeSessionCookie(this.idToken ?? '');
  }

  protected clearSession(): void {
    this.accessToken = null;
    this.idToken = null;
    this.expiresAt = null;
    this.expiresIn = null;
    this.backend = null;
    this.firebaseToken = null;
    this.storedScope = null;
    this.impersonating = null;
    expireSessionCookie();
  }
}
