/*
 * Works out what a price bar position may hold and builds changed items that fit. The rules come
 * from the metadata entry of the item's name; the chosen market then decides the conditions.
 * Nothing is stored and no argument is altered, so callers keep the records they passed in.
 */
import { DefaultGuidebookCondition } from '@app/core/session/model/user-codes';
import type {
  PricebarItem,
  PricebarMetadata,
  PricebarMetadataEntry,
} from '@app/vehicle/guidebooks/price-bar/pricebar-item';

export const EMPTY_POSITION = 'none';

type Markets = NonNullable<PricebarMetadataEntry['markets']>;

/** What may be chosen for a position, and whether it has to be. */
export interface PositionRules {
  markets: Markets;
  conditions: readonly string[];
  conditionLabel: 'option' | 'condition';
  valueSetRequired: boolean;
  conditionRequired: boolean;
  valid: boolean;
}

export const isEmptyPosition = ({ name }: PricebarItem): boolean =>
  !name || name === EMPTY_POSITION;

export function rulesOf(record: PricebarItem, metadata: PricebarMetadata): PositionRules {
  // An empty position or an unknown name yields no markets, hence nothing is required and the
  // position is valid.
  const markets = (!isEmptyPosition(record) && metadata[record.name]?.markets) || [];
  const conditions = markets.find(({ name }) => name === record.market)?.conditions ?? [];
  const valueSetRequired = markets.length > 0;
  const conditionRequired = conditions.length > 0;
  const lacksCondition = conditionRequired && !record.condition;
  return {
    markets,
    conditions,
    conditionLabel: record.name === 'kbb' && record.market === 'Retail' ? 'option' : 'condition',
    valueSetRequired,
    conditionRequired,
    valid: !(valueSetRequired && !record.market) && !lacksCondition,
  };
}

/** Another item begins without value set and condition. */
export const withItem = (record: PricebarItem, name: string): PricebarItem => {
  const { market: _market, condition: _condition, ...rest } = record;
  return { ...rest, name };
};

export function withMarket(
  record: PricebarItem,
  market: string,
  metadata: PricebarMetadata,
): PricebarItem {
  const { conditions } = rulesOf({ ...record, market }, metadata);
  // 'kbb' with 'Trade In' gives 'kbb-trade-in'.
  const key = `${record.name}-${market.toLowerCase().replace(' ', '-')}`;
  const wanted = (DefaultGuidebookCondition as Readonly<Record<string, string>>)[key];
  // The preset counts only if the market offers it; otherwise the first condition is taken, or ''
  // where there are none to choose from.
  const condition = conditions.find((each) => each === wanted) ?? conditions[0] ?? '';
  return { ...record, market, condition };
}
