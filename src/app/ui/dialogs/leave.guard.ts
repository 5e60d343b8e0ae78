import { inject, Injectable } from '@angular/core';
import { CanDeactivate, type CanDeactivateFn } from '@angular/router';
import { SessionState } from '@app/core/state/session-state';
import { LeavingService } from './leaving.service';

/** What leaving a page would lose. An area provides its own, together with its leave guard. */
export abstract class UnsavedWork {
  abstract isPending(): boolean;
  abstract forget(): void;
  /** Then leaving waits for the outcome: what is saved by then isn't lost. */
  isSaving?(): boolean;
}

/** For the `canDeactivate` of a route that provides its `UnsavedWork`. */
export const asksBeforeLeaving: CanDeactivateFn<unknown> = () =>
  inject(LeavingService).mayLeave(inject(UnsavedWork));

/** Stands around all pages, for the forms that `asksWhileUnsaved`. */
export const asksAboutForms: CanDeactivateFn<unknown> = (_page, _route, _here, { url }) => {
  // Switched in another tab: what was entered here belongs to the dealership before.
  const isOver = url.startsWith('/dealer-switch') && !inject(SessionState).isSwitching();
  return isOver || inject(LeavingService).mayLeaveForms();
};

/** `asksBeforeLeaving` for areas whose guard has more to do. */
@Injectable()
export abstract class LeaveGuard implements CanDeactivate<unknown> {
  protected readonly work = inject(UnsavedWork);
  private readonly leaving = inject(LeavingService);

  /** Set where an area starts afresh at each visit, also when nothing was pending. */
  protected readonly alwaysForgets: boolean = false;

  async canDeactivate(): Promise<boolean> {
    const mayLeave = await this.leaving.mayLeave(this.work);
    if (mayLeave && this.alwaysForgets) this.work.forget();
    return mayLeave;
  }
}
