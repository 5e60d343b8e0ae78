/*
 * Shows the origins as checkboxes, with the filter's values passed in as they are. What the
 * checkboxes report goes straight to the grid, without a draft or a conversion in between.
 */
import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { AppraisalOriginChoice } from '@app/vehicle/rows/choices';

@Component({
  selector: 'appraisal-origin-filter',
  imports: [MultiSelectCheckboxesComponent],
  template: `
    <multi-select-checkboxes
      maxHeight="250px"
      [choices]="choices"
      [value]="values()"
      [disabled]="gridLoading()"
      (onChange)="emitChange($event)"
    />
  `,
})
export class AppraisalOriginFilterComponent extends BaseGridFilterDirective {
  protected readonly choices = AppraisalOriginChoice.getAll();
}
