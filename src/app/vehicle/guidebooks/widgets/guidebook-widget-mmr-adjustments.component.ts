/*
 * Shows a row of price tiles and beneath it the typical range. The caller decides which prices
 * appear and in what order, and no state is kept here. That order matters, because the styles
 * highlight the second tile by its position, not by its label.
 */
import { Component, input } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CurrencyOrNaPipe } from '../price-bar/parts/currency-or-na.pipe';

@Component({
  selector: 'guidebook-widget-mmr-adjustments',
  imports: [LabelPipe, CurrencyOrNaPipe, TranslatePipe],
  template: `
    <div class="tiles">
      @for (price of prices(); track price.label) {
        <div class="tile">
          <span>{{ price.label | translate }}</span>
          <strong>{{ price.value | currencyOrNa }}</strong>
        </div>
      }
    </div>
    <div>{{ 'typicalRange' | label }} {{ [rangeLow(), rangeHigh()] | currencyOrNa }}</div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
      margin: var(--space-3) 0;
      font-size: var(--text-small);
    }

    .tiles {
      display: flex;
      gap: var(--space-2);
    }

    .tile {
      display: grid;
      flex: 1;
      padding: var(--space-2);
      border: 1px solid var(--color-athens-gray);
      border-radius: 4px;
    }

    .tile:nth-child(2) {
      background: var(--color-aquahaze);
    }

    strong {
      font: var(--text-title) / 28px var(--font-medium);
    }

    .tile:nth-child(2) strong {
      color: var(--color-green);
    }
  `,
})
export class GuidebookWidgetMmrAdjustmentsComponent {
  /**
   * A label is a translation key and also identifies its tile in the loop, so labels should be
   * unique. An undefined value still gets a tile.
   */
  readonly prices = input<readonly { label: string; value: number | undefined }[]>([]);
  /**
   * The zeros hold only while the inputs are unbound; a bound undefined goes on to the pipe.
   */
  readonly rangeLow = input<number | undefined>(0);
  readonly rangeHigh = input<number | undefined>(0);
}
