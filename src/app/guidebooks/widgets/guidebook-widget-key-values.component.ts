/*
 * Prints up to four values of a vehicle and leaves out those that are undefined. Each line asks
 * the same check before it is drawn, and the two prices share a line with a slash between them.
 */
import { Component, computed, input } from '@angular/core';
import { CurrencyOrNaPipe } from '@app/price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '@app/price-bar/parts/number-or-na.pipe';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import type { AdditionalValues } from '../model/packaged-valuation';

/** Those of a vehicle's key values that its book knows. */
@Component({
  selector: 'guidebook-widget-key-values',
  imports: [CurrencyOrNaPipe, NumberOrNaPipe, TranslatePipe],
  template: `
    @if (has('loanValue')) {
      <div>
        {{ 'financeAdvanceLoanValue' | translate }}: {{ values()?.loanValue | currencyOrNa }}
      </div>
    }
    <div>
      @if (has('msrp')) {
        {{ 'msrp' | translate }}: {{ values()?.msrp | currencyOrNa }}
      }
      @if (hasBothPrices()) {
        /
      }
      @if (has('equippedRetail')) {
        {{ 'guidebook.equippedRetail' | translate }}: {{ values()?.equippedRetail | currencyOrNa }}
      }
    </div>
    @if (has('baseMileage')) {
      <div>{{ 'guidebook.baseMileage' | translate }}: {{ values()?.baseMileage | numberOrNa }}</div>
    }
  `,
  styles: `
    :host {
      display: block;
      margin: var(--space-2) 0;
      font-size: var(--text-small);
    }
  `,
})
export class GuidebookWidgetKeyValuesComponent {
  readonly values = input<AdditionalValues | null>();

  /**
   * The slash needs a price on either side: with an msrp of 30000 and no equippedRetail, the msrp
   * stands alone.
   */
  protected readonly hasBothPrices = computed(() => this.has('msrp') && this.has('equippedRetail'));

  protected has(key: keyof AdditionalValues): boolean {
    // Only undefined hides a value. Null and 0 count as present and go on to the pipe, while
    // missing values as a whole hide everything.
    return this.values()?.[key] !== undefined;
  }
}
