// Bounds and first values of rules; the back end knows the same ones.

/** How the price of a new rule departs from the guidebook. */
export const DEFAULT_ADJUSTMENT_VALUE = 0;
export const AMOUNT_SWITCH_ADJUSTMENT_VALUE = 0;
export const PERCENT_SWITCH_ADJUSTMENT_VALUE = 0;

/** Outside of these a save asks whether the adjustment is meant. */
export const PERCENT_ADJUSTMENT_WARNING_MAX = 10;
export const PERCENT_ADJUSTMENT_WARNING_MIN = -30;
export const AMOUNT_ADJUSTMENT_WARNING_MAX = 2_000;
export const AMOUNT_ADJUSTMENT_WARNING_MIN = -5_000;

export const CONSUMER_PURCHASE_RADIUS_MAX = 250;
export const DEALER_PURCHASE_RADIUS_MAX = 3_000;
export const CONSUMER_PURCHASE_RADIUS = 50;
export const DEALER_PURCHASE_RADIUS = 250;
/** A new rule buys from consumers. */
export const DEFAULT_PURCHASE_RADIUS = CONSUMER_PURCHASE_RADIUS;

/** How far ahead a rule may end. */
export const MAX_ADVANCE_SCHEDULING = { months: 12 };

/** Models in enabled rules for consumers, where the dealership's product names no limit. */
export const DEFAULT_VEHICLE_RULE_LIMIT = 100;
/** The share of the limit from which on the user is warned. */
export const MODEL_COUNT_WARNING_RATIO = 0.8;

export const MAX_IMPORT_ROW_COUNT = 1_000;

export const DEFAULT_RULES_VERSION_V2 = true;
