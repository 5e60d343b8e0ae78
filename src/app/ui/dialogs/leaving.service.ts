import { Injectable, Injector, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { SessionState } from '@app/core/state/session-state';
import { UserScope } from '@app/core/state/user-scope';
import { filter, firstValueFrom, interval, race, timer } from 'rxjs';
import { TypedFieldBase } from '../inputs/typed-field.base';
import { NotificationService } from '../notifications/notification.service';
import { ConfirmService } from './confirm.service';
import type { UnsavedWork } from './leave.guard';
import { warnsBeforeClosing } from './warn-before-closing';

export type UnsavedForm = Omit<UnsavedWork, 'forget'> &
  Partial<UnsavedWork> & {
    /** For an entry with a question of its own, which is asked first: done once it is answered. */
    settle?(): Promise<unknown>;
  };

/** Nobody is held by a save that hangs. */
const PATIENCE = 5_000;

/**
 * Asks before unsaved work is lost. Where the address changes, a guard does it (`leave.guard.ts`). A
 * page does it itself where another way leads out of the work, such as the back arrow on phones:
 *
 *     if (await this.leaving.mayLeave(this.work)) this.showList();
 */
@Injectable({ providedIn: 'root' })
export class LeavingService {
  private readonly confirmService = inject(ConfirmService);
  private readonly userScope = inject(UserScope);

  private readonly forms = new Set<UnsavedForm>();
  private answer: Promise<boolean> | null = null;

  constructor() {
    warnsBeforeClosing(() => this.pendingForms().length > 0);
    // Leaving the page means leaving the field.
    this.join({
      isPending: () => !!TypedFieldBase.unpublished,
      settle: async () => TypedFieldBase.unpublished?.blur(),
    });
    const changes = inject(ChangeSender);
    const { isLoggedIn, isSwitching } = inject(SessionState);
    // Another dealership refuses what is still being saved for this one, and nobody hears of it there.
    this.join({ isPending: () => isSwitching() && changes.isBusy(), isSaving: () => true });
    // Another tab opens one without a question here.
    const injector = inject(Injector);
    this.userScope.beforeEnd(() => {
      const isUnasked = isLoggedIn() && !isSwitching();
      if (isUnasked && changes.isBusy()) injector.get(NotificationService).showError(UNANSWERED);
    });
  }

  /** For `asksWhileUnsaved`, which every form with a button to save it calls. Answers how to leave. */
  join(form: UnsavedForm): () => void {
    this.forms.add(form);
    return () => this.forms.delete(form);
  }

  /** For who closes a record before the address changes. */
  async settleForms(): Promise<void> {
    if (!this.userScope.current) return;
    for (const form of this.pendingForms()) await form.settle?.();
  }

  /** With what was typed into the forms on the screen. */
  async mayLeaveForms(): Promise<boolean> {
    await this.settleForms();
    return this.mayLeave({
      isPending: () => this.pendingForms().length > 0,
      isSaving: () => this.pendingForms().some((form) => form.isSaving?.()),
      forget: () => this.pendingForms().forEach((form) => form.forget?.()),
    });
  }

  async mayLeave(work: UnsavedWork): Promise<boolean> {
    const isOnItsWay = () => work.isPending() && !!work.isSaving?.();
    if (isOnItsWay()) {
      const isOver$ = interval(50).pipe(filter(() => !isOnItsWay()));
      await firstValueFrom(race(isOver$, timer(PATIENCE)));
    }
    if (!work.isPending()) return true;
    // After a logout there is nothing left to keep, and nobody may stay.
    const isLoggedOut = !this.userScope.current;
    if (!isLoggedOut && !(await this.ask())) return false;
    work.forget();
    return true;
  }

  private pendingForms(): UnsavedForm[] {
    return [...this.forms].filter((form) => form.isPending());
  }

  /** Another way out, tried while the question stands, waits for the same answer. */
  private ask(): Promise<boolean> {
    const answer$ = () => this.confirmService.confirmDeactivateRoute();
    this.answer ??= firstValueFrom(answer$(), { defaultValue: false })
      .then(Boolean)
      .finally(() => (this.answer = null));
    return this.answer;
  }
}
