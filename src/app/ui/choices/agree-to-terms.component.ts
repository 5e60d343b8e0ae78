/*
 * Puts a checkbox beside a text and passes the user's wish on to the parent. The tick follows
 * isChecked alone: a click emits the opposite value, and the box changes once the parent hands
 * that value back. The text is also given to the box as its spoken name, because nothing else ties
 * the two together.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag, flagOr } from '../input-transforms';
import type { UiText } from '../ui-text';
import { GridCheckboxComponent } from './grid-checkbox.component';

/** Terms that must be accepted before an action. Only the box is clickable, not the text. */
@Component({
  selector: 'agree-to-terms',
  imports: [GridCheckboxComponent, TranslationComponent],
  template: `
    <div class="agree-to-terms" [class.bordered]="hasBorder()">
      <grid-checkbox
        [isChecked]="isChecked()"
        [aria-label]="text()"
        (onChange)="onChange.emit($event)"
      />
      <translation class="text" [t]="text()" />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .agree-to-terms {
      display: flex;
      gap: 10px;
      align-items: center;
      padding: 13px 10px;
      background: var(--color-white);
    }

    .bordered {
      border: 1px solid #e9ecf0;
    }

    .text {
      font-size: 12px;
    }

    grid-checkbox {
      flex: none;
    }

    /* In line with the texts. */
    @media (pointer: coarse) {
      grid-checkbox {
        margin-inline: -10px;
      }
    }
  `,
})
export class AgreeToTermsComponent {
  readonly text = input<UiText>();
  /**
   * On when the input is left out, so a parent has to bind a value to take the border away.
   */
  readonly hasBorder = input(true, { transform: flagOr(true) });
  readonly isChecked = input(false, { transform: flag });

  readonly onChange = output<boolean>();
}
