import type { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { type Observable, filter, skip } from 'rxjs';

/** Each VIN that the open appraisal gets from now on. */
export function newOpenVin$(store: AppraisalStore): Observable<string> {
  const vin$ = store.select$(({ appraisal }) => appraisal?.vin);
  return vin$.pipe(
    skip(1),
    filter((vin) => !!vin),
  ) as Observable<string>;
}
