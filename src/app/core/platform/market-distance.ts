import { milesToKilometers } from '@app/core/utils/numbers';

/** The market data counts in miles; Canadian searches show whole kilometres. */
export function canadianMarketDistance(miles: number): number {
  return Math.round(milesToKilometers(miles));
}
