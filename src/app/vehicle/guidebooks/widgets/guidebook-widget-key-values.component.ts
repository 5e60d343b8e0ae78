/*
 * Lists a vehicle's loan value, MSRP, equipped retail price and base mileage. An undefined value
 * leaves its label out, whereas null keeps the label and goes on to the pipe. The two prices share
 * a line.
 */
import { Component, computed, input } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import type { AdditionalValues } from '../model/packaged-valuation';
import { CurrencyOrNaPipe } from '../price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '../price-bar/parts/number-or-na.pipe';

/** Those of a vehicle's key values that its book knows. */
@Component({
  selector: 'guidebook-widget-key-values',
  imports: [CurrencyOrNaPipe, NumberOrNaPipe, LabelPipe],
  template: `
    @if (has('loanValue')) {
      <div>{{ 'financeAdvanceLoanValue' | label }} {{ values()?.loanValue | currencyOrNa }}</div>
    }
    <div>
      @if (has('msrp')) {
        {{ 'msrp' | label }} {{ values()?.msrp | currencyOrNa }}
      }
      @if (hasBothPrices()) {
        /
      }
      @if (has('equippedRetail')) {
        {{ 'guidebook.equippedRetail' | label }} {{ values()?.equippedRetail | currencyOrNa }}
      }
    </div>
    @if (has('baseMileage')) {
      <div>{{ 'guidebook.baseMileage' | label }} {{ values()?.baseMileage | numberOrNa }}</div>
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
   * The slash stands only between two prices, so one alone has none beside it.
   */
  protected readonly hasBothPrices = computed(() => this.has('msrp') && this.has('equippedRetail'));

  /**
   * Tells a key that is absent from one without a figure: with { msrp: null } has('msrp') is true
   * and has('loanValue') false. Without values it is false for each key.
   */
  protected has(key: keyof AdditionalValues): boolean {
    return this.values()?.[key] !== undefined;
  }
}
