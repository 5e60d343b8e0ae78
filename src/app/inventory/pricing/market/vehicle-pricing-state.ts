/*
 * Defines the state of the pricing step, its starting values and the string constants that go with
 * it. The string constants share their names with union types of their values, so a plain 'mmr'
 * fits where an item is expected. `create` builds a complete state, which the service uses both at
 * its start and to reset itself when another vehicle is opened.
 */
import type { InventoryPricingData } from './inventory-pricing-data';

export const VehiclePricingStrength = { STRONG: 'strong', WEAK: 'weak' } as const;
export type VehiclePricingStrength =
  (typeof VehiclePricingStrength)[keyof typeof VehiclePricingStrength];

export const VehiclePricingPlotPointType = { RETAIL: 'retail', WHOLESALE: 'wholesale' } as const;
export type VehiclePricingPlotPointType =
  (typeof VehiclePricingPlotPointType)[keyof typeof VehiclePricingPlotPointType];

/** The prices that can be drawn over the plot as lines. */
export const VehiclePricingPlotPricebarItems = {
  TARGET_TRADE: 'targetTrade',
  TARGET_AUCTION: 'targetAuction',
  TARGET_RETAIL: 'targetRetail',
  MMR: 'mmr',
  KBB: 'kbb',
  BB: 'bb',
  CBB: 'cbb',
  NADA: 'nada',
} as const;
export type VehiclePricingPlotPricebarItems =
  (typeof VehiclePricingPlotPricebarItems)[keyof typeof VehiclePricingPlotPricebarItems];

/**
 * These names are also values of `VehiclePricingPlotPricebarItems`, which lets
 * `setGuidebookPrices` merge its keys straight into the flags.
 */
export type GuidebookItem = 'mmr' | 'kbb' | 'bb' | 'cbb' | 'nada';
export type GuidebookPrices = Partial<Record<GuidebookItem, number | null>>;
export type PricebarItemFlags = Partial<Record<VehiclePricingPlotPricebarItems, boolean>>;

export const PRICING_INPUT_FONT_SIZE = '12px';

export interface VehiclePricingState {
  /**
   * Also true while a list price is being saved, before the search that follows it.
   */
  isLoading: boolean;
  hasLoaded: boolean;
  desktopFiltersExpanded: boolean;
  filterCount: number;
  hasError: boolean;
  initialConfig: unknown;
  mobileFiltersExpanded: boolean;
  /** Ticked by the user. */
  pricebookItemsActive: PricebarItemFlags;
  /**
   * The market's answer with the open vehicle's own price, costs, mileage and style laid over it,
   * so a change shows before the next answer.
   */
  pricingData: InventoryPricingData | null;
  /** On offer at all. */
  enabledPricebookItems: PricebarItemFlags;
  showRetailData: boolean;
  showWholesaleData: boolean;
  guidebookPrices: GuidebookPrices | null;
}

const NO_BOOKS = { mmr: false, kbb: false, bb: false, cbb: false, nada: false };

/**
 * `partial` is spread last and not merged in depth: a `pricebookItemsActive` given there replaces
 * the whole map of flags.
 */
export const VehiclePricingState = {
  create: (partial: Partial<VehiclePricingState> = {}): VehiclePricingState => ({
    isLoading: false,
    hasLoaded: false,
    desktopFiltersExpanded: true,
    filterCount: 2,
    hasError: false,
    initialConfig: null,
    mobileFiltersExpanded: false,
    pricebookItemsActive: {
      targetTrade: false,
      targetAuction: false,
      targetRetail: false,
      ...NO_BOOKS,
    },
    pricingData: null,
    enabledPricebookItems: {
      targetTrade: true,
      targetAuction: true,
      targetRetail: true,
      ...NO_BOOKS,
    },
    showRetailData: true,
    showWholesaleData: true,
    guidebookPrices: null,
    ...partial,
  }),
};
