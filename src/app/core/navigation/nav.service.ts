/*
 * Turns requests for a page into router commands and remembers a few addresses to return to. Most
 * methods build path pieces and a query and end in `open`, which resolves to whether the
 * navigation succeeded. Paths of the open vehicle start from `baseRoute`, and ways back travel in
 * the query, encoded by `backUrlParam` and decoded by the store. The last list is kept in memory
 * and, per user, in `localStorage`; the end of a user's scope clears the copy in memory, and
 * `onLogin` loads the stored one.
 */
import { inject, Injectable } from '@angular/core';
import { Params, UrlTree } from '@angular/router';
import { NEW_RECORD_ID } from '@app/core/common/constants';
import { LocalSession } from '@app/core/platform/local-session';
import { textOfTrimVin } from '@app/core/platform/vin';
import { AuthStorageKey } from '@app/core/session/auth/auth-types';
import { MarketplaceAutomationAccessRules } from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { HtmlId, NavQueryParam } from './nav-state';
import { backUrlParam, NavStore } from './nav-store';
import { vehicleBaseOfUrl } from './vehicle-paths';

export { HtmlId, NavQueryParam, NavRouteParam, NavState } from './nav-state';

/**
 * Also the type of the pieces given to `open`, where fixed parts of a path and ids of records
 * stand side by side.
 */
type Id = number | string;

/** Builds the address of every page that another page opens, and goes there. */
@Injectable({ providedIn: 'root' })
export class NavService extends NavStore {
  readonly DEFAULT_LIST_URL = '/report/active';

  private readonly userScope = inject(UserScope);
  private readonly vexaService = inject(VexaService);

  /**
   * The copy in memory. It goes before the stored one, and is the only one while no user is known.
   */
  private listUrl: string | null = null;
  /** The path of the last deep link that opened the application. */
  openedUrl: string | null = null;

  constructor() {
    super();
    // Registered once, as the service lives as long as the application; it keeps one user's
    // addresses from being offered to the next.
    this.userScope.onEnd(() => this.forgetWaysBack());
  }

  // Session

  onLogin(): void {
    // An address set before this call is kept; the stored one fills in only where there is none.
    // The user's scope must have begun, since the key is made from its id.
    this.listUrl ??= this.storedListUrl();
  }

  onLogout(): void {
    this.forgetWaysBack();
  }

  /**
   * Clears memory only. The entry in `localStorage` stays, so the same user finds the list again
   * after the next login.
   */
  private forgetWaysBack(): void {
    this.listUrl = null;
    this.setDetailUrl(null);
  }

  goToLogin(queryParams: Params = {}): Promise<boolean> {
    return this.router.navigateByUrl(this.loginUrl(queryParams), { replaceUrl: this.isSigningIn });
  }

  /**
   * Builds the address without going there. The state address is encoded here and once more by the
   * router, which matches the two decodings on the way back: `/a?b=1` is handed over as
   * `%2Fa%3Fb%3D1`. An empty or missing `stateUrl` adds no parameter.
   */
  loginUrl({ stateUrl, ...queryParams }: Params = {}): UrlTree {
    const state = stateUrl && { [NavQueryParam.stateUrl]: encodeURIComponent(stateUrl) };
    return this.router.createUrlTree(['/auth/login'], {
      queryParams: { ...queryParams, ...state },
    });
  }

  goToLogout(): Promise<boolean> {
    return this.open(['/auth/logout'], {}, this.isSigningIn);
  }

  /** The pages of the login are stations on the way, to which nobody comes back. */
  private get isSigningIn(): boolean {
    // The closing slash limits the match to addresses below `/auth/`. From there, going to the
    // login or logout replaces the history entry.
    return this.url.startsWith('/auth/');
  }

  saveStateUrl(url: string): void {
    LocalSession.setItem(AuthStorageKey.STATE_URL, url);
  }

  /**
   * Reading also removes the entry, so a saved address is used once; a second call gives null
   * until something is saved again.
   */
  restoreStateUrl(): string | null {
    const url = LocalSession.getItem(AuthStorageKey.STATE_URL) ?? null;
    LocalSession.removeItem(AuthStorageKey.STATE_URL);
    return url;
  }

