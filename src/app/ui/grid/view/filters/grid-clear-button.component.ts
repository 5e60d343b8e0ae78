/*
 * Draws the small text button with which filters are cleared and passes its click on; what is
 * cleared is up to the parent.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

const CLEAR = 'clearWithParentheses';

@Component({
  selector: 'grid-clear-button',
  imports: [TranslationComponent],
  template: `
    <button
      type="button"
      id="grid-clear-button"
      [disabled]="disabled()"
      [style.font-size]="fontSize()"
      (click)="onClick.emit()"
    >
      <translation [t]="label()" />
    </button>
  `,
  styles: `
    button {
      color: var(--color-blue);
      font-size: 11px;
      cursor: pointer;

      &:disabled {
        color: var(--color-gray);
        cursor: default;
      }
    }

    @media (pointer: coarse) {
      button {
        min-width: 40px;
        min-height: 40px;
      }
    }
  `,
})
export class GridClearButtonComponent {
  readonly label = input(CLEAR, { transform: or<UiText>(CLEAR) });
  /**
   * A disabled native button fires no click, so onClick stays silent as well.
   */
  readonly disabled = input(false, { transform: flag });
  /**
   * Set inline, it wins over the 11px of the stylesheet; null or undefined leaves those in force.
   */
  readonly fontSize = input<string | null>();

  readonly onClick = output();
}
