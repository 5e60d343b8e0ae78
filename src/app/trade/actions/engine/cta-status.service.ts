import { Injectable, inject } from '@angular/core';
import type { CtaActionValue } from './cta-action-value';
import { CtaErrorsService } from './cta-errors.service';

export type CtaStatus = 'error' | null;
export type CtaStatuses = Partial<Record<CtaActionValue, CtaStatus>>;

/** The marks beside the actions: of what the chosen one lacks, and of a run that has failed. */
@Injectable({ providedIn: 'root' })
export class CtaStatusService {
  private readonly errorsService = inject(CtaErrorsService);

  readonly statuses = this.errorsService.selectSignal(
    ({ currentAction, isValid, failedAction }): CtaStatuses => ({
      ...(failedAction && { [failedAction]: 'error' }),
      ...(currentAction && !isValid && { [currentAction]: 'error' }),
    }),
  );

  /** It stays until the next press. */
  setStatusForOne(value: CtaActionValue, status: CtaStatus): void {
    this.errorsService.setState({ failedAction: status && value });
  }
}
