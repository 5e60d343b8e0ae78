/*
 * Runs the real AuthService against fakes of the back end, the realtime database, the router and
 * the identity provider. Session state, user scope and unsent changes are the real ones, and
 * tokens go through the real localStorage. A test sets `next` to decide what the back end says
 * about the user, pushes values into `nodes` to play the realtime database, and then reads
 * storage, session phase and recorded calls. The fakes are built once for the whole suite, so
 * their state has to be reset before each test.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { FirebaseService } from '@app/core/platform/firebase.service';
import { SessionState } from '@app/core/state/session-state';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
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

/**
 * Carries just the fields that the tests touch, hence the double cast. `dealer` is spread last, so
 * it can add flags such as `single_session` or override the ids.
 */
const userOf = (dealerId = 1, dealer: object = {}) =>
  ({
    id: 1,
    email: 'dana@x.test',
    session_id: 's1',
    profile: { id: 5, uuid: 'u1', dealer: { id: dealerId, uuid: `d${dealerId}`, ...dealer } },
  }) as unknown as VexaUser;

/**
 * The id token already has its scheme, because `handleAuthentication` stores what it is given;
 * `login` is where "Bearer " gets added.
 */
const tokens = { idToken: 'Bearer i', accessToken: 'a' };
/**
 * Answers the raw stored text. Values are kept as JSON, so a string comes back with its quotes,
 * and a test that writes one has to include them.
 */
const stored = (key: string) => localStorage.getItem(`auth.${key}`);

