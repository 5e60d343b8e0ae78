/*
 * Shows a text and an arrow in a button, both driven by inputs alone. It holds no state and
 * declares no output: a click on the button bubbles up to the host element, and the new state must
 * come back through collapsed.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';

/** The tab under a section that folds it. The section listens to the element's click. */
@Component({
  selector: 'section-collapser',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <button type="button" [attr.aria-expanded]="!collapsed()">
      <translation class="text" [t]="text()" />
      <bront-icon
        [name]="collapsed() ? 'keyboard_arrow_down' : 'keyboard_arrow_up'"
        [fontSizePx]="12"
      />
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    button {
      display: flex;
      gap: 4px;
      align-items: center;
      padding: 4px 8px;
      border-radius: 0 0 6px 6px;
      background: #9aa1ac;
      color: var(--color-white);
      cursor: pointer;
    }

    /* It hangs from the section's edge: fingers find it below. */
    @media (pointer: coarse) {
      button::before {
        inset: 0 0 -20px;
      }
    }

    .text {
      font-size: 9px;
      letter-spacing: 1px;
      text-transform: uppercase;
    }
  `,
})
export class SectionCollapserComponent {
  readonly text = input<UiText>();
  /**
   * While true, the arrow points down and aria-expanded is false. A click does not change it, so
   * the owner has to pass the new value for the arrow to turn.
   */
  readonly collapsed = input(false, { transform: flag });
}
