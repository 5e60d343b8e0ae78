// What the application and the back end call the same. Values of a rule are texts that people read
// in summaries and logs as they are.

export const RuleStatus = { ACTIVE: 1, INACTIVE: 2 } as const;
/**
 * Shares its name with the constant and is the union of its values, here 1 | 2. A code added to
 * the object joins the type by itself. Without "as const" the values would widen to number and the
 * type would accept any number.
 */
export type RuleStatus = (typeof RuleStatus)[keyof typeof RuleStatus];

/**
 * Has the same numbers as RuleStatus, so the compiler accepts one in place of the other; take care
 * which one a field means. For a vehicle, INACTIVE says that it is to leave the rule: isCarriedOut
 * expects a vehicle sent with this status to be gone from the rule.
 */
export const RuleVehicleStatus = { ACTIVE: 1, INACTIVE: 2 } as const;
export type RuleVehicleStatus = (typeof RuleVehicleStatus)[keyof typeof RuleVehicleStatus];

export const RuleEditorTabId = {
  CONFIGURATION: 'configuration',
  AUDIT_LOG: 'audit-log',
  PURCHASES: 'purchases',
} as const;
export type RuleEditorTabId = (typeof RuleEditorTabId)[keyof typeof RuleEditorTabId];

export const RuleEditPageTabId = { VEHICLE_SET: 'vehicle-set', OPTIONS: 'options' } as const;
export type RuleEditPageTabId = (typeof RuleEditPageTabId)[keyof typeof RuleEditPageTabId];

export const RuleRouteParam = {
  RULE_ID: 'ruleId',
  SUB_ROUTE_ID: 'subRouteId',
  LIST_ID: 'listId',
} as const;

/** Stands in the address of a rule that isn't created yet. */
export const NEW_RULE_ID = 'new';

/** The choice "any" of a list of criteria. It is sent as an empty list. */
export const RULE_ANY_VALUE = 'Any';

export const RuleGuidebook = {
  QUORVANE: 'Quorvane',
  BLACK_BOOK: 'Black Book',
  TAVREN: 'Tavren',
  KBB: 'KBB',
  MMR: 'MMR',
  JD_POWER: 'J.D. Power',
} as const;
export type RuleGuidebook = (typeof RuleGuidebook)[keyof typeof RuleGuidebook];

export const RulePriceType = {
  TRADE_IN: 'Trade-In',
  WHOLESALE: 'Wholesale',
  RETAIL: 'Retail',
  EQUIP_RETAIL: 'Equipped Retail',
  AUCTION: 'Auction',
  LOAN: 'Loan',
  TARGET_TRADE: 'Target Trade',
  TARGET_AUCTION: 'Target Auction',
  MARKET_READY: 'Market Ready',
} as const;
export type RulePriceType = (typeof RulePriceType)[keyof typeof RulePriceType];

export const RulePricingCondition = {
  X_CLEAN: 'Extra Clean',
  CLEAN: 'Clean',
  AVERAGE: 'Average',
  ROUGH: 'Rough',
  EXCELLENT: 'Excellent',
  VERY_GOOD: 'Very Good',
  GOOD: 'Good',
  FAIR: 'Fair',
  TYPICAL_LISTING_PRICE: 'Typical Listing Price',
  LENDING_VALUE: 'Lending Value',
  FAIR_PURCHASE_PRICE: 'Fair Purchase Price',
} as const;
export type RulePricingCondition = (typeof RulePricingCondition)[keyof typeof RulePricingCondition];

/**
 * Gives the unit of pricing_adjustment_value, which means nothing without it. Both keys therefore
 * stand in one entry of UNITS in rule-changes.
 */
export const RuleAdjustmentType = { AMOUNT: 'Amount', PERCENT: 'Percent' } as const;
export type RuleAdjustmentType = (typeof RuleAdjustmentType)[keyof typeof RuleAdjustmentType];

export const RuleAudienceTarget = { CONSUMER: 'Consumers', DEALER: 'Dealers' } as const;
export type RuleAudienceTarget = (typeof RuleAudienceTarget)[keyof typeof RuleAudienceTarget];

export const RuleAudienceType = {
  PROSPECTS: 'Prospects',
  SERVICE_DRIVE: 'Service Drive',
  WEBSITE: 'Website',
} as const;
export type RuleAudienceType = (typeof RuleAudienceType)[keyof typeof RuleAudienceType];

export const RuleTransmission = { AUTOMATIC: 'Automatic', MANUAL: 'Manual' } as const;
export type RuleTransmission = (typeof RuleTransmission)[keyof typeof RuleTransmission];

/**
 * A name after a dot can't begin with a digit, hence the key FOUR_WD for the value '4WD'.
 */
export const RuleDrivetrain = { AWD: 'AWD', FOUR_WD: '4WD', FWD: 'FWD', RWD: 'RWD' } as const;
export type RuleDrivetrain = (typeof RuleDrivetrain)[keyof typeof RuleDrivetrain];

/**
 * ANY must stay the same text as RULE_ANY_VALUE: the form's conversion looks for that text in the
 * fuel types as in the other lists, and another one would be sent as if it were a fuel. The
 * constant has to be declared above this object, which reads it at load time.
 */
export const RuleFuelType = {
  ANY: RULE_ANY_VALUE,
  GAS: 'Gas',
  DIESEL: 'Diesel',
  HYBRID: 'Hybrid',
  PLUG_IN_HYBRID: 'Plug-In Hybrid',
  ELECTRIC: 'Electric',
  FLEX_FUEL: 'Flex Fuel',
} as const;
export type RuleFuelType = (typeof RuleFuelType)[keyof typeof RuleFuelType];

/** The cylinders of a vehicle without any: 0 on the wire. */
export const ELECTRIC_CYLINDERS = 'EV';

export const RuleApiErrorCode = { MAX_LENGTH: 'max_length' } as const;

// Sort keys: the back end's own fields.

export const RuleVehiclesSortKey = {
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  STYLE: 'style',
} as const;
export type RuleVehiclesSortKey = (typeof RuleVehiclesSortKey)[keyof typeof RuleVehiclesSortKey];

/**
 * USER sorts by a field of the entry's author, the first name; the last name plays no part in this
 * key.
 */
export const LogEntrySortKey = { CREATED: 'created', USER: 'author__first_name' } as const;
export type LogEntrySortKey = (typeof LogEntrySortKey)[keyof typeof LogEntrySortKey];

/**
 * VEHICLE names three fields in one key, parted by commas, with the make first and the year last.
 * The text shown for a purchase begins with the year instead, so rows sorted by this key needn't
 * look alphabetical.
 */
export const RulePurchasesSortKey = {
  DATE: 'offer_verified_time',
  VEHICLE: 'make,model,year',
  USER: 'seller_dealer__name',
} as const;
export type RulePurchasesSortKey = (typeof RulePurchasesSortKey)[keyof typeof RulePurchasesSortKey];

export const RuleLogEntryType = { RULE: 'rule', VEHICLE: 'vehicle' } as const;
export type RuleLogEntryType = (typeof RuleLogEntryType)[keyof typeof RuleLogEntryType];
