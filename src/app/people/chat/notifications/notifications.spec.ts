/*
 * Checks the notification feed and the registration of a phone against mocks of the back end,
 * Firebase and the phone shell. In the feed tests a Subject gives the signal that something
 * changed, and a call of getNotifications stays open until the test answers it through reply, so
 * the test decides what happens between question and answer. The phone test runs the real plugin
 * service on a fake shell and counts the calls over three logins.
 */
import { TestBed } from '@angular/core/testing';
import { FirebaseService } from '@app/core/platform/firebase.service';
import { LocalSession } from '@app/core/platform/local-session';
import type { VexaUser } from '@app/core/session/model/user';
import type { UserNotification } from '@app/core/session/vexa/vexa-records';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { settled } from '@app/core/testing/settled';
import { Subject } from 'rxjs';
import { NotificationFeedService } from './notification-feed.service';
import { PhonePushNotificationService } from './phone-push-notification.service';

const userOf = (uuid: string) => ({ id: 1, profile: { uuid } }) as VexaUser;

describe('the feed', () => {
  // Ids and times rise together, so second is newer than first and older than third.
  const [first, second, third] = [1, 2, 3].map((id) => ({
    id,
    modified: `2026-03-0${id}T12:00:00+00:00`,
  })) as [UserNotification, UserNotification, UserNotification];

  function setUp() {
    const trigger = new Subject<unknown>();
    const replies: ((list: UserNotification[]) => void)[] = [];
    const getNotifications = vi.fn(
      (_query: object) => new Promise<UserNotification[]>((resolve) => replies.push(resolve)),
    );
    const readNotifications = async () => undefined;
    TestBed.configureTestingModule({
      providers: [
        { provide: VexaService, useValue: { getNotifications, readNotifications } },
        { provide: FirebaseService, useValue: { object: () => ({ valueChanges: () => trigger }) } },
      ],
    });
    const feed = TestBed.inject(NotificationFeedService);
    feed.setUp();
    const reply = async (...list: UserNotification[]) => {
      // The oldest open question is answered first, and with none open nothing happens.
      replies.shift()?.(list);
      await settled();
    };
    return { trigger, getNotifications, feed, reply };
  }

  it('asks at each change for what is newer, one question after the other', async () => {
    const { trigger, getNotifications, feed, reply } = setUp();
    trigger.next('a');
    trigger.next('b');
    expect(getNotifications).toHaveBeenCalledTimes(1);
    await reply(second, first);
    // The second trigger has to wait for the first answer. That answer brings second and first, so
    // the next question asks only for what was modified after second, the newest one known by
    // then.
    expect(getNotifications.mock.calls).toEqual([[{}], [{ modified__gt: second.modified }]]);
    await reply(third);
    await feed.markAsRead([second]);
    expect(feed.unread.value).toEqual([first, third]);
  });

  it('brings back nothing that was read while all of them were fetched', async () => {
    const { feed, reply } = setUp();
    void feed.fetchLatest(true);
    await reply(first, second, third);
    void feed.fetchLatest(true);
    // The second fetch of everything is already under way here, so its answer still contains first
    // and must not bring it back.
    await feed.markAsRead([first]);
    await reply(first, second, third);
    // The copies have the same ids but are new objects, so a feed that compared by reference would
    // not find second among them.
    await reply({ ...second }, { ...third });
    await feed.markAsRead([second]);
    expect(feed.unread.value).toEqual([third]);
  });

  it('says that there is nothing only once that is known', async () => {
    const { trigger, getNotifications, feed, reply } = setUp();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // This call rejects without adding to replies, so the later reply() answers the second
    // question.
    getNotifications.mockRejectedValueOnce(new Error('No connection.'));
    trigger.next('a');
    await settled();
    expect([feed.isKnown(), feed.hasFailed()]).toEqual([false, true]);
    void feed.fetchLatest();
    // A new attempt clears the failure at once, but the empty list counts as known only after the
    // answer.
    expect([feed.isKnown(), feed.hasFailed()]).toEqual([false, false]);
    await reply();
    expect(feed.isKnown()).toBe(true);
  });

  it('says when nobody can tell whether there is more', () => {
    const { trigger, feed } = setUp();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    trigger.error(new Error('Permission denied.'));
    expect(feed.hasFailed()).toBe(true);
  });

  it('shows the next user nothing that comes late for the one before', async () => {
    const { trigger, feed, reply } = setUp();
    trigger.next('a');
    feed.tearDown();
    await reply(first);
    expect(feed.unread.value).toEqual([]);
  });
});

describe('a phone', () => {
  // The shell sits on the global window and would otherwise leak into later tests.
  afterEach(() => delete window.nativeShell);

  it('is registered once for each user', async () => {
    const grantPermission = vi.fn(async () => undefined);
    let report: (token: string) => void = () => undefined;
    window.nativeShell = {
      push: {
        hasPermission: async () => ({ isEnabled: false }),
        grantPermission,
        // The token comes through the callback given to onTokenRefresh, not as the result. Were
        // getToken called before that callback is set, report would still do nothing and the token
        // would be lost.
        getToken: async () => report('token-1'),
        onTokenRefresh: (onToken) => (report = onToken),
        onMessage: () => undefined,
      },
    };
    const registerDevice = vi.fn(async (_device: object) => undefined);
    TestBed.configureTestingModule({
      providers: [{ provide: VexaService, useValue: { registerDevice } }],
    });
    const push = TestBed.inject(PhonePushNotificationService);
    // The first round asks the shell for a token and registers it. The second finds the same
    // profile registered and does nothing. The third reuses the token but registers it for luis,
    // hence one permission request and two registrations.
    for (const uuid of ['dana', 'dana', 'luis']) {
      push.setUp(userOf(uuid));
      await settled();
      push.tearDown();
    }
    expect(grantPermission).toHaveBeenCalledTimes(1);
    expect(registerDevice).toHaveBeenCalledTimes(2);
    expect(registerDevice.mock.calls[0]?.[0]).toMatchObject({
      token: 'token-1',
      service: 'firebase-push',
    });
    expect(LocalSession.getItem('firebase-push-token-luis')).toBe('token-1');
  });
});
