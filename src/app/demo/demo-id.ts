/** The demos, each by the last part of its address. */
export const DemoId = {
  SendToInventory: 'send-to-inventory',
  InventoryList: 'inventory-list',
  Selectors: 'selectors',
  InventorySyncingIndicator: 'inventory-syncing-indicator',
  DealerForm: 'dealer-form',
  SendToHvmsForm: 'send-to-hvms',
  TradeList: 'trade-list',
  AppraisalCsvUploader: 'appraisal-importer',
  AuctionsSearch: 'auctions-search',
  Grid: 'grid',
  GridTiles: 'grid-tiles',
  UserManagement: 'user-management',
  Autocomplete: 'autocomplete',
  CustomerEquity: 'customer-equity',
  Obd: 'obd',
  ExpireAppraisal: 'expire-appraisal',
} as const;
/**
 * The union of the values, such as 'grid' | 'obd', not of the keys. Without the `as const` above
 * it would widen to string. Type and constant share a name, so one import serves both.
 */
export type DemoId = (typeof DemoId)[keyof typeof DemoId];
