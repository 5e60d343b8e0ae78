/**
 * Builds the paths for requests about rules, their vehicles and their history. Each path is
 * relative and ends with a slash, and an id goes into it as it is, without encoding.
 */
type Id = number | string;

/** Below the address of the Brontide API. */
export const RulesEndpoints = {
  rules: () => 'api/marketplace/rule/',
  rule: (id: Id) => `api/marketplace/rule/${id}/`,
  ruleVehicles: () => 'api/marketplace/rule/vehicles/',
  ruleVehiclesBulkCreate: () => 'api/marketplace/rule/vehicles/bulk_create/',
  ruleVehiclesBulkUpdate: () => 'api/marketplace/rule/vehicles/bulk_update/',
  ruleVehiclesModelsCount: () => 'api/marketplace/rule/vehicles/active_count/',
  auditLog: () => 'api/marketplace/rule/changelog/',
  purchases: (ruleId: Id) => `api/marketplace/rule/${ruleId}/purchases/`,
  globalRules: () => 'api/marketplace/rule/global/',
  importCsv: () => 'api/marketplace/rule/import_csv/',
};
