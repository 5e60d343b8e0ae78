/*
 * Writes a grid store's controls, current and default filter values, state and config to the
 * console, between two marker lines.
 */
import { FiltersMap, SearchControls } from '../model/search';
import type { GridStore } from './grid-store';

const LINE = '--------LOG CONTROLS--------------';

/** For whoever looks for the reason why a list shows what it does. */
export function logGrid({ state, defaultSearchControls, gridConfig }: GridStore): void {
  // As text, the values stay what they were at the moment of logging, and the two lines can be
  // compared directly.
  const valuesOf = (filters?: FiltersMap) =>
    JSON.stringify(SearchControls.extractFilterValuesDict(filters));
  console.log(LINE);
  console.log('controls', state.controls);
  console.log('filter values', valuesOf(state.controls.filters));
  console.log('default filter values', valuesOf(defaultSearchControls?.filters));
  console.log('state', state);
  console.log('config', gridConfig);
  console.log(LINE);
}
