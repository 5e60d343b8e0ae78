import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import { valuationColumns } from '../frame/table-column';
import type { ValuationRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'valued-vehicles-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class ValuedVehiclesReportComponent extends ReportPageBase<ValuationRow> {
  protected readonly section = 'valuations';
  protected override readonly tab = '/reports/valuations/valuations-by-make';
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getValuationHistory(params),
    'valuedVehiclesReport',
    'updated',
  );
  protected readonly tableColumns = valuationColumns;

  constructor() {
    super(ComponentName.ValuedVehiclesReportComponent);
  }
}
