/*
 * Ties the shared report store to AutoCheck by giving its slot, request and check of a report to
 * the base class, where loading, failing and retrying run.
 */
import { Injectable, inject } from '@angular/core';
import { type AutocheckReport, VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { hasValidAutocheckReport } from '@app/vehicle/record/model/history-report';
import { HistoryReportStore, type HistoryReportState } from './history-report-store';

export type AutocheckState = HistoryReportState<AutocheckReport>;

@Injectable({ providedIn: 'root' })
export class AutocheckStateService extends HistoryReportStore<AutocheckReport> {
  constructor() {
    // Injected into a local, since `this` can't be touched before super() has run.
    const vehicles = inject(VehicleService);
    super('autocheck', (vin) => vehicles.getAutocheck(vin), hasValidAutocheckReport);
  }

  setAutocheckData(report: AutocheckReport): void {
    this.take(report);
  }
}
