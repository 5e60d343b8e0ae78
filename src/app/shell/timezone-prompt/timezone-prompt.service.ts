/*
 * Compares the profile's zone with the browser's and, if they differ and the user hasn't dismissed
 * or postponed the question, opens a dialog about it. The answer runs through handleConfirmation
 * to one of three savings: a new zone, a dismissal or a reminder. Each of them ends in a
 * notification of success or failure. The service keeps no state of its own; earlier answers are
 * read from the profile.
 */
import { Injectable, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { textOfFailure } from '@app/core/session/http/outcome';
import type { VexaUser } from '@app/core/session/model/user';
import type { ProfileResult } from '@app/core/session/vexa/profile-changes';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { VexaService, isProfileError } from '@app/core/session/vexa/vexa.service';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { TimezonePromptConfig, TimezonePromptResult } from './timezone-prompt-config';

/** Asks after a login whether the profile should move to the browser's time zone. */
@Injectable({ providedIn: 'root' })
export class TimezonePromptService {
  private readonly dialogs = inject(DialogService);
  private readonly vexaApi = inject(VexaApiService);
  private readonly notificationService = inject(NotificationService);
  private readonly changes = inject(ChangeSender);

  async checkTimezoneMismatch(user: VexaUser): Promise<void> {
    const { profile } = user;
    // A profile whose zone is null differs from every browser zone, so its user is asked too.
    if (profile.timezone === this.getBrowserLocale()) return;
    if (VexaService.isTimezoneUpdateDismissed(profile)) return;
    if (VexaService.isTimezoneUpdateDelayed(profile)) return;
    await this.confirmChange(user, profile.timezone);
  }

  getBrowserLocale(): string {
    // The name of a time zone, such as 'America/Toronto', not of a language.
    return Intl.DateTimeFormat().resolvedOptions().timeZone;
  }

  async confirmChange(user: VexaUser, timezone: string | null): Promise<void> {
    const data: TimezonePromptConfig = {
      timezone,
      detectedTimezone: this.getBrowserLocale(),
      userId: user.profile.id,
      hasCancelButton: true,
      hasConfirmButton: true,
      buttonMinWidth: '50%',
      subText: null,
    };
    // Imported only when the dialog opens, so a user who isn't asked doesn't fetch it.
    const load = () =>
      import('./timezone-prompt-change.component').then(
        (file) => file.TimezonePromptChangeComponent,
      );
    const result = await this.dialogs.open<TimezonePromptResult>(load, { data });
    // Closing the dialog without an answer gives no result: nothing is saved, and the next check
    // asks again.
    if (result) await this.handleConfirmation(result);
  }

  async handleConfirmation(result: TimezonePromptResult): Promise<void> {
    if (result.dismiss) await this.dismissReminder();
    else if (result.timezone && result.id) await this.setTimezone(result.id, result.timezone);
    else if (result.reminder) await this.setReminder();
  }

  async setTimezone(profileId: number, timezone: string): Promise<void> {
    // Success means that updateTimezone resolved; its reply isn't looked at, so a failure has to
    // arrive as a rejection.
    const send = async () => {
      await this.vexaApi.updateTimezone(profileId, timezone);
      return true;
    };
    // To set the same zone once more does no harm.
    const outcome = await this.changes.send({ send, readBack: send });
    if (outcome.kind === 'taken') this.notificationService.showSuccess('timezoneSaved');
    else this.notificationService.showError(textOfFailure(outcome, 'timezoneNotSaved'));
  }

  async dismissReminder(): Promise<void> {
    // The first argument is the date of the dismissal, the second that of the reminder. Swapped,
    // they would postpone the question instead of ending it.
    const result = await this.vexaApi.updateTimezoneReminder(now(), null);
    this.confirmSaved(result, 'reminderDismissed');
  }

  async setReminder(): Promise<void> {
    const result = await this.vexaApi.updateTimezoneReminder(null, now());
    this.confirmSaved(result, 'youWillBeRemindedIn30');
  }

  private confirmSaved(result: ProfileResult, message: string): void {
    // The reminder call can report a failure in its result instead of throwing, so the result is
    // tested before success is announced.
    if (isProfileError(result))
      this.notificationService.showError(textOfFailure(result, 'timezoneNotSaved'));
    else this.notificationService.showSuccess(message);
  }
}

function now(): string {
  // In UTC whatever the browser's zone is, in the form '2020-01-01T00:00:00.000Z'.
  return new Date().toISOString();
}
