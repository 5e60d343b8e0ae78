/*
 * Prints a sample of the rule's price as three lines: a starting value, the adjustment and the
 * total. It calculates nothing: the first two labels arrive as translation keys and the amounts as
 * text ready for display, all in one object. Without that object no element is rendered, and the
 * :host:empty style then hides the box along with its padding and background.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { SampleCalculatorValues } from '../../store/rules-state';

/** What the rule would pay for a vehicle of $10,000. */
@Component({
  selector: 'rule-sample-calculator',
  imports: [TranslationComponent],
  template: `
    @if (values(); as sample) {
      <h3><translation t="rulesEngine.configurationForm.sampleCalculator.title" /></h3>
      <dl>
        <dt><translation [t]="sample.typedValueLabel" /></dt>
        <dd>{{ sample.typedValueDisplay }}</dd>
        <dt><translation [t]="sample.adjustmentAmountLabel" /></dt>
        <dd>{{ sample.adjustmentAmountValueDisplay }}</dd>
        <dt class="total">
          <translation t="rulesEngine.configurationForm.sampleCalculator.total" />
        </dt>
        <dd class="total">{{ sample.totalDisplay }}</dd>
      </dl>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--card-inset);
      border-radius: 0 0 8px 8px;
      background: var(--color-alabaster);
      font-size: 12px;
      line-height: 20px;
    }

    :host:empty {
      display: none;
    }

    h3 {
      font: 12px / 20px var(--font-medium);
    }

    dl {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 0 var(--space-3);
    }

    dd {
      text-align: right;
      font-variant-numeric: tabular-nums;
    }

    .total {
      font-family: var(--font-medium);
    }
  `,
})
export class RuleSampleCalculatorComponent {
  /**
   * Null, which is also the default, draws nothing. The comment nodes that Angular leaves in the
   * host don't stop :empty from matching.
   */
  readonly values = input<SampleCalculatorValues | null>(null);
}
