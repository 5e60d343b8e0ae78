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
import type { UserActivityRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

@Component({
  selector: 'user-activity-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class UserActivityReportComponent extends ReportPageBase<UserActivityRow> {
  protected readonly section = 'admin';
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getUsersActivity(params),
    'usersActivityReport',
    'signUpDate',
    ReportSortDirection.Asc,
  );
  protected readonly tableColumns: TableColumn<UserActivityRow>[] = [
    sourceLogo,
    column('dealername', 'dealership'),
    dealerLocation,
    {
      name: 'salesRep',
      label: 'salesRep',
      sortKey: 'salesPersonName',
      isOptional: true,
      on: 'desktop',
      read: text('salesPersonName'),
    },
    extra('salesRepEmail'),
    extra('salesRepPhone', 'salesRepPhone', { read: phone('salesRepPhone') }),
    extra('salesRepRole'),
    {
      name: 'signupDate',
      label: 'signupDate',
      sortKey: 'signUpDate',
      on: 'desktop',
      read: date('signUpDate'),
    },
    column('lastUsageDate', 'lastUse', { on: 'desktop', read: date('lastUsageDate') }),
    figure('loginActivity', 'usage', { on: 'desktop' }),
  ];

  constructor() {
    super(ComponentName.UserActivityReportComponent);
  }
}
