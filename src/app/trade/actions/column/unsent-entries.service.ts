import { Injectable, inject } from '@angular/core';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { actionsOf } from '../engine/action-views';
import { CtaLoadingService } from '../engine/cta-loading.service';
import { CtaNavService } from '../engine/cta-nav.service';

const CONFIRMATIONS: readonly string[] = ['checkbox', 'radio'];

/**
 * What was entered in the steps of an action to be sent, and neither sent nor called off. The pages of
 * a vehicle ask before it is lost.
 */
@Injectable({ providedIn: 'root' })
export class UnsentEntriesService extends UnsavedWork {
  private readonly leaving = inject(LeavingService);
  private readonly loadingService = inject(CtaLoadingService);

  private hasEntries = false;

  constructor() {
    super();
    warnsBeforeClosing(() => this.isPending());
    // Other views save by themselves, or show what has become of an action.
    inject(CtaNavService).currentViewId$.subscribe((id) => {
      if (!id || !actionsOf(id).length) this.forget();
    });
  }

  /** Takes each `input` event of the column. What is ticked anew in no time counts for nothing. */
  note({ target }: Event): void {
    const { type = '' } = target as HTMLInputElement;
    if (!CONFIRMATIONS.includes(type)) this.hasEntries = true;
  }

  /** For who closes the open vehicle before the address changes: not before the user has agreed to it. */
  async mayLeaveVehicle(): Promise<boolean> {
    await this.leaving.settleForms();
    return this.leaving.mayLeave(this);
  }

  isPending(): boolean {
    return this.hasEntries && !this.loadingService.getState().anyAreLoading;
  }

  forget(): void {
    this.hasEntries = false;
  }
}
