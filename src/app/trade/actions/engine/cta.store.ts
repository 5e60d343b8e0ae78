import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import type { CtaRuleContext } from './cta-rule-context';
import { getAvailableActions } from './cta-rules';
import type { CtaType } from './cta-type';

export interface CtaState {
  availableActions: readonly CtaType[];
  /** Follows from the list. */
  hasAvailableActions: boolean;
}

/** The actions now on offer for the open vehicle. */
@Injectable({ providedIn: 'root' })
export class CtaStore extends BaseStore<CtaState> {
  constructor() {
    super({ availableActions: [], hasAvailableActions: false });
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  getAvailableActions(context: CtaRuleContext): CtaType[] {
    return getAvailableActions(context);
  }

  protected override fieldsThatFollow({ availableActions }: CtaState): Partial<CtaState> {
    return { hasAvailableActions: availableActions.length > 0 };
  }
}
