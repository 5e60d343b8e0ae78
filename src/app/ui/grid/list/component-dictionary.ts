import { InjectionToken, Provider, Type } from '@angular/core';
import type { ComponentDictionary } from '@app/ui/dialogs/dynamic-renderer.component';
import { BaseGridConnectedYmmtStore } from '../store/grid-connected-ymmt-store';
import { GridStore } from '../store/grid-store';
import { BaseListDataService } from './base-list-data-service';

export type { ComponentDictionary };

/** The components that a list's configuration calls by name. */
export const COMPONENT_DICTIONARY = new InjectionToken<ComponentDictionary>(
  'COMPONENT_DICTIONARY',
  { factory: () => ({}) },
);

type LoadComponents = () => Promise<ComponentDictionary>;

const loadGridFilters: LoadComponents = async () =>
  (await import('./grid-components')).GRID_COMPONENTS;

/** Filters and their controls weigh much, and most visits open none: they load when drawn. */
export const FILTER_DICTIONARY = new InjectionToken<LoadComponents>('FILTER_DICTIONARY', {
  factory: () => loadGridFilters,
});

export interface GridProviders {
  store: Type<GridStore>;
  dataService: Type<BaseListDataService>;
  /** The year, make, model and trim choices of lists that have these filters. */
  vehicles?: Type<BaseGridConnectedYmmtStore>;
  /** By the names that the list's configuration uses. */
  components?: ComponentDictionary;
  /** The same for filters that needn't be there before their panel opens. */
  loadFilters?: LoadComponents;
}

/**
 * For the `providers` of a component that places a grid or a part of one: filters, cells and tiles
 * inject the list's services by the names of their bases.
 */
export function provideGrid(list: GridProviders): Provider[] {
  return [
    { provide: GridStore, useExisting: list.store },
    { provide: BaseListDataService, useExisting: list.dataService },
    { provide: COMPONENT_DICTIONARY, useValue: { ...list.components } },
    { provide: FILTER_DICTIONARY, useValue: () => loadFiltersOf(list) },
    ...(list.vehicles ? [{ provide: BaseGridConnectedYmmtStore, useExisting: list.vehicles }] : []),
  ];
}

async function loadFiltersOf({ loadFilters }: GridProviders): Promise<ComponentDictionary> {
  const [shared, own] = await Promise.all([loadGridFilters(), loadFilters?.()]);
  return { ...shared, ...own };
}
