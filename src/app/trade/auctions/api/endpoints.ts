/** Below the address of the Brontide API. */
export const AuctionEndpoints = {
  SalesStateList: () => 'manheim/state_list/',
  Sales: () => 'manheim/sales/',
  SalesLocations: () => 'manheim/sales_locations/',
  SalesRecent: () => 'api/runlist/auctions/recently_viewed/',
  Vehicles: () => 'manheim/vehicles/',
  // The id becomes part of the path, so Sale(12) ends in 'sales/12/'. Entries without an id are
  // functions too, so that all are called alike.
  Sale: (id: number) => `api/manheim/sales/${id}/`,
  SaleLocation: (id: number) => `api/manheim/sale_locations/${id}/`,
  Vehicle: (id: number) => `api/manheim/vehicles/${id}/`,
  Filters: () => 'manheim/filters/',
  VehiclesAutocomplete: () => 'api/vehicles/autocomplete/',
};
