/*
 * Sets a label and a price at opposite ends of one line, both run through the translate pipe. Host
 * classes derived from the inputs choose the larger font and the extra space above.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag, flagOr } from '@app/ui/input-transforms';

/** A price that the sections above it lead to. */
@Component({
  selector: 'math-stack-price-display',
  imports: [TranslatePipe],
  template: `
    <span class="label" [class.bold]="hasBoldLabel()">{{ label() | translate }}</span>
    <span class="price">{{ price() | translate }}</span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: baseline;
      justify-content: space-between;
      font-size: 13px;
    }

    :host(.large) {
      font-size: 18px;
    }

    :host(.spaced) {
      padding-top: var(--space-3);
    }

    .bold,
    .price {
      font-family: var(--font-medium);
    }
  `,
  host: { '[class.large]': 'isLarge()', '[class.spaced]': 'hasTopPadding()' },
})
export class MathStackPriceDisplayComponent {
  readonly label = input<string | null>();
  /**
   * A string, so the parent formats the amount; it may also pass a translation key for a text in
   * place of a number.
   */
  readonly price = input<string | null>();
  readonly isLarge = input(false, { transform: flag });
  readonly hasTopPadding = input(false, { transform: flag });
  readonly hasBoldLabel = input(true, { transform: flagOr(true) });
}
