import { numberDisplay, round } from '@app/core/utils/numbers';

interface WithDistance {
  auction_distance?: number | null;
  auction_distance_units?: string | null;
}

/** How far away the auction is, with and without the unit. */
export function distanceDisplays({ auction_distance, auction_distance_units }: WithDistance) {
  const distanceDisplay = numberDisplay(round(auction_distance));
  const isComplete = distanceDisplay !== null && !!auction_distance_units;
  return {
    distanceDisplay,
    distanceDisplayWithUnits: isComplete ? `${distanceDisplay} ${auction_distance_units}` : null,
  };
}