  navigateToStateUrlInQueryParamsOrDefault(
    defaultUrl: string,
    ignoreStateUrl: boolean,
  ): Promise<boolean> {
    // An invitation is for whoever follows it, not for the last user of the device.
    const isTaken = !ignoreStateUrl || this.hasQueryParam(NavQueryParam.isInvitation);
    // With `ignoreStateUrl` set and no invitation the state address is dropped and the default is
    // used. A missing or empty state address leads to the default too.
    const stateUrl = isTaken ? this.decodedQueryParam(NavQueryParam.stateUrl) : null;
    // Or the way back would end at the login page, which leads here again.
    return this.router.navigateByUrl(stateUrl || defaultUrl, { replaceUrl: true });
  }

  /** That page leads on to the given one. It has no place in the history. */
  goToDealerProfileSwitch(path = this.url): Promise<boolean> {
    const page = this.router.createUrlTree(['/dealer-switch'], { queryParams: { path } });
    // The browser's address stays that of the page before, so a reload does not land on the switch
    // page. The target is a plain query value here, encoded by the router alone.
    return this.router.navigateByUrl(page, { skipLocationChange: true });
  }

  goToVerifyCellPhone(): Promise<boolean> {
    return this.open(['/auth/signup/verify-cellphone']);
  }

  // Remembered addresses

  setListUrl(url: string): void {
    // Memory is set in any case, storage only for a known user: for user 7 the key is `listUrl7`.
    // Without a user the address lasts until the scope ends or the page is reloaded.
    this.listUrl = url;
    const key = this.listUrlKey();
    if (key) {
      localStorage.setItem(key, url);
    }
  }

  getListUrl(): string | null {
    return this.listUrl ?? this.storedListUrl();
  }

  private storedListUrl(): string | null {
    const key = this.listUrlKey();
    return key && localStorage.getItem(key);
  }

  private listUrlKey(): string | null {
    // A missing user gives no key, and neither does an id of 0; nothing is then stored or read.
    const userId = this.userScope.current?.userId;
    return userId ? `listUrl${userId}` : null;
  }

  setOpenedUrl(url: string): void {
    this.openedUrl = url;
  }

  /**
   * Looks at the given address first, then at the remembered list. From `/appraisal/12` with
   * `/report/all` remembered it gives `all`; a remembered `/marketplace/listings/sold` is no
   * report list, so the result is `active`.
   */
  getAppraisalListIdFromPath(url = this.url): string {
    return reportListId(url) ?? reportListId(this.getListUrl()) ?? 'active';
  }

  // Any page

  /** A text is a whole in-app address with its query, a list the pieces of a path. */
  navigate(target: string | unknown[]): Promise<boolean> {
    // A whole address must not go through `Router.navigate`, which takes its text for path
    // segments and would encode the "?" of the query.
    return typeof target === 'string' ? this.navigateByUrl(target) : this.router.navigate(target);
  }

  navigateByUrl(url: string): Promise<boolean> {
    return this.router.navigateByUrl(url);
  }

  navigateToBackUrlInQueryParams(): Promise<boolean> {
    return this.navigateByUrl(this.decodedBackUrlFromQueryParams() ?? this.DEFAULT_LIST_URL);
  }

  /**
   * Empty commands keep the present path. The given parameters replace the whole query and are not
   * merged into it: with `sort=price`, `/report/active?a=1` becomes `/report/active?sort=price`.
   * Resolves to false, with nothing done, while another page is on its way.
   */
  navigateToCurrentRouteWithModifiedQueryParams(
    queryParams: Params,
    replaceUrl = false,
  ): Promise<boolean> {
    // It would call back whoever is already on the way elsewhere.
    if (this.isLeaving) return Promise.resolve(false);
    return this.router.navigate([], { queryParams, replaceUrl });
  }

  // Appraisals

  goToAppraisalDetail(id: Id, queryParams: Params = {}, replaceUrl = false): Promise<boolean> {
    return this.open(['/appraisal', id], queryParams, replaceUrl);
  }

  goToAppraisalDetailWithBackUrlSetToActiveList(id: Id): Promise<boolean> {
    return this.goToAppraisalDetail(id, backUrlParam(this.DEFAULT_LIST_URL));
  }

