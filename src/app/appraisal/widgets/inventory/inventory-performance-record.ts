/*
 * Defines the record of the inventory performance list together with helpers that create one and
 * format its odometer. The interface and the constant share one name, so a single import serves
 * both as the type and as the holder of the functions.
 */
import { Country } from '@app/core/common/country';
import type { VexaUser } from '@app/core/session/model/user';
import { milesDisplay } from '@app/core/utils/numbers';

export const INVENTORY_PERFORMANCE_GRID_ID = 'inventoryPerformanceWidgetGrid';

/**
 * The grid store uses this id both to define the column and to list it among the default columns,
 * so the two cannot drift apart.
 */
export const InventoryPerformanceColumnId = { ITEM: 'ITEM' } as const;

/** A vehicle of the dealership's stock that compares with the open one. */
export interface InventoryPerformanceRecord {
  current_inventory: number | boolean | null;
  days_on_lot: number | null;
  /** Dollars a day. */
  depreciation: number | null;
  inventory_days: number | null;
  make: string | null;
  market_day_supply: number | null;
  model: string | null;
  modified: string | null;
  /** In miles. */
  odometer: number | null;
  price_to_market: number | null;
  retail_price: number | null;
  scarcity: number | null;
  style: string | null;
  target_trade: number | null;
  thumbnail: string | null;
  vin: string | null;
  year: number | null;
}

/**
 * The formatters need just the odometer and accept a missing row, so cells can call them before
 * they have a record.
 */
type Row = Pick<InventoryPerformanceRecord, 'odometer'> | null | undefined;

/**
 * In create the given fields are spread last and replace the nulls. A field passed explicitly as
 * undefined replaces its null too.
 */
export const InventoryPerformanceRecord = {
  create: (partial: Partial<InventoryPerformanceRecord> = {}): InventoryPerformanceRecord => ({
    current_inventory: null,
    days_on_lot: null,
    depreciation: null,
    inventory_days: null,
    make: null,
    market_day_supply: null,
    model: null,
    modified: null,
    odometer: null,
    price_to_market: null,
    retail_price: null,
    scarcity: null,
    style: null,
    target_trade: null,
    thumbnail: null,
    vin: null,
    year: null,
    ...partial,
  }),

  // A reading of 0 is falsy and gives null, just as a missing reading or row does.
  _milesDisplay: (row: Row) => (row?.odometer ? milesDisplay(row.odometer, 'mi') : null),

  _kmDisplay(row: Row): string | null {
    return row?.odometer ? milesDisplay(row.odometer, 'km') : null;
  },

  _odometerDisplay(row: Row, user: VexaUser | null | undefined): string | null {
    // Without a user the comparison is false, so kilometres are the fallback.
    const isUnitedStates = user?.profile.dealer.country === Country.USA;
    return isUnitedStates
      ? InventoryPerformanceRecord._milesDisplay(row)
      : InventoryPerformanceRecord._kmDisplay(row);
  },
};
