/*
 * Checks who gets unsent changes back, and for how long. The user scope decides whose they are,
 * and session storage carries them from one simulated page to the next.
 */
import { TestBed } from '@angular/core/testing';
import { UnsentChanges } from './unsent-changes';
import { UserScope } from './user-scope';

const ann = { userId: 1, profileId: 1, dealerId: 101 };

/** As after a reload: only the browser's storage is left. */
function openPage() {
  // Drops the service instances, so that the next ones read the storage anew.
  TestBed.resetTestingModule();
  return { scope: TestBed.inject(UserScope), unsent: TestBed.inject(UnsentChanges) };
}

it('hands unsent changes back to the same user in the same dealership, once', () => {
  sessionStorage.clear();
  const first = openPage();
  first.scope.begin(ann);
  // During the reset the scope still names the user; after `end()` nothing would be kept.
  first.scope.onEnd(() => first.unsent.keep('appraisals', { 5001: { odometer: 64321 } }));
  first.scope.end();

  const { scope, unsent } = openPage();
  expect(unsent.take('appraisals'), 'nobody').toBeNull();
  scope.begin({ ...ann, dealerId: 102 });
  expect(unsent.take('appraisals'), 'the other dealership').toBeNull();
  scope.begin(ann);
  expect(unsent.take('appraisals')).toEqual({ 5001: { odometer: 64321 } });
  expect(unsent.take('appraisals'), 'again').toBeNull();
});

it('keeps them overnight; once a colleague logs in, only what outlasts that, for a shift', () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { scope, unsent } = openPage();
  const comeBackAfter = (hours: number, { colleague = true } = {}) => {
    scope.begin(ann);
    unsent.keep('appraisals', 'mileage');
    unsent.keep('form', 'note', { outlastsColleagues: true });
    scope.end();
    if (colleague) scope.begin({ userId: 2, profileId: 2, dealerId: 101 });
    expect(unsent.take('form'), 'the colleague').toBeNull();
    // Removes only what belongs to user 2.
    unsent.drop(2);
    vi.setSystemTime(Date.now() + hours * 3_600_000);
    scope.begin(ann);
    return [unsent.take('appraisals'), unsent.take('form')];
  };
  // Without another user's login no time limit is set, so 14 hours do no harm.
  expect(comeBackAfter(14, { colleague: false })).toEqual(['mileage', 'note']);
  // The colleague's login drops the mileage and gives the note 8 hours: 7 are within them, 9 are
  // not.
  expect(comeBackAfter(7)).toEqual([null, 'note']);
  expect(comeBackAfter(9)).toEqual([null, null]);
  vi.useRealTimers();
});
