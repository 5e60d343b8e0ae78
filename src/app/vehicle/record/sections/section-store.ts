import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import { AppraisalStore } from '../store/appraisal.store';

/**
 * Base of the stores that each hold one section of the open appraisal. A user's change goes onto
 * the appraisal, into the section's state and, as the section's new total, to the prices.
 */
export abstract class SectionStore<State extends object> extends BaseStore<State> {
  protected readonly appraisalStore = inject(AppraisalStore);

  constructor(state: State) {
    super(state);
    inject(UserScope).onEnd(() => this.clear());
  }

  /** Back to the state without an appraisal. Reports nothing. */
  clear(): void {
    this.resetForNewUser();
  }
}
