/*
 * Fetches the Kestrin report for the open appraisal, holds it as state, and opens the modals that
 * show it. A fetch picks its lookup from what the appraisal has, then writes the reply or a
 * failure flag into the state. Showing the report reads that state and requests nothing, so a
 * fetch has to have succeeded first. The single subscription is shared by fetch and reset, and the
 * end of the user scope also triggers a reset.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { type CorvaskReport, VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { UserScope } from '@app/core/state/user-scope';
import { AppraisalParticipants } from '@app/vehicle/record/store/appraisal-participants';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import type { Subscription } from 'rxjs';
import type { CorvaskReportState } from './types';

/** The Kestrin report on the open appraisal's vehicle. */
@Injectable({ providedIn: 'root' })
export class CorvaskStateService extends BaseStore<CorvaskReportState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vehicleService = inject(VehicleService);
  private readonly modals = inject(BrontideModalsService);

  private request?: Subscription;

  constructor() {
    super({ response: null, hasReport: null });
    inject(UserScope).onEnd(() => this.reset());
    inject(AppraisalParticipants).register('corvask', this);
  }

  /** Only the reply to the newest request counts, and only while its appraisal is open. */
  fetchKestrinReport(): void {
    const { id, vin, obd2 } = this.appraisalStore.getAppraisal();
    // A report id goes before the VIN: with both present the lookup is by id. With neither, no
    // request is made.
    const hasReportId = !!obd2?.kestrin_report_id;
    if (!id || (!vin && !hasReportId)) return;

    const scanned = { id, vin: vin ?? '', obd2 };
    const reply$ = hasReportId
      ? this.vehicleService.getCorvaskReportByReportId(scanned)
      : this.vehicleService.getCorvaskReportByVin(scanned);
    this.request?.unsubscribe();
    // Only the flag is cleared here, so the former report is not blanked while the new request
    // runs.
    this.setState({ hasFailed: false });
    this.request = reply$.pipe(this.appraisalStore.whileOpen(id)).subscribe({
      next: (response) => this.setState({ response, hasReport: this.responseHasReport(response) }),
      error: (error: unknown) => {
        logError(error);
        this.setState({ hasFailed: true });
      },
    });
  }

  showReport(): void {
    const { response } = this.state;
    const html = response?.data?.html;
    if (response?.status === 0 && html) this.modals.setOne('corvaskModal', { visible: true, html });
  }

  showSetupInfo(): void {
    this.modals.setOne('corvaskSetupInfoModal', { visible: true });
  }

  responseHasReport({ status }: CorvaskReport): boolean {
    // Wider than the test in showReport: a status of 2 gives true here, while the modal opens for
    // status 0 with some html.
    return status !== 1;
  }

  reset(): void {
    this.request?.unsubscribe();
    this.setState({ response: null, hasReport: null, hasFailed: false });
  }
}
