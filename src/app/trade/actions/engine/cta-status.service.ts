import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep } from '@app/core/utils/records';
import type { CtaActionValue } from './cta-action-value';
import { CtaErrorsService, CtaErrorsState } from './cta-errors.service';

export type CtaStatus = 'error' | null;
export type CtaStatuses = Partial<Record<CtaActionValue, CtaStatus>>;

export interface CtaStatusState {
  statuses: CtaStatuses;
}

/** The marks beside the actions. Only the action chosen last can keep one. */
@Injectable({ providedIn: 'root' })
export class CtaStatusService extends BaseStore<CtaStatusState> {
  private readonly errorsService = inject(CtaErrorsService);

  constructor() {
    super({ statuses: {} });
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  override init(): void {
    if (this.didInit) return;
    this.errorsService.state$.subscribe((errors) => this.followErrors(errors));
    super.init();
  }

  setStatusForOne(value: CtaActionValue, status: CtaStatus): void {
    if ((this.state.statuses[value] ?? null) === status) return;
    this.setState({ statuses: { ...this.state.statuses, [value]: status } });
  }

  clearStatuses(): void {
    if (Object.keys(this.state.statuses).length) this.setState({ statuses: {} });
  }

  private followErrors({ currentAction, isValid }: CtaErrorsState): void {
    const statuses = { ...this.state.statuses };
    for (const value of Object.keys(statuses) as CtaActionValue[]) {
      if (value !== currentAction && statuses[value] === 'error') statuses[value] = null;
    }
    if (currentAction && !isValid) statuses[currentAction] = 'error';
    if (currentAction && isValid && statuses[currentAction]) statuses[currentAction] = null;
    if (!isEqualDeep(statuses, this.state.statuses)) this.setState({ statuses });
  }
}
