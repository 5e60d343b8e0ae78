/*
 * Shows the age of a record in a right-aligned cell that does not wrap; without a record the
 * expression is undefined, which Angular renders as empty text.
 */
import { Component } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import type { AppraisalRow } from '@app/vehicle/rows/row';

@Component({
  selector: 'appraisal-compact-details',
  template: `{{ record()?.age }}`,
  styles: `
    :host {
      display: block;
      text-align: right;
      text-transform: lowercase;
      white-space: nowrap;
    }
  `,
})
export class AppraisalCompactDetailsComponent extends BaseGridCellComponent<
  Partial<AppraisalRow>
> {}
