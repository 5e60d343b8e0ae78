import { Injectable } from '@angular/core';

const NAMES = ['showTools', 'forceShowModeToggle', 'forceConsumerMode', 'forceDealerMode'] as const;

export type ModeFlags = Record<(typeof NAMES)[number], boolean>;

/** The address that the page was opened with: the first navigation drops its query. */
const query = new URLSearchParams(location.search);

/** Display flags that an embedding page sets in the address. */
@Injectable({ providedIn: 'root' })
export class QueryParamModeFlags {
  readonly params = Object.fromEntries(
    NAMES.map((name) => [name, query.get(name) === 'true']),
  ) as ModeFlags;

  getQueryParams(): string {
    return `?${NAMES.map((name) => `${name}=${this.params[name]}`).join('&')}`;
  }
}
