/*
 * Shows which replacement vehicles leads ask for, as counts per year, make and model, on the
 * shared report page.
 */
import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import { type TableColumn, column, figure } from '../frame/table-column';
import type { ReplacementVehicleRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'replacement-vehicle-summary-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class ReplacementVehicleSummaryReportComponent extends ReportPageBase<ReplacementVehicleRow> {
  protected readonly section = 'leads';
  /**
   * The default direction is descending, so the vehicles with the highest count are asked for
   * first.
   */
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getReplacementVehicleSummary(params),
    'replacementVehicleSummaryReport',
    'count',
  );
  protected readonly tableColumns: TableColumn<ReplacementVehicleRow>[] = [
    column('year'),
    column('make'),
    column('model'),
    figure('count'),
  ];
  /**
   * An override like this takes effect after super() has returned; code in the base constructor
   * would still see the base value.
   */
  protected override readonly showTimeSelect = false;

  constructor() {
    super(ComponentName.ReplacementVehicleSummaryReportComponent);
  }
}
