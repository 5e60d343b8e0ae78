/*
 * Supplies AskToRepeat with a function that asks the user through ConfirmService and resolves to
 * true only on a yes.
 */
import { type FactoryProvider, inject } from '@angular/core';
import { AskToRepeat } from '@app/core/session/http/change-sender';
import { firstValueFrom } from 'rxjs';
import { ConfirmService } from './confirm.service';

const QUESTION = { title: 'outcome.sendAgain', description: 'outcome.mayHaveArrived' };

export const askToRepeat: FactoryProvider = {
  provide: AskToRepeat,
  useFactory: () => {
    // Fetched here because inject works only while the factory runs, not when the question is
    // asked later.
    const confirmService = inject(ConfirmService);
    // A dismissed dialog answers undefined, which becomes false.
    return async () => !!(await firstValueFrom(confirmService.doBasicYesNoConfirm(QUESTION)));
  },
};
