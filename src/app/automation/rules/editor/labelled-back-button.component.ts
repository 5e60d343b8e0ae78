/*
 * Draws a left arrow, with a text beside it if there is a label, as one button. Being disabled is
 * shown by a class and aria-disabled, not by the native attribute, so clicks still arrive and
 * handleClick in the base class has to deal with them.
 */
import { Component } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ButtonClickBase } from '@app/ui/buttons/button-click.base';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

@Component({
  selector: 'labelled-back-button',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <button
      type="button"
      [class.disabled]="disabled()"
      [attr.aria-disabled]="disabled() || null"
      (click)="handleClick()"
    >
      <bront-icon name="keyboard_arrow_left" [fontSizePx]="30" [color]="BrontideColor.Blue" />
      @if (label()) {
        <translation [t]="label()" />
      }
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      margin-left: -8px;
      color: var(--color-blue);
      font-size: var(--text-large);
      cursor: pointer;
    }

    .disabled {
      cursor: not-allowed;
    }
  `,
})
export class LabelledBackButtonComponent extends ButtonClickBase {
  /**
   * A template reaches just the members of its class, so the imported enum is repeated here.
   */
  protected readonly BrontideColor = BrontideColor;
}
