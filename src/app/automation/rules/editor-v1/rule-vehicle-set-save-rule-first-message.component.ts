/*
 * Shows a small right-aligned message while the open rule is new, and renders nothing inside its
 * host otherwise.
 */
import { Component, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { RulesStore } from '../store/rules.store';

@Component({
  selector: 'rule-vehicle-set-save-rule-first-message',
  imports: [TranslationComponent],
  template: `
    @if (isNewRule()) {
      <translation t="rulesEngine.vehicleSet.saveRuleFirstMessage" />
    }
  `,
  styles: `
    :host {
      display: block;
      color: var(--color-gray);
      font-size: var(--text-small);
      text-align: right;
    }
  `,
})
export class RuleVehicleSetSaveRuleFirstMessageComponent {
  /**
   * The double negation turns a missing flag into false, so the message needs a truthy isNewRule.
   */
  protected readonly isNewRule = inject(RulesStore).selectSignal((state) => !!state.isNewRule);
}
