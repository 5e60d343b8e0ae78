/*
 * Checks how a sender judges a change whose answer may have been lost: as taken, refused or
 * unknown. The doubles fail with or without a status and may offer a way to read back what the
 * back end holds. Several tests send twice under the same "once" key, because what the sender
 * remembers of the first attempt decides whether the second goes out, is looked up or needs a
 * question first. Time is faked, so the pauses between attempts cost nothing.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { NEVER, of, throwError } from 'rxjs';
import { AskToRepeat, type Change, ChangeSender, newcomer } from './change-sender';

/**
 * Status 0 is Angular's sign that no response came, so the change may or may not have been made.
 * With 400 the back end has answered.
 */
const lost = new HttpErrorResponse({ status: 0 });
const refused = new HttpErrorResponse({ status: 400 });
const fail = (error: unknown) => () => throwError(() => error);

function setUp(mayRepeat = false) {
  const ask = vi.fn(() => Promise.resolve(mayRepeat));
  TestBed.configureTestingModule({ providers: [{ provide: AskToRepeat, useValue: ask }] });
  return { sender: TestBed.inject(ChangeSender), ask };
}

/** Lets the pauses of a sender pass. */
async function ended<T>(outcome: Promise<T>): Promise<T> {
  // The async variant lets promises run between the timers, which a sender that awaits between its
  // pauses needs. The outcome is awaited afterwards, since it couldn't settle while the clock
  // stands still.
  await vi.advanceTimersByTimeAsync(15_000);
  return outcome;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
});
afterEach(() => void vi.useRealTimers());

describe('ChangeSender', () => {
  // The refusal has a readBack that would find something, yet must end as refused: an answer that
  // came is not looked up. A lost one counts as taken just when the reading finds the change;
  // null, a failure or silence leaves it unknown.
  it.each<[string, Change<number>, string]>([
    ['an answer', { send: () => of(1) }, 'taken'],
    ['a refusal', { send: fail(refused), readBack: () => of(1) }, 'refused'],
    [
      'a lost answer, and the change is there',
      { send: fail(lost), readBack: () => of(1) },
      'taken',
    ],
    [
      'a lost answer, and nothing is there yet',
      { send: fail(lost), readBack: () => of(null) },
      'unknown',
    ],
    ['a lost answer that nobody can tell of', { send: fail(lost) }, 'unknown'],
    ['a lost answer in an outage', { send: fail(lost), readBack: fail(lost) }, 'unknown'],
    ['a back end that hangs', { send: fail(lost), readBack: () => NEVER }, 'unknown'],
  ])('ends after %s', async (_, change, kind) => {
    const { sender } = setUp();
    expect((await ended(sender.send(change))).kind).toBe(kind);
  });

  it('looks what became of a lost change before it goes out again', async () => {
    const { sender } = setUp();
    const made: number[] = [];
    let isDown = true;
    const change = {
      once: 'rule Trucks',
      send: () => {
        made.push(1);
        return throwError(() => lost);
      },
      readBack: () => (isDown ? throwError(() => lost) : of(made[0])),
    };
    expect((await ended(sender.send(change))).kind).toBe('unknown');
    // The reading fails as well, so the second attempt must not send: a rule made twice would be
    // worse than an open question.
    expect((await ended(sender.send(change))).kind).toBe('unknown');
    isDown = false;
    // The reply is the first entry of the list, read back and not sent anew, which isEarlier tells
    // the caller.
    expect(await ended(sender.send(change))).toEqual({ kind: 'taken', reply: 1, isEarlier: true });
    expect(made).toHaveLength(1);
  });

  it.each([
    ['the same', 500, 1],
    ['another amount', 600, 2],
  ])('after a raise that arrived late, sends %s', async (_case, entered, requests) => {
    const { sender } = setUp();
    const made: number[] = [];
    let hasArrived = false;
    const raise = (amount: number) => ({
      once: 'raise',
      entered: amount,
      // push returns the new length, so the first request gets lost and the second is answered.
      send: () => (made.push(amount) > 1 ? of(amount) : throwError(() => lost)),
      // Reports the amount of its own change: for 600 it would claim success though just 500 had
      // been sent. The differing "entered" has to make the sender send again.
      readBack: () => of(hasArrived ? amount : null),
    });
    expect((await ended(sender.send(raise(500)))).kind).toBe('unknown');
    hasArrived = true;
    expect(await ended(sender.send(raise(entered)))).toMatchObject({ reply: entered });
    expect(made).toHaveLength(requests);
  });

  it('knows that nothing has left without a connection', async () => {
    const { sender, ask } = setUp();
    // The same error with status 0 now counts as refused, because the browser reports that it is
    // offline.
    const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    const change = { once: 'invitation', send: fail(lost) };
    expect((await ended(sender.send(change))).kind).toBe('refused');
    onLine.mockReturnValue(true);
    await ended(sender.send(change));
    // The first attempt is known not to have left, so the second is no repetition that needs
    // consent.
    expect(ask).not.toHaveBeenCalled();
  });

  it.each([true, false])('asks before it repeats what nobody can read: %s', async (mayRepeat) => {
    const { sender, ask } = setUp(mayRepeat);
    const send = vi.fn(fail(lost));
    await ended(sender.send({ once: 'invitation', send }));
    await ended(sender.send({ once: 'invitation', send }));
    // Without readBack the user has to decide. The first sending needs no question, the second
    // does: a yes makes two requests, a no leaves it at one.
    expect(ask).toHaveBeenCalledOnce();
    expect(send).toHaveBeenCalledTimes(mayRepeat ? 2 : 1);
  });

  it('says nothing to the next user', async () => {
    const { sender } = setUp();
    const scope = TestBed.inject(UserScope);
    scope.begin({ userId: 1, profileId: 1, dealerId: 1 });
    const heard = vi.fn();
    // Not awaited, because the promise is expected to stay open once the user has changed.
    void sender.send({ send: fail(lost), readBack: () => NEVER }).then(heard);
    scope.begin({ userId: 2, profileId: 2, dealerId: 1 });
    await vi.advanceTimersByTimeAsync(15_000);
    expect(heard).not.toHaveBeenCalled();
  });

  it('finds the one record that has come since', async () => {
    const list = [{ id: 1 }];
    // The first reading is awaited before the list grows, as it is what later readings are
    // compared with. The copy keeps the push below from changing it.
    const find = await newcomer(() => Promise.resolve([...list]));
    expect(await find()).toBeNull();
    list.push({ id: 2 });
    expect(await find()).toEqual({ id: 2 });
  });
});
