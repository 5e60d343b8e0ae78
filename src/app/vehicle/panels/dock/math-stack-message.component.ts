/*
 * Shows one translated text in a bordered box, as a note among the prices.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { UiText } from '@app/ui/ui-text';

/** Explains something about the prices above it. */
@Component({
  selector: 'math-stack-message',
  imports: [TranslationComponent],
  template: `<translation [t]="text()" />`,
  styles: `
    :host {
      display: block;
      padding: 10px;
      border: 1px solid var(--color-iron);
      border-radius: 6px;
      background: var(--color-white);
      font-size: 12px;
    }
  `,
})
export class MathStackMessageComponent {
  /**
   * Optional: until the parent sets it, the translation component receives undefined.
   */
  readonly text = input<UiText>();
}
