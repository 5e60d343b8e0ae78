import type { BookEntry } from './packaged-valuation';

export type ValueKey = 'base' | 'options' | 'mileage' | 'region' | 'total';

export interface ValueCell {
  base: number;
  options: number;
  mileage: number;
  region?: number;
  total: number;
}

export type ValueColumn = Pick<BookEntry, 'abbreviation' | 'short'>;

/** The amounts of one market by condition, or of one condition by market. */
export type ValueRows = Partial<Record<ValueKey, Record<string, number>>> & {
  order: readonly ValueColumn[];
};

/** The same amounts twice, by market and by condition. */
export interface ValueTables {
  market: Record<string, ValueRows>;
  condition: Record<string, ValueRows>;
}

export interface PlacedCell {
  market: string;
  condition: string;
  cell: ValueCell;
  /** The columns of the market's table and of the condition's. */
  conditions: readonly ValueColumn[];
  markets: readonly ValueColumn[];
}

export function tabulate(cells: readonly PlacedCell[], keys: readonly ValueKey[]): ValueTables {
  const tables: ValueTables = { market: {}, condition: {} };
  for (const { market, condition, cell, conditions, markets } of cells) {
    const ofMarket = (tables.market[market] ??= { order: conditions });
    const ofCondition = (tables.condition[condition] ??= { order: markets });
    for (const key of keys) {
      (ofMarket[key] ??= {})[condition] = cell[key] ?? 0;
      (ofCondition[key] ??= {})[market] = cell[key] ?? 0;
    }
  }
  return tables;
}

/** "Trade In", "tradein" and "Trade-In" are one word to the books. */
export const simplifyToken = (text: string | null | undefined): string =>
  (text ?? '').toLowerCase().replace(/[^a-z0-9]/g, '');
