/*
 * Gives the shared history report store its name and its validity test for Autocheck reports, and
 * offers a typed method that passes a report on to the inherited `take`.
 */
import { Injectable } from '@angular/core';
import { hasValidAutocheckReport } from '@app/appraisal/record/history-report';
import type { AutocheckReport } from '@app/session/tolvan/vehicle.service';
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
