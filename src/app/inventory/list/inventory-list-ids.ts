/*
 * Names the grid, its columns, its filters and the choices for pending transactions, so that the
 * column, filter and data code share the same strings.
 */
import type { Choice } from '@app/core/common/choices';

export const INVENTORY_GRID_ID = 'InventoryGrid';

/**
 * Many of these double as paths into the record, because plain text columns read their value by
 * id. Changing such a string empties its column.
 */
export const InventoryListFieldId = {
  CERTIFIED: 'certified',
  DEPRECIATION: 'depreciation',
  DISPOSITION: 'disposition',
  DOM: 'dom',
  HISTORY: 'history',
  MAKE: 'make',
  MODEL: 'model',
  MOBILE_ROW: 'mobile_row',
  ODOMETER: 'odometer',
  PHOTO: 'photo',
  PROFIT_WATER: 'profit_water',
  INTERNET_PRICE: 'internet_price',
  STOCK_NUMBER: 'stock_number',
  STYLE: 'style',
  VIN: 'vin',
  YEAR: 'year',
  TAGS: 'tags',
} as const;

/** Links to the list name its filters by these ids, too. */
export const InventoryListFilterId = {
  CERTIFIED: 'certified',
  INVENTORY_ANALYTICS_TYPE: 'inventory_analytics_type',
  INVENTORY_ANALYTICS_SUBTYPE: 'inventory_analytics_subtype',
  INVENTORY_ANALYTICS_VALUES: 'inventory_analytics_values',
  MAKE: 'make',
  MILEAGE: 'mileage',
  MODEL: 'model',
  YEAR: 'year',
  RETAIL_PRICE: 'retailPrice',
  PHOTOS: 'photos',
  PHOTOS_COUNT: 'photosCount',
  PHOTOS_STATUS: 'photosStatus',
  PENDING_TRANSACTIONS: 'pendingTransactions',
  TAGS: 'tags',
} as const;
/**
 * The union of the strings above, which makes tables keyed by it complete at compile time.
 */
export type InventoryListFilterId =
  (typeof InventoryListFilterId)[keyof typeof InventoryListFilterId];

export const PendingTransactionsChoice = {
  ANY: 'any',
  PENDING_ONLY: 'pendingOnly',
  EXCLUDE_PENDING: 'excludePending',
} as const;

/**
 * Each id serves as its own label key, in the order of the object above.
 */
export const pendingTransactionsChoices: Choice[] = Object.values(PendingTransactionsChoice).map(
  (id) => ({ id, label: id }),
);

/**
 * Compares as text and gives null for an unknown id.
 */
export function pendingTransactionsChoiceLabel(id: unknown): string | null {
  return pendingTransactionsChoices.find((choice) => choice.id === String(id))?.label ?? null;
}
