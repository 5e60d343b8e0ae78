/*
 * Lets the user enter a list price and shows the recommended one beside it, with a button that
 * takes it over. The input shows the price of the inventory item, whereas the recommendation and
 * the warning about the cost use the pricing data. Both ways of setting a price go through the
 * pricing service. The warning sits inside the recommendation's block, so it too needs a
 * recommendation other than 0 and a state without error.
 */
import { Component, computed, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { PriceInputComponent } from '@app/ui/inputs/price-input.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { PRICING_INPUT_FONT_SIZE } from '../market/vehicle-pricing-state';
import { VehiclePricingService } from '../market/vehicle-pricing.service';

/** The list price, beside the one that the market recommends. */
@Component({
  selector: 'vehicle-pricing-retail-list-price',
  imports: [
    BrontIconComponent,
    CustomCurrencyPipe,
    PriceInputComponent,
    TextButtonComponent,
    LabelPipe,
    TranslatePipe,
  ],
  template: `
    <span class="label">{{ 'retailListPrice' | translate }}</span>
    <price-input
      aria-label="retailListPrice"
      [fontSize]="PRICING_INPUT_FONT_SIZE"
      [disabled]="isReadOnly()"
      [value]="item()?.retail_price"
      (onSettle)="pricing.setRetailListPriceFromPriceEntry($event)"
    />
    @let recommended = data()?.retail_price_recommendation;
    @if (recommended && !state().hasError) {
      <div>
        <div>
          @let isOther = recommended !== data()?.retail_price;
          ({{ 'recommended' | label }} {{ recommended | customCurrency: false
          }}{{ isOther ? ' / ' : ')' }}
          @if (isOther) {
            <text-button
              label="setToRecommended"
              [disabled]="state().isLoading || isReadOnly()"
              (onClick)="pricing.setListPriceToRecommendedPrice()"
            />)
          }
        </div>
        @if (isBelowCost()) {
          <div class="low">
            <bront-icon name="info" [fontSizePx]="16" [color]="BrontideColor.Yellow" />
            {{ 'retailListPriceLow' | translate }}
          </div>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-3);
      align-items: center;
      min-height: 36px;
      line-height: 16px;
    }

    .label {
      font-family: var(--font-medium);
    }

    price-input {
      width: 96px;
    }

    text-button {
      display: inline-block;
    }

    .low {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }
  `,
})
export class VehiclePricingRetailListPriceComponent {
  protected readonly pricing = inject(VehiclePricingService);
  protected readonly state = this.pricing.view;
  /**
   * Feeds the input, which can therefore show a price while there is no pricing data yet.
   */
  protected readonly item = inject(InventoryItemService).item;
  /**
   * Locks both the input and the button; the button also waits while the state is loading.
   */
  protected readonly isReadOnly = inject(InventoryItemService).isReadOnly;

  /**
   * A template reaches only members of its class, so the imported enum and constant are repeated
   * as fields.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly PRICING_INPUT_FONT_SIZE = PRICING_INPUT_FONT_SIZE;
  protected readonly data = computed(() => this.state().pricingData);
  /**
   * Compares the price in the pricing data, not the one in the input. A price equal to the cost
   * gives no warning.
   */
  protected readonly isBelowCost = computed(() => {
    const { retail_price, total_cost } = this.data() ?? {};
    // `!= null` stops null and undefined but lets 0 through: a price of 0 against a cost of 9500
    // is below cost, while a missing cost gives no warning.
    return retail_price != null && total_cost != null && retail_price < total_cost;
  });
}
