import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import { type TableColumn, column, figure } from '../frame/table-column';
import type { TopUserRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'top-users-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class TopUsersReportComponent extends ReportPageBase<TopUserRow> {
  protected readonly section = 'valuations';
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getTopUsers(params),
    'topUsersReport',
    'total_vehicles',
  );
  protected readonly tableColumns: TableColumn<TopUserRow>[] = [
    column('salesperson', 'salesPerson'),
    figure('total_vehicles', 'vehiclesValued'),
    figure('total_app', 'withAppraisalInfo'),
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
