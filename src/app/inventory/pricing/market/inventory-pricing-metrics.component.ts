import { Component, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { milesDisplay } from '@app/core/utils/numbers';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import type { MarketStats } from './inventory-pricing-data';

/** What the vehicles of a market have in common. */
@Component({
  selector: 'inventory-pricing-metrics',
  imports: [CustomCurrencyPipe, NumberDisplayPipe, TranslatePipe],
  template: `
    @if (metrics(); as metrics) {
      @if (metrics.count > 0) {
        <dl>
          <dt>{{ 'medianPrice' | translate }}</dt>
          <dd>{{ metrics.median_price | customCurrency: false }}</dd>
          <dt>{{ 'medianOdometer' | translate }}</dt>
          <dd>{{ odometer(metrics.median_odometer) }}</dd>
          <dt>{{ 'medianDOM' | translate }}</dt>
          <dd>{{ metrics.median_dom | numberDisplay }}</dd>
          @if (metrics.market_day_supply) {
            <dt>{{ 'marketDaySupply' | translate }}</dt>
            <dd>{{ metrics.market_day_supply | numberDisplay }}</dd>
          }
        </dl>
      }
    }
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: var(--space-1) var(--space-2);
      margin: var(--space-2) 0 0;
      font-size: var(--text-small);
      line-height: 16px;
    }

    dt {
      color: var(--color-dark-grey);
    }

    dd {
      text-align: right;
    }
  `,
})
export class InventoryPricingMetricsComponent {
  private readonly vexaService = inject(VexaService);

  readonly metrics = input<MarketStats | null>();

  protected odometer(miles: MarketStats['median_odometer']): string | null {
    return milesDisplay(miles, this.vexaService.odometerUnits);
  }
}
