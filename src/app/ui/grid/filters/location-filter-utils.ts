import { Country } from '@app/core/common/country';

export type FilterCountry = 'US' | 'CA' | 'ALL';

const ALL_RADIUS = 5000;

/** Radii are stored in miles; Canadian dealers see them as these round numbers of kilometers. */
const kilometersByMiles: Record<number, number> = { 30: 50, 50: 80, 100: 160, 200: 320 };

export const LocationFilterUtils = {
  /** The radius that stands for any distance. */
  ALL_RADIUS,
  RADII: [30, 50, 100, 200],

  filterCountryOfDealer(country: number | null | undefined): FilterCountry {
    if (country === Country.USA) return 'US';
    return country === Country.CANADA ? 'CA' : 'ALL';
  },

  backEndCountryCode(country: string | number | null | undefined): 'USA' | 'CAN' | null {
    if (country === 'US' || country === Country.USA) return 'USA';
    return country === 'CA' || country === Country.CANADA ? 'CAN' : null;
  },

  /** The number a user sees for a stored radius; null for any distance. */
  shownRadius(miles: number, isCanadaUser: boolean): number | null {
    if (!(miles > 0) || miles === ALL_RADIUS) return null;
    return isCanadaUser ? (kilometersByMiles[miles] ?? miles) : miles;
  },
};
