import { inject, Injectable } from '@angular/core';
import { CanDeactivate } from '@angular/router';
import { UserScope } from '@app/core/state/user-scope';
import { firstValueFrom } from 'rxjs';
import { ConfirmService } from './confirm.service';

/** What leaving a page would lose. An area provides its own, together with its leave guard. */
export abstract class UnsavedWork {
  abstract isPending(): boolean;
  abstract forget(): void;
}

/** Asks before a page with unsaved work is left. */
@Injectable()
export abstract class LeaveGuard implements CanDeactivate<unknown> {
  protected readonly work = inject(UnsavedWork);
  private readonly confirmService = inject(ConfirmService);
  private readonly userScope = inject(UserScope);

  /** Set where an area starts afresh at each visit, also when nothing was pending. */
  protected readonly alwaysForgets: boolean = false;

  async canDeactivate(): Promise<boolean> {
    const isPending = this.work.isPending();
    // After a logout there is nothing left to keep, and nobody may stay.
    const isLoggedOut = !this.userScope.current;
    if (isPending && !isLoggedOut && !(await this.confirmLeaving())) {
      return false;
    }
    if (isPending || this.alwaysForgets) {
      this.work.forget();
    }
    return true;
  }

  private async confirmLeaving(): Promise<boolean> {
    const answer$ = this.confirmService.confirmDeactivateRoute();
    return !!(await firstValueFrom(answer$, { defaultValue: false }));
  }
}
