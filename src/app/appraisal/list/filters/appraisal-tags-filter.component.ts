/*
 * Shows the chosen tags as checkboxes and passes what they report straight to the grid.
 */
import { Component, computed } from '@angular/core';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { TagsMultiselectCheckboxesComponent } from '@app/vehicle/tags/tags-multiselect-checkboxes.component';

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
   * Filter values may also be numbers, while the checkboxes take names: 2024 becomes "2024".
   */
  protected readonly names = computed(() => this.values().map(String));
}
