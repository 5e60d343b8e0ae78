/*
 * Shows an info box with a fixed explanation and a list of criteria. It takes no inputs and
 * doesn't look at the rule, so the parent decides when it is shown. All texts are translation keys
 * under the configuration form's prefix.
 */
import { Component } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { AppFont, BrontideColor } from '@app/core/common/colors';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

const FORM = 'rulesEngine.configurationForm';

/** Names the criteria that can't be checked for vehicles of consumers. */
@Component({
  selector: 'rule-configuration-form-consumer-vehicles-warning',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <bront-icon name="info" [fontSizePx]="14" [color]="iconColor" />
    <div>
      @for (text of descriptionTranslations; track $index) {
        <translation [t]="text" />
      }
      <ul>
        @for (label of fieldDisplays; track label) {
          <li><translation [t]="label" /></li>
        }
      </ul>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      padding: var(--space-3);
      border-radius: 8px;
      background: #fffbe6;
      font-size: 11px;
      line-height: 16px;
    }

    ul {
      padding-left: var(--space-4);
    }
  `,
})
export class ConsumerVehiclesWarningComponent extends BaseComponent {
  protected readonly iconColor = BrontideColor.Yellow;
  /**
   * Separate texts because only the middle one is set in the bold font. They are rendered in this
   * order, one after the other.
   */
  protected readonly descriptionTranslations = [
    new Translatable(`${FORM}.warnings.consumerVehiclesExplanation1`),
    new Translatable(
      `${FORM}.warnings.consumerVehiclesExplanation2`,
      {},
      { fontFamily: AppFont.AG_BOLD },
    ),
    new Translatable(`${FORM}.warnings.consumerVehiclesExplanation3`),
  ];
  /**
   * Kept by hand: when a criterion gains or loses its check for consumers, this list has to change
   * too. The template tracks the entries by their key, so each must appear only once.
   */
  protected readonly fieldDisplays = [
    `${FORM}.abbreviatedFields.retailGuard`,
    `${FORM}.dom.label`,
    `${FORM}.condition.accidents.label`,
    `${FORM}.condition.priorRental.label`,
    `${FORM}.condition.priorCanadian.label`,
    `${FORM}.condition.certifiedVehiclesOnly.label`,
  ];
}
