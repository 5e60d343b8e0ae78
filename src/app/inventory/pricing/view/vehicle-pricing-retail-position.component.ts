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
import { CountInputComponent } from './count-input.component';
import { PercentInputComponent } from './percent-input.component';
import { VehiclePricingPanelComponent } from './vehicle-pricing-panel.component';
import { VehiclePricingStrengthTagComponent } from './vehicle-pricing-strength-tag.component';

/** What the list price means among the competitors. Each figure can be set, and sets the price. */
@Component({
  selector: 'vehicle-pricing-retail-position',
  imports: [
    BrontIconComponent,
    CountInputComponent,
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
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(220px, 1fr));
      gap: var(--space-2) var(--space-6);
    }

    .column {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
    }

    price-input,
    percent-input,
    count-input {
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
  protected readonly pricing = inject(VehiclePricingService);
  protected readonly state = this.pricing.view;
  protected readonly isReadOnly = inject(InventoryItemService).selectSignal(
    ({ invItem }) => !!invItem?.read_only,
  );

  protected readonly fontSize = PRICING_INPUT_FONT_SIZE;
  protected readonly BrontideColor = BrontideColor;
  protected readonly data = computed(() => this.state().pricingData);
  protected readonly figures = computed(() => {
    const data = this.data();
    return data && retailFigures(data);
  });
  protected readonly isBelowCost = computed(() => (this.figures()?.profit ?? 0) < 0);
}
