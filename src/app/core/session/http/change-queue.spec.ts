/*
 * Follows the order in which a queue starts changes and passes on their answers, using one log for
 * both. A change writes its name when it is really started, and its subscriber writes the outcome,
 * so the log shows who had to wait for whom. Answers are given by hand and time is faked, which
 * lets a test hold a change open as long as it likes.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { Subject } from 'rxjs';
import { ChangeQueue } from './change-queue';

describe('ChangeQueue', () => {
  const ann = { userId: 1, profileId: 1, dealerId: 1 };
  const lastCall$ = new Subject<void>();
  let scope: UserScope;
  let queue: ChangeQueue;
  let answers: Record<string, Subject<string>>;
  let events: string[];

  beforeEach(() => {
    vi.useFakeTimers();
    scope = TestBed.inject(UserScope);
    scope.begin(ann);
    // The queue calls inject while it is being built, so it needs an injection context.
    queue = TestBed.runInInjectionContext(() => new ChangeQueue(lastCall$));
    [answers, events] = [{}, []];
  });
  afterEach(() => void vi.useRealTimers());

  /** The first letter names the thing. */
  const send = (...names: string[]) => {
    for (const name of names) {
      const change = () => {
        events.push(name);
        return (answers[name] = new Subject<string>());
      };
      queue.send(change, name[0]).subscribe({
        next: (answer) => events.push(`${name} ${answer}`),
        error: () => events.push(`${name} failed`),
      });
    }
  };
  const answer = (name: string) => {
    // A change whose turn hasn't come has no subject yet, and answering it does nothing.
    answers[name]?.next('done');
    answers[name]?.complete();
  };

  it('sends the next change of a thing once the one before is answered, those of others beside', () => {
    send('a1', 'a2', 'a3', 'b1');
    // Asked for after three changes of "a", so it completes with the third and not with the first.
    queue.answered('a').subscribe({ complete: () => events.push('all of a') });
    answer('a1');
    // A refusal ends the turn just as an answer does, so a3 follows.
    answers['a2']?.error('refused');
    expect(queue.isBusy$.value).toBe(true);
    answer('b1');
    answer('a3');
    expect(events).toEqual([
      'a1',
      'b1',
      'a1 done',
      'a2',
      'a2 failed',
      'a3',
      'b1 done',
      'a3 done',
      'all of a',
    ]);
    expect(queue.isBusy$.value).toBe(false);
  });

  it('gives up a change after 30 seconds, counted from its own turn', () => {
    send('a1', 'a2');
    vi.advanceTimersByTime(29_999);
    expect(events).toEqual(['a1']);
    vi.advanceTimersByTime(1);
    // Comes after the 30,000 ms are over, so it leaves no "a1 done" in the log.
    answer('a1');
    expect(events).toEqual(['a1', 'a1 failed', 'a2']);
    // The clock of a2 started when a1 failed, so at 59,999 ms in all it is still in time.
    vi.advanceTimersByTime(29_999);
    answer('a2');
    expect(events.at(-1)).toBe('a2 done');
  });

  it.each([
    ['on the last call', () => lastCall$.next()],
    ['before a logout', () => scope.leave()],
  ])('lets all go that still waits %s', (_, call) => {
    send('a1', 'a2', 'a3');
    call();
    expect(events).toEqual(['a1', 'a2', 'a3']);
  });

  it('tells the next user of no change of the former one that was never answered', () => {
    send('a1');
    scope.begin({ ...ann, dealerId: 2 });
    // The time limit of a1 passes here, but the error is held back because the user is another
    // one.
    vi.advanceTimersByTime(30_000);
    expect(events).toEqual(['a1']);
  });

  it('neither keeps the next user waiting nor sends anything of the former one', () => {
    send('a1', 'a2');
    scope.begin({ ...ann, dealerId: 2 });
    expect(queue.isBusy$.value).toBe(false);
    send('a3');
    // Ends the turn a2 was waiting for, yet a2 isn't started, as its user has gone. The entry for
    // "a" belongs to a3 by now and must stay, which keeps the queue busy.
    answer('a1');
    expect(events).toEqual(['a1', 'a3', 'a1 done']);
    expect(queue.isBusy$.value).toBe(true);
  });
});
