import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import type { ReportSection } from '../frame/report-sections';
import {
  type TableColumn,
  count,
  date,
  dealerLocation,
  phone,
  sourceLogo,
  text,
} from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { OfferPerformanceRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

@Component({
  selector: 'offer-performance-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class OfferPerformanceReportComponent extends ReportPageBase<OfferPerformanceRow> {
  protected readonly section: ReportSection = 'admin';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getOfferPerformance(params),
    'offersRPerformanceReport',
    'updated',
    ReportSortDirection.Asc,
  );
  protected readonly tableColumns: TableColumn<OfferPerformanceRow>[] = [
    {
      name: 'phoneDealership',
      label: 'dealershipName',
      on: 'phone',
      read: text('dealershipName'),
    },
    sourceLogo,
    {
      name: 'updated',
      label: 'updated',
      sortKey: 'updated',
      isOptional: true,
      read: date('updated'),
    },
    {
      name: 'dealer_name',
      label: 'dealerName',
      sortKey: 'dealer_name',
      on: 'desktop',
      read: text('dealer_name'),
    },
    {
      name: 'lookupCount',
      label: 'lookupCount',
      sortKey: 'lookupCount',
      kind: 'number',
      read: count('lookupCount'),
    },
    {
      name: 'dealershipName',
      label: 'dealershipName',
      sortKey: 'dealershipName',
      isOptional: true,
      on: 'desktop',
      read: text('dealershipName'),
    },
    {
      name: 'dealershipPhone',
      label: 'dealershipPhone',
      isOptional: true,
      on: 'desktop',
      read: phone('dealershipPhone'),
    },
    dealerLocation,
    {
      name: 'prospect',
      label: 'prospect',
      sortKey: 'prospect',
      kind: 'number',
      read: count('prospect'),
    },
    {
      name: 'appraisal',
      label: 'appraisal',
      sortKey: 'appraisal',
      kind: 'number',
      read: count('appraisal'),
    },
    {
      name: 'grounded',
      label: 'grounded',
      sortKey: 'grounded',
      kind: 'number',
      read: count('grounded'),
    },
    { name: 'offer', label: 'offer', sortKey: 'offer', kind: 'number', read: count('offer') },
    {
      name: 'accepted',
      label: 'accepted',
      sortKey: 'accepted',
      kind: 'number',
      read: count('accepted'),
    },
    {
      name: 'rejected',
      label: 'rejected',
      sortKey: 'rejected',
      kind: 'number',
      read: count('rejected'),
    },
  ];
  /** The picker keeps the order of the list. */
  protected override readonly tableOrder = [
    'phoneDealership',
    'sourceLogo',
    'updated',
    'dealershipName',
    'lookupCount',
    'dealer_name',
    'dealershipPhone',
    'dealerLocation',
  ];

  constructor() {
    super(ComponentName.OfferPerformanceReportComponent);
  }
}
