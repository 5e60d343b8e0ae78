import { Injectable, inject } from '@angular/core';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { actionsOf } from '../engine/action-views';
import { CtaLoadingService } from '../engine/cta-loading.service';
import { CtaNavService } from '../engine/cta-nav.service';

const CONFIRMATIONS: readonly string[] = ['checkbox', 'radio'];

/**
 * What was entered to be sent, and neither sent nor called off: in the steps of an action, and in
 * dialogs that join. The pages of a vehicle ask before it is lost.
 */
@Injectable({ providedIn: 'root' })
export class UnsentEntriesService extends UnsavedWork {
  private readonly loadingService = inject(CtaLoadingService);

  private hasColumnEntries = false;
  private readonly dialogs = new Set<UnsavedWork>();

  constructor() {
    super();
    warnsBeforeClosing(() => this.isPending());
    // Other views save by themselves, or show what has become of an action.
    inject(CtaNavService).currentViewId$.subscribe((id) => {
      if (!id || !actionsOf(id).length) this.forgetColumn();
    });
  }

  /** Takes each `input` event of the column. What is ticked anew in no time counts for nothing. */
  note({ target }: Event): void {
    const { type = '' } = target as HTMLInputElement;
    if (!CONFIRMATIONS.includes(type)) this.hasColumnEntries = true;
  }

  /** Answers how to leave again. */
  join(dialog: UnsavedWork): () => void {
    this.dialogs.add(dialog);
    return () => this.dialogs.delete(dialog);
  }

  isPending(): boolean {
    const isColumnPending = this.hasColumnEntries && !this.loadingService.getState().anyAreLoading;
    return isColumnPending || [...this.dialogs].some((dialog) => dialog.isPending());
  }

  forget(): void {
    this.forgetColumn();
    for (const dialog of this.dialogs) dialog.forget();
  }

  forgetColumn(): void {
    this.hasColumnEntries = false;
  }
}
