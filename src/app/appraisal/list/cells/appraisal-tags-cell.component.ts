/*
 * Reduces the tags of a record to their names and passes them on with the purchased state; without
 * a record nothing is drawn.
 */
import { Component, computed } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { isPurchased } from '@app/vehicle/record/model/rules/kind';
import { RecordTagsDisplaysComponent } from '@app/vehicle/tags/record-tags-displays.component';

@Component({
  selector: 'appraisal-tags-cell',
  imports: [RecordTagsDisplaysComponent],
  template: `
    @if (record(); as row) {
      <record-tags-displays [tagNames]="names()" [isPurchased]="isPurchased(row)" />
    }
  `,
})
export class AppraisalTagsCellComponent extends BaseGridCellComponent<Partial<AppraisalRow>> {
  protected readonly isPurchased = isPurchased;
  /**
   * The names are computed outside the template's record check, so a missing record or tag list
   * must yield an empty array.
   */
  protected readonly names = computed(() => (this.record()?.tags ?? []).map(({ name }) => name));
}
