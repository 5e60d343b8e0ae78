import { Injectable } from '@angular/core';

const NAMES = ['showTools', 'forceShowModeToggle', 'forceConsumerMode', 'forceDealerMode'] as const;

export type ModeFlags = Record<(typeof NAMES)[number], boolean>;

/** Of the address that the page was opened with: the first navigation drops it, a login brings it back. */
const firstQuery = location.search;

/** Display flags that an embedding page sets in the address. */
@Injectable({ providedIn: 'root' })
export class QueryParamModeFlags {
  readonly params = Object.fromEntries(
    NAMES.map((name) => [name, [firstQuery, location.search].some((query) => asks(query, name))]),
  ) as ModeFlags;

  getQueryParams(): string {
    return `?${NAMES.map((name) => `${name}=${this.params[name]}`).join('&')}`;
  }
}

const asks = (query: string, name: string) => new URLSearchParams(query).get(name) === 'true';
