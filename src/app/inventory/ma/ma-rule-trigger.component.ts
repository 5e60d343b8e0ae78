/*
 * Shows a label and next to it the rule description of the current offer. The offer is a signal,
 * so the text follows it, and while there is no offer the label stands alone.
 */
import { Component } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { injectMaOffer } from './inject-ma-offer';

/** The rule that bought the vehicle. */
@Component({
  selector: 'ma-rule-trigger',
  imports: [LabelPipe],
  template: `
    <span>{{ 'ruleTrigger' | label }} </span>
    <strong>{{ offer()?.offer_price_rule_description }}</strong>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) var(--space-4);
    }

    span {
      color: var(--color-dark-grey);
    }

    strong {
      font: inherit;
      font-family: var(--font-medium);
    }
  `,
})
export class MaRuleTriggerComponent {
  protected readonly offer = injectMaOffer();
}
