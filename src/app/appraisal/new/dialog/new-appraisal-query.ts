import { VIN_LENGTH, cleanVin } from '@app/core/platform/vin';
import { omitKeys } from '@app/core/utils/records';

export interface NewAppraisalQuery {
  vin?: string;
  /** An empty one stands for the first trim. */
  trim?: string;
  mileage?: string;
  gid?: string;
  attribution?: string;
  fromPostmessage?: string;
  resetListRoute?: string;
}

/** Links are put together from records in which a value may be missing. */
const MISSING = ['null', 'undefined'];

export function newAppraisalQuery(
  params: Readonly<Record<string, string>>,
): NewAppraisalQuery & Record<string, string | undefined> {
  return Object.fromEntries(
    Object.entries(params).filter(
      ([key, value]) => !MISSING.includes(value) && (value !== '' || key === 'trim'),
    ),
  );
}

/** What a link says of a vehicle is true of that vehicle alone, not of the next one typed in. */
export function newAppraisalQueryFor(vin: string, params: Readonly<Record<string, string>>) {
  const query = newAppraisalQuery(params);
  if (!query.vin || cleanVin(query.vin).slice(0, VIN_LENGTH) === vin) return query;
  return omitKeys(query, ['trim', 'mileage', 'gid', 'fromPostmessage']);
}
