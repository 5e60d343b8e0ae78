/** How a session was established. A build's `auth` setting takes the same values. */
export const AuthBackend = {
  DEFAULT: 'default',
  AUTH0: 'auth0',
  OAUTH: 'oauth',
  OTHER: 'other',
} as const;
export type AuthBackend = (typeof AuthBackend)[keyof typeof AuthBackend];

export const SessionExpiredReason = {
  TIMEOUT: 'timeout',
  REPLACED: 'replaced',
  USER_TRIGGERED: 'user_triggered',
} as const;
export type SessionExpiredReason = (typeof SessionExpiredReason)[keyof typeof SessionExpiredReason];

export const AuthStorageKey = {
  STATE_URL: 'auth.resume-url-after-login',
  IMPERSONATING: 'auth.impersonating',
} as const;
export type AuthStorageKey = (typeof AuthStorageKey)[keyof typeof AuthStorageKey];

/** What an identity provider hands out; `expiresIn` counts seconds and may come as text. */
export interface AuthTokens {
  idToken?: string | null;
  accessToken?: string | null;
  expiresIn?: number | string | null;
}
