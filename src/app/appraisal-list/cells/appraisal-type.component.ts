/*
 * Shows the kind of an appraisal as a small badge. The record yields a translation key, and the
 * pipe in the template turns that key into the text.
 */
import { Component, computed } from '@angular/core';
import { BaseGridCellComponent } from '@app/grid/view/table/base-grid-cell.component';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { AppraisalListRecordDisplay } from '../model/record-display';
import type { AppraisalRow } from '../model/row';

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
   * The key is worked out apart from the template so that one reading serves both the check and
   * the text. A null or empty key leaves out the whole span, so no bare badge with padding and
   * background remains.
   */
  protected readonly label = computed(() =>
    AppraisalListRecordDisplay._appraisalTypeLabel(this.record()),
  );
}
