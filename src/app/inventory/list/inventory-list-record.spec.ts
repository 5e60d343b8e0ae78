/*
 * Pins the exact cell texts of the inventory list, one pair of actual and expected text per case.
 * The formatters run while the table is being built, so one that throws stops the suite from being
 * set up instead of failing a single case.
 */
import { InventoryListFormatters as Formatters } from './inventory-list-record';

describe('InventoryListFormatters', () => {
  it.each([
    [Formatters._monthlyDepreciation({ depreciation: 39.91 }), '$1,197.30 / mo'],
    [Formatters._monthlyDepreciation({ depreciation: -1.5 }), '-$45.00 / mo'],
    [Formatters._monthlyDepreciation({ depreciation: 0 }), null],
    [Formatters._dom({ days_on_lot: 45.5 }), '46'],
    [Formatters._profitWater({ profit: 1200, water: -300 }), '$1,200 / -$300'],
    [Formatters._profitWater({ profit: null }), '$0 / $0'],
    [Formatters._odometer({ odometer: 41_250 }, 'mi'), '41,250 mi'],
    [Formatters._odometer({ odometer: 41_250 }, 'km'), '66,385 km'],
  ])('shows %s', (text, expected) => expect(text).toBe(expected));
});
