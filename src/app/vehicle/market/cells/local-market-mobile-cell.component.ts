/*
 * Draws the text of a listing on a card: model and price, then the style, then the VIN with the
 * odometer. The texts come from the base cell, except the odometer, which also depends on the
 * country of the current search.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MarketCheckService } from '../store/market-check.service';
import { MarketListingDisplay } from '../store/market-listing-display';
import { BaseLocalMarketCell } from './base-local-market-cell';

/** The lines beside the photo of a card. */
@Component({
  selector: 'local-market-mobile-cell',
  template: `
    @if (record(); as listing) {
      <div class="first">
        <span class="model">{{ model() }}</span>
        <span>{{ price() }}</span>
      </div>
      <div class="line">{{ style() }}</div>
      <div class="line">
        {{ listing.vin }}
        @if (odometer()) {
          | <strong>{{ odometer() }}</strong>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
      font-size: var(--text-small);
      line-height: 16px;
    }

    .first {
      display: flex;
      justify-content: space-between;
      gap: var(--space-2);
      font-weight: 600;
    }

    .model {
      font-size: var(--text-large);
    }

    .model,
    .line {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class LocalMarketMobileCellComponent extends BaseLocalMarketCell {
  /**
   * The signal is undefined until the controls first arrive, hence the optional access below.
   * toSignal needs an injection context, which a field initializer has, and ends its subscription
   * with the component.
   */
  private readonly controls = toSignal(inject(MarketCheckService).vehicleSearchControls$);

  protected readonly odometer = computed(() =>
    MarketListingDisplay._odometerDisplay(this.record(), this.controls()?.country),
  );
}
