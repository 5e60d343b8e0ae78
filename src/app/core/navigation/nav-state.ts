import { Data } from '@angular/router';
import type { ComponentName } from '@app/core/common/component-name';

/** The page now shown, as its route describes it. */
export interface NavState {
  routeParams: Record<string, string>;
  queryParams: Record<string, string>;
  url: string | null;
  routeKey: null;
  componentName: ComponentName | null;
  routeData: Data;
}

export const NavState = {
  create: (partial: Partial<NavState> = {}): NavState => ({
    routeParams: {},
    queryParams: {},
    url: null,
    routeKey: null,
    componentName: null,
    routeData: {},
    ...partial,
  }),
};

export const NavQueryParam = {
  backUrl: 'backUrl',
  stateUrl: 'stateUrl',
  /** Beside a `stateUrl` that is for whoever logs in. */
  isInvitation: 'isInvitation',
  ctaView: 'ctaView',
  currentMobileView: 'currentMobileView',
  scrollToId: 'scrollToId',
  vin: 'vin',
  gid: 'gid',
} as const;
export type NavQueryParam = (typeof NavQueryParam)[keyof typeof NavQueryParam];

export const NavRouteParam = { id: 'id', marketplaceListingId: 'marketplaceListingId' } as const;
export type NavRouteParam = (typeof NavRouteParam)[keyof typeof NavRouteParam];

/** Elements that a page can be opened at, through the query `scrollToId`. */
export const HtmlId = {
  ProductSettingsMarketplaceAutomationSection: 'productSettingsMarketplaceAutomationSection',
} as const;
export type HtmlId = (typeof HtmlId)[keyof typeof HtmlId];
