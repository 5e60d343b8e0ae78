import type { Choice } from '@app/core/common/choices';

export const INVENTORY_PRICING_GRID_ID = 'inventoryPricingGrid';

export const InventoryPricingFilterId = {
  LOCATION: 'location',
  FOR_SALE: 'forSale',
  SOLD: 'sold',
} as const;
export type InventoryPricingFilterId =
  (typeof InventoryPricingFilterId)[keyof typeof InventoryPricingFilterId];

export const InventoryPricingColumnId = {
  PHOTO: 'photo',
  YMMT: 'ymmt',
  EXTERIOR_COLOR: 'exterior_color',
  ODOMETER: 'odometer',
  VIN: 'vin',
  DOM: 'dom',
  DEALERSHIP: 'dealership',
  PRICE: 'price',
  DISTANCE: 'distance',
  SELLER_TYPE: 'seller_type',
  MOBILE_ROW: 'mobile_row',
} as const;
export type InventoryPricingColumnId =
  (typeof InventoryPricingColumnId)[keyof typeof InventoryPricingColumnId];

/** The days for which sold vehicles are looked at. */
export const SoldPeriodChoices: readonly Choice<number>[] = [
  { id: 90, label: 'last3Months' },
  { id: 60, label: 'last2Months' },
  { id: 30, label: 'lastMonth' },
];
