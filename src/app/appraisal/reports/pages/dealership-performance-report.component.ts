import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import type { ReportSection } from '../frame/report-sections';
import {
  type TableColumn,
  count,
  date,
  dealerLocation,
  phone,
  sourceLogo,
  text,
} from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { DealershipPerformanceRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

@Component({
  selector: 'dealership-performance-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class DealershipPerformanceReportComponent extends ReportPageBase<DealershipPerformanceRow> {
  protected readonly section: ReportSection = 'admin';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getDealershipPerformance(params),
    'dealershipPerormanceReport',
    'vehicles_booked',
    ReportSortDirection.Asc,
  );
  protected readonly tableColumns: TableColumn<DealershipPerformanceRow>[] = [
    sourceLogo,
    { name: 'dealername', label: 'dealership', sortKey: 'dealername', read: text('dealername') },
    {
      name: 'customerName',
      label: 'customerName',
      sortKey: 'customerName',
      isOptional: true,
      on: 'desktop',
      read: text('customerName'),
    },
    {
      name: 'customerPhone',
      label: 'customerPhone',
      isOptional: true,
      on: 'desktop',
      read: phone('customerPhone'),
    },
    dealerLocation,
    {
      name: 'vehicles_booked',
      label: 'vehiclesBooked',
      sortKey: 'vehicles_booked',
      kind: 'number',
      read: count('vehicles_booked'),
    },
    { name: 'lastLookup', label: 'lastLookup', sortKey: 'lastLookup', read: date('lastLookup') },
    { name: 'signupDate', label: 'signupDate', sortKey: 'signupDate', read: date('signupDate') },
    { name: 'expireDate', label: 'expireDate', sortKey: 'expireDate', read: date('expireDate') },
  ];

  constructor() {
    super(ComponentName.DealershipPerformanceReportComponent);
  }
}
