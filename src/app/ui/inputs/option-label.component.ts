/*
 * Shows a translated text and reports clicks on it, unless it is disabled. The listener sits on
 * the host, so clicks in the enlarged touch area count too. That area is at least 40px high:
 * around a 16px line the inset is 50% - 20px = -12px, which adds 12px above and below.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';

/** The clickable text beside a choice. The choice itself is what the keyboard reaches. */
@Component({
  selector: 'option-label',
  imports: [TranslationComponent],
  template: `<div class="option-label" [class.disabled]="disabled()">
    <translation [t]="label()" />
  </div>`,
  styles: `
    :host {
      display: block;
    }

    .option-label {
      color: var(--color-black);
      font-size: 12px;
      cursor: pointer;
    }

    @media (pointer: coarse) {
      .option-label {
        position: relative;
      }

      .option-label::before {
        position: absolute;
        inset: min(0px, 50% - 20px) 0;
        content: '';
      }
    }

    .disabled {
      color: var(--color-gray-chateau);
      cursor: not-allowed;
    }
  `,
  host: { '(click)': 'handleClick()' },
})
export class OptionLabelComponent {
  readonly label = input<UiText>();
  readonly disabled = input(false, { transform: flag });

  readonly onClick = output();

  /**
   * The disabled class changes only the look, and the browser still delivers the click, so the
   * check has to be made here.
   */
  protected handleClick(): void {
    if (!this.disabled()) this.onClick.emit();
  }
}
