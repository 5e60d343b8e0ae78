import { Injectable, Injector, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { environment } from '@app/core/platform/environment';
import { FirebaseService } from '@app/core/platform/firebase.service';
import { afterHostedLogin } from '@app/core/platform/hosted-login';
import { LocalSession } from '@app/core/platform/local-session';
import { redirectTo } from '@app/core/platform/open';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { sameStill } from '@app/core/utils/still';
import {
  BehaviorSubject,
  Observable,
  Subject,
  asyncScheduler,
  defer,
  filter,
  firstValueFrom,
  merge,
  observeOn,
  skip,
  switchMap,
  takeUntil,
} from 'rxjs';
import { RequestCacheService } from '../cache/request-cache.service';
import { DisplayError, processException } from '../http/errors';
import type { VexaUser } from '../model/user';
import { DomainIdentifier } from '../model/user-codes';
import { PlatformService } from '../vexa/platform.service';
import { VexaService } from '../vexa/vexa.service';
import { AuthBackend, AuthTokens, SessionExpiredReason } from './auth-types';
import { Auth0MobileClient } from './auth0-mobile-client';
import { Auth0WebClient } from './auth0-web-client';
import type { IdentityClient } from './identity-client';
import { RealtimeSession } from './realtime-session';
import { SessionNavigation } from './session-navigation';
import { StoredSession } from './stored-session';

const ERROR_PAGE = '/auth/error';
/** The market search that one user saved. */
const MARKET_SEARCH_KEY = 'radius-location';
const TOKEN_WATCH_INTERVAL = 500;

const MESSAGES: Partial<Record<SessionExpiredReason, string>> = {
  [SessionExpiredReason.TIMEOUT]: 'sessionExpired',
  [SessionExpiredReason.REPLACED]: 'sessionReplaced',
};

/** Owns the session: the login, its restoring after a reload, its expiry and the logout. */
@Injectable({ providedIn: 'root' })
export class AuthService extends StoredSession {
  private readonly vexaService = inject(VexaService);
  private readonly platformService = inject(PlatformService);
  private readonly firebaseService = inject(FirebaseService);
  private readonly realtime = inject(RealtimeSession);
  private readonly requestCache = inject(RequestCacheService);
  private readonly translationService = inject(TranslationService);
  private readonly navigation = inject(SessionNavigation);
  private readonly userScope = inject(UserScope);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);

  auth0: IdentityClient = inject(Auth0WebClient);

  readonly user$ = this.vexaService.user$;
  /** Keeps the user of the last login, also after a logout. */
  readonly login$ = new BehaviorSubject<VexaUser | null>(null);
  /** The same user, now in another dealership: that is no login. */
  readonly dealerSwitched$ = new Subject<VexaUser>();
  readonly loggedOut$ = new Subject<boolean>();
  readonly error$ = new BehaviorSubject<unknown>(null);

  readonly firebaseUserReady$ = this.realtime.userReady$;
  readonly userConfigurationValue$ = this.realtime.userConfigurationValue$;
  readonly dealerConfigurationValue$ = this.realtime.dealerConfigurationValue$;
  readonly publicMetadataValue$ = this.realtime.publicMetadataValue$;
  readonly appInfoValue$ = this.realtime.appInfoValue$;
  readonly maintenanceMode$ = this.realtime.maintenanceMode$;

  sessionExpiredReason: SessionExpiredReason | null = null;
  loggedOut = false;
  /** The partner brand of the site, as its prospect profile names it. */
  domainIdentifier: string | null = null;

  /** Authentications under way; a signal, because the login page shows it. */
  private readonly running = signal(0);
  private readonly settled$ = new Subject<void>();
  private readonly loginEnd$ = new Subject<void>();
  /** Changes with each login and logout, so that a late answer of one doesn't touch the next. */
  private turn = 0;

  get user(): VexaUser | null {
    return this.vexaService.user;
  }

  get firebaseUser(): unknown {
    return this.realtime.firebaseUser;
  }

  get userConfiguration() {
    return this.realtime.userConfiguration;
  }

  get dealerConfiguration() {
    return this.realtime.dealerConfiguration;
  }

  get publicMetadata() {
    return this.realtime.publicMetadata;
  }

  get appInfo() {
    return this.realtime.appInfo;
  }

  /** Called once, when the page starts: takes up the session that the browser kept. */
  initialize(): void {
    if (environment.platform === 'mobile') this.usePhoneClient();
    if (location.href.includes('access_token=') && location.href.includes('state=')) {
      void this.track(() => this.takeProviderTokens());
    }
    // A shared report shows itself as its sender sees it, whoever opens it.
    const isSharedReport = location.pathname.startsWith('/cr/');
    if (this.isAuthenticated() && !isSharedReport) void this.restore();
  }

  async login(username: string, password: string): Promise<VexaUser | null> {
    return this.track(async () => {
      const tokens = await this.auth0.login(username, password).catch((error) => {
        this.error$.next(error);
        throw error;
      });
      await this.handleAuthentication(withScheme(tokens), environment.auth);
      return this.user;
    });
  }

  /** Completes a login: the session is stored only once all back ends have accepted the tokens. */
  async handleAuthentication(
    tokens: AuthTokens | null | undefined,
    backend: AuthBackend | string,
  ): Promise<void> {
    if (!tokens?.idToken) return;
    this.turn++;
    const isStillCurrent = sameStill(() => this.turn);
    emptyFragment();
    // It belongs to whoever was logged in before.
    this.firebaseToken = null;
    await this.track(async () => {
      try {
        await this.exchange(tokens);
        if (!isStillCurrent()) return;
        this.setSession(tokens, backend);
        this.accept();
        this.onLogin();
      } catch (error) {
        if (isStillCurrent()) this.error$.next(error);
        throw error;
      }
    });
  }

  /** Refreshes the user. */
  async authenticate(
    accessToken: string | null,
    idToken: string | null,
    expiresIn: number | string | null,
  ): Promise<VexaUser | null> {
    return this.track(async () => {
      const former = this.userScope.current;
      await this.exchange({ accessToken, idToken, expiresIn });
      if (!this.user) return null;
      this.accept();
      if (former && former !== this.userScope.current) {
        this.followUser(this.user);
        this.dealerSwitched$.next(this.user);
      }
      return this.user;
    });
  }

  async reauthenticate(invalidateCredentials = true): Promise<VexaUser | null> {
    if (invalidateCredentials) this.requestCache.invalidate({ name: 'credentials' });
    return this.authenticate(this.accessToken, this.idToken, this.expiresIn);
  }

  /** True from the start of an authentication until everything that it opens is in place. */
  isAuthenticating(): boolean {
    return this.running() > 0;
  }

  /** Settles once a running authentication has succeeded, failed or come to nothing. */
  async authenticating(): Promise<void> {
    if (!this.isAuthenticating()) return;
    await firstValueFrom(
      merge(this.login$.pipe(skip(1)), this.error$.pipe(skip(1)), this.settled$),
    );
  }

  logout(reason: SessionExpiredReason): void {
    this.turn++;
    this.clearSession();
    LocalSession.removeItem(MARKET_SEARCH_KEY);
    this.vexaService.logout();
    this.sessionExpiredReason = reason;
    this.loggedOut = true;
    this.onLogout();
    void this.navigation.goToLogout();
  }

  /** Shows why the session ended. It stays stored until the user leaves that page. */
  expireSession(reason: SessionExpiredReason | null): void {
    this.sessionExpiredReason = reason;
    if (reason) void this.router.navigateByUrl(ERROR_PAGE);
  }

  onLogin(): void {
    if (!this.user) return;
    this.loginEnd$.next();
    this.followUser(this.user);
    this.login$.next(this.user);
    if (this.backend === AuthBackend.OAUTH) afterHostedLogin();
    this.error$
      .pipe(filter(Boolean), takeUntil(this.loginEnd$))
      .subscribe(() => void this.router.navigateByUrl(ERROR_PAGE));
  }

  onLogout(): void {
    this.firebaseService.tearDown();
    this.requestCache.tearDown();
    this.loggedOut$.next(true);
    this.loginEnd$.next();
    this.realtime.end();
  }

  /** What the login page and the error page say. */
  get errors(): DisplayError[] {
    const message = this.sessionExpiredReason && MESSAGES[this.sessionExpiredReason];
    return [
      ...(message ? [this.translationService.translate(message)] : []),
      ...(this.error$.value ? this.processError(this.error$.value) : []),
    ];
  }

  processError(error: unknown): DisplayError[] {
    // The words of a vendor's client or of the browser help nobody.
    if (error instanceof Error) return ['somethingWentWrong'];
    const { error: inner } = (error ?? {}) as { error?: unknown };
    const source = typeof inner === 'object' && inner ? inner : error;
    const { description, detail } = (source ?? {}) as { description?: string; detail?: string };
    const message = description || detail;
    return message ? [message] : processException(error);
  }

  /** Takes each user who logs in to the page first asked for; somebody else starts afresh. */
  watchForLogin(end$: Observable<unknown>): void {
    this.login$
      .pipe(
        filter((user) => user !== null),
        observeOn(asyncScheduler),
        takeUntil(end$),
      )
      .subscribe(({ email }) => {
        const isOtherUser = this.lastLogin !== email;
        this.lastLogin = email;
        const resumeUrl = this.restoreStateUrl();
        // After a logout the login page hears of the former user: whose page it will be is open.
        const landingPage = this.isAuthenticated() ? this.getDefaultRoute() : DEFAULT_ROUTE;
        const target = isOtherUser || !resumeUrl ? landingPage : resumeUrl;
        void this.navigation.navigateToStateUrlInQueryParamsOrDefault(target, isOtherUser);
      });
  }

  /** Picks up a login that was completed in another window. */
  watchForToken(): ReturnType<typeof setInterval> {
    const known = this.idToken;
    const watch = setInterval(() => {
      const { idToken, accessToken, expiresIn, backend } = this;
      if (!idToken || idToken === known) return;
      clearInterval(watch);
      this.handleAuthentication(
        { idToken, accessToken, expiresIn },
        backend ?? environment.auth,
      ).catch(() => undefined);
    }, TOKEN_WATCH_INTERVAL);
    return watch;
  }

  saveStateUrl(url: string): void {
    this.navigation.saveStateUrl(url);
  }

  restoreStateUrl(): string | null {
    return this.navigation.restoreStateUrl();
  }

  openLogin(): void {
    void this.navigation.goToLogin();
  }

  openHome(): void {
    if (this.platformService.native) this.openLogin();
    else redirectTo(this.platformService.websiteUrl, true);
  }

  triggerSessionReplacedExplanationModal(): Observable<boolean | undefined> {
    // On demand: the dialogs use forms, and those the user.
    return defer(() => import('@app/ui/dialogs/confirm.service')).pipe(
      switchMap(({ ConfirmService }) =>
        this.injector.get(ConfirmService).doBasicConfirm({
          title: 'sessionReplacedModal.title',
          description: 'sessionReplacedModal.description',
        }),
      ),
    );
  }

  getDefaultRoute(): string {
    if (this.useV2Dashboard) return '/dashboard-v2';
    return this.vexaService.userHasDashboardAccess() ? '/dashboard' : '/report/active';
  }

  get actionCenterEnabled(): boolean {
    return !!this.user?.profile?.features?.new_dashboard_landing_page;
  }

  get sisenseDashboardEnabled(): boolean {
    const profile = this.user?.profile;
    return !!profile?.features?.sisense && !!profile.dealer.enable_sisense;
  }

  get useV2Dashboard(): boolean {
    return this.actionCenterEnabled || this.sisenseDashboardEnabled;
  }

  get useV2Sidebar(): boolean {
    return this.sisenseDashboardEnabled;
  }

  /** The partner edition, by the build or by the site. */
  get isTavren(): boolean {
    return environment.tavren || this.domainIdentifier === DomainIdentifier.Tavren;
  }

  private usePhoneClient(): void {
    const client = this.injector.get(Auth0MobileClient);
    void client.initialize();
    this.auth0 = client;
  }

  private async takeProviderTokens(): Promise<void> {
    const tokens = await new Promise<AuthTokens | null>((resolve) => {
      this.auth0.onRedirect((_error, result) => resolve(result ?? null)).catch(() => resolve(null));
    });
    if (tokens) {
      await this.handleAuthentication(withScheme(tokens), AuthBackend.AUTH0).catch(() => undefined);
    }
  }

  private async restore(): Promise<void> {
    const isStillCurrent = sameStill(() => this.turn);
    await this.track(async () => {
      // The back end's own answer decides below, whatever else failed.
      await this.reauthenticate(false).catch(() => undefined);
      if (isStillCurrent() && this.vexaService.isAuthenticated()) this.onLogin();
    });
    if (!isStillCurrent() || this.vexaService.isAuthenticated()) return;
    this.saveStateUrl(location.pathname);
    this.expireSession(SessionExpiredReason.TIMEOUT);
  }

  private async exchange({ accessToken, idToken, expiresIn }: AuthTokens): Promise<void> {
    const former = this.userScope.current;
    await this.vexaService.authenticate(accessToken ?? null, idToken ?? null, expiresIn ?? null);
    if (!this.user) return;
    if (former && former !== this.userScope.current) this.firebaseToken = null;
    await this.authenticateOnFirebase();
  }

  private async authenticateOnFirebase(): Promise<void> {
    if (!environment.firebase.enabled) return;
    const stored = this.firebaseToken;
    const token = stored ?? (await this.vexaService.getFirebaseToken());
    try {
      await this.realtime.signIn(token);
      this.firebaseToken = token;
    } catch (error) {
      if (!stored) throw error;
      this.firebaseToken = null;
      await this.authenticateOnFirebase();
    }
  }

  private accept(): void {
    this.error$.next(null);
    this.sessionExpiredReason = null;
  }

  private followUser(user: VexaUser): void {
    this.realtime.follow(user, {
      profileChange: () => void this.reauthenticate().catch(() => undefined),
      replaced: () => this.expireSession(SessionExpiredReason.REPLACED),
    });
  }

  private async track<T>(work: () => Promise<T>): Promise<T> {
    this.running.update((count) => count + 1);
    try {
      return await work();
    } finally {
      this.running.update((count) => count - 1);
      if (!this.isAuthenticating()) this.settled$.next();
    }
  }
}

function withScheme<T extends AuthTokens>(tokens: T): T {
  return { ...tokens, idToken: `Bearer ${tokens.idToken}` };
}

/** The provider hands tokens over in the fragment. Replaced, so that none stays in the history. */
function emptyFragment(): void {
  if (!location.hash) return;
  history.replaceState(history.state, '', location.pathname + location.search);
}
