/** The list that filters and choices work for. */
export const AuctionSearchMode = { SALE: 'SALE', GLOBAL: 'GLOBAL', WIDGET: 'WIDGET' } as const;
export type AuctionSearchMode = (typeof AuctionSearchMode)[keyof typeof AuctionSearchMode];

/** The vehicle and sale in the addresses; the date is a query parameter. */
export const AuctionRouteParam = {
  SALE_ID: 'saleId',
  VEHICLE_ID: 'vehicleId',
  SALE_DATE: 'saleDate',
} as const;

/** What the back end calls the fields whose values it offers as choices. */
export const AuctionVehicleFilterKey = {
  LANE_NUMBER: 'lane_number',
  RUN_NUMBER: 'run_number',
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  STATE: 'state',
  COMPANY: 'operated_by',
} as const;
export type AuctionVehicleFilterKey =
  (typeof AuctionVehicleFilterKey)[keyof typeof AuctionVehicleFilterKey];

export const AuctionSource = { Manheim: 'MANHEIM', AuctionEdge: 'AuctionEdge' } as const;

export const AuctionGridId = {
  SALE: 'auctionVehiclesGrid',
  GLOBAL: 'auctionVehiclesGlobalSearchGrid',
  WIDGET: 'auctionVehiclesWidgetGrid',
} as const;

/** Year, make and model go by the names that all vehicle lists use. */
export const AuctionGridFilterId = {
  LANE: 'lane',
  RUN: 'run',
  GRADE: 'grade',
  ODOMETER: 'odometer',
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  COMPANY: 'company',
  LOCATION: 'location',
  SIMILAR_VEHICLES: 'similarVehicles',
  GUID: 'guid',
} as const;
export type AuctionGridFilterId = (typeof AuctionGridFilterId)[keyof typeof AuctionGridFilterId];
