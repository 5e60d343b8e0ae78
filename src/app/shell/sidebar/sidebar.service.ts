/*
 * Keeps the sidebar's state in step with four sources: the route, the logged-in user, the
 * appraisal mode and the window size. Each has its own subscription, set up in init, and writes
 * only its part of the state. The panel beside the sidebar depends on several of them at once, so
 * it opens by itself only if the route has one, the window is desktop-sized and the user has
 * opened it before. Components read the state and call the public methods; other code can reach
 * these through SidebarCalls.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, Router } from '@angular/router';
import { BaseStore } from '@app/core/base/base-store';
import { DealerBranding } from '@app/core/common/branding';
import { SidebarCalls } from '@app/core/navigation/sidebar-calls';
import { activeRouteData } from '@app/core/platform/active-route';
import { isInIframe } from '@app/core/platform/frame';
import { AuthService } from '@app/core/session/auth/auth.service';
import { isAdmin } from '@app/core/session/model/page-rights';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppStore } from '@app/core/state/app-store';
import { UserScope } from '@app/core/state/user-scope';
import { WindowService } from '@app/core/state/window.service';
import { urlPath } from '@app/core/utils/urls';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { filter } from 'rxjs';
import { SECONDARY_NAV_ROUTES } from './secondary-nav-routes';
import { appraisalListsOf, permissionsOf, reportsPathOf } from './sidebar-access';
import { consumerModeImagePath, QUORVANE_LOGO_PATH, TAVREN_LOGO_PATH } from './sidebar-logos';
import { SidebarPermissions, SidebarState } from './sidebar-state';

/** Decides what the navigation around the page shows, and to whom. */
@Injectable({ providedIn: 'root' })
export class SidebarService extends BaseStore<SidebarState> {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly modes = inject(BrontideModeStateService);
  private readonly windowService = inject(WindowService);
  private readonly appStore = inject(AppStore);

  /** Once a user has opened the panel, it opens by itself wherever there is one. */
  private secondaryNavOpenedByUser = false;

  constructor() {
    super(SidebarState.default);
    // Each value is the name of a method here, called without arguments, so a method reached this
    // way must not need any.
    this.takeUntilDestroyed(inject(SidebarCalls).calls$).subscribe((call) => this[call]());
    // Without this, the next user in the same tab would inherit the open panel.
    inject(UserScope).onEnd(() => this.closeSecondryNavByUserAction());
  }

  /**
   * The guard keeps a second call from subscribing to everything twice.
   */
  override init(): void {
    if (this.didInit) {
      return;
    }
    this.takeUntilDestroyed(this.router.events)
      .pipe(filter((event) => event instanceof NavigationEnd || event instanceof NavigationCancel))
      .subscribe((event) => this.followRoute(event.url));
    this.takeUntilDestroyed(this.modes.state$).subscribe(() => this.updateLogos());
    this.takeUntilDestroyed(this.vexaService.user$).subscribe((user) => this.followUser(user));
    // Exactly one of the two steps can act. Closing leaves secondaryNavOpenedByUser alone, so a
    // window narrowed to 800 and widened to 1200 gets its panel back.
    this.takeUntilDestroyed(this.windowService.state$).subscribe(() => {
      this.openSecondaryNavIfDesktop();
      if (!this.isDesktop) this.closeSecondaryNav();
    });
    // The sidebar loads with the first login, while the first page is already there.
    this.followRoute(this.router.url);
    super.init();
  }

  /** Back to what the route and the frame allow: an embedding page never gets a sidebar. */
  show(): void {
    this.setState({ showSidebar: this.routeShowsSidebar() });
  }

  hide(): void {
    this.setState({ showSidebar: false });
  }

  slideIn(): void {
    this.setState({ collapsedMobile: false });
  }

  /**
   * Closes the panel in the same update, at any window size, so it cannot stay open next to a
   * sidebar that has slid out.
   */
  slideOut(): void {
    this.setState({ collapsedMobile: true, secondaryNavVisible: false });
  }

  /**
   * Sets the lasting choice as well as the panel; openSecondaryNav alone opens it just for now,
   * and the next route without a panel ends that.
   */
  openSecondryNavByUserAction(): void {
    this.secondaryNavOpenedByUser = true;
    this.openSecondaryNav();
  }

