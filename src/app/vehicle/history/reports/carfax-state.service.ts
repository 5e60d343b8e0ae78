import { Injectable } from '@angular/core';
import type { CarfaxReport } from '@app/core/session/tolvan/vehicle.service';
import { hasValidCarfaxReport } from '@app/vehicle/record/model/history-report';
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
