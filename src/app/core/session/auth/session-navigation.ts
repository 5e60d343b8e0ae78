import { InjectionToken } from '@angular/core';
import { Params, UrlTree } from '@angular/router';

/** What the session needs of the navigation. It knows no more, so that login stays light. */
export interface SessionNavigation {
  goToLogin(queryParams?: Params): Promise<boolean>;
  /** The address of the login page, for guards. */
  loginUrl(queryParams?: Params): UrlTree;
  goToLogout(): Promise<boolean>;
  /** Answers whether the user has left his page: unsaved work may keep him there. */
  goToDealerProfileSwitch(): Promise<boolean>;
  saveStateUrl(url: string): void;
  /** The address to resume after the login; reading it forgets it. */
  restoreStateUrl(): string | null;
  navigateToStateUrlInQueryParamsOrDefault(
    defaultUrl: string,
    ignoreStateUrl: boolean,
  ): Promise<boolean>;
}

export const SessionNavigation = new InjectionToken<SessionNavigation>('SessionNavigation');
