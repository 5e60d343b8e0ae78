/** The rows, sections and buttons of the product settings. */
const ids = [
  'AppraiserSection',
  'AppraiserValuationMode',
  'AppraiserStartAppraisalButtons',
  'AppraiserPricebar',
  'AppraiserCommonProblems',
  'AppraiserPricebarConfigurator',
  'AppraiserScorecard',
  'AppraiserWidgets',
  'AppraiserIncreasedOffer',
  'AppraiserLocalMarket',
  'AppraiserServiceDrive',
  'AppraiserChromeBuildData',
  'AppraiserImportExport',
  'AppraiserRequireObd',
  'AppraiserSendToVAuto',
  'InventorySection',
  'InventoryAccessMode',
  'MarketplaceSection',
  'MarketplacePrivateMarketplace',
  'MarketplaceAutomationSection',
  'MarketplaceAutomationSell',
  'MarketplaceAutomationBuy',
  'MarketplaceAutomationEmail',
  'InventoryVdpSubsection',
  'InventoryVdpTemplates',
  'InventoryPhotosSubsection',
  'InventoryPhotosOverlaysManager',
  'InventoryPhotosMinimum',
  'EmailNotificationsSection',
  'NewAppraisalEmailNotifications',
] as const;

/**
 * The union of the literal strings above. It depends on `as const`; without that the list would
 * widen to `string[]` and any string would pass as an id.
 */
export type ProductSettingsControlId = (typeof ids)[number];

/**
 * Shares its name with the type, so one import serves as both. Keys keep the order of the list,
 * which `Object.values` then follows.
 */
export const ProductSettingsControlId = Object.fromEntries(ids.map((id) => [id, id])) as {
  /**
   * Keeps each key at its own literal type; `fromEntries` alone would lose the key names.
   */
  readonly [Id in ProductSettingsControlId]: Id;
};
