/*
 * Shows a button that declares no output of its own: the native click bubbles from the inner
 * button to the host element, where the parent can listen. The inputs change just the look and the
 * aria-disabled attribute. A parent that must not act while the button is disabled has to check
 * that itself.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { CircularSpinnerComponent } from '../display/circular-spinner.component';
import { flag, or } from '../input-transforms';
import { UiText } from '../ui-text';

/** A large button. Its host listens to the ordinary click, which also comes from a disabled one. */
@Component({
  selector: 'round-button',
  imports: [CircularSpinnerComponent, TranslationComponent],
  template: `
    <button type="button" class="bar" [attr.aria-disabled]="disabled() || null">
      @if (spinner()) {
        <circular-spinner />
      }
      <translation [t]="text()" />
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .bar {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-2);
      width: 100%;
      min-width: 150px;
      height: 40px;
      padding: 0 20px;
      border-radius: 20px;
      background: var(--color-royal-blue);
      color: var(--color-white);
      font-size: 13px;
      cursor: pointer;
    }

    :host(.cancel) .bar {
      border: 1px solid var(--color-royal-blue);
      background: var(--color-white);
      color: var(--color-royal-blue);
    }

    :host(.disabled) {
      opacity: 0.3;

      .bar {
        cursor: default;
      }
    }
  `,
  host: { '[class.cancel]': "type() === 'cancel'", '[class.disabled]': 'disabled()' },
})
export class RoundButtonComponent {
  /**
   * The value 'cancel' puts the class on the host that swaps the filled look for an outlined one.
   */
  readonly type = input('normal', { transform: or<'normal' | 'cancel'>('normal') });
  readonly text = input<UiText>();
  /**
   * Appears before the text and does not replace it. It neither disables the button nor holds back
   * clicks.
   */
  readonly spinner = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
}
