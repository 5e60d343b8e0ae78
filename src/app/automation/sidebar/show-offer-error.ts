import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { firstValueFrom } from 'rxjs';

const WIDTH = '300px';

/** A dialog that says what failed, and why as far as anybody knows. Settles when it closes. */
export function injectErrorDialog(): (key: string, reason?: string) => Promise<void> {
  const dialogs = inject(ConfirmService);
  const translation = inject(TranslationService);
  return async (key, reason) => {
    const data = {
      title: translation.translate('error'),
      description: [translation.translate(key), reason].filter(Boolean).join(' '),
      confirmLabel: translation.translate('ok'),
      hasConfirmButton: true,
      hasCancelButton: false,
      // The text has what the dialog's margins leave.
      minWidth: '0',
    };
    await firstValueFrom(
      dialogs.confirmViaModal({ data, minWidth: WIDTH, maxWidth: WIDTH, disableClose: false }),
    );
  };
}

/** An empty text when the back end doesn't say. */
export function reasonOf(error: unknown): string {
  if (!(error instanceof HttpErrorResponse)) return '';
  const { error: reason } = (error.error ?? {}) as { error?: unknown };
  return typeof reason === 'string' ? reason : '';
}
