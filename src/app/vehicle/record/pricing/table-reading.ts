import { Country } from '@app/core/common/country';
import { isValidZipForCountry } from '@app/core/common/patterns';
import { milesToKilometers, round } from '@app/core/utils/numbers';
import type { Appraisal } from '../model/appraisal';

/** Its tables are those of its dealership's country, which the postal code at the end of the address tells. */
export function hasCanadianTables({ dealer_address }: Appraisal, isCanadaUser: boolean): boolean {
  const code = dealer_address?.split(', ').at(-1);
  return isCanadaUser
    ? !isValidZipForCountry(code, Country.USA)
    : isValidZipForCountry(code, Country.CANADA);
}

/** The odometer in the unit of the vehicle's tables, which is the country's. */
export function tableReading({ odometer, is_miles }: Appraisal, isCanadaUser: boolean): number {
  const reading = odometer ?? 0;
  return is_miles && isCanadaUser ? round(milesToKilometers(reading)) : reading;
}
