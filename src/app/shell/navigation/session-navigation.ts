/*
 * Declares a narrow navigation interface and an injection token of the same name, whose root
 * factory hands out the existing NavService, so that callers depend on neither its class nor its
 * other members.
 */
import { inject, InjectionToken } from '@angular/core';
import { Params } from '@angular/router';
import { NavService } from './nav.service';

/** What the session needs of the navigation, and no more. */
export interface SessionNavigation {
  goToLogin(queryParams?: Params): Promise<boolean>;
  goToLogout(): Promise<boolean>;
  saveStateUrl(url: string): void;
  restoreStateUrl(): string | null;
  navigateToStateUrlInQueryParamsOrDefault(defaultUrl: string, ignoreStateUrl: boolean): Promise<boolean>;
}

export const SessionNavigation = new InjectionToken<SessionNavigation>('SessionNavigation', {
  providedIn: 'root',
  factory: () => inject(NavService),
});
