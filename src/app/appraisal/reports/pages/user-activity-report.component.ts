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
import type { UserActivityRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

@Component({
  selector: 'user-activity-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class UserActivityReportComponent extends ReportPageBase<UserActivityRow> {
  protected readonly section: ReportSection = 'admin';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getUsersActivity(params),
    'usersActivityReport',
    'signUpDate',
    ReportSortDirection.Asc,
  );
  protected readonly tableColumns: TableColumn<UserActivityRow>[] = [
    sourceLogo,
    { name: 'dealername', label: 'dealership', sortKey: 'dealername', read: text('dealername') },
    dealerLocation,
    {
      name: 'salesRep',
      label: 'salesRep',
      sortKey: 'salesPersonName',
      isOptional: true,
      on: 'desktop',
      read: text('salesPersonName'),
    },
    {
      name: 'salesRepEmail',
      label: 'salesRepEmail',
      isOptional: true,
      on: 'desktop',
      read: text('salesRepEmail'),
    },
    {
      name: 'salesRepPhone',
      label: 'salesRepPhone',
      isOptional: true,
      on: 'desktop',
      read: phone('salesRepPhone'),
    },
    {
      name: 'salesRepRole',
      label: 'salesRepRole',
      isOptional: true,
      on: 'desktop',
      read: text('salesRepRole'),
    },
    {
      name: 'signupDate',
      label: 'signupDate',
      sortKey: 'signUpDate',
      on: 'desktop',
      read: date('signUpDate'),
    },
    {
      name: 'lastUsageDate',
      label: 'lastUse',
      sortKey: 'lastUsageDate',
      on: 'desktop',
      read: date('lastUsageDate'),
    },
    {
      name: 'loginActivity',
      label: 'usage',
      sortKey: 'loginActivity',
      on: 'desktop',
      kind: 'number',
      read: count('loginActivity'),
    },
  ];

  constructor() {
    super(ComponentName.UserActivityReportComponent);
  }
}
