import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import { type TableColumn, column, figure } from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { ValuationsOfMakeRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'valuations-by-make-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class ValuationsByMakeReportComponent extends ReportPageBase<ValuationsOfMakeRow> {
  protected readonly section = 'valuations';
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getValuationsByMake(params),
    'valuationsByMakeReport',
    'make',
    ReportSortDirection.Asc,
  );
  protected readonly tableColumns: TableColumn<ValuationsOfMakeRow>[] = [
    column('make'),
    figure('searchCount', 'vehiclesValued'),
  ];
  protected override readonly hasRowAction = true;

  /** Opens what the row counts, for the same period. */
  protected override onActivate(row: ValuationsOfMakeRow): void {
    const queryParams = { advanced: '', make: row.make, ...this.periodParams() };
    void this.router.navigate(['/reports/valuations/vehicles'], { queryParams });
  }

  constructor() {
    super(ComponentName.ValuationsByMakeReportComponent);
  }
}
