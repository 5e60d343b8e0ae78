import { Injectable } from '@angular/core';
import type { AutocheckReport } from '@app/core/session/tolvan/vehicle.service';
import { hasValidAutocheckReport } from '@app/vehicle/record/model/history-report';
import { HistoryReportStore, type HistoryReportState } from './history-report-store';

export type AutocheckState = HistoryReportState<AutocheckReport>;

@Injectable({ providedIn: 'root' })
export class AutocheckStateService extends HistoryReportStore<AutocheckReport> {
  constructor() {
    super('autocheck', hasValidAutocheckReport);
  }

  setAutocheckData(report: AutocheckReport): void {
    this.take(report);
  }
}