  goToAppraisalDetailWithCurrentUrlSetToBackUrl(
    id: Id,
    queryParams: Params = {},
  ): Promise<boolean> {
    // The caller's parameters come last, so a `backUrl` among them wins over the present address.
    return this.goToAppraisalDetail(id, {
      ...this.currentBackUrlEncodedQueryParam,
      ...queryParams,
    });
  }

  goToAppraisalDetailWithPreservedBackUrl(id: Id): Promise<boolean> {
    // The value in the state still carries the service's own encoding, so it is passed on as it
    // is; encoding it again would leave one layer too many after decoding. If there is none, the
    // router drops the undefined parameter.
    return this.goToAppraisalDetail(id, this.preservedBackUrlQueryParam());
  }

  goToAppraisalList(listId: string): Promise<boolean> {
    return this.goToAppraisalListWithQueryParams(listId, {});
  }

  goToAppraisalListWithQueryParams(listId: string, queryParams: Params): Promise<boolean> {
    return this.open(['/report', listId], queryParams);
  }

  /** A report opened from a report keeps the way back, or "back" would lead to a report. */
  goToConditionReport(
    id: Id,
    mode: 'dealer' | 'consumer',
    isMarketplaceBuyer: boolean,
  ): Promise<boolean> {
    // Matches the report of a numbered appraisal, such as `/appraisal/12/report?type=dealer`, but
    // not the appraisal page itself.
    const isOnReport = /^\/appraisal\/\d+\/report\b/.test(this.url);
    const wayBack = isOnReport
      ? { ...this.preservedBackUrlQueryParam(), crBackType: this.queryParams['crBackType'] }
      : this.currentBackUrlEncodedQueryParam;
    // The buyer's `crBackType` is spread last and so replaces one kept from the report before. For
    // others a kept value survives, and an undefined one is dropped by the router.
    return this.open(['/appraisal', id, 'report'], {
      ...wayBack,
      type: mode,
      ...(isMarketplaceBuyer && { crBackType: 'marketplace' }),
    });
  }

  // The open vehicle

  goToBaseRoute(): Promise<boolean> {
    return this.goToSubRoute('');
  }

  goToSubRoute(subPath: string, queryParams: Params = {}): Promise<boolean> {
    // The path goes in as one piece because the router splits the first command at its slashes,
    // while a slash in a later piece would be encoded. It also drops empty parts, so the empty
    // sub-path of `goToBaseRoute` leaves no trailing slash.
    return this.open([`/${this.baseRoute}/${subPath}`], queryParams);
  }

  goToValuation(
    view: 'guidebooks' | 'local-market' | 'trade',
    queryParams: Params = {},
  ): Promise<boolean> {
    // The trade view has no VIN in its path: `valuation/trade`, but `valuation/guidebooks/`
    // followed by the VIN.
    const vin = view === 'trade' ? '' : `/${this.vinInAddress}`;
    return this.goToSubRoute(`valuation/${view}${vin}`, queryParams);
  }

  goToGuideBook(guidebook: string): Promise<boolean> {
    return this.goToValuation(
      'guidebooks',
      this.addMarketplaceQueryParamsIfCurrentRouteHasListingId({
        ...this.currentBackUrlEncodedQueryParam,
        guidebook,
      }),
    );
  }

  /** Below a given address, the gallery is that of its vehicle: sub-pages have none. */
  goToGallery(base?: string): Promise<boolean> {
    // An address that belongs to no vehicle falls back to the open one, as does a missing or empty
    // one.
    const vehicleBase = (base && vehicleBaseOfUrl(base)) || this.baseRoute;
    return this.open([`/${vehicleBase}/gallery`]);
  }

  goToUnitHistory(): Promise<boolean> {
    return this.goToUnitHistoryView('', {});
  }

  goToUnitHistoryListing(queryParams: Params): Promise<boolean> {
    return this.goToUnitHistoryView('/listing', queryParams);
  }

  goToUnitHistoryChart(queryParams: Params): Promise<boolean> {
    return this.goToUnitHistoryView('/chart', queryParams);
  }

  goToUnitHistoryImages(listingId: Id, index: number): Promise<boolean> {
    return this.goToUnitHistoryView(`/gallery/${listingId}/${index}`, {});
  }

  private goToUnitHistoryView(view: string, queryParams: Params): Promise<boolean> {
    return this.goToSubRoute(`history/${this.vinInAddress}${view}`, queryParams);
  }

