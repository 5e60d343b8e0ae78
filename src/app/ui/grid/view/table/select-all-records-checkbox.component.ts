/*
 * Holds no state: the tick comes from the grid's view and a change goes to its selectAllRecords,
 * while clicks are stopped here so that no ancestor takes them for its own.
 */
import { Component, input } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import type { GridStore } from '../../store/grid-store';

/** Ticks every record of the page. */
@Component({
  selector: 'select-all-records-checkbox',
  imports: [GridCheckboxComponent],
  template: `
    <grid-checkbox
      aria-label="grid.selectAll"
      [isChecked]="grid().view().allRecordsSelected"
      (onChange)="grid().selectAllRecords($event)"
      (click)="$event.stopPropagation()"
    />
  `,
})
export class SelectAllRecordsCheckboxComponent {
  readonly grid = input.required<GridStore>();
}
