import { InjectionToken, Provider, Type } from '@angular/core';
import type { ComponentDictionary } from '@app/ui/dialogs/dynamic-renderer.component';
import { GridStore } from '../store/grid-store';

export type { ComponentDictionary };

/** The components that a list's configuration calls by name. */
export const COMPONENT_DICTIONARY = new InjectionToken<ComponentDictionary>('COMPONENT_DICTIONARY');

/**
 * For the `providers` of a component that places a grid or a part of one: the list's store, which
 * its filters and cells inject as `GridStore`, and the components that its configuration names.
 */
export function provideGrid(
  store: Type<GridStore>,
  components: ComponentDictionary = {},
): Provider[] {
  return [
    { provide: GridStore, useExisting: store },
    { provide: COMPONENT_DICTIONARY, useValue: components },
  ];
}
