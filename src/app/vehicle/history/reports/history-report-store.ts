import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { UserScope } from '@app/core/state/user-scope';
import { whileSame } from '@app/core/utils/still';
import type { HistoryReport } from '@app/vehicle/record/model/history-report';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import {
  type AppraisalParticipant,
  AppraisalParticipants,
} from '@app/vehicle/record/store/appraisal-participants';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import type { Observable } from 'rxjs';

export interface HistoryReportState<Report> {
  /** The last report on the open appraisal's vehicle. */
  data: Report | null;
  /** A report has come, so the vehicle has a VIN. */
  hasVin: boolean;
  hasFailed: boolean;
  /** How often the user had the report asked for again. */
  retries: number;
}

const nothing = { data: null, hasVin: false, hasFailed: false, retries: 0 };

/**
 * Holds one provider's report. A bad one that follows the entry of the VIN marks the history as
 * bad; later ones leave it to the user.
 */
export abstract class HistoryReportStore<Report extends HistoryReport>
  extends BaseStore<HistoryReportState<Report>>
  implements AppraisalParticipant
{
  readonly retries = this.selectSignal(({ retries }) => retries);
  readonly hasFailed = this.selectSignal(({ hasFailed }) => hasFailed);
  readonly hasCome = this.selectSignal(({ hasVin }) => hasVin);

  private readonly appraisals = inject(AppraisalStore);
  private readonly tolvan = inject(TolvanService);
  private readonly vehicleHistory = inject(VehicleHistoryStateService);
  private vinWasJustAdded = false;

  constructor(
    private readonly slot: 'carfax' | 'autocheck',
    private readonly fetch: (vin: string) => Observable<Report>,
    private readonly isBad: (report: Report) => boolean,
  ) {
    super({ ...nothing });
    inject(UserScope).onEnd(() => this.reset());
    inject(AppraisalParticipants).register(slot, this);
  }

  vinSet(): void {
    this.vinWasJustAdded = true;
  }

  /** A VIN entered on the last appraisal says nothing about the next one. */
  reset(): void {
    this.vinWasJustAdded = false;
    this.setState({ ...nothing });
  }

  /** The badges above most appraisals ask, too: identical requests are one. */
  load(vin: string): void {
    this.fetch(vin)
      .pipe(whileSame(() => this.appraisals.getAppraisal().vin))
      .subscribe({
        next: (report) => this.take(report),
        error: (error: unknown) => {
          logError(error);
          this.fail(vin);
        },
      });
  }

  fail(vin: string): void {
    this.tolvan.forget(`${this.slot}/${vin}`);
    this.setState({ hasFailed: true });
  }

  tryAgain(): void {
    this.setState({ hasFailed: false, retries: this.state.retries + 1 });
  }

  /** The provider has answered, and knows nothing. */
  takeNone(): void {
    this.setState({ hasVin: true, hasFailed: false });
  }

  protected take(report: Report): void {
    if (this.vinWasJustAdded && this.isBad(report)) this.vehicleHistory.toggleBadVhr(1);
    this.vinWasJustAdded = false;
    this.setState({ data: report, hasVin: true, hasFailed: false });
  }
}
