/*
 * Marks purchased appraisals with an icon and leaves the cell empty for others; the shared rule
 * decides and gets the record as it is, even when there is none.
 */
import { Component } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { IsAcquiredIconComponent } from '@app/ui/icons/is-acquired-icon.component';
import { isPurchased } from '@app/vehicle/record/model/rules/kind';
import type { AppraisalRow } from '@app/vehicle/rows/row';

@Component({
  selector: 'appraisal-status-cell',
  imports: [IsAcquiredIconComponent],
  template: `@if (isPurchased(record())) {
    <is-acquired-icon />
  }`,
})
export class AppraisalStatusCellComponent extends BaseGridCellComponent<Partial<AppraisalRow>> {
  /**
   * Held as a field because the template cannot reach an import.
   */
  protected readonly isPurchased = isPurchased;
}
