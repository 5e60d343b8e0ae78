import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { AdditionalValues } from '../model/packaged-valuation';
import { CurrencyOrNaPipe } from '../price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '../price-bar/parts/number-or-na.pipe';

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

  protected readonly hasBothPrices = computed(() => this.has('msrp') && this.has('equippedRetail'));

  protected has(key: keyof AdditionalValues): boolean {
    return this.values()?.[key] !== undefined;
  }
}
