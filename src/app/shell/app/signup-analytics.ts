/*
 * Reports a page view to gtag when an address belongs to the sign-up pages.
 */
import { environment } from '@app/core/platform/environment';

declare global {
  interface Window {
    gtag?: (command: 'config', property: string, fields: { page_path: string }) => void;
  }
}

const SIGNUP_PAGE = /auth\/signup\/(existing|new)-dealership/;

/** Counts the visits of the public sign-up pages. */
export function logSignupRoute(url: string): void {
  // The last segment must be exactly "signup": "/auth/signup" counts, "/auth/signup?a=1" does not.
  const isSignupStart = url.includes('auth/signup') && url.split('/').at(-1) === 'signup';
  if (isSignupStart || SIGNUP_PAGE.test(url)) {
    window.gtag?.('config', environment.signupAnalyticsId, { page_path: url });
  }
}
