/*
 * Ties the shared report store to Carfax by giving its slot, request and check of a report to the
 * base class, which does the loading and keeps the state.
 */
import { Injectable, inject } from '@angular/core';
import { type CarfaxReport, VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { hasValidCarfaxReport } from '@app/vehicle/record/model/history-report';
import { HistoryReportStore, type HistoryReportState } from './history-report-store';

export type CarfaxState = HistoryReportState<CarfaxReport>;

@Injectable({ providedIn: 'root' })
export class CarfaxStateService extends HistoryReportStore<CarfaxReport> {
  constructor() {
    // A local and not a field, because `this` doesn't exist before super() returns.
    const vehicles = inject(VehicleService);
    super('carfax', (vin) => vehicles.getCarfax(vin), hasValidCarfaxReport);
  }

  setCarfaxData(report: CarfaxReport): void {
    this.take(report);
  }
}
