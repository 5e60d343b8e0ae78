import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import { valuationColumns } from '../frame/table-column';
import type { ValuationRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'valuation-history-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class ValuationHistoryReportComponent extends ReportPageBase<ValuationRow> {
  protected readonly section = 'valuations';
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getValuationHistory(params),
    'valuationsReport',
    'updated',
  );
  protected readonly tableColumns = valuationColumns;
  protected override readonly showPeople = true;

  constructor() {
    super(ComponentName.ValuationHistoryReportComponent);
  }
}
