/*
 * Seeds a fixed list of dealers, numbered by their place in it.
 */
import { collection } from '../core/world.ts';

export interface HvmsDealer {
  id: number;
  name: string;
}

/**
 * Append new names: inserting one shifts the ids after it, which count from 7001.
 */
const NAMES = [
  'Bayside Wholesale',
  'Great Lakes Remarketing',
  'Harbor Point Motors',
  'Heartland Auto Exchange',
  'Ohio Valley Fleet Sales',
  'Riverbend Truck & Van',
];

/** Those whom the vehicle management system knows. */
export const hvmsDealers = collection<HvmsDealer>('hvms-dealers', () =>
  NAMES.map((name, index) => ({ id: 7001 + index, name })),
);
