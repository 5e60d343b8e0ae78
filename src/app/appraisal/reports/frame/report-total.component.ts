/*
 * Shows one number or text with its label, in a colour picked by the class that the parent sets on
 * the element. On narrow screens it hides itself.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { numberDisplay } from '@app/core/utils/numbers';
import type { UiText } from '@app/ui/ui-text';

/** One figure above a report. */
@Component({
  selector: 'report-total',
  imports: [TranslationComponent],
  template: `
    <span class="value">{{ figure() }}</span>
    <translation class="label" [t]="label()" />
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: var(--space-1);
      min-width: 0;
      padding: var(--space-3);
      color: var(--color-white);
    }

    :host(.open) {
      background: #064d7f;
    }

    :host(.won) {
      background: #107cc8;
    }

    :host(.lost) {
      background: #10acc8;
    }

    :host(.total) {
      background: #66ccdf;
    }

    :host(.won-percentage) {
      background: #49dcac;
    }

    /* White is hard to read on these. */
    :host(:is(.lost, .total, .won-percentage)) {
      color: var(--color-black);
    }

    .value {
      font: 20px / 24px var(--font-medium);
    }

    .label {
      font-size: 10px;
      line-height: 12px;
    }

    @media (max-width: 767px) {
      :host {
        display: none;
      }
    }
  `,
})
export class ReportTotalComponent {
  /**
   * Null, undefined and an empty text are all shown as zero. Whatever numberDisplay has no result
   * for is shown unchanged, which lets a text stand in for a number.
   */
  readonly total = input<number | string | null>();
  readonly label = input<UiText>();

  /** Written like those in the table below. A text, such as a dash, stays. */
  protected readonly figure = computed(() => numberDisplay(this.total() || 0) ?? this.total());
}
