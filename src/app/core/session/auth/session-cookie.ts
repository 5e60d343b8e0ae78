import { environment } from '@app/core/platform/environment';
import { LocalSession } from '@app/core/platform/local-session';

const DAY = 24 * 60 * 60 * 1000;

/** The public website reads this cookie to send a visitor with a live session on to the application. */
export function writeSessionCookie(idToken: string): void {
  write(idToken, new Date(Date.now() + DAY).toUTCString());
}

export function expireSessionCookie(): void {
  write('', 'Thu, 01 Jan 1970 00:00:00 UTC');
}

function write(value: string, expires: string): void {
  if (!LocalSession.persistent) return;
  const domain = environment.cookieDomain ? `; domain=${environment.cookieDomain}` : '';
  document.cookie = `id_token_${environment.envName}=${value}; expires=${expires}; path=/${domain}; Secure; SameSite=Lax`;
}
