/*
 * Shows the type of an appraisal as a small gray badge in capitals. The label is a translation key
 * derived from the record, and a falsy key removes the badge altogether, so no empty gray box is
 * left behind.
 */
import { Component, computed } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { AppraisalListRecordDisplay } from '@app/vehicle/rows/record-display';
import type { AppraisalRow } from '@app/vehicle/rows/row';

/** Whether it is an appraisal, an offer, archived … Leads show nothing. */
@Component({
  selector: 'appraisal-type',
  imports: [TranslatePipe],
  template: `@if (label(); as key) {
    <span>{{ key | translate }}</span>
  }`,
  styles: `
    span {
      padding: 1px 6px;
      border-radius: 3px;
      background: var(--color-athens-gray);
      color: var(--color-dark-grey);
      font: 10px / 16px var(--font-medium);
      text-transform: uppercase;
      white-space: nowrap;
    }
  `,
})
export class AppraisalTypeComponent extends BaseGridCellComponent<Partial<AppraisalRow>> {
  /**
   * Passes on a missing record too, so the helper has to cope with that.
   */
  protected readonly label = computed(() =>
    AppraisalListRecordDisplay._appraisalTypeLabel(this.record()),
  );
}
