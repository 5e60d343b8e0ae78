/*
 * Translates the search controls of the grid into the flat parameters of a list request. Some
 * filters hold several values that are told apart by position alone, so their order must stay as
 * it is stored. `getFilters` takes the date column and the source names from helpers beside it,
 * while sort direction and column ids are worked out from the sorting and the shown columns.
 */
import { periodOf } from '@app/appraisal/reports/model/time-ranges';
import { unique } from '@app/core/utils/lists';
import { joinNonEmpty } from '@app/core/utils/texts';
import {
  GenericFilter,
  SearchControls,
  SortInstruction,
  SortInstructionUtils,
  SortingDirection,
} from '@app/ui/grid/model/search';
import { AppraisalListColumn } from '@app/vehicle/rows/columns';
import { AgeDateType, AppraisalListFilter } from '../model/filters';
import { AppraisalListSearchParams } from '../model/search-params';

const { _booleanValue, _joinedValues, _numberValue, _stringValue, _stringValues } = GenericFilter;

/** Lead sources that the back ends keep under several names. */
const alikeSources: Record<string, string[]> = {
  traderev: ['traderev', 'traderrev', 'TradeRev'],
  serviceLane: ['service drive', 'serviceLane'],
};

/** The filter record of a list request. */
export function getFilters(controls: SearchControls): AppraisalListSearchParams {
  const { filters, searchTerm } = controls;
  // The place skipped here holds the date type, which `extractDateColumn` reads.
  const [timeSelect = null, , start = null, end = null] = _stringValues(
    AppraisalListFilter.AGE,
    filters,
  );
  const [yearMin = null, yearMax = null] = _stringValues(AppraisalListFilter.YEAR, filters);
  const mileage = GenericFilter._numberRange(AppraisalListFilter.MILEAGE, filters);
  // Both share one filter: a second value of '3' becomes the status 3, and an absent or empty one
  // becomes null instead of NaN.
  const [disposition, outcome] = _stringValues(AppraisalListFilter.DISPOSITION, filters);
  const source = _stringValue(AppraisalListFilter.ATTRIBUTION_SOURCE, filters);
  return AppraisalListSearchParams.create({
    timeSelect,
    ...periodOf(timeSelect, start, end),
    dateColumn: extractDateColumn(controls),
    search: searchTerm ?? '',
    archived: _booleanValue(AppraisalListFilter.ARCHIVED, filters),
    showCRM: _booleanValue(AppraisalListFilter.SHOW_CRM_ONLY, filters),
    serviceLane: _booleanValue(AppraisalListFilter.SERVICE_LANE, filters),
    // The filter includes what the request hides.
    lumbra: !_booleanValue(AppraisalListFilter.LUMBRA, filters),
    salesPersonId: _numberValue(AppraisalListFilter.SALES_ASSOCIATE, filters),
    dealer_id: _numberValue(AppraisalListFilter.DEALERSHIP, filters),
    group_id: _numberValue(AppraisalListFilter.DEALERSHIP_GROUP, filters),
    appraisalDisposition: disposition ?? null,
    appraisalStatus: outcome ? Number.parseInt(outcome, 10) : null,
    origin: _stringValues(AppraisalListFilter.ORIGIN, filters).filter((id) => id !== null),
    attributionSource: buildCommaSeparatedAlikeSources(source),
    yearMin,
    yearMax,
    // From 0 on includes those without a reading.
    odometerMin: mileage.min || null,
    odometerMax: mileage.max,
    make: _joinedValues(AppraisalListFilter.MAKE, filters),
    model: _joinedValues(AppraisalListFilter.MODEL, filters),
    tags: _joinedValues(AppraisalListFilter.TAGS, filters),
  });
}

export function extractDateColumn({ filters }: SearchControls): 'appraisal_date' | 'update_date' {
  const [, dateType] = _stringValues(AppraisalListFilter.AGE, filters);
  // A missing date type also selects the update date.
  return dateType === AgeDateType.CREATED ? 'appraisal_date' : 'update_date';
}

/** A source with every name that it goes by. */
export function buildCommaSeparatedAlikeSources(source: string | null): string | null {
  // 'serviceLane' gives 'service drive,serviceLane': the source is added to its own group, and
  // `unique` drops the repetition. An unlisted source stands alone, and without a source the empty
  // text becomes null.
  return joinNonEmpty(unique([...(alikeSources[source ?? ''] ?? []), source]), ',') || null;
}

export function getSortDir(sorting: readonly SortInstruction[]): 0 | 1 {
  return SortInstructionUtils.firstDirection(sorting) === SortingDirection.Descending ? 1 : 0;
}

/** The ids of the columns whose values a page of rows must carry. */
export function getColunns(displayedColumnIds: readonly string[]): string {
  const { SELECTION_CHECKBOX, DEALER_LOCATION, DEALERSHIP, MOBILE_ROW, SOURCE, HISTORY } =
    AppraisalListColumn;
  // One column stands for the whole row on a phone, so source and history must be asked for by
  // name.
  const isPhone = displayedColumnIds.includes(MOBILE_ROW);
  // The two dealer columns are requested even when hidden; `unique` keeps them from being listed
  // twice when they are shown.
  return unique([
    ...displayedColumnIds.filter((id) => id !== SELECTION_CHECKBOX),
    DEALER_LOCATION,
    DEALERSHIP,
    ...(isPhone ? [SOURCE, HISTORY] : []),
  ]).join();
}
