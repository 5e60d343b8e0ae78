import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import type { ReportSection } from '../frame/report-sections';
import { type TableColumn, count, text } from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { TopUserRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

@Component({
  selector: 'top-users-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class TopUsersReportComponent extends ReportPageBase<TopUserRow> {
  protected readonly section: ReportSection = 'valuations';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getTopUsers(params),
    'topUsersReport',
    'total_vehicles',
    ReportSortDirection.Desc,
  );
  protected readonly tableColumns: TableColumn<TopUserRow>[] = [
    {
      name: 'salesperson',
      label: 'salesPerson',
      sortKey: 'salesperson',
      read: text('salesperson'),
    },
    {
      name: 'total_vehicles',
      label: 'vehiclesValued',
      sortKey: 'total_vehicles',
      kind: 'number',
      read: count('total_vehicles'),
    },
    {
      name: 'total_app',
      label: 'withAppraisalInfo',
      sortKey: 'total_app',
      kind: 'number',
      read: count('total_app'),
    },
  ];
  protected override readonly hasRowAction = true;

  /** Opens what the row counts, for the same period. */
  protected override onActivate(row: TopUserRow): void {
    const queryParams = {
      advanced: '',
      salesPerson: row.salesperson_id,
      ...this.periodParams(),
    };
    void this.router.navigate(['/reports/valuations/history'], { queryParams });
  }

  constructor() {
    super(ComponentName.TopUsersReportComponent);
  }
}
