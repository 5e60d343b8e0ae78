import { Signal, inject } from '@angular/core';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

/** The dealer wants to know why the vehicle came in before anything starts. */
export function isAttributionMissing(): Signal<boolean> {
  const newAppraisals = inject(NewAppraisalStateService);
  return newAppraisals.selectSignal(
    ({ attribution, attributionRequired }) =>
      !newAppraisals.hasValidAttribution(attribution, attributionRequired),
  );
}
