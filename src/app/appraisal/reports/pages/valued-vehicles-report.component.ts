import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import type { ReportSection } from '../frame/report-sections';
import { valuationColumns } from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { ValuationRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

@Component({
  selector: 'valued-vehicles-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class ValuedVehiclesReportComponent extends ReportPageBase<ValuationRow> {
  protected readonly section: ReportSection = 'valuations';
  protected override readonly tab = '/reports/valuations/valuations-by-make';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getValuationHistory(params),
    'valuedVehiclesReport',
    'updated',
    ReportSortDirection.Desc,
  );
  protected readonly tableColumns = valuationColumns;

  constructor() {
    super(ComponentName.ValuedVehiclesReportComponent);
  }
}
