/*
 * Checks the order in which a change of user or dealership runs the resets and publishes the new
 * scope. Both write to one list of events, which therefore shows their sequence.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UserScope } from './user-scope';

describe('UserScope', () => {
  const ann = { userId: 1, profileId: 2, dealerId: 3 };
  const handleError = vi.fn();
  let scope: UserScope;
  let events: string[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: ErrorHandler, useValue: { handleError } }],
    });
    scope = TestBed.inject(UserScope);
    events = [];
    scope.onEnd(() => events.push('reset'));
    scope.userScope$.subscribe((ids) => events.push(`dealer ${ids?.dealerId}`));
  });

  it('resets before it tells of another dealership, and never for the same one', () => {
    scope.begin(ann);
    const first = scope.current;
    // A copy, so that the ids are compared and not the objects.
    scope.begin({ ...ann });
    expect(scope.current).toBe(first);
    scope.begin({ ...ann, dealerId: 4 });
    // The first login has no reset before it, as there was no former user.
    expect(events).toEqual(['dealer undefined', 'dealer 3', 'reset', 'dealer 4']);
  });

  it('resets everything at logout, even when one reset fails', () => {
    scope.begin(ann);
    // Registered between two others, to show that the later one still runs.
    scope.onEnd(() => {
      throw new Error('broken');
    });
    const takeBack = scope.onEnd(() => events.push('gone'));
    scope.onEnd(() => events.push('last'));
    takeBack();
    scope.end();
    // Skips the two scopes published before the logout.
    expect(events.slice(2)).toEqual(['reset', 'last', 'dealer undefined']);
    expect(handleError).toHaveBeenCalledOnce();
  });
});
