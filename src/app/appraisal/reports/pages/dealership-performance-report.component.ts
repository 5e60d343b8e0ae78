/*
 * Shows the admin report on dealerships and the vehicles they booked. The class supplies the
 * section, the data source and the columns, while the template and the rest of the behaviour are
 * shared through ReportPageBase.
 */
import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import {
  type TableColumn,
  column,
  date,
  dealerLocation,
  extra,
  figure,
  phone,
  sourceLogo,
} from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { DealershipPerformanceRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'dealership-performance-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class DealershipPerformanceReportComponent extends ReportPageBase<DealershipPerformanceRow> {
  protected readonly section = 'admin';
  /**
   * The name is part of the storage key: columns are saved under
   * 'dealershipPerormanceReport-columns'. With any other spelling, columns that users have saved
   * would no longer be found. The lowest vehicles_booked is asked for first.
   */
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getDealershipPerformance(params),
    'dealershipPerormanceReport',
    'vehicles_booked',
    ReportSortDirection.Asc,
  );
  /**
   * The field named in read has to be the row's own, and the same name is repeated as the column's
   * name.
   */
  protected readonly tableColumns: TableColumn<DealershipPerformanceRow>[] = [
    sourceLogo,
    column('dealername', 'dealership'),
    column('customerName', 'customerName', { isOptional: true, on: 'desktop' }),
    extra('customerPhone', 'customerPhone', { read: phone('customerPhone') }),
    dealerLocation,
    figure('vehicles_booked', 'vehiclesBooked'),
    column('lastLookup', 'lastLookup', { read: date('lastLookup') }),
    column('signupDate', 'signupDate', { read: date('signupDate') }),
    column('expireDate', 'expireDate', { read: date('expireDate') }),
  ];

  constructor() {
    super(ComponentName.DealershipPerformanceReportComponent);
  }
}
