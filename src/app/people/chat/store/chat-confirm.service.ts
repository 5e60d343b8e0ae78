/*
 * Builds the yes-or-no dialogs shown before one or many conversations are archived or restored.
 * The public confirm methods only choose the question; ask turns it into text keys and opens the
 * dialog.
 */
import { Injectable, inject } from '@angular/core';
import type { ConfirmDialogOptions } from '@app/ui/dialogs/confirm-modal-config';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { Observable, filter, map } from 'rxjs';

/** Asks before conversations are archived or brought back. Only a yes is answered. */
@Injectable({ providedIn: 'root' })
export class ChatConfirmService {
  private readonly confirmService = inject(ConfirmService);

  confirmArchiveOne(isArchived: boolean): Observable<true> {
    // The flag is the present state, so the question is about the opposite: true asks with
    // 'chat.confirm.unarchiveOne.title'.
    return this.ask(isArchived ? 'unarchiveOne' : 'archiveOne');
  }

  confirmArchiveMany(isArchived: boolean): Observable<true> {
    return this.ask(isArchived ? 'unarchiveMany' : 'archiveMany');
  }

  getConfirmModalConfig(title: string, description: string): ConfirmDialogOptions {
    return {
      data: {
        title,
        description,
        confirmLabel: 'yes',
        cancelLabel: 'no',
        buttonMinWidth: '50%',
        hasConfirmButton: true,
        hasCancelButton: true,
      },
    };
  }

  private ask(question: string): Observable<true> {
    const key = `chat.confirm.${question}`;
    const config = this.getConfirmModalConfig(`${key}.title`, `${key}.description`);
    // A no is filtered out and emits nothing, so subscribers can act on any value without checking
    // it.
    return this.confirmService.confirmViaModal(config).pipe(
      filter(Boolean),
      map(() => true),
    );
  }
}
