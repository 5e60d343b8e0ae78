import { CacheEntries } from './cache-entry';

/** What a phone shell that embeds the page hands over: kept replies, and values for the general cache. */
export interface NativeHostCache {
  request?: CacheEntries;
  [key: string]: unknown;
}

/** The shell's cache, once it has called the page's `setBrontideCache`. */
export function hostCache(): NativeHostCache | undefined {
  const page = globalThis as { getBrontideCache?: () => NativeHostCache | null | undefined };
  return page.getBrontideCache?.() ?? undefined;
}
