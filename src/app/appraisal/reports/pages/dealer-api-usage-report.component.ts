import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import type { ReportSection } from '../frame/report-sections';
import { type TableColumn, count, text } from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { DealerApiUsageRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

@Component({
  selector: 'dealer-api-usage-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class DealerApiUsageReportComponent extends ReportPageBase<DealerApiUsageRow> {
  protected readonly section: ReportSection = 'admin';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getDealerApiUsage(params),
    'dealerApiUsageReport',
    'searchCount',
    ReportSortDirection.Asc,
  );
  protected readonly tableColumns: TableColumn<DealerApiUsageRow>[] = [
    { name: 'dealername', label: 'salesPerson', sortKey: 'dealername', read: text('dealername') },
    {
      name: 'searchCount',
      label: 'vehiclesValued',
      sortKey: 'searchCount',
      kind: 'number',
      read: count('searchCount'),
    },
  ];

  constructor() {
    super(ComponentName.DealerApiUsageReportComponent);
  }
}
