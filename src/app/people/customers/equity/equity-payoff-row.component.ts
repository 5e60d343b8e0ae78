import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag, flagOr } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

@Component({
  selector: 'equity-payoff-row',
  imports: [TranslationComponent],
  template: `
    <translation [t]="label()" />
    <translation [t]="value()" />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      justify-content: space-between;
      padding: var(--space-1) 0;
    }

    :host(.underlined) {
      border-bottom: 1px solid var(--color-athens-gray);
    }

    :host(.accented) {
      font: 14px / 20px var(--font-medium);
    }
  `,
  host: { '[class.accented]': 'isAccented()', '[class.underlined]': 'isUnderlined()' },
})
export class EquityPayoffRowComponent {
  readonly label = input<UiText>();
  readonly value = input<UiText>();
  readonly isAccented = input(false, { transform: flag });
  readonly isUnderlined = input(true, { transform: flagOr(true) });
}
