/*
 * Builds the parameters of a market search from the vehicle, the place, and the filters, sorting
 * and page of a list. `buildMarketQuery` gathers them, leaving ranges and options to small
 * helpers, and drops the parameters that came out as null. `toPlotQuery` then takes such a query
 * and widens it from one page to the points of a plot. Nothing here keeps state or changes its
 * arguments.
 */
import type { QueryParams } from '@app/core/session/http/request';
import { kilometersToMiles } from '@app/core/utils/numbers';
import { withoutNilValues } from '@app/core/utils/records';
import { LocationFilterUtils } from '@app/ui/grid/filters/location-filter-utils';
import { GenericFilter, GridUtils, type SearchControls } from '@app/ui/grid/model/search';
import {
  DEFAULT_PRICE_RANGE,
  DOM_RANGE_MAX,
  DOM_RANGE_MIN,
  LocalMarketFilterId as Id,
  LocalMarketOptionFacets,
} from '../grid/local-market-ids';
import type { VehicleSearchControls } from './search-controls';

export const DEFAULT_SORT_KEY = 'dist';
/** More points say nothing more. */
const PLOT_ROWS = 1000;

export interface MarketQuestion {
  /** The open vehicle's own number, when it is complete. */
  vins: string | null;
  /** Else a pattern for the vehicles of its trim. */
  vin: string | null;
  year: number | string | null | undefined;
  place: VehicleSearchControls;
  controls: SearchControls;
  /** The user's mileage filter counts in kilometers. */
  isMetric: boolean;
}

/**
 * The lower end comes first, and null marks an open end.
 */
type Ends = readonly (number | string | null)[];

/** The market data's search for what a list shows. */
export function buildMarketQuery(question: MarketQuestion): QueryParams {
  const { vin, vins, year, place, controls } = question;
  const { filters, sorting, pagination } = controls;
  // The coordinates and the radius are sent together or not at all, since the value for all
  // locations is a marker and no real distance.
  const isEverywhere = place.radius === LocationFilterUtils.ALL_RADIUS;
  const isOn = (id: string) => GenericFilter._booleanValue(id, filters) === true;
  // Empty and null values are dropped so that joining the rest leaves no stray commas.
  const values = (id: string) => GenericFilter._stringValues(id, filters).filter(Boolean);
  // The first instruction alone decides the direction, which is ascending when there is none.
  const [sortInstruction] = sorting;
  // Null means that a parameter isn't sent, while an empty text such as `trim` stays in the query.
  // The order matters around the spread options: they would replace a parameter of the same name
  // above them, but not the ones below.
  return withoutNilValues({
    vin,
    vins,
    match: 'make,model,trim',
    latitude: isEverywhere ? null : place.location?.latitude,
    longitude: isEverywhere ? null : place.location?.longitude,
    radius: isEverywhere ? null : place.radius,
    country: place.country,
    car_type: isOn(Id.NEW_VEHICLE) ? null : 'used',
    sort_by: GridUtils.getSortCol(sorting, DEFAULT_SORT_KEY),
    sort_order: sortInstruction?.direction ?? 'asc',
    start: pagination.pageIndex * pagination.pageSize,
    rows: pagination.pageSize,
    year: [year, ...values(Id.ADJACENT_YEARS)].filter(Boolean).join(),
    trim: values(Id.TRIM).join(),
    miles_range: milesRange(question),
    base_exterior_color: values(Id.COLOR).join(),
    price_range: priceRange(controls),
    dom_active_range: daysRange(controls),
    carfax_clean_title: isOn(Id.CLEAN_TITLE) ? 'true' : null,
    carfax_1_owner: isOn(Id.ONE_OWNER) ? 'true' : null,
    ...optionsByField(values(Id.OPTIONS)),
    facets: LocalMarketOptionFacets.join(),
    range_facets: '',
    stats: 'price,miles,dom_active',
  });
}

/** All that the list finds, on whatever page it stands. */
export function toPlotQuery(query: QueryParams): QueryParams {
  // Takes the facets and statistics out and keeps the filters, place and sorting, so the plot
  // covers the same search as the list.
  const { facets: _facets, range_facets: _ranges, stats: _stats, ...rest } = query;
  return { ...rest, start: 0, rows: PLOT_ROWS, plot: true };
}

/** An open end stays open. */
function rangeText(ends: Ends): string | null {
  // Compares with null because 0 is a real end: 20000 and null give "20000-", and two open ends
  // give null.
  return ends.some((end) => end !== null) ? ends.map((end) => end ?? '').join('-') : null;
}

function milesRange({ controls, isMetric }: MarketQuestion): string | null {
  const { min, max } = GenericFilter._numberRange(Id.MILEAGE, controls.filters);
  // From 0 up to an open end is no restriction, so no range is sent. 0 to 60000 passes this test
  // and gives "0-60000".
  if (!min && max === null) return null;
  // The market counts in miles, so the ends of a metric user are converted and rounded to whole
  // miles; an open end stays null.
  const toMiles = (value: number | null) =>
    value !== null && isMetric ? Math.round(kilometersToMiles(value)) : value;
  return rangeText([toMiles(min), toMiles(max)]);
}

/** Vehicles without a price are found only when no range is asked for. */
function priceRange({ filters }: SearchControls): string | null {
  const { min, max } = GenericFilter._numberRange(Id.PRICE, filters);
  const [lowest, highest] = DEFAULT_PRICE_RANGE;
  // Both ends at their defaults count as a filter that isn't set. The default range is then sent
  // only to shut out vehicles without a price.
  if (min === lowest && max === highest) {
    const isPriceRequired = GenericFilter._booleanValue(Id.EXCLUDE_UNPRICED_VEHICLES, filters);
    return isPriceRequired ? rangeText(DEFAULT_PRICE_RANGE) : null;
  }
  // Equal ends are sent as one number, 15000 for 15000 to 15000. Without the null test, two open
  // ends would become the text "null".
  return min !== null && min === max ? String(min) : rangeText([min, max]);
}

function daysRange({ filters }: SearchControls): string {
  const ends = GenericFilter._stringValues(Id.DOM, filters);
  // Gives an empty text and not null, so the parameter stays in the query without a range.
  if (ends.length < 2) return '';
  const [from, to] = ends;
  // Open ends are filled in here, unlike in the other ranges: "30" and null give "30-5000".
  return `${from ?? DOM_RANGE_MIN}-${to ?? DOM_RANGE_MAX}`;
}

/** "drivetrain|AWD" and "drivetrain|4WD" ask for drivetrain=AWD,4WD. */
function optionsByField(options: readonly (string | null)[]): Record<string, string> {
  const byField: Record<string, string> = {};
  for (const option of options) {
    // Only the first bar separates field and value. Later ones belong to the value and are put
    // back, so "a|b|c" gives the field "a" and the value "b|c".
    const [field = '', ...item] = (option ?? '').split('|');
    const value = item.join('|');
    byField[field] = byField[field] ? `${byField[field]},${value}` : value;
  }
  return byField;
}
