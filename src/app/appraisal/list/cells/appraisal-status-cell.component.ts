import { Component } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { IsAcquiredIconComponent } from '@app/ui/icons/is-acquired-icon.component';
import type { AppraisalRow } from '@app/vehicle/rows/row';

@Component({
  selector: 'appraisal-status-cell',
  imports: [IsAcquiredIconComponent],
  template: `@if (record()?.is_acquired) {
    <is-acquired-icon />
  }`,
})
export class AppraisalStatusCellComponent extends BaseGridCellComponent<Partial<AppraisalRow>> {}
