/*
 * Prints a price through customCurrency and lets host classes, worked out from the same input,
 * pick the colour. Positive is green, negative red, and zero grey or red depending on two flags.
 */
import { Component, computed, input } from '@angular/core';
import { flag } from '../input-transforms';
import { customCurrency } from '../inputs/currency';

/** An amount with its sign, coloured by it. What zero means depends on the place. */
@Component({
  selector: 'formatted-price',
  template: `{{ text() }}`,
  styles: `
    :host {
      display: inline-block;
      white-space: nowrap;
    }

    :host(.positive) {
      color: var(--color-green);
    }

    :host(.negative),
    :host(.bad) {
      color: var(--color-red);
    }

    :host(.zero:not(.bad)) {
      color: var(--color-dark-grey);
    }
  `,
  host: {
    '[class.positive]': '(price() ?? 0) > 0',
    '[class.negative]': '(price() ?? 0) < 0',
    '[class.zero]': 'price() === 0',
    '[class.bad]': 'price() === 0 && zeroIsBad() && !zeroIsNeutral()',
  },
})
export class FormattedPriceComponent {
  /**
   * A missing price gets none of the colour classes, because the zero test is strict and null is
   * not 0.
   */
  readonly price = input<number | null>();
  /**
   * Wins over zeroIsBad: with both set, a price of 0 stays grey.
   */
  readonly zeroIsNeutral = input(false, { transform: flag });
  readonly zeroIsBad = input(false, { transform: flag });

  protected readonly text = computed(() => customCurrency(this.price()));
}
