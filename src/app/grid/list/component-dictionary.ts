import { InjectionToken, Provider, Type } from '@angular/core';
import type { ComponentDictionary } from '@app/ui/dialogs/dynamic-renderer.component';
import { BaseGridConnectedYmmtStore } from '../store/grid-connected-ymmt-store';
import { GridStore } from '../store/grid-store';
import { BaseListDataService } from './base-list-data-service';
import { GRID_COMPONENTS } from './grid-components';

export type { ComponentDictionary };

/** The components that a list's configuration calls by name. */
export const COMPONENT_DICTIONARY = new InjectionToken<ComponentDictionary>(
  'COMPONENT_DICTIONARY',
  {
    factory: () => GRID_COMPONENTS,
  },
);

export interface GridProviders {
  store: Type<GridStore>;
  dataService: Type<BaseListDataService>;
  /** The year, make, model and trim choices of lists that have these filters. */
  vehicles?: Type<BaseGridConnectedYmmtStore>;
  /** By the names that the list's configuration uses. */
  components?: ComponentDictionary;
}

/**
 * For the `providers` of a component that places a grid or a part of one: filters, cells and tiles
 * inject the list's services by the names of their bases.
 */
export function provideGrid(list: GridProviders): Provider[] {
  return [
    { provide: GridStore, useExisting: list.store },
    { provide: BaseListDataService, useExisting: list.dataService },
    { provide: COMPONENT_DICTIONARY, useValue: { ...GRID_COMPONENTS, ...list.components } },
    ...(list.vehicles ? [{ provide: BaseGridConnectedYmmtStore, useExisting: list.vehicles }] : []),
  ];
}
