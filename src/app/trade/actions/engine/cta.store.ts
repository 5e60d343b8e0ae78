/*
 * Derives the offered actions and whether there are any in one computed signal, so that both
 * fields come from the same reading of `types()` and can't disagree.
 */
import { Injectable, computed, inject } from '@angular/core';
import { AvailableActionsService } from './available-actions.service';
import type { CtaType } from './cta-type';

export interface CtaState {
  availableActions: readonly CtaType[];
  hasAvailableActions: boolean;
}

/** The actions now on offer for the open vehicle. */
@Injectable({ providedIn: 'root' })
export class CtaStore {
  private readonly actions = inject(AvailableActionsService);

  readonly state = computed((): CtaState => {
    const availableActions = this.actions.types();
    return { availableActions, hasAvailableActions: availableActions.length > 0 };
  });
}
