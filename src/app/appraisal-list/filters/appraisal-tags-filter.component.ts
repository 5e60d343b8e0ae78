/*
 * Filters by tags: the current values go to the checkboxes as names, and what the checkboxes
 * report goes out through emitChange.
 */
import { Component, computed } from '@angular/core';
import { TagsMultiselectCheckboxesComponent } from '@app/forms/tags/tags-multiselect-checkboxes.component';
import { BaseGridFilterDirective } from '@app/grid/filters/base-grid-filter.directive';

@Component({
  selector: 'appraisal-tags-filter',
  imports: [TagsMultiselectCheckboxesComponent],
  template: `
    <tags-multiselect-checkboxes
      [selectedTagNames]="names()"
      [gridLoading]="gridLoading()"
      (onChange)="emitChange($event)"
    />
  `,
})
export class AppraisalTagsFilterComponent extends BaseGridFilterDirective {
  /**
   * The checkboxes get strings only, so a value of 12 becomes '12'.
   */
  protected readonly names = computed(() => this.values().map(String));
}
