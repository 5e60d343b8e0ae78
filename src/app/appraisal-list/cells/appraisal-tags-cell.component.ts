/*
 * Shows the names of an appraisal's tags and tells their display whether the vehicle was
 * purchased: a price above 0 says so, while null, absent or 0 doesn't.
 */
import { Component, computed } from '@angular/core';
import { RecordTagsDisplaysComponent } from '@app/forms/tags/record-tags-displays.component';
import { BaseGridCellComponent } from '@app/grid/view/table/base-grid-cell.component';
import type { AppraisalRow } from '../model/row';

@Component({
  selector: 'appraisal-tags-cell',
  imports: [RecordTagsDisplaysComponent],
  template: `
    @if (record(); as row) {
      <record-tags-displays [tagNames]="names()" [isPurchased]="(row.purchase_price ?? 0) > 0" />
    }
  `,
})
export class AppraisalTagsCellComponent extends BaseGridCellComponent<Partial<AppraisalRow>> {
  /**
   * Without a record or tags this is an empty array, not undefined.
   */
  protected readonly names = computed(() => (this.record()?.tags ?? []).map(({ name }) => name));
}
