import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import type { ReportSection } from '../frame/report-sections';
import { type TableColumn, count, text } from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { ValuationsOfMakeRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

@Component({
  selector: 'valuations-by-make-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class ValuationsByMakeReportComponent extends ReportPageBase<ValuationsOfMakeRow> {
  protected readonly section: ReportSection = 'valuations';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getValuationsByMake(params),
    'valuationsByMakeReport',
    'make',
    ReportSortDirection.Asc,
  );
  protected readonly tableColumns: TableColumn<ValuationsOfMakeRow>[] = [
    { name: 'make', label: 'make', sortKey: 'make', read: text('make') },
    {
      name: 'searchCount',
      label: 'vehiclesValued',
      sortKey: 'searchCount',
      kind: 'number',
      read: count('searchCount'),
    },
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
