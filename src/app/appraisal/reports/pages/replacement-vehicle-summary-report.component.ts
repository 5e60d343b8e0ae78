import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import type { ReportSection } from '../frame/report-sections';
import { type TableColumn, count, text } from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { ReplacementVehicleRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

@Component({
  selector: 'replacement-vehicle-summary-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class ReplacementVehicleSummaryReportComponent extends ReportPageBase<ReplacementVehicleRow> {
  protected readonly section: ReportSection = 'leads';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getReplacementVehicleSummary(params),
    'replacementVehicleSummaryReport',
    'count',
    ReportSortDirection.Desc,
  );
  protected readonly tableColumns: TableColumn<ReplacementVehicleRow>[] = [
    { name: 'year', label: 'year', sortKey: 'year', read: text('year') },
    { name: 'make', label: 'make', sortKey: 'make', read: text('make') },
    { name: 'model', label: 'model', sortKey: 'model', read: text('model') },
    { name: 'count', label: 'count', sortKey: 'count', kind: 'number', read: count('count') },
  ];
  protected override readonly showTimeSelect = false;

  constructor() {
    super(ComponentName.ReplacementVehicleSummaryReportComponent);
  }
}
