import type { VehicleColor } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';

const UNKNOWN_COLOR_ID = 1;

export const isUnknownColor = ({ id }: VehicleColor): boolean => sameId(id, UNKNOWN_COLOR_ID);

/** A key: names from the back end are their own, and those without a text show as they are. */
export const colorName = (color: VehicleColor): string | null | undefined =>
  isUnknownColor(color) ? 'unknown' : color.color;
