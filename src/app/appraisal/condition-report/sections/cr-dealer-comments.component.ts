/*
 * Prints the dealership's free text in the report while the appraisal in the store has its note
 * switched on.
 */
import { Component, inject } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** What the dealership adds to the report in its own words. */
@Component({
  selector: 'cr-dealer-comments',
  imports: [LabelPipe],
  template: `
    @if (note(); as note) {
      <p>
        <strong>{{ 'dealerComments' | label }}</strong> {{ note.text }}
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
