/** The demos, each by the last part of its address. */
export const DemoId = {
  InventoryList: 'inventory-list',
  Selectors: 'selectors',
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
export type DemoId = (typeof DemoId)[keyof typeof DemoId];
