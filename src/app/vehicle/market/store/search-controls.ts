import type { FilterCountry } from '@app/ui/grid/filters/location-filter-utils';

export interface SearchLocation {
  latitude: number;
  longitude: number;
  name: string;
}

/** Where the market is searched: one for the whole application, kept for the user. */
export interface VehicleSearchControls {
  location: SearchLocation | null;
  /** Miles, for Canadian dealerships too; 5000 stands for all locations. */
  radius: number;
  country: FilterCountry;
  /** Chosen there: another dealership begins around its own place. */
  dealerId?: number;
}

/** Without a place nothing can be searched for, and zero degrees is what a failed look-up leaves. */
export function areValidControls(value: unknown): value is VehicleSearchControls {
  const { location } = (value ?? {}) as Partial<VehicleSearchControls>;
  return [location?.latitude, location?.longitude].every(
    (degrees) => typeof degrees === 'number' && Number.isFinite(degrees) && degrees !== 0,
  );
}
