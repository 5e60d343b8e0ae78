/** The lists of vehicles on the market: the page's, the condition report's and the widget's. */
export const LocalMarketGridId = {
  MAIN: 'localMarketGrid',
  CONDITION_REPORT: 'localMarketCrGrid',
  WIDGET: 'localMarketWidgetGrid',
} as const;

export const LocalMarketFilterId = {
  NEW_VEHICLE: 'new_vehicle',
  USED_VEHICLE: 'used_vehicle',
  VIN: 'vin',
  TRIM: 'trim',
  MILEAGE: 'mileage',
  COLOR: 'color',
  /** Each value is a field of the market data, "|" and what it shall hold. */
  OPTIONS: 'options',
  PRICE: 'price',
  ONE_OWNER: 'one_owner',
  CLEAN_TITLE: 'clean_title',
  ADJACENT_YEARS: 'years',
  DOM: 'dom',
  EXCLUDE_UNPRICED_VEHICLES: 'exclude_unpriced_vehicles',
} as const;

export const LocalMarketPanelId = {
  CAR_TYPE: 'CAR_TYPE',
  TRIM: 'TRIM',
  MILEAGE: 'mileage',
  COLOR: 'color',
  OPTIONS: 'options',
  PRICE: 'price',
  HISTORY: 'history',
  ADJACENT_YEARS: 'years',
  DOM: 'dom',
} as const;

export const LocalMarketSectionId = { MAIN: 'main' } as const;

export const LocalMarketColumnId = {
  PLOT: 'plot',
  PHOTO: 'photo',
  MODEL: 'model',
  YEAR: 'year',
  MAKE: 'make',
  STYLE: 'style',
  EXTERIOR_COLOR: 'exterior_color',
  ODOMETER: 'odometer',
  PRICE: 'price',
  VIN: 'vin',
  DOM: 'dom',
  DEALERSHIP: 'dealership',
  DISTANCE: 'distance',
  SELLER_TYPE: 'seller_type',
  STOCK_NUMBER: 'stock_number',
  YEAR_MAKE_MODEL_STYLE: 'YEAR_MAKE_MODEL_STYLE',
  MOBILE_ROW: 'MOBILE_ROW',
  VEHICLE_TYPE: 'VEHICLE_TYPE',
  VHR: 'VHR',
} as const;

export const DOM_RANGE_MIN = '0';
/** Stands for any number of days above the highest choice. */
export const DOM_RANGE_MAX = '5000';
export const DOM_RANGE_MAX_LABEL = '120+';
export const DEFAULT_DOM_RANGE = [DOM_RANGE_MIN, DOM_RANGE_MAX];
export const DEFAULT_PRICE_RANGE = [0, 9_000_000];
export const DEFAULT_MILEAGE_RANGE = [0, null];

/** Fields of the market data that the options filter offers. */
export const LocalMarketOptionFacets = [
  'drivetrain',
  'transmission',
  'cylinders',
  'body_type',
  'body_subtype',
  'doors',
  'engine',
  'powertrain_type',
] as const;
