/*
 * Prints the dealer note of the open appraisal when the note is enabled, and nothing otherwise.
 * Line breaks typed by the dealer are kept.
 */
import { Component, inject } from '@angular/core';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';

/** What the dealership adds to the report in its own words. */
@Component({
  selector: 'cr-dealer-comments',
  imports: [TranslatePipe],
  template: `
    @if (note(); as note) {
      <p>
        <strong>{{ 'dealerComments' | translate }}:</strong> {{ note.text }}
      </p>
    }
  `,
  styles: `
    p {
      margin: var(--space-3) 0;
      font-size: 12px;
      line-height: 20px;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    strong {
      font-family: var(--font-medium);
    }
  `,
})
export class CrDealerCommentsComponent {
  protected readonly note = inject(AppraisalStore).selectSignal(({ appraisal }) =>
    appraisal?.dealerNoteEnabled ? { text: appraisal.dealerNote ?? '' } : null,
  );
}
