import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, Injectable, Injector, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChildrenOutletContexts, Router } from '@angular/router';
import { environment } from '@app/core/platform/environment';
import { afterHostedLogin } from '@app/core/platform/hosted-login';
import { redirectTo } from '@app/core/platform/open';
import { SessionEvent, SessionState } from '@app/core/state/session-state';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope, UserScopeIds } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { sameStill } from '@app/core/utils/still';
import {
  BehaviorSubject,
  Observable,
  Subject,
  asyncScheduler,
  concatMap,
  defer,
  filter,
  firstValueFrom,
  merge,
  observeOn,
  retry,
  skip,
  switchMap,
  takeUntil,
} from 'rxjs';
import { RequestCacheService } from '../cache/request-cache.service';
import {
  DisplayError,
  isOutage,
  isSessionRefusal,
  isUnanswered,
  logError,
  processException,
} from '../http/errors';
import type { Outcome } from '../http/outcome';
import type { VexaUser } from '../model/user';
import { DomainIdentifier } from '../model/user-codes';
import { PlatformService } from '../vexa/platform.service';
import { VexaService } from '../vexa/vexa.service';
import { AuthBackend, AuthTokens, SessionExpiredReason } from './auth-types';
import { Auth0MobileClient } from './auth0-mobile-client';
import { Auth0WebClient } from './auth0-web-client';
import type { IdentityClient } from './identity-client';
import { storedSessionChanges } from './other-tabs';
import { forgetPersonalStorage } from './personal-storage';
import { RealtimeSession } from './realtime-session';
import { ENDS, HELD_BACK, MESSAGES, REASONS } from './session-end';
import { SessionNavigation } from './session-navigation';
import { StoredSession } from './stored-session';

const ERROR_PAGE = '/auth/error';
const TOKEN_WATCH_INTERVAL = 500;
/** After a switch of the dealership, which can't be left half done. */
const REFRESHES = { count: 4, delay: 1_000 };

/**
 * Owns the session: the login, its restoring after a reload, its expiry and the logout. It ends in one of
 * these ways:
 * - `logout`, by the user or a refused call: the browser keeps nothing of it.
 * - `expireSession` and `holdBack`: it can't go on. The browser keeps it until the user has read why, on
 *   the error page.
 * - `endLostSession`: another tab has ended or replaced it. Only this tab forgets the user, and the login
 *   page takes up what the other one has begun.
 */
@Injectable({ providedIn: 'root' })
export class AuthService extends StoredSession {
  private readonly vexaService = inject(VexaService);
  private readonly platformService = inject(PlatformService);
  private readonly realtime = inject(RealtimeSession);
  private readonly requestCache = inject(RequestCacheService);
  private readonly translationService = inject(TranslationService);
  private readonly navigation = inject(SessionNavigation);
  private readonly userScope = inject(UserScope);
  private readonly session = inject(SessionState);
  private readonly unsentChanges = inject(UnsentChanges);
  private readonly router = inject(Router);
  private readonly outlets = inject(ChildrenOutletContexts);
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

  loggedOut = false;
  /** The partner brand of the site, as its prospect profile names it. */
  domainIdentifier: string | null = null;

  /** Authentications under way; a signal, because the login page shows it. */
  private readonly running = signal(0);
  private readonly settled$ = new Subject<void>();
  private readonly loginEnd$ = new Subject<void>();
  /** Changes with each login and logout, so that a late answer of one doesn't touch the next. */
  private turn = 0;
  /** The token of the session that this tab last took up: another tab may have stored a newer one. */
  private heldToken: string | null = null;
  /** Whose nodes of the realtime database are followed. */
  private followed: UserScopeIds | null = null;
  private isOtherUser = true;

