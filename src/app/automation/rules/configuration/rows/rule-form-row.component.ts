/*
 * Lays out a label in a column of fixed width, with the projected field taking the rest. The field
 * must carry the rightContent attribute, otherwise it is not rendered. Below 768px the label
 * column widens from 124px to 141px.
 */
import { Component, input } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { UiText } from '@app/ui/ui-text';

/** A label with its field. */
@Component({
  selector: 'rule-form-row',
  imports: [TranslationComponent],
  template: `
    <translation class="label" [t]="label()" />
    <div class="right"><ng-content select="[rightContent]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      font-size: 12px;
      line-height: 16px;
    }

    /* As high as a field of one line, and beside its middle. */
    .label {
      display: flex;
      flex: 0 0 124px;
      align-items: center;
      height: fit-content;
      min-height: 34px;
    }

    .right {
      flex: 1;
      min-width: 0;
    }

    @media (max-width: 767px) {
      .label {
        flex-basis: 141px;
      }
    }
  `,
})
export class RuleFormRowComponent extends BaseComponent {
  /**
   * Optional: without a label the column keeps its width, so fields stay aligned.
   */
  readonly label = input<UiText>(null);
}
