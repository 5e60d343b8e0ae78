import { assertRequired } from '@app/core/utils/values';
import { GenericFilter, SearchControls } from '@app/ui/grid/model/search';
import { AppraisalListFilter } from '../model/filters';

/** One record of controls is stored for all lists: it counts for the list that it was stored for. */
export function listTypeDiffersFromDefaults(
  stored: Partial<SearchControls> | null | undefined,
  defaults: SearchControls,
): boolean {
  assertRequired(defaults, 'defaultControls is required.');
  assertRequired(defaults.filters, 'defaultControls.filters is required.');
  const { LIST_TYPE } = AppraisalListFilter;
  return (
    !!stored?.filters &&
    !GenericFilter._valuesMatchForId(LIST_TYPE, stored.filters, defaults.filters)
  );
}
