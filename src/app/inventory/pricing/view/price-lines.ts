import { BrontideColor } from '@app/core/common/colors';
import { VehiclePricingPlotPricebarItems as Item } from '../market/vehicle-pricing-state';

export const COST_COLOR = BrontideColor.Red;
export const RECOMMENDED_COLOR = BrontideColor.Black;

/** The lines that the user may lay over the plot. One without a label is in no legend. */
export const PRICE_LINES: readonly { item: Item; color: string; label: string | null }[] = [
  { item: Item.TARGET_TRADE, color: '#9aa1ac', label: 'targetTrade' },
  { item: Item.TARGET_AUCTION, color: '#1569ca', label: 'targetAuction' },
  { item: Item.TARGET_RETAIL, color: '#007a4d', label: 'targetRetail' },
  { item: Item.MMR, color: '#edb624', label: 'mmr' },
  { item: Item.KBB, color: '#0d2d80', label: 'kelly' },
  { item: Item.BB, color: '#000', label: 'blackBook' },
  { item: Item.CBB, color: '#6f767d', label: null },
  { item: Item.NADA, color: '#e51837', label: 'jdPower' },
];
