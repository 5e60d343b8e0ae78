/*
 * Shows a question with yes for 1, no for 0 and incomplete for a missing response; what the parent
 * places inside appears only with the yes.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** A question with its answer. What stands inside follows a yes. */
@Component({
  selector: 'mvda-report-qa',
  imports: [TranslatePipe],
  template: `
    <div class="question">{{ question() }}</div>
    <div class="answer">
      @switch (response() ?? null) {
        @case (1) {
          {{ 'yes' | translate }}<ng-content />
        }
        @case (0) {
          {{ 'no' | translate }}
        }
        @case (null) {
          {{ 'incomplete' | translate }}
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) 0;
      font-size: 14px;
      line-height: 20px;
      break-inside: avoid;
    }

    .answer {
      font-family: var(--font-medium);
    }

    @media print {
      :host {
        padding: var(--space-1) 0;
        font-size: 8px;
        line-height: 12px;
      }
    }
  `,
})
export class MvdaReportQaComponent {
  readonly question = input.required<string>();
  /**
   * Undefined is turned into null in the template, so both read as incomplete. The cases compare
   * strictly: the number 1 is a yes, the string '1' matches no case.
   */
  readonly response = input<unknown>();
}
