import { DecimalPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

@Component({
  selector: 'report-totals',
  imports: [DecimalPipe, TranslatePipe],
  template: `
    {{ 'showing' | translate }} {{ currentRecordCount() | number }} {{ 'of' | translate }}
    {{ totalRecords() | number }} {{ 'entries' | translate }}.
  `,
})
export class ReportTotalsComponent {
  readonly totalRecords = input.required<number>();
  readonly currentRecordCount = input.required<number>();
}
