import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ObservableInput, firstValueFrom } from 'rxjs';
import { inTime, isUnanswered } from '@app/core/session/http/in-time';

/** The state is read while the user waits for the outcome. */
const READING_TIME = 10_000;

/** Text of a delivery of which nobody knows whether it has arrived. */
export const UNANSWERED = 'delivery.unanswered';

export interface Delivery<Reply> {
  call(): ObservableInput<Reply>;
  /** Null for a success, else why not: an empty text when nobody says. */
  refusalOf(reply: Reply): string | null;
  /** Asked when the reply is lost. Leave it out where nobody can tell. */
  hasArrived?(): Promise<boolean>;
}

/** What leaves the house: each delivery ends, and one whose outcome nobody knows isn't repeated unasked. */
@Injectable({ providedIn: 'root' })
export class DeliveryService {
  private readonly confirmService = inject(ConfirmService);
  private readonly notificationService = inject(NotificationService);

  /** Deliveries without a reply, by what was sent and for which appraisal, with the way to read their state. */
  private readonly unanswered = new Map<string, () => Promise<boolean>>();

  constructor() {
    inject(UserScope).onEnd(() => this.unanswered.clear());
  }

  /** Null when it has arrived, else why not. */
  async send<Reply>(
    what: string,
    appraisalId: number,
    { call, refusalOf, hasArrived }: Delivery<Reply>,
  ): Promise<string | null> {
    const key = `${what} ${appraisalId}`;
    this.unanswered.delete(key);
    try {
      return refusalOf(await inTime(call()));
    } catch (error) {
      logError(error);
      if (!isUnanswered(error)) return '';
    }
    const read = () => (hasArrived ? isTrueInTime(hasArrived()) : Promise.resolve(false));
    if (await read()) return null;
    this.unanswered.set(key, read);
    return UNANSWERED;
  }

  isInDoubt(what: string, appraisalId: number): boolean {
    return this.unanswered.has(`${what} ${appraisalId}`);
  }

  /** Ask it before anything is sent anew: the last one may have arrived, and only the user can decide. */
  async mayRepeat(what: string, appraisalId: number): Promise<boolean> {
    const key = `${what} ${appraisalId}`;
    const hasArrived = this.unanswered.get(key);
    if (!hasArrived) return true;
    if (await hasArrived()) {
      this.unanswered.delete(key);
      this.notificationService.showSuccess('delivery.arrivedAfterAll');
      return false;
    }
    const question = { title: 'outcome.sendAgain', description: 'outcome.mayHaveArrived' };
    return !!(await firstValueFrom(this.confirmService.doBasicYesNoConfirm(question)));
  }
}

const isTrueInTime = (answer: Promise<boolean>): Promise<boolean> =>
  inTime(answer, READING_TIME).catch((error: unknown) => {
    logError(error);
    return false;
  });
