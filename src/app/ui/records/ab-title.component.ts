/*
 * Renders one translated text as a second-level heading that shrinks on narrow screens and breaks
 * long words. The zero `min-width` lets it become narrower than its text inside a flex row.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { UiText } from '@app/ui/ui-text';

/** The title of a detail panel. */
@Component({
  selector: 'ab-title',
  imports: [TranslationComponent],
  template: `<h2><translation [t]="text()" /></h2>`,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    h2 {
      font: 24px / 32px var(--font-medium);
      overflow-wrap: anywhere;
    }

    @media (max-width: 767px) {
      h2 {
        font-size: 16px;
        line-height: 24px;
      }
    }
  `,
})
export class AbTitleComponent {
  readonly text = input<UiText>();
}
