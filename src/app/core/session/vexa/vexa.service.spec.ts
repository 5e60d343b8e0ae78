/*
 * Exercises how VexaService keeps its user when answers come late, out of order, refused or not at
 * all, and then the checks for an incomplete profile. The real service runs against a simulated
 * back end with callerInterceptor in place, while the request cache is a stub that records its
 * calls. A typical test logs in, starts a save without awaiting it, answers the request by its
 * path and looks at the held user. Requests that no test has claimed make afterEach fail.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  HttpTestingController,
  type TestRequest,
  provideHttpClientTesting,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { SessionState } from '@app/core/state/session-state';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { vi } from 'vitest';
import { RequestCacheService } from '../cache/request-cache.service';
import { callerInterceptor } from '../http/caller.interceptor';
import type { VexaUser } from '../model/user';
import { isCellphoneVerified, isProfileIncomplete } from './user-checks';
import { VexaService, isProfileError } from './vexa.service';

/**
 * The profile is spread last, so profile fields belong in the third argument; a profile inside
 * `fields` would be overwritten. The dealership's uuid follows its id: 2 gives "d2".
 */
const userOf = (dealerId: number, fields: object = {}, profile: object = {}) =>
  ({
    id: 1,
    email: 'dana@x.test',
    session_id: 's1',
    ...fields,
    profile: { id: 5, config: '', dealer: { id: dealerId, uuid: `d${dealerId}` }, ...profile },
  }) as unknown as VexaUser;