  // Local market of the open vehicle

  localMarketListRoute(): string {
    // Starts with a slash, which `baseRoute` lacks, so it can stand as the first piece of a
    // command list and is taken from the root.
    return `/${this.baseRoute}/valuation/local-market/${this.vinInAddress}`;
  }

  goToLocalMarket(queryParams: Params = {}): Promise<boolean> {
    return this.open([this.localMarketListRoute()], queryParams);
  }

  /**
   * By default the list leads back to the page it was opened from, whereas the scatterplot below
   * starts without a way back unless the caller asks for one.
   */
  goToLocalMarketList(keepBackUrl = false, currentPageAsBackUrl = true): Promise<boolean> {
    return this.goToLocalMarket(this.localMarketWayBack(keepBackUrl, currentPageAsBackUrl));
  }

  goToLocalMarketScatterplot(keepBackUrl = false, currentPageAsBackUrl = false): Promise<boolean> {
    return this.open(
      [`${this.localMarketListRoute()}/scatterplot`],
      this.localMarketWayBack(keepBackUrl, currentPageAsBackUrl),
    );
  }

  /** `pieces`: the list's own route, then VIN, id, quadrant, high mileage and high price. */
  goToLocalMarketDetail(
    pieces: Id[],
    keepBackUrl: boolean,
    currentPageAsBackUrl: boolean,
    backUrl: string | null = null,
  ): Promise<boolean> {
    // An explicit `backUrl` comes last and overrides both flags; null or an empty text adds
    // nothing and leaves the choice to them.
    return this.open(pieces, {
      ...this.localMarketWayBack(keepBackUrl, currentPageAsBackUrl),
      ...backUrlParam(backUrl),
    });
  }

  /**
   * The current page wins if both flags are set. With neither, the query is empty and a way back
   * that the present address holds is lost.
   */
  private localMarketWayBack(keepBackUrl: boolean, currentPageAsBackUrl: boolean): Params {
    if (currentPageAsBackUrl) {
      return this.currentBackUrlEncodedQueryParam;
    }
    return keepBackUrl ? this.preservedBackUrlQueryParam() : {};
  }

  // Marketplace

  goToMarketplaceList(listType: string): Promise<boolean> {
    return this.open(['/marketplace/listings', listType]);
  }

  goToMarketplaceListingDetail(
    appraisalId: Id,
    listingId: Id,
    queryParams: Params = {},
  ): Promise<boolean> {
    return this.open(['/appraisal', appraisalId, 'marketplace', listingId], queryParams);
  }

  goFromAppraisalDetailToListingDetail(
    appraisalId: Id,
    listingId: Id,
    appraisalListId: string,
  ): Promise<boolean> {
    return this.goToMarketplaceListingDetail(appraisalId, listingId, {
      fromAppraisalDetail: appraisalListId,
    });
  }

  // Inventory

  goToInventoryList(): Promise<boolean> {
    return this.goToInventoryListWithQueryParams({});
  }

  goToInventoryListWithQueryParams(queryParams: Params): Promise<boolean> {
    return this.open(['/inventory-list'], queryParams);
  }

  goToInventoryDetail(vin: string, queryParams: Params = {}): Promise<boolean> {
    return this.open(['/inventory', vin], queryParams);
  }

  // Marketplace automation

  goToMABuyingInventoryDetail(vin: string, queryParams: Params = {}): Promise<boolean> {
    return this.open(['/marketplace-automation/buying/inventory', vin], queryParams);
  }

  goToMASellingInventoryDetail(vin: string, queryParams: Params = {}): Promise<boolean> {
    return this.open(['/marketplace-automation/selling/inventory', vin], queryParams);
  }

  goToMABuyingInventoryDetailFromDashboard(vin: string): Promise<boolean> {
    // The way back is the dashboard's fixed address, whatever query the dashboard has at that
    // moment.
    return this.goToMABuyingInventoryDetail(vin, backUrlParam(AUTOMATION_DASHBOARD));
  }

  goToMASellingInventoryDetailFromDashboard(vin: string): Promise<boolean> {
    return this.goToMASellingInventoryDetail(vin, backUrlParam(AUTOMATION_DASHBOARD));
  }

  goToMarketplaceAutomationDashboard(): Promise<boolean> {
    return this.open([AUTOMATION_DASHBOARD]);
  }

