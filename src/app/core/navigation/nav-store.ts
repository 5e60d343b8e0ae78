import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, Params, Router } from '@angular/router';
import { BaseStore } from '@app/core/base/base-store';
import { ComponentName } from '@app/core/common/component-name';
import { chainData, chainParams } from '@app/core/platform/active-route';
import { urlPath } from '@app/core/utils/urls';
import { Observable } from 'rxjs';
import { NavQueryParam, NavRouteParam, NavState } from './nav-state';
import { OpenVehicleService } from './open-vehicle';
import { vehicleBaseOfUrl, vehicleBasePath } from './vehicle-paths';

/** What is known about the page now shown, and the ways back from it. */
export abstract class NavStore extends BaseStore<NavState> {
  protected readonly router = inject(Router);
  protected readonly openVehicle = inject(OpenVehicleService);

  private detailUrl: string | null = null;

  readonly routeParams$: Observable<Record<string, string>> = this.selectObject$(
    (state) => state.routeParams,
  );

  /** Only the address tells that a report was opened from its vehicle's listing. */
  readonly isReportOfListing = this.selectSignal(
    ({ queryParams }) => queryParams['crBackType'] === 'marketplace',
  );

  constructor() {
    super(NavState.create());
  }

  get routeParams(): Record<string, string> {
    return this.getState().routeParams;
  }

  get queryParams(): Record<string, string> {
    return this.getState().queryParams;
  }

  /** Only the address tells: the list of sold vehicles writes it there. */
  get isSoldVehicle(): boolean {
    return !!this.queryParams['sold'];
  }

  get url(): string {
    return this.router.url;
  }

  componentName(): ComponentName | null {
    return this.getState().componentName;
  }

  setStateFromRouteSnapshot(
    snapshot: ActivatedRouteSnapshot | null | undefined,
    componentName: ComponentName | null,
  ): void {
    if (!snapshot || !this.describesShownPage(snapshot, componentName)) {
      return;
    }
    if (componentName === ComponentName.AppraisalComponent) {
      this.setDetailUrl(this.url);
    }
    this.setState({
      routeParams: chainParams(snapshot.root),
      queryParams: { ...snapshot.queryParams },
      url: this.url,
      routeKey: null,
      componentName,
      routeData: chainData(snapshot.root),
    });
  }

  getBooleanQueryParam(key: string): boolean {
    return this.queryParams[key] === 'true';
  }

  hasQueryParam(key: string): boolean {
    return !!this.queryParams[key];
  }

  getIntegerQueryParam(key: string): number | null {
    return toInteger(this.queryParams[key]);
  }

  getIntegerRouteParam(key: string): number | null {
    return toInteger(this.routeParams[key]);
  }

  marketplaceListingRouteParam(): string | undefined {
    return this.routeParams[NavRouteParam.marketplaceListingId];
  }

  /** The path of the open vehicle's own page, without a leading slash. */
  get baseRoute(): string {
    const vehicle = this.openVehicle.vehicle();
    return vehicle ? vehicleBasePath(vehicle) : (vehicleBaseOfUrl(this.url) ?? 'appraisal');
  }

  decodedQueryParam(key: string): string | undefined {
    const value = this.queryParams[key];
    try {
      return value && decodeURIComponent(value);
    } catch {
      return value;
    }
  }

  /** On the way to another page, which may have to wait for a save: nothing else leads elsewhere then. */
  get isLeaving(): boolean {
    const target = this.router.currentNavigation()?.extractedUrl;
    return !!target && urlPath(this.router.serializeUrl(target)) !== urlPath(this.url);
  }

  decodedBackUrlFromQueryParams(): string | undefined {
    return this.decodedQueryParam(NavQueryParam.backUrl);
  }

  hasBackUrlInQueryParams(): boolean {
    return !!this.decodedBackUrlFromQueryParams();
  }

  get currentBackUrlEncodedQueryParam(): Params {
    return backUrlParam(this.url);
  }

  preservedBackUrlQueryParam(): Params {
    return { [NavQueryParam.backUrl]: this.queryParams[NavQueryParam.backUrl] };
  }

  addMarketplaceQueryParamsIfCurrentRouteHasListingId(params: Params): Params {
    const listingId = this.marketplaceListingRouteParam();
    return listingId
      ? { ...params, isMarketplace: 'true', fromMarketplaceListing: listingId }
      : params;
  }

  setDetailUrl(url: string | null): void {
    this.detailUrl = url;
  }

  getDetailUrl(): string | null {
    return this.detailUrl;
  }

  /** While one page replaces another, the leaving one still reports its own, former route. */
  private describesShownPage(
    snapshot: ActivatedRouteSnapshot,
    componentName: ComponentName | null,
  ): boolean {
    const hasDigits = /\d/.test(this.url);
    if (componentName === ComponentName.AppraisalReportComponent) {
      return !hasDigits && !snapshot.queryParams['auction'];
    }
    if (componentName === ComponentName.AppraisalComponent) {
      const id = this.url.split(/[/?#]/)[2];
      return hasDigits && id === String(snapshot.params[NavRouteParam.id]);
    }
    return true;
  }
}

/** A way back, encoded once more than the router does, since its own query must survive. */
export function backUrlParam(url: string | null | undefined): Params {
  return url ? { [NavQueryParam.backUrl]: encodeURIComponent(url) } : {};
}

function toInteger(text: string | undefined): number | null {
  const value = Number.parseInt(text ?? '', 10);
  return Number.isNaN(value) ? null : value;
}