  closeSecondryNavByUserAction(): void {
    this.secondaryNavOpenedByUser = false;
    this.closeSecondaryNav();
  }

  openSecondaryNav(): void {
    this.setState({ secondaryNavVisible: true });
  }

  closeSecondaryNav(): void {
    this.setState({ secondaryNavVisible: false });
  }

  /**
   * Does nothing when a condition fails; it never closes the panel, so callers have to do that
   * themselves.
   */
  openSecondaryNavIfDesktop(): void {
    if (this.isDesktop && this.state.routeHasSecondaryNav && this.secondaryNavOpenedByUser) {
      this.openSecondaryNav();
    }
  }

  /** For what was chosen in the panel: the sidebar beside it would lie over the page, too. */
  closeSecondaryNavIfNotDesktop(): void {
    if (!this.isDesktop) this.slideOut();
  }

  sendToBackground(): void {
    this.setState({ isInBackground: true });
  }

  bringToForeground(): void {
    this.setState({ isInBackground: false });
  }

  getConsumerModeImagePath(branding: DealerBranding | null | undefined): string | null {
    return consumerModeImagePath(branding);
  }

  getReportsPath(user: VexaUser): string | null {
    return reportsPathOf(user);
  }

  buildPermissionsObject(user: VexaUser): SidebarPermissions {
    // Dashboard access is asked of the session service, not worked out from the user passed in.
    return permissionsOf(user, this.vexaService.userHasDashboardAccess());
  }

  isAdmin(user: VexaUser): boolean {
    return isAdmin(user);
  }

  private get isDesktop(): boolean {
    return !!this.windowService.getState().isDesktop;
  }

  private followRoute(url: string): void {
    // Clears the route's part only. With routeHasSecondaryNav false, a later resize cannot reopen
    // the panel on the login page, even if the user's choice is still remembered.
    if (!this.authService.isAuthenticated()) {
      this.setState({
        showSidebar: false,
        secondaryNavComponent: null,
        secondaryNavVisible: false,
        routeHasSecondaryNav: false,
      });
      return;
    }
    // The keys of the route map have no leading slash: '/marketplace-automation/dashboard?a=1' is
    // looked up as 'marketplace-automation/dashboard'.
    const path = urlPath(url).slice(1);
    const secondaryNavComponent = SECONDARY_NAV_ROUTES.get(path) ?? null;
    const routeHasSecondaryNav = secondaryNavComponent !== null;
    // A panel that is open stays open between two routes that both have one, and closes on a route
    // without.
    this.setState({
      showSidebar: this.routeShowsSidebar(),
      secondaryNavComponent,
      routeHasSecondaryNav,
      secondaryNavVisible: routeHasSecondaryNav && this.state.secondaryNavVisible,
    });
    // Has to follow setState, because it reads routeHasSecondaryNav of the new route from the
    // state.
    this.openSecondaryNavIfDesktop();
    this.appStore.checkForDemoRoute();
  }

  private routeShowsSidebar(): boolean {
    // Only an explicit `false` in the route data hides the sidebar; routes that say nothing get
    // one.
    return activeRouteData(this.router)['sidebar'] !== false && !isInIframe;
  }

  /** After a logout the last user's entries stay, out of sight, until the next one is known. */
  private followUser(user: VexaUser | null): void {
    if (!user?.username) {
      return;
    }
    this.setState({
      permissions: this.buildPermissionsObject(user),
      elements: appraisalListsOf(user),
      reportsPath: this.getReportsPath(user),
    });
    // The branding belongs to the user, so the logos change with them. updateLogos reads
    // vexaService.user, which must already be the new user when user$ emits.
    this.updateLogos();
  }

  /**
   * Tavren's logo wins in the header in either mode. Otherwise dealer mode gets the standard logo
   * and consumer mode gets null, along with the image of the dealership's branding, if there is
   * one.
   */
  private updateLogos(): void {
    const { isDealerMode, isTavren } = this.modes.getState();
    const productLogo = isDealerMode ? QUORVANE_LOGO_PATH : null;
    this.setState({
      headerLogoPath: isTavren ? TAVREN_LOGO_PATH : productLogo,
      consumerModeImagePath: isDealerMode
        ? null
        : this.getConsumerModeImagePath(this.vexaService.user?.profile?.dealer?.branding),
    });
  }
}
