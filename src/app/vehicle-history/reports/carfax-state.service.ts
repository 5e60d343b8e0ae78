/*
 * Sets up the shared history report store for Carfax reports with a name and a validity test; a
 * report from outside enters through one typed method that calls the inherited `take`.
 */
import { Injectable } from '@angular/core';
import { hasValidCarfaxReport } from '@app/appraisal/record/history-report';
import type { CarfaxReport } from '@app/session/tolvan/vehicle.service';
import { HistoryReportStore, type HistoryReportState } from './history-report-store';

export type CarfaxState = HistoryReportState<CarfaxReport>;

@Injectable({ providedIn: 'root' })
export class CarfaxStateService extends HistoryReportStore<CarfaxReport> {
  constructor() {
    super('carfax', hasValidCarfaxReport);
  }

  setCarfaxData(report: CarfaxReport): void {
    this.take(report);
  }
}
