/*
 * Supplies the template of the pricing card with lists of choices, the sample calculation and two
 * conditions read from the form. The choices come from the parent through inputs, the sample
 * values straight from the store. Both conditions are getters over form controls, which are not
 * signals, so they are worked out anew whenever the view is checked and count on the base's redraw
 * after form events.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { or } from '@app/ui/input-transforms';
import { RuleAudienceTarget } from '../../model/codes';
import { RulesStore } from '../../store/rules.store';
import { RuleFormRowComponent } from '../rows/rule-form-row.component';
import { RuleSelectRowComponent } from '../rows/rule-select-row.component';
import { RuleSwitchableRowComponent } from '../rows/rule-switchable-row.component';
import { RuleFormSectionComponent } from '../rule-form-section.component';
import { BaseRcfSectionComponent } from './base-rcf-section.component';
import { RuleSampleCalculatorComponent } from './rule-sample-calculator.component';

/** What the rule pays: a guidebook's value, adjusted, up to a highest price. */
@Component({
  selector: 'rcf-pricing-section',
  imports: [
    FormControlContainerComponent,
    NumberInputComponent,
    RuleFormRowComponent,
    RuleFormSectionComponent,
    RuleSampleCalculatorComponent,
    RuleSelectRowComponent,
    RuleSwitchableRowComponent,
    TranslationComponent,
  ],
  templateUrl: './rcf-pricing-section.component.html',
  styles: `
    .adjustment {
      flex: 0 1 76px;
    }

    .adjustment-errors {
      flex-basis: 100%;
    }

    .max-price {
      max-width: 120px;
    }

    .caption {
      color: var(--color-dark-grey);
      align-self: center;
    }
  `,
})
export class RcfPricingSectionComponent extends BaseRcfSectionComponent {
  readonly guidebookChoices = input.required<readonly Choice[]>();
  /**
   * Unlike the other two lists, this one may be left unbound and is then empty.
   */
  readonly priceTypeChoices = input([], { transform: or<readonly Choice[]>([]) });
  readonly pricingConditionChoices = input.required<readonly Choice[]>();

  readonly logFormTriggered = output();

  /**
   * Read from the store, so the parent need not pass the sample on.
   */
  protected readonly sampleValues = inject(RulesStore).selectSignal(
    (state) => state.sampleCalculatorValues,
  );

  /** An empty field says itself that there is no limit. */
  protected get isMaxPriceZero(): boolean {
    // String() lets the number 0 and the text '0' both count as zero. Null becomes 'null' and an
    // empty text stays empty, so neither of them does.
    return String(this.fg().controls.pricing_max_price.value) === '0';
  }

  /** Consumers' vehicles have no retail price to be guarded. */
  protected get retailGuardVisible(): boolean {
    // Any target other than the consumers shows it, also one that has not been chosen yet.
    return this.fg().controls.audience_target.value !== RuleAudienceTarget.CONSUMER;
  }
}
