/*
 * Sets up the admin page that shows how many vehicles were valued per dealername, with the shared
 * report template and a paged report sorted by searchCount.
 */
import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import { type TableColumn, column, figure } from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { DealerApiUsageRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'dealer-api-usage-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class DealerApiUsageReportComponent extends ReportPageBase<DealerApiUsageRow> {
  protected readonly section = 'admin';
  /**
   * The arrow function runs at each request, not here. Ascending order has to be passed, as
   * ServerPagedReport sorts descending by default.
   */
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getDealerApiUsage(params),
    'dealerApiUsageReport',
    'searchCount',
    ReportSortDirection.Asc,
  );
  protected readonly tableColumns: TableColumn<DealerApiUsageRow>[] = [
    column('dealername', 'salesPerson'),
    figure('searchCount', 'vehiclesValued'),
  ];

  /**
   * The fields above are set after super() returns, so the base constructor cannot read them yet.
   */
  constructor() {
    super(ComponentName.DealerApiUsageReportComponent);
  }
}
