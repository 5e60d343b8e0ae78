/*
 * The root of the application connects the session's events to the services that act on them. The
 * constructor subscribes to deep links and maintenance mode, and ngOnInit starts the service bus
 * and the connection store before it subscribes to logins, dealer switches and logouts. A login
 * sets the language, goes to the service bus except on a shared report, and then loads the
 * signed-in code, which runs once the browser is idle.
 */
import { Component, computed, inject, Injector, OnInit } from '@angular/core';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import { BranchLinkService } from '@app/core/platform/branch-link.service';
import { environment } from '@app/core/platform/environment';
import { whenIdle } from '@app/core/platform/load-ahead';
import { openUrl } from '@app/core/platform/open';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { VexaUser } from '@app/core/session/model/user';
import { AppStore } from '@app/core/state/app-store';
import { ConnectionStore } from '@app/core/state/connection-store';
import { LocaleService } from '@app/core/translation/locale.service';
import { IconRegistryService } from '@app/ui/icons/icon-registry.service';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { filter } from 'rxjs';
import { BannerComponent } from '../frame/banner.component';
import { ContentFrameComponent } from '../frame/content-frame.component';
import { FailedStartComponent } from '../frame/failed-start.component';
import { InternetConnectionLostComponent } from '../frame/internet-connection-lost.component';
import { RouteLoaderComponent } from '../frame/route-loader.component';
import { ServiceBus } from './service-bus';
import { logSignupRoute } from './signup-analytics';

/** Turns logins and logouts into the start and the stop of everything that belongs to a user. */
@Component({
  selector: 'brontide',
  imports: [
    BannerComponent,
    ContentFrameComponent,
    FailedStartComponent,
    InternetConnectionLostComponent,
    NotificationOutletComponent,
    RouteLoaderComponent,
    RouterOutlet,
  ],
  templateUrl: './app-root.component.html',
  styleUrl: './app-root.component.scss',
})
export class AppRootComponent extends BaseComponent implements OnInit {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly navService = inject(NavService);
  private readonly localeService = inject(LocaleService);
  private readonly serviceBus = inject(ServiceBus);
  private readonly appStore = inject(AppStore);
  private readonly connectionStore = inject(ConnectionStore);

  protected readonly isDemoRoute = this.appStore.selectSignal((state) => state.isDemoRoute);
  private readonly isOnline = this.connectionStore.selectSignal((state) => state.isOnline);
  /**
   * Compares with false, so a state that is still undefined or null doesn't count as offline.
   */
  protected readonly isOffline = computed(() => this.isOnline() === false);

  constructor() {
    super();
    if (environment.envName === 'prod') {
      this.countSignupPages();
    }
    // Has to be called from the constructor or a field: it uses inject(), which throws outside an
    // injection context, for example in ngOnInit.
    this.openDeepLinks();
    inject(IconRegistryService).registerIcons();
    this.takeUntilDestroyed(this.authService.maintenanceMode$).subscribe((isOn) =>
      this.appStore.setIsMaintenanceMode(!!isOn),
    );
  }

  ngOnInit(): void {
    // Puts openUrl on window, where code outside Angular's injection can call it.
    Object.assign(window, { openUrl });
    this.serviceBus.init();
    this.connectionStore.init();
    // Null means that there is no user, and handleLogin reads the profile at once. The end of a
    // session arrives through loggedOut$ below.
    this.takeUntilDestroyed(this.authService.login$)
      .pipe(filter((user) => user !== null))
      .subscribe((user) => this.handleLogin(user));
    this.takeUntilDestroyed(this.authService.dealerSwitched$).subscribe((user) =>
      this.serviceBus.onDealerSwitch(user),
    );
    this.takeUntilDestroyed(this.authService.loggedOut$).subscribe(() =>
      this.serviceBus.onLogout(),
    );
    void unregisterServiceWorkers();
  }

  private handleLogin(user: VexaUser): void {
    this.localeService.setLanguageByIdIfNotMatching(user.profile.language);
    // Tested when the login arrives, against the router's address at that moment. On
    // "/cr/view/abc" the service bus hears nothing of the login, but the language and the steps
    // after login still apply.
    const isSharedReport = this.router.url.includes('cr/view');
    if (!isSharedReport) {
      void this.serviceBus.onLogin(user);
    }
    // A dynamic import keeps this code out of the first download.
    void import('@app/signed-in').then(({ afterLogin }) =>
      whenIdle(() => {
        // The import and the wait for an idle browser leave time for a logout, after which these
        // steps would run without a session.
        if (this.authService.user) afterLogin(this.injector, user);
      }),
    );
  }

  private countSignupPages(): void {
    this.takeUntilDestroyed(this.router.events)
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe((event) => logSignupRoute(event.urlAfterRedirects));
  }

  /** A link that arrives before the login is only recorded. */
  private openDeepLinks(): void {
    this.takeUntilDestroyed(inject(BranchLinkService).url)
      .pipe(filter((path) => !!path))
      .subscribe(async (path) => {
        // Recorded before the wait, so that the address is already there while the session is
        // still being settled. Without a login nothing more happens here.
        this.navService.setOpenedUrl(path ?? '');
        await this.authService.ready();
        if (this.authService.isAuthenticated()) {
          console.log('page loaded:', await this.router.navigateByUrl(path ?? ''));
        }
      });
  }
}

/** Earlier releases left workers behind that would go on serving their own files. */
async function unregisterServiceWorkers(): Promise<void> {
  // navigator.serviceWorker is undefined where the browser offers no workers, such as on a page
  // without HTTPS. The list is then empty and nothing is done.
  const workers = (await navigator.serviceWorker?.getRegistrations()) ?? [];
  await Promise.all(workers.map((worker) => worker.unregister()));
}
