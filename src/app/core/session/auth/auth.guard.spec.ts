/*
 * Runs the guard inside a real router and looks at the address where a navigation ends. `setUp`
 * replaces the session services by small objects: one user, a flag for a live session and a login
 * that sets both. The pages are empty, since only the redirects, the saved address and the calls
 * to the session service count.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Params, provideRouter, Router } from '@angular/router';
import { UserType } from '@app/core/common/roles';
import { vi } from 'vitest';
import { RequestCacheService } from '../cache/request-cache.service';
import type { VexaUser } from '../model/user';
import { AuthGuard } from './auth.guard';
import { AuthService } from './auth.service';
import { SessionNavigation } from './session-navigation';

@Component({ template: '' })
class AnyPage {}

/**
 * The guard lets this record through; the cases below take single fields away from it.
 */
const complete = {
  first_name: 'Dana',
  last_name: 'Whitfield',
  profile: { contact_cellphone: '4195550142', contact_cellphone_verified: true, dealer: {} },
};
/**
 * The profile is merged on its own, because spreading `fields` alone would replace it as a whole.
 */
const userWith = (fields: object, profile: object = {}) =>
  ({ ...complete, ...fields, profile: { ...complete.profile, ...profile } }) as VexaUser;

function setUp(user: VexaUser | null, isHeldBack = false) {
  // Kept apart from the object so that a login in the middle of a navigation changes what the
  // guard's next `isAuthenticated` answers.
  let isLive = !!user;
  const auth = {
    user,
    isAuthenticated: vi.fn(() => isLive),
    ready: () => Promise.resolve(),
    isHeldBack: () => isHeldBack,
    login: vi.fn(async () => {
      isLive = true;
      auth.user = userWith({});
    }),
    handleAuthentication: vi.fn(() => auth.login()),
  };
  const navigation = {
    saveStateUrl: vi.fn(),
    // A real URL tree, because the router follows what the guard returns.
    loginUrl: ({ stateUrl }: Params) =>
      TestBed.inject(Router).createUrlTree(['/auth/login'], { queryParams: { stateUrl } }),
  };
  // The guarded catch-all route comes last. The login and error pages match before it, otherwise a
  // redirect to them would be guarded again and never arrive.
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'auth/error', component: AnyPage },
        { path: 'auth/login', component: AnyPage },
        { path: '**', component: AnyPage, canActivate: [AuthGuard] },
      ]),
      { provide: AuthService, useValue: auth },
      { provide: RequestCacheService, useValue: {} },
      { provide: SessionNavigation, useValue: navigation },
    ],
  });
  const router = TestBed.inject(Router);
  return { auth, navigation, router, location: TestBed.inject(Location) };
}

it('sends a visitor to the login, to come back to the page first asked for', async () => {
  const { navigation, router } = setUp(null);
  await router.navigateByUrl('/appraisal/12?a=b');
  expect(router.parseUrl(router.url).queryParams).toEqual({ stateUrl: '/appraisal/12?a=b' });
  expect(navigation.saveStateUrl).toHaveBeenCalledWith('/appraisal/12?a=b');
});

it('leads out of a stored session that has ended or cannot be taken up', async () => {
  const { router } = setUp(null, true);
  await router.navigateByUrl('/report/active');
  expect(router.url).toBe('/auth/error');
});

describe('credentials in the address', () => {
  // The password holds a slash itself, so the decoded text may be split only at the first one.
  const token = btoa('dana/pass/word');

  it('open a session and leave the address and its history', async () => {
    const { auth, router, location } = setUp(null);
    // Base64 can contain characters with a meaning of their own in a query, such as "+", hence the
    // encoding.
    await router.navigateByUrl(`/report/active?a=b&token=${encodeURIComponent(token)}`);
    expect(auth.login).toHaveBeenCalledWith('dana', 'pass/word');
    // The router's address and the browser's are separate, and both have to be rid of the token.
    expect([router.url, location.path()]).toEqual(['/report/active?a=b', '/report/active?a=b']);
  });

  it('never reach the login page when they are refused', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { auth, router } = setUp(null);
    // `handleAuthentication` calls this same mock, so the refusal also reaches a login by identity
    // token.
    auth.login.mockRejectedValue({ error: 'refused' });
    await router.navigateByUrl('/report/active?id_token=x&access_token=y&expires_in=60&a=b');
    // The query delivers the lifetime as text, and the guard passes it on unconverted.
    expect(auth.handleAuthentication).toHaveBeenCalledWith(
      expect.objectContaining({ idToken: 'x', accessToken: 'y', expiresIn: '60' }),
      'other',
    );
    expect(router.parseUrl(router.url).queryParams).toEqual({ stateUrl: '/report/active?a=b' });
  });

  it('leave a live session alone when they are a password', async () => {
    const { auth, router } = setUp(userWith({}));
    // The token isn't used here, yet it still has to leave the address.
    await router.navigateByUrl(`/report/active?token=${token}`);
    expect(auth.login).not.toHaveBeenCalled();
    expect(router.url).toBe('/report/active');
  });
});

describe('incomplete records', () => {
  const unverified = { contact_cellphone_verified: false };
  const newDealer = { user_type: UserType.Dealer_Admin, dealer: { pending_completion: true } };

  // The order of the checks shows in the second row: the name is missing too, but the dealer's
  // pending completion wins. A page named only in the fragment excuses nothing, as only the path
  // counts. Reports need no verified phone number, and the completion page itself must open.
  it.each([
    ['/report/active', userWith({}), null],
    ['/report/active', userWith({ last_name: '' }, newDealer), '/auth/signup/profile'],
    [
      '/report/active',
      userWith({ last_name: '' }, unverified),
      '/auth/signup/complete-information',
    ],
    ['/report/active', userWith({}, unverified), '/auth/signup/verify-cellphone'],
    [
      '/report/active#signup/verify-cellphone',
      userWith({}, unverified),
      '/auth/signup/verify-cellphone',
    ],
    ['/appraisal/12/report', userWith({}, unverified), null],
    ['/auth/signup/verify-cellphone', userWith({}, unverified), null],
  ])('%s leads to the page that completes them', async (url, user, expected) => {
    const { navigation, router } = setUp(user);
    await router.navigateByUrl(url);
    expect(router.url).toBe(expected ?? url);
    // The redirect passes the same guard a second time. A single saved address, with its fragment,
    // shows that the completion page isn't remembered as the place to return to.
    expect(navigation.saveStateUrl.mock.calls).toEqual(expected ? [[url]] : []);
  });
});
