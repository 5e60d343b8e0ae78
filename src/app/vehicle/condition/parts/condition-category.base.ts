/*
 * Gives the category editors that extend it two things in common: a read-only switch for their
 * templates and the appraisal store.
 */
import { Directive, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** The editor of one category of the condition. */
@Directive({ host: { class: 'condition-disclosures' } })
export abstract class ConditionCategoryBase {
  readonly readOnly = input(false, { transform: flag });

  protected readonly appraisalStore = inject(AppraisalStore);
}
