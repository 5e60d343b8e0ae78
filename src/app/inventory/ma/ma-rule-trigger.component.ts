import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { injectMaOffer } from './inject-ma-offer';

/** The rule that bought the vehicle. */
@Component({
  selector: 'ma-rule-trigger',
  imports: [TranslatePipe],
  template: `
    <span>{{ 'ruleTrigger' | translate }}: </span>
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
