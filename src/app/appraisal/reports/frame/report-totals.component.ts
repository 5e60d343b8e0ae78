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
  styles: `
    :host {
      display: block;
      flex: none;
      padding: var(--space-3) var(--space-2);
      font-size: 12px;
      line-height: 16px;
    }
  `,
})
export class ReportTotalsComponent {
  readonly totalRecords = input.required<number>();
  readonly currentRecordCount = input.required<number>();
}
