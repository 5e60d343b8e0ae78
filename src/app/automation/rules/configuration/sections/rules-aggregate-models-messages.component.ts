/*
 * Shows an icon and three translated texts, but only while the rule being configured targets
 * consumers and the store has messages. All data comes from the rules store, so a card can place
 * this without inputs. The error flag colours the icon and the texts, the warning flag the icon
 * alone. With nothing to show, the host is empty and its style takes it out of the layout.
 */
import { Component, computed, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { RuleAudienceTarget } from '../../model/codes';
import { RulesStore } from '../../store/rules.store';

/** How many of the models that its rules for consumers may hold the dealership has used. */
@Component({
  selector: 'rules-aggregate-models-messages',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    @if (isConsumerAudienceType() && data().messages; as messages) {
      <bront-icon name="info_outline" [fontSizePx]="14" [color]="iconColor()" />
      <div class="texts" [class.error]="data().showError">
        <translation [t]="messages.description" />
        <translation [t]="messages.count" />
        <translation [t]="messages.max" />
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      font-size: 12px;
    }

    :host:empty {
      display: none;
    }

    .texts {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-1);
    }

    .error {
      color: var(--color-red);
    }
  `,
})
export class RulesAggregateModelsMessagesComponent extends BaseComponent {
  private readonly rulesStore = inject(RulesStore);

  protected readonly data = this.rulesStore.selectSignal((state) => state.aggregateModels);
  /**
   * Follows the form value kept in the store, not a form group. It is false as long as there is no
   * form state or no value in it.
   */
  protected readonly isConsumerAudienceType = this.rulesStore.selectSignal(
    ({ configurationFormState }) =>
      configurationFormState?.formValue?.audience_target === RuleAudienceTarget.CONSUMER,
  );
  /**
   * The error wins: with both flags set the icon is red, with the warning alone yellow, with
   * neither grey.
   */
  protected readonly iconColor = computed(() => {
    const { showError, showWarning } = this.data();
    if (showError) return BrontideColor.Red;
    return showWarning ? BrontideColor.Yellow : BrontideColor.Gray;
  });
}
