/*
 * Builds the confirmation dialog for an export from the texts in a list's options and boils its
 * outcome down to a boolean, which the caller acts on, since nothing is exported here.
 */
import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { WindowState } from '@app/core/state/window-state';
import { WindowService } from '@app/core/state/window.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { lastValueFrom } from 'rxjs';
import type { GridExportOptions } from '../model/config';

/** Asks before a list is exported. */
@Injectable({ providedIn: 'root' })
export class GridActionService {
  private readonly confirmService = inject(ConfirmService);
  private readonly windowService = inject(WindowService);

  get windowState(): WindowState {
    return this.windowService.getState();
  }

  /** Dismissing the dialog is a no. */
  async confirmExportViaModal({ options }: { options: GridExportOptions }): Promise<boolean> {
    const answer = this.confirmService.confirmViaModal({
      data: {
        title: new Translatable(options.modalTitle),
        description: new Translatable(options.modalDescription),
        subText: new Translatable('grid.export.modal.subText'),
        confirmLabel: 'grid.export.modal.confirmButton',
        cancelLabel: 'grid.export.modal.cancelButton',
        hasConfirmButton: true,
        hasCancelButton: true,
      },
    });
    // Waits for the stream to complete, not just for its first value. Without the default, a
    // stream that completes with no value would reject with an error; an error in the stream
    // itself still rejects. The double negation makes null or undefined count as a no.
    return !!(await lastValueFrom(answer, { defaultValue: false }));
  }
}
