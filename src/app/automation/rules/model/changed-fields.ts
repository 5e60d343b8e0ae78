import { changesSince } from '@app/core/utils/changes-since';
import { RuleFieldKey as Key } from './field-keys';
import type { Rule } from './rule';

/** These say something only together: -5 is another offer in dollars than in percent. */
const UNITS: readonly string[][] = [
  [Key.START_DATE, Key.END_DATE],
  [Key.AUDIENCE_TARGET, Key.AUDIENCE_TYPE],
  [Key.PRICING_GUIDEBOOK, Key.PRICING_TYPE, Key.PRICING_CONDITION],
  [Key.PRICING_ADJUSTMENT_TYPE, Key.PRICING_ADJUSTMENT_VALUE],
  [Key.PURCHASE_RADIUS_LIMIT_ENABLED, Key.PURCHASE_RADIUS_LIMIT, Key.PURCHASE_RADIUS_POSTAL_CODE],
  [Key.MILEAGE_YEARLY_MAX_ENABLED, Key.MILEAGE_YEARLY_MAX],
  [
    Key.MILEAGE_TOTAL_MIN_ENABLED,
    Key.MILEAGE_TOTAL_MIN,
    Key.MILEAGE_TOTAL_MAX_ENABLED,
    Key.MILEAGE_TOTAL_MAX,
  ],
  [
    Key.INVENTORY_DAYS_MIN_ENABLED,
    Key.INVENTORY_DAYS_MIN,
    Key.INVENTORY_DAYS_MAX_ENABLED,
    Key.INVENTORY_DAYS_MAX,
  ],
];

/** What a save sends, so that it undoes nothing that somebody else changed meanwhile. */
export function changedFields(before: Partial<Rule>, after: Partial<Rule>): Partial<Rule> {
  return changesSince(before, after, UNITS);
}
