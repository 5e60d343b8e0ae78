import { environment } from '@app/core/platform/environment';

/** The back ends by the prefix that stands for their base URL, in the order in which they are tried. */
const SERVICES = [
  ['brontide:', environment.brontide.baseApiUrl],
  ['tolvan:', environment.tolvan.baseApiUrl],
  ['vexa:', environment.vexa.baseUrl],
  ['nimbrel:', environment.nimbrel.baseUrl],
] as const;

export interface CacheGroup {
  readonly name: string;
  /** Milliseconds for which a kept reply answers. */
  readonly maxAge: number;
  readonly filters: readonly CacheFilter[];
}

/**
 * Picks requests and kept replies: a piece of the address, with or without a service prefix; an
 * expression; a group of the table; or, for requests alone, an address with a method.
 */
export type CacheFilter =
  string | RegExp | { readonly name: string } | { readonly url: string; readonly method: string };

/** What a filter looks at. A kept reply has no method. */
export interface CacheTarget {
  readonly url: string;
  readonly method?: string;
}

export const CACHE_GROUPS: readonly CacheGroup[] = [
  { name: 'credentials', maxAge: Infinity, filters: ['vexa:/api/auth/login'] },
  { name: 'marketcheck', maxAge: Infinity, filters: ['brontide:/api/marketcheck'] },
  {
    name: 'vehicle',
    maxAge: Infinity,
    filters: [
      'tolvan:/years',
      'tolvan:/makesByYear/',
      'tolvan:/models/',
      'tolvan:/styles/',
      'tolvan:/vehicle/',
      'tolvan:/vehicleByVIN/',
      'tolvan:/vins/',
      'tolvan:/vehicletrims/',
    ],
  },
  // From the opening of a vehicle until its price bar shows.
  { name: 'pricebar', maxAge: 3_000, filters: ['vexa:/api/auth/pricebar/'] },
  {
    name: 'automationFilters',
    maxAge: 60_000,
    filters: [/\/api\/marketplace\/automation\/(selling|buying|inventory)\/filters\//],
  },
  {
    name: 'pricing',
    maxAge: 8_640_000,
    filters: [
      'tolvan:/mmr/',
      'tolvan:/nada/',
      'tolvan:/states',
      'tolvan:/kbb/',
      'tolvan:/idws/',
      'tolvan:/blackbook/',
    ],
  },
  {
    name: 'appraisal',
    maxAge: 600_000,
    filters: [
      { url: 'tolvan:/quorprice/appraisal', method: 'GET' },
      'tolvan:/chromedata/',
      'tolvan:/autocheck/',
      'tolvan:/carfax/',
      'tolvan:/monroney/',
      'tolvan:/condition/report/',
      'brontide:/api/marketplace/listing/appraisal',
    ],
  },
];

export function matchesFilter(
  filter: CacheFilter,
  target: CacheTarget,
  groups: readonly CacheGroup[],
): boolean {
  if (typeof filter === 'string') return holdsAddress(target.url, filter);
  if (filter instanceof RegExp) return target.url.search(filter) >= 0;
  if ('method' in filter) {
    return filter.method === target.method && holdsAddress(target.url, filter.url);
  }
  return groups.some((group) => group.name === filter.name && matchesGroup(group, target, groups));
}

export function matchesGroup(
  group: CacheGroup,
  target: CacheTarget,
  groups: readonly CacheGroup[],
): boolean {
  return group.filters.some((filter) => matchesFilter(filter, target, groups));
}

/** Writes an address with the prefix of its service, as filters have it. */
export function toPrefixForm(url: string): string {
  const service = SERVICES.find(([, baseUrl]) => url.startsWith(baseUrl));
  return service ? service[0] + url.slice(service[1].length) : url;
}

function holdsAddress(url: string, fragment: string): boolean {
  const service = SERVICES.find(([prefix]) => fragment.startsWith(prefix));
  const address = service ? service[1] + fragment.slice(service[0].length) : fragment;
  return url.toLowerCase().includes(address.toLowerCase());
}
