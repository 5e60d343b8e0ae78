import { convertReading, type DistanceUnit, numberDisplay, round } from '@app/core/utils/numbers';

interface WithDistance {
  auction_distance?: number | null;
  auction_distance_units?: string | null;
}

const isUnit = (text: unknown): text is DistanceUnit => text === 'mi' || text === 'km';

/** How far away the auction is, with and without the unit, which is that of whoever looks. */
export function distanceDisplays(
  { auction_distance, auction_distance_units: given }: WithDistance,
  wanted: DistanceUnit,
) {
  const distance = isUnit(given)
    ? convertReading(auction_distance, given, wanted)
    : round(auction_distance);
  const distanceDisplay = numberDisplay(distance);
  const unit = isUnit(given) ? wanted : given;
  return {
    distanceDisplay,
    distanceDisplayWithUnits: distanceDisplay && unit ? `${distanceDisplay} ${unit}` : null,
  };
}