  get sessionExpiredReason(): SessionExpiredReason | null {
    return REASONS[this.session.phase()] ?? null;
  }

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
    // Stores look there as soon as the user is published.
    this.userScope.userScope$.subscribe((scope) => {
      if (scope && this.storedScope !== this.scopeText) forgetPersonalStorage();
    });
    if (location.href.includes('access_token=') && location.href.includes('state=')) {
      void this.track(() => this.takeProviderTokens());
    }
    storedSessionChanges()
      .pipe(
        filter(() => !isSharedReport()),
        concatMap(() => this.followStoredSession().catch(logError)),
        takeUntilDestroyed(this.injector.get(DestroyRef)),
      )
      .subscribe();
    if (!isSharedReport()) void this.ready();
  }

  /** Asked anew each time: the session may have run out since, or have ended in another tab. */
  isAuthenticated(): boolean {
    return (
      this.session.isLoggedIn() &&
      this.vexaService.isAuthenticated() &&
      this.isStoredSessionLive() &&
      this.idToken === this.heldToken
    );
  }

  /** Settles once it is certain who is logged in: guards ask after that. */
  async ready(): Promise<void> {
    await this.authenticating();
    if (this.session.isLoggedIn() && !this.isAuthenticated()) this.endLostSession();
    if (this.isStoredSessionLive() && this.idToken !== this.heldToken) void this.restore();
    await this.authenticating();
  }

  /** The browser keeps a session that can't go on: the error page says why, and leads out of it. */
  isHeldBack(): boolean {
    return HELD_BACK.includes(this.session.phase()) && this.isStoredSessionLive();
  }

  /** For a stored session whose back end couldn't be reached. */
  retry(): Promise<void> {
    this.requestCache.invalidate({ name: 'credentials' });
    return this.restore();
  }

  async login(username: string, password: string): Promise<VexaUser | null> {
    return this.track(async () => {
      this.start();
      const tokens = await this.auth0.login(username, password).catch((error) => {
        this.refuse(error);
        throw error;
      });
      await this.handleAuthentication(withScheme(tokens), environment.auth);
      return this.user;
    });
  }

  /** Whether somebody could log in like this; null for no. Fails when nobody can tell. */
  async knows(username: string, password: string): Promise<true | null> {
    try {
      await this.auth0.login(username, password);
      return true;
    } catch (error) {
      // What the provider has refused comes in its own words.
      if (error instanceof HttpErrorResponse) throw error;
      return null;
    }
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
      this.start();
      try {
        const firebaseToken = await this.exchange(tokens);
        if (!isStillCurrent()) return;
        this.setSession(tokens, backend);
        this.heldToken = this.idToken;
        this.accept();
        this.keepFirebaseToken(firebaseToken);
        this.onLogin();
      } catch (error) {
        if (isStillCurrent()) this.refuse(error);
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
    const isStillCurrent = sameStill(() => this.turn);
    return this.track(async () => {
      const firebaseToken = await this.exchange({ accessToken, idToken, expiresIn });
      if (!this.user || !isStillCurrent()) return this.user;
      this.accept();
      this.keepFirebaseToken(firebaseToken);
      if (this.followed && this.followed !== this.userScope.current) {
        this.followUser(this.user);
        this.dealerSwitched$.next(this.user);
      }
      return this.user;
    });
  }

  async reauthenticate(invalidateCredentials = true): Promise<VexaUser | null> {
    if (this.session.isSwitching()) {
      // The switch reads the user itself.
      await this.authenticating();
      return this.user;
    }
    return this.refresh(invalidateCredentials).catch((error: unknown) => {
      // The user was archived. After a logout in another tab this one has sent nobody's tokens.
      if (isSessionRefusal(error) && this.isAuthenticated()) {
        this.expireSession(SessionExpiredReason.TIMEOUT);
      }
      throw error;
    });
  }

  /**
   * Makes another dealership of the user the current one. Null when unsaved work has kept him on his
   * page, or when he has logged out meanwhile.
   */
  async switchDealer(dealerId: number): Promise<Outcome<VexaUser> | null> {
    if (!this.session.apply('switch')) return null;
    try {
      if (!(await this.navigation.goToDealerProfileSwitch())) return null;
      return await this.track(() => this.carryOutSwitch(dealerId));
    } finally {
      this.session.apply('settle');
    }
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
    const isWanted = reason === SessionExpiredReason.USER_TRIGGERED;
    const isLeftInOrder = isWanted && this.session.isLoggedIn();
    const leaving = this.userScope.current;
    if (!isWanted) this.savePage();
    if (isLeftInOrder) this.userScope.leave();
    this.clearSession();
    forgetPersonalStorage();
    this.end(ENDS[reason]);
    if (isLeftInOrder && leaving) this.unsentChanges.drop(leaving.userId);
    this.loggedOut = true;
    this.error$.next(null);
    void this.navigation.goToLogout();
  }

  /** Shows why the session ended. It stays stored until the user leaves that page. */
  expireSession(reason: SessionExpiredReason | null): void {
    if (!reason) {
      this.session.apply('leave');
      return;
    }
    void this.showEnd(ENDS[reason]);
  }

  onLogin(): void {
    if (!this.user) return;
    this.loginEnd$.next();
    this.followUser(this.user);
    this.isOtherUser = (this.login$.value?.email ?? this.lastLogin) !== this.user.email;
    this.login$.next(this.user);
    if (this.backend === AuthBackend.OAUTH) afterHostedLogin();
    this.error$
      .pipe(filter(Boolean), takeUntil(this.loginEnd$))
      .subscribe(() => void this.router.navigateByUrl(ERROR_PAGE));
  }

  onLogout(): void {
    this.loggedOut$.next(true);
    this.loginEnd$.next();
    this.realtime.signOut();
    this.followed = null;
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
    if (error instanceof Error && !isUnanswered(error)) return ['somethingWentWrong'];
    const { error: inner } = (error ?? {}) as { error?: unknown };
    const source = typeof inner === 'object' && inner ? inner : error;
    const { code, description, detail } = (source ?? {}) as Record<string, string | undefined>;
    // The identity provider knows English only.
    if (code === 'invalid_grant') return ['wrongEmailOrPassword'];
    const message = description || detail;
    return message ? [message] : processException(error);
  }

  /** Takes each user who logs in to the page first asked for; somebody else starts afresh. */
  watchForLogin(end$: Observable<unknown>): void {
    this.login$
      .pipe(
        filter(Boolean),
        observeOn(asyncScheduler),
        // After a logout it still names the last user, and a failed further login has to be read.
        filter(() => this.isAuthenticated() && !this.error$.value),
        takeUntil(end$),
      )
      .subscribe(() => {
        this.lastLogin = this.user?.email ?? null;
        const resumeUrl = this.restoreStateUrl();
        const target = this.isOtherUser || !resumeUrl ? this.getDefaultRoute() : resumeUrl;
        void this.navigation.navigateToStateUrlInQueryParamsOrDefault(target, this.isOtherUser);
      });
  }

  /** For windows that don't hear of each other's storage: the others need nothing. */
  watchForToken(): ReturnType<typeof setInterval> {
    const known = this.idToken;
    const watch = setInterval(() => {
      if (!this.idToken || this.idToken === known) return;
      clearInterval(watch);
      void this.ready();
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
    this.heldToken = this.idToken;
    if (this.firebaseToken) this.realtime.signInAhead(this.firebaseToken);
    await this.track(async () => {
      this.start();
      const failure: unknown = await this.fetchUser(this).catch((error) => error);
      if (!isStillCurrent()) return;
      // The back end's own answer decides, whatever else fails.
      if (this.vexaService.isAuthenticated()) {
        this.accept();
        this.onLogin();
        void this.followOnceSignedIn(isStillCurrent).catch(logError);
      } else if (isSessionRefusal(failure)) {
        this.session.apply('expire');
      } else {
        this.session.apply('miss');
        this.error$.next(failure);
      }
    });
  }

  private start(): void {
    // A shared report may have left the data of its sender.
    if (this.session.apply('start') && this.user) this.vexaService.logout();
  }

  private refuse(error: unknown): void {
    if (this.session.apply('refuse') && this.user) this.vexaService.logout();
    this.error$.next(error);
  }

  /** Takes the user out of this page, whatever the browser keeps. */
  private end(event: SessionEvent): void {
    this.turn++;
    if (!this.session.apply(event)) return;
    this.vexaService.logout();
    this.onLogout();
    // One that was opened, but isn't drawn yet, would begin without its user.
    if (pageToResume() && !this.router.currentNavigation()) {
      this.outlets.getContext('primary')?.outlet?.deactivate();
    }
  }

  private endLostSession(): void {
    if (this.idToken !== this.heldToken) return this.end('logOut');
    if (!this.isStoredSessionLive()) return this.end('expire');
    // A report has shown itself as its sender sees it.
    this.heldToken = null;
    this.end('leave');
  }

  /** Another tab has logged out, logged in or changed the dealership. */
  private async followStoredSession(): Promise<void> {
    await this.authenticating();
    if (this.session.isLoggedIn() && !this.isAuthenticated()) {
      const stateUrl = pageToResume();
      this.endLostSession();
      await this.navigation.goToLogin({ stateUrl });
    }
    await this.ready();
    if (!this.isAuthenticated() || this.storedScope === this.scopeText) return;
    await this.reauthenticate().catch((error: unknown) => this.holdBack(error));
  }

  private async refresh(invalidateCredentials = true): Promise<VexaUser | null> {
    if (invalidateCredentials) this.requestCache.invalidate({ name: 'credentials' });
    return this.authenticate(this.accessToken, this.idToken, this.expiresIn);
  }

  /** The user as the back end has him afterwards says how it ended, whatever became of the answer. */
  private async carryOutSwitch(dealerId: number): Promise<Outcome<VexaUser> | null> {
    const error: unknown = await this.vexaService.switchDealer(dealerId).then(
      () => null,
      (failure: unknown) => failure,
    );
    if (error) logError(error);
    if (error && !isOutage(error)) return { kind: 'refused', error };
    try {
      const user = await firstValueFrom(defer(() => this.refresh()).pipe(retry(REFRESHES)));
      if (!user) return null;
      const isSwitched = user.profile.dealer.id === dealerId;
      return isSwitched ? { kind: 'taken', reply: user } : { kind: 'refused', error };
    } catch (readError) {
      await this.holdBack(readError);
      return { kind: 'unknown' };
    }
  }

  /** Nobody knows the user's dealership: going on would mix two of them. */
  private async holdBack(error: unknown): Promise<void> {
    const isShown = this.showEnd('miss');
    this.error$.next(error);
    await isShown;
  }

  private showEnd(event: SessionEvent): Promise<boolean> {
    this.savePage();
    this.end(event);
    return this.router.navigateByUrl(ERROR_PAGE);
  }

  private savePage(): void {
    const url = pageToResume();
    if (url) this.saveStateUrl(url);
  }

  private get scopeText(): string | null {
    const { current } = this.userScope;
    return current && `${current.userId}/${current.dealerId}`;
  }

  /** Answers the token that the realtime database has taken. */
  private async exchange(tokens: AuthTokens): Promise<string | null> {
    await this.fetchUser(tokens);
    return this.user && this.authenticateOnFirebase();
  }

  private async fetchUser({ accessToken, idToken, expiresIn }: AuthTokens): Promise<void> {
    const former = this.userScope.current;
    await this.vexaService.authenticate(accessToken ?? null, idToken ?? null, expiresIn ?? null);
    const isMoved = !!former && former !== this.userScope.current;
    if (this.user && isMoved) this.firebaseToken = null;
  }

  /** Pages of a kept session open without the realtime database, which takes two more round trips. */
  private async followOnceSignedIn(isStillCurrent: () => boolean): Promise<void> {
    const firebaseToken = await this.authenticateOnFirebase();
    if (!this.user || !isStillCurrent()) return;
    this.keepFirebaseToken(firebaseToken);
    this.followUser(this.user);
  }

  private async authenticateOnFirebase(): Promise<string | null> {
    if (!environment.firebase.enabled) return null;
    const stored = this.firebaseToken;
    const isSameUser = sameStill(() => this.userScope.current);
    const token = stored ?? (await this.vexaService.getFirebaseToken());
    try {
      await this.realtime.signIn(token);
      return token;
    } catch (error) {
      if (!stored || !isSameUser()) throw error;
      this.firebaseToken = null;
      return this.authenticateOnFirebase();
    }
  }

  private keepFirebaseToken(token: string | null): void {
    if (this.ownsStorage) this.firebaseToken = token;
  }

  /** Another tab may have logged out or in, which this one hears of a moment later. */
  private get ownsStorage(): boolean {
    return this.idToken === this.heldToken;
  }

  private accept(): void {
    this.session.apply('accept');
    if (this.ownsStorage) this.storedScope = this.scopeText;
    this.error$.next(null);
  }

  private followUser(user: VexaUser): void {
    this.followed = this.userScope.current;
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

/** It shows itself as its sender sees it, whoever opens it. */
function isSharedReport(): boolean {
  return location.pathname.startsWith('/cr/');
}

/** The page shown, unless it belongs to the login itself. */
function pageToResume(): string | null {
  const { pathname, search } = location;
  return pathname.startsWith('/auth/') ? null : pathname + search;
}