  goToMarketplaceAutomationList(listId: string, queryParams: Params = {}): Promise<boolean> {
    return this.open(['/marketplace-automation/lists', listId], queryParams);
  }

  goToMarketplaceAutomationBuyersList(): Promise<boolean> {
    return this.goToMarketplaceAutomationList('buying');
  }

  goToMarketplaceAutomationSellersList(): Promise<boolean> {
    return this.goToMarketplaceAutomationList('selling');
  }

  goToMarketplaceAutomationSellersListWithQueryParams(queryParams: Params): Promise<boolean> {
    return this.goToMarketplaceAutomationList('selling', queryParams);
  }

  goToMarketplaceAutomationWholesaleInventorySearchList(): Promise<boolean> {
    return this.goToMarketplaceAutomationList('wholesaleInventorySearch');
  }

  goToMarketplaceAutomationWholesaleManualBidsList(): Promise<boolean> {
    return this.goToMarketplaceAutomationList('wholesaleManualBids');
  }

  goToMarketplaceAutomationWholesaleManualBidsListWithQueryParams(
    queryParams: Params,
  ): Promise<boolean> {
    return this.goToMarketplaceAutomationList('wholesaleManualBids', queryParams);
  }

  /** The sidebar's entry of the area: the first page that the dealer's level allows. */
  handleMarketplaceAutomationSidebarClick(): Promise<boolean> {
    // Undefined without a user or a dealer; the access rule has to decide on that value too.
    const level = this.vexaService.user?.profile.dealer?.enable_dealer_marketplace_automation;
    return MarketplaceAutomationAccessRules.canAccessDashboardRoute(level)
      ? this.goToMarketplaceAutomationDashboard()
      : this.goToRulesList();
  }

  goToMarketplaceAutomationProductSettings(): Promise<boolean> {
    // The base page reads `scrollToId` once its view is ready and scrolls to the element with that
    // id.
    return this.open(['/my-account/my-profile/product-settings'], {
      [NavQueryParam.scrollToId]: HtmlId.ProductSettingsMarketplaceAutomationSection,
    });
  }

  // Buying rules

  goToRulesList(tabId = 'active'): Promise<boolean> {
    return this.open(['/marketplace-automation/rules-engine/rules', tabId]);
  }

  /**
   * A rule with id 7 and no further arguments opens
   * `/marketplace-automation/rules-engine/rule/v2/7/configuration`.
   */
  goToRuleEditor(
    ruleId: Id,
    subRouteId = 'configuration',
    version: 'v1' | 'v2' = 'v2',
    replaceUrl = false,
  ): Promise<boolean> {
    const commands = ['/marketplace-automation/rules-engine/rule', version, ruleId, subRouteId];
    return this.open(commands, {}, replaceUrl);
  }

  goToNewRule(): Promise<boolean> {
    // The constant takes the place of an id in the path, so a new record uses the same route as an
    // existing one.
    return this.goToRuleEditor(NEW_RECORD_ID);
  }

  goToGlobalRulesSettings(): Promise<boolean> {
    return this.open(['/marketplace-automation/rules-engine/global-rules']);
  }

  // Account, users, address book

  goToMyAccountView(routeId: string, viewId: string): Promise<boolean> {
    return this.open(['/my-account', routeId, viewId]);
  }

  goToMyAccountProductSettings(): Promise<boolean> {
    return this.goToMyAccountView('my-profile', 'product-settings');
  }

  goToMyProfileAddOns(): Promise<boolean> {
    return this.goToMyAccountView('my-profile', 'add-ons');
  }

  goToUserManagementView(
    userId: Id,
    viewId: string,
    queryParams: Params = {},
    replaceUrl = false,
  ): Promise<boolean> {
    return this.open(['/user-management/users', userId, viewId], queryParams, replaceUrl);
  }

  goToUserManagementLanding(queryParams: Params = {}, replaceUrl = false): Promise<boolean> {
    return this.open(['/user-management/users'], queryParams, replaceUrl);
  }

  goToAddressBookView(viewType: string, recordId?: Id | null): Promise<boolean> {
    // Without a record the last piece is left out and the address is that of the view. An id of 0
    // or an empty text counts as no record.
    return this.open(['/address-book', viewType, ...(recordId ? [recordId] : [])]);
  }

