import type { QueryParams } from '@app/core/session/http/request';
import { toStringOrNull } from '@app/core/utils/texts';
import { urlQueryParams } from '@app/core/utils/urls';
import {
  MaFilterParam as Param,
  type MaOfferStates,
} from '@app/trade/automated-offers/model/codes';
import type { GridConfig } from '@app/ui/grid/model/config';
import { GenericFilter, GridUtils, MaybeFilters, SearchControls } from '@app/ui/grid/model/search';

/** Which page of which order, and the search text. Empty entries are left out of the request. */
export const pageQuery = ({ pagination, sorting, searchTerm }: SearchControls): QueryParams => ({
  limit: pagination.pageSize,
  offset: pagination.recordIndex,
  ordering: GridUtils.getDjangoSorting(sorting),
  search: searchTerm || null,
});

/** The filters that the lists share; a list without one of them sends nothing for it. */
export const vehicleQuery = (filters: MaybeFilters): QueryParams => ({
  ...rangeQuery('inventory_days', Param.DOI, filters),
  ...rangeQuery('year', Param.YEAR, filters),
  make: GenericFilter._joinedValues(Param.MAKE, filters),
  model: GenericFilter._joinedValues(Param.MODEL, filters),
});

export function rangeQuery(name: string, filterId: string, filters: MaybeFilters): QueryParams {
  const [min, max] = GenericFilter._values(filterId, filters);
  return { [`${name}_min`]: toStringOrNull(min), [`${name}_max`]: toStringOrNull(max) };
}

export const offersQuery = (controls: SearchControls): QueryParams => ({
  state: GenericFilter._joinedValues(Param.OFFER_STATUS, controls.filters),
  ...rangeQuery('offer_percentage', Param.OFFER_PERCENTAGE, controls.filters),
  ...vehicleQuery(controls.filters),
  ...pageQuery(controls),
});

const ALL = 'all';
/** What a link to a list of offers takes along, for those in all states. */
export const ALL_OFFERS = { exactListFilters: true, [Param.OFFER_STATUS]: ALL };

/** Other pages link to the offers in one state, or to all of them. */
export function linkedOffers(
  url: string,
  states: readonly MaOfferStates[],
): GridConfig['linkedFilters'] {
  const wanted = urlQueryParams(url)[Param.OFFER_STATUS];
  const chosen = states.filter((state) => state === wanted);
  return chosen.length || wanted === ALL ? { [Param.OFFER_STATUS]: chosen } : null;
}
