/*
 * Renders an error text in red with an optional icon, and renders nothing while the text is empty.
 * Its role of alert lets screen readers announce the line when it appears.
 */
import { Component, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flagOr, or } from '../input-transforms';
import type { UiText } from '../ui-text';

/** One error line. */
@Component({
  selector: 'error-display',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    @if (text()) {
      <div
        class="error-display"
        role="alert"
        [style.background-color]="backgroundColor()"
        [style.font-size]="fontSize()"
      >
        @if (showIcon()) {
          <bront-icon name="error" [fontSizePx]="14" [color]="iconColor()" />
        }
        <translation [t]="text()" />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .error-display {
      display: flex;
      gap: 4px;
      align-items: center;
      color: var(--color-red);
      font-size: 11px;
    }
  `,
})
export class ErrorDisplayComponent {
  readonly text = input<UiText>();
  /**
   * Colours the icon only; the text takes its red from the stylesheet.
   */
  readonly iconColor = input(BrontideColor.Red, {
    transform: or<string>(BrontideColor.Red),
  });
  readonly backgroundColor = input<string | null>();
  /**
   * Needs flagOr because the default is true: a bound null keeps the icon, where flag would turn
   * it into false. Only a value such as false, 0 or 'false' hides it.
   */
  readonly showIcon = input(true, { transform: flagOr(true) });
  readonly fontSize = input<string | null>();
}
