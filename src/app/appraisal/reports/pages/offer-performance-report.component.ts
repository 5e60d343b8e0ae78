/*
 * Shows the admin report on offers per dealership, from the first lookups to accepted and rejected
 * offers. The class supplies the data source, the columns and their order in the table;
 * ReportPageBase and the shared template do the rest.
 */
import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import {
  type TableColumn,
  column,
  date,
  dealerLocation,
  extra,
  figure,
  phone,
  sourceLogo,
  text,
} from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { OfferPerformanceRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'offer-performance-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class OfferPerformanceReportComponent extends ReportPageBase<OfferPerformanceRow> {
  protected readonly section = 'admin';
  /**
   * Ascending by updated, so the rows with the oldest update are asked for first. The name also
   * forms the storage key of the saved columns, 'offersRPerformanceReport-columns', and has to
   * stay the same for them to be found.
   */
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getOfferPerformance(params),
    'offersRPerformanceReport',
    'updated',
    ReportSortDirection.Asc,
  );
  /**
   * Phones and desktops have separate columns for the dealership's name, both reading
   * dealershipName. A column renamed here must be renamed in tableOrder too, which refers to it by
   * that name.
   */
  protected readonly tableColumns: TableColumn<OfferPerformanceRow>[] = [
    {
      name: 'phoneDealership',
      label: 'dealershipName',
      on: 'phone',
      read: text('dealershipName'),
    },
    sourceLogo,
    column('updated', 'updated', { isOptional: true, read: date('updated') }),
    column('dealer_name', 'dealerName', { on: 'desktop' }),
    figure('lookupCount'),
    column('dealershipName', 'dealershipName', { isOptional: true, on: 'desktop' }),
    extra('dealershipPhone', 'dealershipPhone', { read: phone('dealershipPhone') }),
    dealerLocation,
    figure('prospect'),
    figure('appraisal'),
    figure('grounded'),
    figure('offer'),
    figure('accepted'),
    figure('rejected'),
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
