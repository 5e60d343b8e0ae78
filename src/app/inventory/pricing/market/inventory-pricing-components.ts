import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { InventoryPricingForSaleFilterComponent } from './inventory-pricing-for-sale-filter.component';
import { InventoryPricingLocationFilterComponent } from './inventory-pricing-location-filter.component';
import { InventoryPricingMobileCellComponent } from './inventory-pricing-mobile-cell.component';
import { InventoryPricingSoldFilterComponent } from './inventory-pricing-sold-filter.component';

/** The cells and filters that the list's configuration calls by name. */
export const inventoryPricingComponents: ComponentDictionary = {
  InventoryPricingForSaleFilterComponent,
  InventoryPricingLocationFilterComponent,
  InventoryPricingMobileCellComponent,
  InventoryPricingSoldFilterComponent,
};