describe('VexaService', () => {
  let vexaService: VexaService;
  let backEnd: HttpTestingController;
  const cache = { invalidate: vi.fn() };

  // Takes the request off the list of open ones and throws unless exactly one matches, so a later
  // call with the same path finds only what was sent since.
  const request = (path: string) => backEnd.expectOne((one) => one.url.endsWith(path));
  const authenticate = () => vexaService.authenticate('a', 'Bearer i', 60);
  // authenticate sends its request before it first waits, so the answer can be given at once.
  // Awaiting it first would hang.
  async function logIn(user = userOf(1)) {
    const done = authenticate();
    request('/api/auth/login').flush(user);
    return done;
  }

  beforeEach(() => {
    // The stub is shared by all tests, and calls counted in one would spoil the count in the next.
    cache.invalidate.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideHttpClient(withInterceptors([callerInterceptor])),
        provideHttpClientTesting(),
        { provide: RequestCacheService, useValue: cache },
      ],
    });
    // isAuthenticated also asks for an open session; without this step the saves below would
    // return early and send nothing.
    TestBed.inject(SessionState).apply('start');
    vexaService = TestBed.inject(VexaService);
    backEnd = TestBed.inject(HttpTestingController);
  });

  afterEach(() => backEnd.verify());

  it('lets the newest authentication win, whatever the order of the answers', async () => {
    const calls = [authenticate(), authenticate()];
    const [older, newer] = backEnd.match((one) => one.url.endsWith('/api/auth/login'));
    // The newer call logs in dealership 2 and clears the pending authentication. The older one
    // then finds that it is no longer the current call, drops its own answer and returns the held
    // user.
    newer?.flush(userOf(2));
    older?.flush(userOf(1));
    const users = await Promise.all(calls);
    expect(users.map((user) => user?.profile.dealer.id)).toEqual([2, 2]);
  });

  it('ignores the answer to an authentication that a logout has overtaken', async () => {
    const call = authenticate();
    vexaService.logout();
    // The logout has cleared the pending authentication, so this answer belongs to no current call
    // and its user is not taken over.
    request('/api/auth/login').flush(userOf(1));
    expect(await call).toBeNull();
    expect(vexaService.isAuthenticated()).toBe(false);
  });

  it('resets the stores and announces a login only when user or dealership change', async () => {
    const reset = vi.fn();
    const logins = vi.fn();
    TestBed.inject(UserScope).onEnd(reset);
    vexaService.onLogin$.subscribe(({ profile }) =>
      logins(profile.dealer.id, reset.mock.calls.length),
    );
    // The second login has the same user, profile and dealership as the first, so the scope stays
    // and nothing is announced.
    for (const dealer of [1, 1, 2]) await logIn(userOf(dealer));
    // The second number counts the resets that had run at the announcement: none before the first
    // login, and one by the time dealership 2 is announced, so stores are emptied before
    // subscribers hear of it.
    expect(logins.mock.calls).toEqual([
      [1, 0],
      [2, 1],
    ]);
  });

  it('sends nothing in the name of a user who is only shown', async () => {
    vexaService.setDisplayUser(userOf(1));
    expect(vexaService.authHeadersDict).toEqual({});
    // updateProfile returns before sending, and afterEach would report a request if one had gone
    // out.
    expect(await vexaService.updateProfile({ first_name: 'x' })).toBeUndefined();
  });

  it('saves a profile with its configuration as text and publishes the answer', async () => {
    await logIn();
    const saving = vexaService.updateProfile({ profile: { config: { widgets: ['a'] } as never } });
    const sent = request('/update_profile/');
    expect(sent.request.body).toEqual({ profile: { config: '{"widgets":["a"]}' } });
    sent.flush(userOf(1, { first_name: 'New' }));
    await saving;
    expect(vexaService.currentUser()).toMatchObject({ first_name: 'New' });
    expect(vexaService.user?.profile.config.cr.options.commonProblems).toBe(true);
  });

  // `forgets` is the expected number of cache invalidations. Ordinary refusals cause one, with or
  // without `publish`; the unreachable Carfax account causes none, because updateProfile returns
  // earlier for it.
  it.each([
    { status: 500, body: { detail: 'no' }, publish: true, error: { detail: 'no' }, forgets: 1 },
    { status: 500, body: { detail: 'no' }, publish: false, error: { detail: 'no' }, forgets: 1 },
    { status: 503, body: null, publish: true, error: { status_code: 503 }, forgets: 1 },
    {
      status: 400,
      body: { profile: ['Could not connect to Carfax'] },
      publish: true,
      error: 'Could not connnect',
      forgets: 0,
    },
  ])('tells a save refused with $status from a good one', async (refusal) => {
    await logIn();
    const before = vexaService.user;
    const saving = vexaService.updateProfile({ first_name: 'New' }, refusal.publish);
    const { status } = refusal;
    request('/update_profile/').flush(refusal.body, { status, statusText: 'refused' });
    const result = await saving;
    // Gives false when the result is no error, so a refusal mistaken for a success fails here too.
    expect(isProfileError(result) && result.error).toEqual(refusal.error);
    expect(vexaService.user).toBe(before);
    expect(cache.invalidate).toHaveBeenCalledTimes(refusal.forgets);
  });

  it('sets a profile once more whose answer got lost, unless a newer one has been set', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    await logIn();
    // A broken connection, unlike a refusal with a status, leaves open whether the back end has
    // carried out the change.
    const lose = (sent: TestRequest) => sent.error(new ProgressEvent('error'));
    const saving = vexaService.updateProfile({ first_name: 'New' });
    lose(request('/update_profile/'));
    await settled();
    request('/update_profile/').flush(userOf(1, { first_name: 'New' }));
    expect(await saving).toMatchObject({ first_name: 'New' });

    const older = vexaService.updateProfile({ first_name: 'Old' });
    const lost = request('/update_profile/');
    // This is the third save and the lost one was the second. As 2 is no longer the latest number,
    // the old name is not sent again, which would overwrite the newer one, and its outcome stays
    // unknown.
    void vexaService.updateProfile({ first_name: 'Newest' });
    request('/update_profile/').flush(userOf(1, { first_name: 'Newest' }));
    lose(lost);
    expect(await older).toMatchObject({ error: { text: 'outcome.unknown' } });
  });

  it('keeps a changed configuration over a refresh that began before it was saved', async () => {
    await logIn();
    const saving = vexaService.saveUserWidgets([6]);
    // The held configuration is changed in place before any answer arrives.
    expect(vexaService.userWidgets).toEqual([6]);
    // This login brings the back end's former configuration. Since a save is still under way for
    // the same user id, the service puts the held configuration back over it.
    await logIn();
    expect(vexaService.userWidgets).toEqual([6]);
    request('/update_profile/').flush(userOf(1));
    await saving;
  });

  it('sends the configuration anew once its former state has arrived', async () => {
    await logIn();
    void vexaService.saveUserWidgets([6]);
    // Waits in the queue until the first save has been answered.
    void vexaService.saveUserWidgets([6, 7]);
    await settled();
    request('/update_profile/').flush(userOf(1));
    await settled();
    const second = request('/update_profile/');
    // The body is built when its turn comes, not when the save was asked for, so it carries the
    // configuration as held by then.
    expect(JSON.parse(second.request.body.profile.config).widgets).toEqual([6, 7]);
    second.flush(userOf(1));
  });

  it('sends what still waits before it goes to another dealership', async () => {
    await logIn();
    for (const widget of [6, 7]) void vexaService.saveUserWidgets([widget]);
    // Finds the first save alone, as the second still waits. Leaving the dealership then releases
    // the second, which the next such line finds.
    request('/update_profile/');
    void vexaService.switchDealer(2);
    request('/update_profile/');
    request('/switch_dealer/');
  });

  it('leaves the next dealership alone when the former one has been saved', async () => {
    await logIn();
    void vexaService.updateDealerProfile({ name: 'Harbor' });
    await logIn(userOf(2));
    // This answer is for dealership 1 while 2 is held. Merging it blindly would put the id 1 and
    // the name "Harbor" into the wrong record, so the whole dealership is compared below.
    request('/update_dealer_profile/').flush({ id: 1, name: 'Harbor' });
    await settled();
    expect(vexaService.user?.profile.dealer).toEqual({ id: 2, uuid: 'd2' });
  });

  it('merges a part of a dealership into the one it holds', async () => {
    await logIn(userOf(1, {}, { settings: { enable_chat: true } }));
    const { config } = vexaService.user?.profile ?? {};
    // The dealership has just a name here; its id has to survive the merge, and the new picture
    // has to show up as `image_thumb` as well.
    vexaService.patchProfile({
      profile_picture_url: 'new.jpg',
      dealer: { name: 'Harbor' },
    });
    expect(vexaService.user?.profile).toMatchObject({
      image_thumb: 'new.jpg',
      settings: { enable_chat: true },
      dealer: { id: 1, name: 'Harbor' },
    });
    // The same object is demanded, not an equal one: a waiting save reads this very object when it
    // is sent, and a copy would part it from later changes.
    expect(vexaService.user?.profile.config).toBe(config);
  });
});

describe('what a user still has to complete', () => {
  const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

  // The postponement lasts 24 hours, so one made 2 hours ago still counts as verified and one made
  // 30 hours ago no longer does.
  it.each([
    [{ contact_cellphone_verified: true }, true],
    [{ contact_cellphone_verification_dismissed: hoursAgo(2) }, true],
    [{ contact_cellphone_verification_dismissed: hoursAgo(30) }, false],
    [{}, false],
  ])('a cell phone with %j counts as verified: %s', (profile, expected) => {
    expect(isCellphoneVerified(profile as never)).toBe(expected);
  });

  // Each incomplete case has one flaw: six digits instead of ten, or an empty last name. The first
  // name is the same throughout.
  it.each([
    ['(614) 555-0199', 'Hood', false],
    ['614555', 'Hood', true],
    ['6145550199', '', true],
  ])('phone %j and last name %j are incomplete: %s', (contact_cellphone, last_name, expected) => {
    const user = { first_name: 'Robin', last_name, profile: { contact_cellphone } };
    expect(isProfileIncomplete(user as never)).toBe(expected);
  });
});
