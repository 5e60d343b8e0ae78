/*
 * Writes one translated sentence saying how many of all records are shown, both numbers formatted
 * by the same pipe; it holds no state and works out nothing itself.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';

@Component({
  selector: 'report-totals',
  imports: [NumberDisplayPipe, TranslatePipe],
  template: `
    {{ 'showing' | translate }} {{ currentRecordCount() | numberDisplay }} {{ 'of' | translate }}
    {{ totalRecords() | numberDisplay }} {{ 'entries' | translate }}.
  `,
})
export class ReportTotalsComponent {
  readonly totalRecords = input.required<number>();
  readonly currentRecordCount = input.required<number>();
}
