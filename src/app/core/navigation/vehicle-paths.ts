import { OpenVehicle } from './open-vehicle';

const VEHICLE_BASE =
  /^\/?((?:appraisal|inventory|marketplace-automation\/(?:selling|buying)\/inventory)\/[^/?#]+)/;

const INVENTORY_PREFIX = {
  inventory: 'inventory/',
  maSelling: 'marketplace-automation/selling/inventory/',
  maBuying: 'marketplace-automation/buying/inventory/',
};

/** The path of the vehicle's own page, without a leading slash. */
export function vehicleBasePath(vehicle: OpenVehicle): string {
  return vehicle.kind === 'appraisal'
    ? `appraisal/${vehicle.id}`
    : `${INVENTORY_PREFIX[vehicle.kind]}${vehicle.vin}`;
}

/** The vehicle's own page above any of its sub-pages; null for an address of no vehicle. */
export function vehicleBaseOfUrl(url: string): string | null {
  return VEHICLE_BASE.exec(url)?.[1] ?? null;
}

const LISTS: Record<string, string> = {
  appraisal: '/report/active',
  inventory: '/inventory-list',
};

/** Another dealership has other vehicles and buying rules: its list stands in for a page of one. */
export function listInsteadOfRecord(url: string): string {
  const automation = /^\/marketplace-automation\/(selling|buying)\/inventory\//.exec(url);
  if (automation) return `/marketplace-automation/lists/${automation[1]}`;
  const rules = /^(\/marketplace-automation\/rules-engine)\/rule\/v\d\/\d/.exec(url);
  if (rules) return `${rules[1]}/rules/active`;
  return LISTS[url.split(/[/?#]/)[1] ?? ''] ?? url;
}
