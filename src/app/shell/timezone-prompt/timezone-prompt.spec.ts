/*
 * Checks TimezonePromptService on both sides of its dialog: whether a profile leads to the
 * question, and what each answer saves and announces. The dialog itself is never opened, since
 * confirmChange is replaced or handleConfirmation is called directly. The API and the
 * notifications are mocked, while the ChangeSender behind setTimezone is the real one.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { TimezonePromptResult } from './timezone-prompt-config';
import { TimezonePromptService } from './timezone-prompt.service';

/**
 * The same reply serves both API calls. The default {} counts as saved, as it carries no error; an
 * object with an error makes the reminder call fail.
 */
function setUp(reply: unknown = {}) {
  const updateTimezone = vi.fn().mockResolvedValue(reply);
  const updateTimezoneReminder = vi.fn().mockResolvedValue(reply);
  const [showSuccess, showError] = [vi.fn(), vi.fn()];
  TestBed.configureTestingModule({
    providers: [
      { provide: VexaApiService, useValue: { updateTimezone, updateTimezoneReminder } },
      { provide: NotificationService, useValue: { showSuccess, showError } },
    ],
  });
  const service = TestBed.inject(TimezonePromptService);
  return { service, updateTimezone, updateTimezoneReminder, showSuccess, showError };
}

describe('TimezonePromptService', () => {
  // Each row gives a profile and whether its user is asked, with the browser fixed at
  // 'America/New_York'. A dismissal of 2020 still holds, whereas a reminder of 2020 has run out.
  // The postponed row takes the current date, so that it is recent whenever the tests run.
  it.each<[string, object, boolean]>([
    ['another zone', { timezone: 'America/Toronto' }, true],
    ['the same zone', { timezone: 'America/New_York' }, false],
    ['dismissed', { timezone: 'UTC', timezone_verification_dismissed: '2020-01-01' }, false],
    ['postponed', { timezone: 'UTC', timezone_verification_reminder: new Date() }, false],
    ['postponed long ago', { timezone: 'UTC', timezone_verification_reminder: '2020-01-01' }, true],
  ])('%s', async (_case, profile, isAsked) => {
    const { service } = setUp();
    // Otherwise the results would depend on the zone of the machine that runs the tests.
    vi.spyOn(service, 'getBrowserLocale').mockReturnValue('America/New_York');
    const ask = vi.spyOn(service, 'confirmChange').mockResolvedValue();
    await service.checkTimezoneMismatch({ profile } as unknown as VexaUser);
    expect(ask).toHaveBeenCalledTimes(isAsked ? 1 : 0);
  });

  it('saves the answer and says so', async () => {
    const { service, updateTimezone, updateTimezoneReminder, showSuccess } = setUp();
    // The dates come from the clock, so only their type and their place among the arguments are
    // checked.
    const date = expect.any(String);
    await service.handleConfirmation({ timezone: 'UTC', id: 7 });
    await service.handleConfirmation({ dismiss: true });
    await service.handleConfirmation({ reminder: true });
    expect(updateTimezone.mock.calls).toEqual([[7, 'UTC']]);
    expect(updateTimezoneReminder.mock.calls).toEqual([
      [date, null],
      [null, date],
    ]);
    expect(showSuccess.mock.calls.flat()).toEqual([
      'timezoneSaved',
      'reminderDismissed',
      'youWillBeRemindedIn30',
    ]);
  });

  it.each<TimezonePromptResult>([
    { timezone: 'UTC', id: 7 },
    { dismiss: true },
    { reminder: true },
  ])('says that an answer could not be saved: %j', async (result) => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const { service, updateTimezone, showSuccess, showError } = setUp({ error: 'No connection' });
    // The two calls fail differently: the reminder resolves with the error given to setUp, while
    // updateTimezone has to reject.
    updateTimezone.mockRejectedValue(new HttpErrorResponse({ status: 400 }));
    await service.handleConfirmation(result);
    // All three answers end in the general key, not in the 'No connection' of the reply.
    expect(showError).toHaveBeenCalledExactlyOnceWith('timezoneNotSaved');
    expect(showSuccess).not.toHaveBeenCalled();
  });
});
