/** Where the vehicles of a user's inventory come from. Files are set up by the back office only. */
export const InventorySource = { MarketCheck: 10, Palvero: 12, CSV_IMPORT: 100 } as const;
export type InventorySource = (typeof InventorySource)[keyof typeof InventorySource];
