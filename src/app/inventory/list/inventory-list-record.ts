/*
 * Describes a row of the inventory list and turns such rows into cell texts. The formatters keep
 * no state and accept a row that is missing or only partly filled, so a cell can be drawn before
 * its data is there.
 */
import { type DistanceUnit, dollarDisplay, milesDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { LooseFlag } from '@app/vehicle/record/model/appraisal';

/** A vehicle as the inventory list shows it. */
export interface InventoryListRecord {
  id: number;
  vin: string;
  appraisal_id?: number | null;
  guid?: number | null;
  thumbnail?: string | null;
  image_count?: number | null;
  stock_number?: string | null;
  year?: number | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
  odometer?: number | null;
  /** The key of a text. */
  disposition?: string | null;
  days_on_lot?: number | null;
  /** Dollars a day. */
  depreciation?: number | null;
  profit?: number | null;
  water?: number | null;
  retail_price?: number | null;
  certified?: LooseFlag;
  tags?: string[] | null;
  carfax_icon?: string | null;
  autocheck_status?: number | string | null;
  badVhr?: LooseFlag;
  kestrin_status?: number | null;
}

type Row = Partial<InventoryListRecord> | null | undefined;

/**
 * A fixed length, so the monthly figure doesn't vary with the calendar: 39.91 a day gives 39.91 *
 * 30 = 1197.30.
 */
const DAYS_OF_MONTH = 30;

/** The texts of the list's cells. */
export const InventoryListFormatters = {
  _yearMakeModel: (row: Row) => joinNonEmpty([row?.year, row?.make, row?.model], ' '),
  _odometer: (row: Row, unit: DistanceUnit) => milesDisplay(row?.odometer, unit),

  // Only a missing value gives null; a vehicle on its first day, with 0, still shows 0. Halves
  // round up, so 45.5 becomes 46.
  _dom: (row: Row) => (row?.days_on_lot == null ? null : String(Math.round(row.days_on_lot))),

  _monthlyDepreciation(row: Row, month = 'mo'): string | null {
    // Zero counts as nothing to show, just as null does, while a negative value passes: -1.5
    // becomes -$45.00 / mo.
    if (!row?.depreciation) return null;
    return `${dollarDisplay(DAYS_OF_MONTH * row.depreciation, 2)} / ${month}`;
  },

  _retailListPrice: (row: Row) => dollarDisplay(row?.retail_price),
  // A missing row comes back as it is, but a row without a profit shows $0.
  _profit: (row: Row) => row && dollarDisplay(row.profit || 0),
  _water: (row: Row) => row && dollarDisplay(row.water || 0),

  _profitWater(row: Row): string | null {
    // Without this check a missing row would be written out as the words null or undefined on both
    // sides of the slash.
    if (!row) return null;
    return `${InventoryListFormatters._profit(row)} / ${InventoryListFormatters._water(row)}`;
  },
};
