import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import type { ReportSection } from '../frame/report-sections';
import {
  type TableColumn,
  date,
  modelAndStyle,
  phoneVehicle,
  text,
  yearAndMake,
} from '../frame/table-column';
import { ReportSortDirection } from '../model/report-records';
import type { MvdaRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';

/** Whether the vehicle's disclosure record is free of entries. */
const DISCLOSURES = ['no', 'yes', 'reports.mvda.missing'];

@Component({
  selector: 'mvda-list',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class MvdaListComponent extends ReportPageBase<MvdaRow> {
  protected readonly section: ReportSection = 'valuations';
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getMvda(params),
    'mvdaReport',
    'updated',
    ReportSortDirection.Desc,
  );
  protected readonly tableColumns: TableColumn<MvdaRow>[] = [
    {
      name: 'image',
      label: 'photo',
      on: 'desktop',
      width: 'narrow',
      kind: 'photo',
      read: text('image'),
    },
    {
      name: 'updated',
      label: 'date',
      header: 'updated',
      sortKey: 'updated',
      on: 'desktop',
      read: date('updated'),
    },
    { name: 'year', label: 'yearMake', sortKey: 'year', on: 'desktop', read: yearAndMake },
    { name: 'model', label: 'modelStyle', sortKey: 'model', on: 'desktop', read: modelAndStyle },
    { name: 'username', label: 'user', sortKey: 'username', on: 'desktop', read: text('username') },
    {
      name: 'status',
      label: 'cleanMvda',
      on: 'desktop',
      read: ({ status }) => DISCLOSURES[Number(status)] ?? null,
    },
    phoneVehicle,
  ];
  protected override readonly showPeople = true;
  protected override readonly allowArchive = true;

  constructor() {
    super(ComponentName.MvdaListComponent);
  }
}
