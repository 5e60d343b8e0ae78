import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import type { HistoryReport } from '@app/vehicle/record/model/history-report';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import {
  type AppraisalParticipant,
  AppraisalParticipants,
  type ParticipantSlot,
} from '@app/vehicle/record/store/appraisal-participants';

export interface HistoryReportState<Report> {
  /** The last report on the open appraisal's vehicle. */
  data: Report | null;
  /** A report has come, so the vehicle has a VIN. */
  hasVin: boolean;
}

/**
 * Holds one provider's report. A bad one that follows the entry of the VIN marks the history as
 * bad; later ones leave it to the user.
 */
export abstract class HistoryReportStore<Report extends HistoryReport>
  extends BaseStore<HistoryReportState<Report>>
  implements AppraisalParticipant
{
  private readonly vehicleHistory = inject(VehicleHistoryStateService);
  private vinWasJustAdded = false;

  constructor(
    slot: ParticipantSlot,
    private readonly isBad: (report: Report) => boolean,
  ) {
    super({ data: null, hasVin: false });
    inject(UserScope).onEnd(() => this.reset());
    inject(AppraisalParticipants).register(slot, this);
  }

  vinSet(): void {
    this.vinWasJustAdded = true;
  }

  /** A VIN entered on the last appraisal says nothing about the next one. */
  reset(): void {
    this.vinWasJustAdded = false;
    this.setState({ data: null, hasVin: false });
  }

  protected take(report: Report): void {
    if (this.vinWasJustAdded && this.isBad(report)) this.vehicleHistory.toggleBadVhr(1);
    this.vinWasJustAdded = false;
    this.setState({ data: report, hasVin: true });
  }
}
