/** The fields of a rule: on the wire, in the forms and in the log of changes. */
export const RuleFieldKey = {
  // Identity and switch; the options are those of a vehicle
  CREATED: 'created',
  ENABLED: 'enabled',
  TITLE: 'title',
  DESCRIPTION: 'description',
  STATUS: 'status',
  START_DATE: 'start_date',
  END_DATE: 'end_date',
  VEHICLE_COUNT: 'vehicle_count',
  OPTIONS: 'options',
  // Pricing
  PRICING_GUIDEBOOK: 'pricing_guidebook',
  PRICING_TYPE: 'pricing_type',
  PRICING_CONDITION: 'pricing_condition',
  PRICING_ADJUSTMENT_TYPE: 'pricing_adjustment_type',
  PRICING_ADJUSTMENT_VALUE: 'pricing_adjustment_value',
  PRICING_MAX_PRICE: 'pricing_max_price',
  PRICING_RETAIL_GUARD_ENABLED: 'pricing_retail_guard_enabled',
  // Purchase radius
  PURCHASE_RADIUS_LIMIT: 'purchase_radius_limit',
  PURCHASE_RADIUS_LIMIT_ENABLED: 'purchase_radius_limit_enabled',
  PURCHASE_RADIUS_POSTAL_CODE: 'purchase_radius_postal_code',
  // Mileage
  MILEAGE_YEARLY_MAX: 'mileage_yearly_max',
  MILEAGE_YEARLY_MAX_ENABLED: 'mileage_yearly_max_enabled',
  MILEAGE_TOTAL_MAX: 'mileage_total_max',
  MILEAGE_TOTAL_MAX_ENABLED: 'mileage_total_max_enabled',
  MILEAGE_TOTAL_MIN: 'mileage_total_min',
  MILEAGE_TOTAL_MIN_ENABLED: 'mileage_total_min_enabled',
  // Audience
  AUDIENCE_TARGET: 'audience_target',
  AUDIENCE_TYPE: 'audience_type',
  // Condition
  CONDITION_ACCIDENTS: 'condition_accidents',
  CONDITION_PRIOR_RENTAL: 'condition_prior_rental',
  CONDITION_PRIOR_CANADIAN: 'condition_prior_canadian',
  VEHICLE_CERTIFIED_ONLY: 'vehicle_certified_only',
  // Vehicle details
  VEHICLE_DETAIL_NAVIGATION: 'vehicle_detail_navigation',
  VEHICLE_DETAIL_SUNROOF: 'vehicle_detail_sunroof',
  VEHICLE_DETAIL_LEATHER: 'vehicle_detail_leather',
  VEHICLE_DETAIL_EXCLUDED_COLORS: 'vehicle_detail_excluded_colors',
  // Mechanical
  MECHANICAL_TRANSMISSION: 'mechanical_transmission',
  MECHANICAL_DRIVETRAIN: 'mechanical_drivetrain',
  MECHANICAL_ENGINE_CYLINDERS: 'mechanical_engine_cylinders',
  MECHANICAL_FUEL_TYPE: 'mechanical_fuel_type',
  // Days on market
  INVENTORY_DAYS_MIN_ENABLED: 'inventory_days_min_enabled',
  INVENTORY_DAYS_MIN: 'inventory_days_min',
  INVENTORY_DAYS_MAX_ENABLED: 'inventory_days_max_enabled',
  INVENTORY_DAYS_MAX: 'inventory_days_max',
} as const;
/**
 * The union of the texts above, such as 'title' or 'pricing_type'. Nothing in the types ties them
 * to the properties of Rule: UNITS in rule-changes takes them as plain strings. A field renamed in
 * Rule must be renamed here by hand, or the entry in UNITS no longer names it and the compiler
 * stays silent.
 */
export type RuleFieldKey = (typeof RuleFieldKey)[keyof typeof RuleFieldKey];

/** The dealership's settings that hold for all its rules. */
export const GlobalRulesFieldKey = {
  MAXIMUM_MONTHLY_OFFERS: 'maximum_monthly_offers',
  MAXIMUM_MONTHLY_OFFERS_ENABLED: 'maximum_monthly_offers_enabled',
  MAXIMUM_MONTHLY_SPEND: 'maximum_monthly_spend',
  MAXIMUM_MONTHLY_SPEND_ENABLED: 'maximum_monthly_spend_enabled',
  DSA_MATCH_MA_RULES_ONLY: 'dsa_match_ma_rules_only',
} as const;
/**
 * The same five names are the properties of GlobalRulesFormValue, which is declared separately. A
 * setting that is added or renamed has to be changed in both places.
 */
export type GlobalRulesFieldKey = (typeof GlobalRulesFieldKey)[keyof typeof GlobalRulesFieldKey];

/**
 * The parts into which the form is divided. The form service keys its summaries, counts and errors
 * by these values, so they must be unique. They aren't field names: 'dom', for example, covers the
 * inventory_days fields, and 'mileage' takes in the yearly limit as well as both total ones.
 */
export const RuleFormSectionId = {
  PRICING: 'pricing',
  PURCHASE_RADIUS: 'purchase_radius',
  MILEAGE: 'mileage',
  DOM: 'dom',
  CONDITION: 'condition',
  VEHICLE_DETAILS: 'vehicle_details',
  MECHANICAL: 'mechanical',
  AUDIENCE: 'audience',
  PURCHASE_LIMITS: 'purchase_limits',
  NEGATIVE_RULES: 'negative_rules',
  CLASSES: 'classes',
} as const;
/**
 * Serves as the key of records by section. Where such a record is partial, as the one below is, a
 * section that is left out reads as undefined and not as false: 'mileage' there is undefined, so
 * test for truth and don't compare with false.
 */
export type RuleFormSectionId = (typeof RuleFormSectionId)[keyof typeof RuleFormSectionId];

/** Sections with fields that the back end can't check for vehicles of consumers. */
export const SECTIONS_WITH_WARNING_FIELDS: Readonly<Partial<Record<RuleFormSectionId, boolean>>> = {
  [RuleFormSectionId.PRICING]: true,
  [RuleFormSectionId.DOM]: true,
  [RuleFormSectionId.CONDITION]: true,
};
