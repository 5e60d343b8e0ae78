import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { FirebaseService } from '@app/core/platform/firebase.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { BehaviorSubject, NEVER, Subject } from 'rxjs';
import { vi } from 'vitest';
import { RequestCacheService } from '../cache/request-cache.service';
import type { VexaUser } from '../model/user';
import { PlatformService } from '../vexa/platform.service';
import { VexaService } from '../vexa/vexa.service';
import { AuthBackend, SessionExpiredReason } from './auth-types';
import { AuthService } from './auth.service';
import { Auth0MobileClient } from './auth0-mobile-client';
import { Auth0WebClient } from './auth0-web-client';
import { SessionNavigation } from './session-navigation';

const userOf = (dealerId = 1, dealer: object = {}) =>
  ({
    id: 1,
    email: 'dana@x.test',
    session_id: 's1',
    profile: { id: 5, uuid: 'u1', dealer: { id: dealerId, uuid: `d${dealerId}`, ...dealer } },
  }) as unknown as VexaUser;

const tokens = { idToken: 'Bearer i', accessToken: 'a' };
const stored = (key: string) => localStorage.getItem(`authService.${key}`);
const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('AuthService', () => {
  const user$ = new BehaviorSubject<VexaUser | null>(null);
  let next: VexaUser | Error;
  let nodes: Record<string, Subject<unknown>>;
  let authService: AuthService;

  const vexa = {
    user$,
    get user() {
      return user$.value;
    },
    isAuthenticated: () => !!user$.value,
    userHasDashboardAccess: () => false,
    getFirebaseToken: vi.fn(async () => 'fresh'),
    logout: () => user$.next(null),
    authenticate: vi.fn(async () => {
      if (next instanceof Error) throw next;
      const { id, profile } = next;
      TestBed.inject(UserScope).begin({
        userId: id,
        profileId: profile.id,
        dealerId: profile.dealer.id,
      });
      user$.next(next);
      return next;
    }),
  };
  const firebase = {
    signIn: vi.fn(async (_token: string): Promise<unknown> => ({})),
    setUp: vi.fn(),
    tearDown: vi.fn(),
    object: (path: string) => ({
      valueChanges: () => (nodes[path] ??= new Subject()),
    }),
  };
  const navigation = {
    goToLogout: vi.fn(),
    restoreStateUrl: vi.fn((): string | null => '/appraisal/12'),
    saveStateUrl: vi.fn(),
    navigateToStateUrlInQueryParamsOrDefault: vi.fn(),
  };
  const router = { navigateByUrl: vi.fn() };
  const identity = { login: vi.fn() };

  beforeEach(() => {
    vi.clearAllMocks();
    localStorage.clear();
    user$.next(null);
    next = userOf();
    nodes = {};
    TestBed.configureTestingModule({
      providers: [
        { provide: VexaService, useValue: vexa },
        { provide: FirebaseService, useValue: firebase },
        { provide: SessionNavigation, useValue: navigation },
        { provide: Router, useValue: router },
        { provide: RequestCacheService, useValue: { invalidate: vi.fn(), tearDown: vi.fn() } },
        { provide: TranslationService, useValue: { translate: (key: string) => key } },
        { provide: PlatformService, useValue: {} },
        { provide: Auth0WebClient, useValue: identity },
        { provide: Auth0MobileClient, useValue: {} },
      ],
    });
    authService = TestBed.inject(AuthService);
  });

  it('stores the session for a day once everybody has accepted the tokens', async () => {
    firebase.signIn.mockImplementationOnce(async () => expect(stored('idToken')).toBeNull());
    await authService.handleAuthentication({ ...tokens, expiresIn: '' }, AuthBackend.OTHER);
    const expiresAt = JSON.parse(stored('expiresAt') ?? '');
    expect(expiresAt).toMatch(/^\d{13}$/);
    expect(Number(expiresAt) - Date.now()).toBeCloseTo(86_400_000, -4);
    expect([stored('impersonating'), authService.isAuthenticated()]).toEqual(['true', true]);
  });

  it('stores nothing when the realtime database refuses', async () => {
    firebase.signIn.mockRejectedValueOnce(new Error('refused'));
    await expect(authService.handleAuthentication(tokens, 'default')).rejects.toThrow('refused');
    expect([stored('idToken'), authService.error$.value]).toEqual([null, new Error('refused')]);
  });

  it('replaces a stale custom token once, and never uses that of the former user', async () => {
    localStorage.setItem('auth.firebaseToken', '"stale"');
    firebase.signIn.mockRejectedValueOnce(new Error('expired'));
    await authService.reauthenticate();
    expect(firebase.signIn.mock.calls.flat()).toEqual(['stale', 'fresh']);

    localStorage.setItem('auth.firebaseToken', '"former"');
    await authService.handleAuthentication(tokens, 'default');
    expect(firebase.signIn).toHaveBeenLastCalledWith('fresh');
  });

  it('lets waiting guards go on with the session in place, and also after a failure', async () => {
    const login = authService.handleAuthentication(tokens, 'default');
    await authService.authenticating();
    expect([authService.isAuthenticated(), !!authService.user]).toEqual([true, true]);
    await login;

    next = new Error('gone');
    const refresh = authService.reauthenticate().catch(() => 'failed');
    await authService.authenticating();
    expect(await refresh).toBe('failed');
  });

  it('refreshes the user at the second value of the profile node', async () => {
    await authService.handleAuthentication(tokens, 'default');
    nodes['profile']?.next(1);
    expect(vexa.authenticate).toHaveBeenCalledTimes(1);
    nodes['profile']?.next(2);
    expect(vexa.authenticate).toHaveBeenCalledTimes(2);
  });

  it('ends a session whose node is missing, for dealers that allow only one', async () => {
    next = userOf(1, { single_session: true });
    await authService.handleAuthentication(tokens, 'default');
    nodes['s1']?.next(null);
    expect(router.navigateByUrl).toHaveBeenCalledWith('/auth/error');
    expect(authService.errors).toEqual(['sessionReplaced']);
  });

  it('follows the nodes of the new dealership after a switch, without another login', async () => {
    const logins = vi.fn();
    const switches = vi.fn();
    authService.dealerSwitched$.subscribe(switches);
    await authService.handleAuthentication(tokens, 'default');
    authService.login$.subscribe(logins);
    next = userOf(2);
    await authService.reauthenticate();
    expect(switches).toHaveBeenCalledExactlyOnceWith(next);
    expect(firebase.setUp).toHaveBeenLastCalledWith(next);
    expect(firebase.signIn).toHaveBeenCalledTimes(2);
    expect(vexa.getFirebaseToken).toHaveBeenCalledTimes(2);
    expect(logins).toHaveBeenCalledOnce();
  });

  it('forgets everything but the last address at the logout, and takes no late answer', async () => {
    localStorage.setItem('radius-location', '{}');
    authService.lastLogin = 'dana@x.test';
    await authService.handleAuthentication(tokens, 'default');
    const late = authService.handleAuthentication(tokens, 'default');
    authService.logout(SessionExpiredReason.USER_TRIGGERED);
    await late;
    expect(Object.keys(localStorage)).toEqual(['auth.lastLogin']);
    expect(navigation.goToLogout).toHaveBeenCalledOnce();
  });

  it.each([
    { last: 'dana@x.test', target: '/appraisal/12', isOther: false },
    { last: null, target: '/report/active', isOther: true },
  ])('leads a user whose last login was $last to $target', async ({ last, target, isOther }) => {
    authService.lastLogin = last;
    authService.watchForLogin(NEVER);
    await authService.handleAuthentication(tokens, 'default');
    await settled();
    const { navigateToStateUrlInQueryParamsOrDefault: navigate } = navigation;
    expect(navigate).toHaveBeenCalledExactlyOnceWith(target, isOther);
  });

  it('leaves the landing page open for the login that follows a logout', async () => {
    await authService.handleAuthentication(tokens, 'default');
    authService.logout(SessionExpiredReason.USER_TRIGGERED);
    authService.watchForLogin(NEVER);
    await settled();
    const { navigateToStateUrlInQueryParamsOrDefault: navigate } = navigation;
    expect(navigate.mock.lastCall?.[0]).toBe('/dashboard');
  });

  it('explains a stored session that the back end has forgotten', async () => {
    authService.setSession(tokens, 'default');
    next = new Error('unknown');
    authService.initialize();
    await settled();
    expect(navigation.saveStateUrl).toHaveBeenCalledWith(location.pathname);
    expect(authService.errors).toEqual(['sessionExpired']);
  });

  it.each([
    [{ description: 'Wrong email or password.' }, ['Wrong email or password.']],
    [{ error: { detail: 'Locked' } }, ['Locked']],
    [
      ['a', 'b'],
      ['a', 'b'],
    ],
  ])('reads the messages of %j', (error, messages) => {
    expect([...authService.processError(error)]).toEqual(messages);
  });
});
