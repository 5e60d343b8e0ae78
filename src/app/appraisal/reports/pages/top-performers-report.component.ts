import { Component, computed } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import { type TableColumn, column, figure } from '../frame/table-column';
import { sectionTypeOfRoute } from '../model/section-type';
import type { TopPerformerRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'top-performers-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class TopPerformersReportComponent extends ReportPageBase<TopPerformerRow> {
  private readonly isForLeads = sectionTypeOfRoute() === 'prospects';

  protected readonly section = this.isForLeads ? 'leads' : 'appraisals';
  protected readonly report = this.isForLeads
    ? new ServerPagedReport(
        (params) => this.reportsService.getProspectsTopPerformers(params),
        'prospectsTopPerformersReport',
        'won_per',
      )
    : new ServerPagedReport(
        (params) => this.reportsService.getAppraisalsTopPerformers(params),
        'appraisalsTopPerformersReport',
        'won_per',
      );
  protected readonly tableColumns: TableColumn<TopPerformerRow>[] = [
    column('salesperson', 'salesPerson'),
    figure('open'),
    figure('won'),
    figure('lost'),
    figure('total'),
    figure('won_per', 'wonPercent', { decimals: 1 }),
  ];
  protected override readonly totals = computed(() => {
    const [totals] = this.report.extras().total ?? [];
    if (!totals) return [];
    return [
      { cssClass: 'open', value: totals.open, label: 'totalOpenAppraisals' },
      { cssClass: 'won', value: totals.won, label: 'totalWonAppraisals' },
      { cssClass: 'lost', value: totals.lost, label: 'totalLostAppraisals' },
      { cssClass: 'total', value: totals.total, label: 'totalAppraisal' },
      { cssClass: 'won-percentage', value: totals.won_per, label: 'totalWonAppraisalsPercent' },
    ];
  });

  constructor() {
    super(ComponentName.TopPerformersReportComponent);
  }
}
