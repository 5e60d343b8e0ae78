import type { QueryParams } from '@app/core/session/http/request';
import { type DistanceUnit, convertReading } from '@app/core/utils/numbers';
import { LocationFilterUtils } from '@app/ui/grid/filters/location-filter-utils';
import { FiltersMap, GenericFilter } from '@app/ui/grid/model/search';
import {
  WIDEST_GRADE_RANGE,
  WIDEST_ODOMETER_RANGE,
} from '../grids/auction-vehicles-filter-factory';
import { AuctionGridFilterId as Id } from '../model/codes';
import { AuctionSimilarVehicleSearchControls } from '../model/similar-vehicles';

/** An end at its widest is left out: it would exclude vehicles of which nothing is known. */
function narrowed(id: string, filters: FiltersMap, widest: readonly number[]) {
  const { min, max } = GenericFilter._numberRange(id, filters);
  return { min: min === widest[0] ? null : min, max: max === widest[1] ? null : max };
}

/** The filters of a list of auction vehicles as the back end takes them. Mileages are typed in `unit`. */
export function vehicleFilterParams(filters: FiltersMap, unit: DistanceUnit): QueryParams {
  const run = GenericFilter._stringRange(Id.RUN, filters);
  const years = GenericFilter._stringRange(Id.YEAR, filters);
  const grade = narrowed(Id.GRADE, filters, WIDEST_GRADE_RANGE);
  const mileage = narrowed(Id.ODOMETER, filters, WIDEST_ODOMETER_RANGE);
  const [radius = null, country = null, code = null] = GenericFilter._stringValues(
    Id.LOCATION,
    filters,
  );
  return {
    lane_number: GenericFilter._stringValue(Id.LANE, filters),
    run_min: run.min,
    run_max: run.max,
    year_min: years.min,
    year_max: years.max,
    make: GenericFilter._joinedValues(Id.MAKE, filters),
    model: GenericFilter._joinedValues(Id.MODEL, filters),
    grade_min: grade.min,
    grade_max: grade.max,
    mileage_min: convertReading(mileage.min, unit, 'mi'),
    mileage_max: convertReading(mileage.max, unit, 'mi'),
    operated_by: GenericFilter._joinedValues(Id.COMPANY, filters),
    country: LocationFilterUtils.backEndCountryCode(country),
    postal_code: radius && code,
    radius: code && radius,
    guid: wantedGuids(filters).join() || null,
  };
}

/** The vehicle that a link names counts until the user looks for similar ones himself. */
function wantedGuids(filters: FiltersMap): string[] {
  const similar = GenericFilter._stringValue(Id.SIMILAR_VEHICLES, filters);
  if (similar) {
    const { parseFromString, selectedGuids } = AuctionSimilarVehicleSearchControls;
    return selectedGuids(parseFromString(similar));
  }
  const guid = GenericFilter._stringValue(Id.GUID, filters);
  return guid ? [guid] : [];
}
