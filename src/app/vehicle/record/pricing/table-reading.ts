import { milesToKilometers, round } from '@app/core/utils/numbers';
import type { Appraisal } from '../model/appraisal';

/** The odometer in the unit of the vehicle's tables, which is the country's. */
export function tableReading({ odometer, is_miles }: Appraisal, isCanadaUser: boolean): number {
  const reading = odometer ?? 0;
  return is_miles && isCanadaUser ? round(milesToKilometers(reading)) : reading;
}
