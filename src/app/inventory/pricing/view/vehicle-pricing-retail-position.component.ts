/*
 * Prepares the figures that follow from the list price, together with a table that ties four of
 * them to a label and the name of a setter. Pricing data comes from the service's view, and
 * `figures` is worked out from it again whenever it changes. The table is `as const`, so its names
 * keep their literal types and can serve as checked keys.
 */
import { Component, computed, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { PriceInputComponent } from '@app/ui/inputs/price-input.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { retailFigures } from '../market/retail-figures';
import { PRICING_INPUT_FONT_SIZE } from '../market/vehicle-pricing-state';
import { VehiclePricingService } from '../market/vehicle-pricing.service';
import { PercentInputComponent } from './percent-input.component';
import { VehiclePricingPanelComponent } from './vehicle-pricing-panel.component';
import { VehiclePricingStrengthTagComponent } from './vehicle-pricing-strength-tag.component';

/** What the list price means among the competitors. Each figure can be set, and sets the price. */
@Component({
  selector: 'vehicle-pricing-retail-position',
  imports: [
    BrontIconComponent,
    GridCheckboxComponent,
    PercentInputComponent,
    PriceInputComponent,
    TranslatePipe,
    VehiclePricingPanelComponent,
    VehiclePricingStrengthTagComponent,
  ],
  templateUrl: './vehicle-pricing-retail-position.component.html',
  styleUrl: './position-panel.scss',
  styles: `
    [main] {
      columns: 2 220px;
      gap: var(--space-6);
    }

    .row {
      padding-bottom: var(--space-2);
      break-inside: avoid;
    }

    price-input,
    percent-input {
      flex: none;
      width: 88px;
    }

    bront-icon {
      display: inline-flex;
      vertical-align: middle;
    }
  `,
})
export class VehiclePricingRetailPositionComponent {
  /**
   * Protected and not private, since Angular's templates can't reach private members.
   */
  protected readonly pricing = inject(VehiclePricingService);
  protected readonly state = this.pricing.view;
  protected readonly isReadOnly = inject(InventoryItemService).isReadOnly;

  protected readonly fontSize = PRICING_INPUT_FONT_SIZE;
  protected readonly BrontideColor = BrontideColor;
  protected readonly data = computed(() => this.state().pricingData);
  /**
   * Without pricing data the result is that missing value itself, so readers need `?.` before they
   * ask for a figure.
   */
  protected readonly figures = computed(() => {
    const data = this.data();
    return data && retailFigures(data);
  });
  /** By their place in the market. */
  protected readonly scores = [
    { figure: 'priceRank', label: 'vehiclePricing.priceRank', set: 'setPriceRank' },
    { figure: 'projectedDom', label: 'vehiclePricing.projectedDom', set: 'setProjectedDom' },
    {
      figure: 'percentageOfMarket',
      label: 'vehiclePricing.percentOfMarket',
      set: 'setAdjustedPercentageMarket',
    },
    {
      figure: 'percentageToRanking',
      label: 'vehiclePricing.percentToRanking',
      set: 'setAdjustedPercentageToRanking',
    },
  ] as const;
  /**
   * A missing profit counts as 0, so there is no warning before the figures are there. Breaking
   * even is not below cost either; a profit of -250 is.
   */
  protected readonly isBelowCost = computed(() => (this.figures()?.profit ?? 0) < 0);
}