describe('AuthService', () => {
  const user$ = new BehaviorSubject<VexaUser | null>(null);
  // The back end's next answer about the user: a user is published, an error is thrown. It stays
  // in force until reassigned, so repeated reads get the same answer.
  let next: VexaUser | Error | HttpErrorResponse;
  // One subject per database path, created when the path is first listened to. The keys therefore
  // also tell which nodes are being followed.
  let nodes: Record<string, Subject<unknown>>;
  let authService: AuthService;

  const vexa = {
    user$,
    // A getter, since a plain property would freeze the value that `user$` had when this object
    // was built.
    get user() {
      return user$.value;
    },
    isAuthenticated: () => !!user$.value,
    // Makes `/report/active` the default route for users without the newer dashboards, which the
    // redirect tests count on.
    userHasDashboardAccess: () => false,
    switchDealer: vi.fn(async (_id: number): Promise<unknown> => ({})),
    getFirebaseToken: vi.fn(async () => 'fresh'),
    logout: () => {
      TestBed.inject(UserScope).end();
      user$.next(null);
    },
    authenticate: vi.fn(async () => {
      // Both checks are needed: Angular's HttpErrorResponse implements the Error interface but
      // doesn't extend the class. A failure leaves `user$` as it was, so a failed refresh still
      // has its former user.
      if (next instanceof Error || next instanceof HttpErrorResponse) throw next;
      const { id, profile } = next;
      // The scope has to begin before the user is published. AuthService clears personal storage
      // on the change of scope, and subscribers of `user$` may read that storage at once.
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
    goToLogin: vi.fn(),
    goToLogout: vi.fn(),
    goToDealerProfileSwitch: vi.fn(async () => true),
    restoreStateUrl: vi.fn((): string | null => '/appraisal/12'),
    saveStateUrl: vi.fn(),
    navigateToStateUrlInQueryParamsOrDefault: vi.fn(),
  };
  const router = { navigateByUrl: vi.fn(), currentNavigation: () => null };
  const identity = { login: vi.fn() };

  beforeEach(() => {
    // Forgets recorded calls but keeps the default implementations, which are given only once,
    // above.
    vi.clearAllMocks();
    localStorage.clear();
    // This subject outlives the TestBed, so the user of the previous test would otherwise still be
    // logged in.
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
    // Created after storage is emptied, and without `initialize()`: tests that need the storage
    // listener or the clearing of personal data call that themselves.
    authService = TestBed.inject(AuthService);
  });

  it('stores the session for a day once everybody has accepted the tokens', async () => {
    // Looks at storage in the middle of the login. If a token were already there, the failed
    // expectation would reject the sign-in and with it the whole login.
    firebase.signIn.mockImplementationOnce(async () => expect(stored('idToken')).toBeNull());
    await authService.handleAuthentication({ ...tokens, expiresIn: '' }, AuthBackend.OTHER);
    const expiresAt = JSON.parse(stored('expiresAt') ?? '');
    expect(expiresAt).toMatch(/^\d{13}$/);
    // A precision of -4 allows a difference below 10,000 / 2 = 5,000 ms, enough for the time the
    // test itself takes. 86,400,000 ms are 24 hours.
    expect(Number(expiresAt) - Date.now()).toBeCloseTo(86_400_000, -4);
    expect([stored('impersonating'), authService.isAuthenticated()]).toEqual(['true', true]);
  });

  it('stores nothing when the realtime database refuses', async () => {
    // One refusal suffices: `handleAuthentication` clears the stored custom token first, and only
    // a stored token gets a second attempt with a new one.
    firebase.signIn.mockRejectedValueOnce(new Error('refused'));
    await expect(authService.handleAuthentication(tokens, 'default')).rejects.toThrow('refused');
    expect([stored('idToken'), authService.error$.value]).toEqual([null, new Error('refused')]);
  });

  it('replaces a stale custom token once, and never uses that of the former user', async () => {
    localStorage.setItem('auth.firebaseToken', '"stale"');
    firebase.signIn.mockRejectedValueOnce(new Error('expired'));
    await authService.reauthenticate();
    // The refused token is removed and the sign-in starts over with a fetched one. That second
    // pass finds nothing stored, so another refusal would be thrown instead of looping.
    expect(firebase.signIn.mock.calls.flat()).toEqual(['stale', 'fresh']);

    localStorage.setItem('auth.firebaseToken', '"former"');
    await authService.handleAuthentication(tokens, 'default');
    expect(firebase.signIn).toHaveBeenLastCalledWith('fresh');
  });

  it('lets waiting guards go on with the session in place, and also after a failure', async () => {
    const login = authService.handleAuthentication(tokens, 'default');
    // Released by the `error$.next(null)` in `accept()`, which comes before the login promise
    // settles. The tokens must be stored and held by then, or a guard would turn the user away.
    await authService.authenticating();
    expect([authService.isAuthenticated(), !!authService.user]).toEqual([true, true]);
    await login;

    next = new Error('gone');
    // A failing refresh emits on neither `login$` nor `error$`, so `settled$` alone releases the
    // waiting guard. The catch is attached right away because the rejection comes while the test
    // awaits something else.
    const refresh = authService.reauthenticate().catch(() => 'failed');
    await authService.authenticating();
    expect(await refresh).toBe('failed');
  });

  it('refreshes the user at the second value of the profile node', async () => {
    await authService.handleAuthentication(tokens, 'default');
    // The first value only reports the present state of the node. The one call counted so far is
    // the login's own.
    nodes['profile']?.next(1);
    expect(vexa.authenticate).toHaveBeenCalledTimes(1);
    nodes['profile']?.next(2);
    // Needs no waiting: `reauthenticate` gets as far as `vexa.authenticate` before its first
    // await.
    expect(vexa.authenticate).toHaveBeenCalledTimes(2);
  });

  it('ends the session of an archived user, and not once another tab has logged out', async () => {
    await authService.handleAuthentication(tokens, 'default');
    next = new HttpErrorResponse({ status: 401 });
    const idToken = stored('idToken') ?? '';
    // With the token gone from storage, `isAuthenticated()` is false although this tab still has
    // its user. The 401 then says nothing about this session and must not lead to the error page.
    localStorage.removeItem('auth.idToken');
    await authService.reauthenticate().catch(() => undefined);
    expect(router.navigateByUrl).not.toHaveBeenCalled();
    // The same raw text goes back, so the stored token equals the held one again and the same 401
    // now ends the session.
    localStorage.setItem('auth.idToken', idToken);
    await authService.reauthenticate().catch(() => undefined);
    expect(authService.errors).toEqual(['sessionExpired']);
  });

  it('ends a session whose node is missing, for dealers that allow only one', async () => {
    next = userOf(1, { single_session: true });
    await authService.handleAuthentication(tokens, 'default');
    // Here the very first value counts, unlike at the profile node: null means that the session's
    // node doesn't exist.
    nodes['s1']?.next(null);
    expect(router.navigateByUrl).toHaveBeenCalledWith('/auth/error');
    expect(authService.errors).toEqual(['sessionReplaced']);
  });

  it('follows the nodes of the new dealership after a switch, without another login', async () => {
    const logins = vi.fn();
    const switches = vi.fn();
    authService.dealerSwitched$.subscribe(switches);
    await authService.handleAuthentication(tokens, 'default');
    // `login$` replays the user of the finished login, which is the single call expected below. A
    // dealership switch treated as a login would make it two.
    authService.login$.subscribe(logins);
    next = userOf(2);
    await authService.reauthenticate();
    expect(switches).toHaveBeenCalledExactlyOnceWith(next);
    expect(firebase.setUp).toHaveBeenLastCalledWith(next);
    expect(firebase.signIn).toHaveBeenCalledTimes(2);
    // The change of scope drops the stored custom token, so a second one is fetched and used for
    // the second sign-in.
    expect(vexa.getFirebaseToken).toHaveBeenCalledTimes(2);
    expect(logins).toHaveBeenCalledOnce();
  });

  describe('a switch of the dealership', () => {
    // Angular reports status 0 when no response arrived, so the switch may or may not have been
    // carried out. Only reading the user afterwards can tell.
    const lost = new HttpErrorResponse({ status: 0 });
    const refused = new HttpErrorResponse({ status: 400 });

    beforeEach(async () => {
      vi.spyOn(console, 'error').mockImplementation(() => undefined);
      await authService.handleAuthentication(tokens, 'default');
      // Only after the login, which should run on real time. From here the test decides when the
      // retries of the refresh happen.
      vi.useFakeTimers();
    });
    // Later tests wait on real timeouts and would hang on a faked clock.
    afterEach(() => void vi.useRealTimers());

    // The columns are the failure of the switch request, the user reads that follow it, the kind
    // of outcome and the final phase. A lost answer gives "taken" or "refused" depending on
    // whether the user read afterwards is in dealership 2.
    it.each<[string, unknown, (VexaUser | Error)[], string | undefined, string]>([
      ['is taken', null, [userOf(2)], 'taken', 'loggedIn'],
      ['is refused', refused, [], 'refused', 'loggedIn'],
      ['loses its answer', lost, [userOf(2)], 'taken', 'loggedIn'],
      ['never arrives', lost, [userOf(1)], 'refused', 'loggedIn'],
      ['is taken by a server in trouble', null, [lost, userOf(2)], 'taken', 'loggedIn'],
      ['can’t be asked about', null, [lost], 'unknown', 'unreachable'],
    ])('that %s', async (_, failure, users, kind, phase) => {
      if (failure) vexa.switchDealer.mockRejectedValueOnce(failure);
      const session = TestBed.inject(SessionState);
      const ended = authService.switchDealer(2);
      expect(session.phase()).toBe('switching');
      for (const user of users) {
        next = user;
        // Shorter than the 1,000 ms between retries, so two answers meet two different reads: the
        // first at 0 ms, the second at 1,000 ms, inside the window from 800 to 1,600.
        await vi.advanceTimersByTimeAsync(800);
      }
      // Lets the retries run out. A read that keeps failing is tried at 0, 1,000, 2,000, 3,000 and
      // 4,000 ms, and then the outcome is "unknown".
      await vi.advanceTimersByTimeAsync(10_000);
      // The phase is read after the await, once `switchDealer` has applied its final "settle".
      // That must not undo the "unreachable" of a session held back.
      expect([(await ended)?.kind, session.phase()]).toEqual([kind, phase]);
    });

    it('that the user calls off to keep his work sends nothing', async () => {
      // The navigation is asked before the request is sent, so a refusal there costs nothing and
      // the session returns to its former phase.
      navigation.goToDealerProfileSwitch.mockResolvedValueOnce(false);
      expect(await authService.switchDealer(2)).toBeNull();
      expect([vexa.switchDealer.mock.calls.length, authService.isAuthenticated()]).toEqual([
        0,
        true,
      ]);
    });
  });

  it('forgets everything but the last address at the logout, and takes no late answer', async () => {
    localStorage.setItem('radius-location', '{}');
    authService.lastLogin = 'dana@x.test';
    await authService.handleAuthentication(tokens, 'default');
    // Deliberately not awaited: it is still under way when the logout changes `turn`, so it
    // returns before storing its tokens.
    const late = authService.handleAuthentication(tokens, 'default');
    authService.logout(SessionExpiredReason.USER_TRIGGERED);
    await late;
    expect(Object.keys(localStorage)).toEqual(['auth.lastLogin']);
    expect(navigation.goToLogout).toHaveBeenCalledOnce();
  });

  it('has forgotten what the last user had chosen before anybody hears of the next one', async () => {
    localStorage.setItem('radius-location', '{}');
    authService.initialize();
    const found: unknown[] = [];
    // Plays a store that reads its setting the moment the user is published. Property access gives
    // undefined for an absent key, where `getItem` would give null.
    const login = user$.subscribe((user) => user && found.push(localStorage['radius-location']));
    await authService.handleAuthentication(tokens, 'default');
    login.unsubscribe();
    expect(found).toEqual([undefined]);
  });

  it.each([
    { last: 'dana@x.test', target: '/appraisal/12', isOther: false },
    { last: null, target: '/report/active', isOther: true },
  ])('leads a user whose last login was $last to $target', async ({ last, target, isOther }) => {
    // Has to be set before the login, since `onLogin` compares it with the new user's email while
    // `login$` is still empty.
    authService.lastLogin = last;
    authService.watchForLogin(NEVER);
    await authService.handleAuthentication(tokens, 'default');
    // `watchForLogin` passes users on through the async scheduler, so the navigation comes only
    // after the login promise has settled.
    await settled();
    const { navigateToStateUrlInQueryParamsOrDefault: navigate } = navigation;
    expect(navigate).toHaveBeenCalledExactlyOnceWith(target, isOther);
  });

  it('takes nobody on from the login page that follows a logout', async () => {
    await authService.handleAuthentication(tokens, 'default');
    authService.logout(SessionExpiredReason.USER_TRIGGERED);
    // Subscribing now replays the user of the ended session; the check of `isAuthenticated()` is
    // what stops the redirect.
    authService.watchForLogin(NEVER);
    await settled();
    expect(navigation.navigateToStateUrlInQueryParamsOrDefault).not.toHaveBeenCalled();
  });

  it.each([
    [401, 'expired', ['sessionExpired']],
    [403, 'unreachable', [{ text: 'ERROR_403', title: undefined }]],
    [503, 'unreachable', [{ text: 'ERROR_503', title: undefined }]],
    [0, 'unreachable', [{ text: 'ERROR_SERVER_UNAVAILABLE' }]],
  ])('finds a stored session that answers %i %s', async (status, phase, errors) => {
    // Writes the tokens without taking them up, as a page finds them after a reload. `ready()`
    // restores them because they differ from the held token, still null.
    authService.setSession(tokens, 'default');
    next = new HttpErrorResponse({ status });
    await authService.ready();
    expect([TestBed.inject(SessionState).phase(), [...authService.errors]]).toEqual([
      phase,
      errors,
    ]);

    next = userOf();
    // The failed attempt already holds this token, so `ready()` doesn't ask the back end again,
    // although it would now succeed. `retry()` restores without that comparison.
    await authService.ready();
    expect(authService.isAuthenticated(), 'without being asked').toBe(false);
    await authService.retry();
    expect(authService.isAuthenticated()).toBe(true);
  });

  it('opens the pages of a kept session while the realtime database is still asked', async () => {
    // Somebody was here before, whom the database would refuse the next user's nodes.
    await authService.handleAuthentication(tokens, 'default');
    authService.logout(SessionExpiredReason.USER_TRIGGERED);
    nodes = {};
    // The token must differ from the first one: a logout leaves the held token as it is, and
    // `ready()` would skip an equal one.
    authService.setSession({ ...tokens, idToken: 'next' }, 'default');
    let accept = (_user: unknown) => {};
    // Keeps the sign-in pending until the test calls `accept`, which the promise's executor
    // assigns immediately.
    firebase.signIn.mockReturnValueOnce(new Promise((resolve) => (accept = resolve)));
    await authService.ready();
    expect([authService.isAuthenticated(), Object.keys(nodes)]).toEqual([true, []]);
    accept({});
    await settled();
    expect(Object.keys(nodes)).toContain('profile');
  });

  it('keeps unsent changes of a session that ended by itself, and drops them at a logout', async () => {
    const unsent = TestBed.inject(UnsentChanges);
    // Plays a page that saves its draft when the user's scope ends, whichever way the session came
    // to its end.
    TestBed.inject(UserScope).onEnd(() => unsent.keep('note', 'half a sentence'));
    await authService.handleAuthentication(tokens, 'default');
    authService.logout(SessionExpiredReason.TIMEOUT);
    // Without a reason this shows nothing and merely applies "leave", as when the user moves on
    // from the explanation.
    authService.expireSession(null);
    await authService.handleAuthentication(tokens, 'default');
    expect(unsent.take('note')).toBe('half a sentence');
    // The draft is kept once more as the scope ends, but a wanted logout drops this user's changes
    // after that.
    authService.logout(SessionExpiredReason.USER_TRIGGERED);
    await authService.handleAuthentication(tokens, 'default');
    expect(unsent.take('note')).toBeNull();
  });

  describe('another tab', () => {
    const change = async (fields: Record<string, string | null>) => {
      for (const [key, value] of Object.entries(fields)) {
        if (value === null) localStorage.removeItem(`auth.${key}`);
        else localStorage.setItem(`auth.${key}`, JSON.stringify(value));
      }
      // Browsers send storage events only to the other windows, so the test dispatches one itself,
      // after all fields are written.
      window.dispatchEvent(new StorageEvent('storage', { key: 'auth.idToken' }));
      // The listener's work gives the test no promise to await, hence a wait in real time.
      await new Promise((resolve) => setTimeout(resolve, 150));
    };

    beforeEach(async () => {
      authService.initialize();
      await authService.handleAuthentication(tokens, 'default');
    });

    it('ends the session here by its logout, and brings the next user by its login', async () => {
      // The stored token no longer equals the held one, so this tab drops its user and opens the
      // login page without clearing storage itself.
      await change({ idToken: null, backend: null });
      expect([authService.isAuthenticated(), authService.user]).toEqual([false, null]);
      expect(navigation.goToLogin).toHaveBeenCalledOnce();

      next = { ...userOf(), id: 2 };
      await change({ idToken: 'Bearer other', backend: 'default' });
      expect([authService.isAuthenticated(), authService.user?.id]).toEqual([true, 2]);
    });

    it('finds nothing left here of what was still on its way', async () => {
      const refresh = authService.reauthenticate();
      // The refresh still completes, but it writes neither scope nor custom token, since the
      // stored token is no longer the one this tab holds.
      localStorage.clear();
      await refresh;
      expect(Object.keys(localStorage)).toEqual([]);
    });

    it('takes this one along to another dealership', async () => {
      const switched = vi.fn();
      authService.dealerSwitched$.subscribe(switched);
      next = userOf(2);
      // The stored scope reads user/dealership. This tab is at "1/1", so "1/2" makes it read the
      // user again, and the answer is in dealership 2.
      await change({ scope: '1/2' });
      expect(switched).toHaveBeenCalledExactlyOnceWith(next);
    });
  });

  it.each([
    [{}, true],
    [{ code: 'invalid_grant', description: 'Wrong email or password.' }, null],
    [new HttpErrorResponse({ status: 0 }), 'nobody can tell'],
  ])('asks whether an account is known: %j means %s', async (answer, isKnown) => {
    if (isKnown === true) identity.login.mockResolvedValueOnce(answer);
    else identity.login.mockRejectedValueOnce(answer);
    // Turns the rejection into a value. An unanswered request must reach the caller as a failure
    // and not pass for "no such account".
    const known = authService.knows('dana@x.test', 'a').catch(() => 'nobody can tell');
    expect(await known).toBe(isKnown);
  });

  // The cases are a description on the error itself, a detail in its nested `error`, and a list,
  // which has neither and is left to `processException`.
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