  /** Brings the address in line with the record shown, without a further step back. */
  goToAddressBookContact(recordId?: Id | null): Promise<boolean> {
    // Taken from the recorded route, so the user stays in the view that is open; `contacts` is
    // used where the route names none.
    const view = this.routeParams['viewType'] ?? 'contacts';
    const commands = ['/address-book', view, ...(recordId ? [recordId] : [])];
    return this.router.navigate(commands, { replaceUrl: true });
  }

  // Consumer invitations

  goToDrivewayInvitesList(): Promise<boolean> {
    return this.open(['/driveway/invites']);
  }

  goToNewDrivewayInvite(queryParams: Params = {}): Promise<boolean> {
    return this.goToDrivewayInvite(NEW_RECORD_ID, queryParams);
  }

  goToDrivewayInvite(inviteId: Id, queryParams: Params = {}): Promise<boolean> {
    return this.open(['/driveway/invite', inviteId], queryParams);
  }

  // Templates and photo overlays

  goToVdpTemplates(): Promise<boolean> {
    return this.goToVdpTemplate(null);
  }

  goToVdpTemplatesWithBackUrlPopulated(): Promise<boolean> {
    return this.goToVdpTemplate(null, this.currentBackUrlEncodedQueryParam);
  }

  goToVdpTemplate(templateId: Id | null, queryParams: Params = {}): Promise<boolean> {
    // Null stands for the list of templates, whose address has no id.
    return this.open(
      ['/template-builder/vdp/templates', ...(templateId ? [templateId] : [])],
      queryParams,
    );
  }

  goToNewVdpTemplate(): Promise<boolean> {
    // Passes on the way back of the present page instead of naming that page, so leaving the new
    // template leads to where the user was before.
    return this.goToVdpTemplate(NEW_RECORD_ID, this.preservedBackUrlQueryParam());
  }

  goToPhotoOverlayManager(queryParams: Params = {}): Promise<boolean> {
    return this.open([PHOTO_OVERLAYS], queryParams);
  }

  goToPhotoOverlay(overlayId: Id): Promise<boolean> {
    // The overlay manager's own way back goes along, and applies to a new overlay too, which is
    // opened through this method.
    return this.open([PHOTO_OVERLAYS, overlayId], this.preservedBackUrlQueryParam());
  }

  goToNewPhotoOverlay(): Promise<boolean> {
    return this.goToPhotoOverlay(NEW_RECORD_ID);
  }

  // Auctions and dashboards

  goToAuctionsLoading(queryParams: Params, replaceUrl = false): Promise<boolean> {
    return this.open(['/auctions/loading'], queryParams, replaceUrl);
  }

  goToAuctionNotFound(queryParams: Params, replaceUrl = false): Promise<boolean> {
    return this.open(['/auctions/not-found'], queryParams, replaceUrl);
  }

  goToDashboard(): Promise<boolean> {
    return this.open(['/dashboard']);
  }

  /**
   * The end of nearly all the ways above. The query given here is the whole query of the new
   * address: parameters of the present page are lost unless the caller passes them on.
   */
  private open(commands: Id[], queryParams: Params = {}, replaceUrl = false): Promise<boolean> {
    return this.router.navigate(commands, { queryParams, replaceUrl });
  }

  private get vinInAddress(): string {
    const vehicle = this.openVehicle.vehicle();
    // An empty VIN counts as missing, hence `||`, and the generated one is used. With no vehicle
    // open, `textOfTrimVin` is given undefined.
    return textOfTrimVin(vehicle?.vin || vehicle?.generatedVin);
  }
}

/**
 * Declared below the class and yet ready in time, since only the bodies of methods read these
 * constants, after the module has been evaluated.
 */
const AUTOMATION_DASHBOARD = '/marketplace-automation/dashboard';
const PHOTO_OVERLAYS = '/template-builder/overlay-manager/overlays';

/**
 * Takes the segment after `report/` up to the next slash, "?" or "#": `/report/sold?a=1` gives
 * `sold`. The leading slash may be missing. Null and other addresses give undefined, which lets
 * the caller try its next source.
 */
function reportListId(url: string | null): string | undefined {
  return /^\/?report\/([^/?#]+)/.exec(url ?? '')?.[1];
}
