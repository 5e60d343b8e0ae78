import { inject } from '@angular/core';
import { BaseStateService } from '@app/core/base/base-service';
import type { Observable } from 'rxjs';
import { AppraisalStore } from '../store/appraisal.store';
import type {
  DisclosureCategories,
  DisclosureCategory,
} from '../pricing/condition/disclosures-state';
import { DisclosuresStore } from './disclosures.store';

/** Base of the services that each own the rules of one condition category. */
export abstract class DisclosureCategoryServiceBase<
  Category extends DisclosureCategory,
> extends BaseStateService {
  protected readonly appraisalStore = inject(AppraisalStore);
  protected readonly disclosuresStore = inject(DisclosuresStore);
  readonly state$: Observable<DisclosureCategories[Category]>;

  constructor(protected readonly category: Category) {
    super();
    this.state$ = this.disclosuresStore.selectObject$((state) => state[category]);
  }

  getState(): DisclosureCategories[Category] {
    return this.disclosuresStore.getState()[this.category];
  }

  setState(partial: Partial<DisclosureCategories[Category]>): void {
    this.disclosuresStore.setChildState({
      [this.category]: { ...this.getState(), ...partial },
    });
  }

  /** Categories follow the record by themselves. This is for callers that want to be sure. */
  setAdjustments(..._tables: unknown[]): void {
    this.disclosuresStore.follow();
  }
}
