import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { ObdMessageStateService } from '@app/vehicle/scanner/obd-message-state.service';
import { type Observable, switchMap } from 'rxjs';

/** Opens the appraisal that a page names, and sets the page up for it once it has loaded. */
export function followAppraisal(id$: Observable<number | null | undefined>): void {
  const dataService = inject(AppraisalDataService);
  const obdMessages = inject(ObdMessageStateService);
  dataService.appraisalAndVehicleLoaded$
    .pipe(takeUntilDestroyed())
    .subscribe(() => obdMessages.initialize());
  // After a reload the page is there before the services that start with the login.
  dataService.initializationCompleted$
    .pipe(
      switchMap(() => id$),
      takeUntilDestroyed(),
    )
    .subscribe((id) => {
      if (id) void dataService.loadAppraisalAndVehicle(id);
    });
}
