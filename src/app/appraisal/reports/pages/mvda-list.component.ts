/*
 * Shows the valuations report on vehicle disclosures, built from the shared report page, a paged
 * data source and a column list.
 */
import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import {
  type TableColumn,
  column,
  date,
  phoneVehicle,
  photo,
  vehicleColumns,
} from '../frame/table-column';
import type { MvdaRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';

/** Whether the vehicle's disclosure record is free of entries. */
const DISCLOSURES = ['no', 'yes', 'reports.mvda.missing'];

@Component({
  selector: 'mvda-list',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class MvdaListComponent extends ReportPageBase<MvdaRow> {
  protected readonly section = 'valuations';
  /**
   * Without a fourth argument the sort is descending, so the latest updated comes first.
   */
  protected readonly report = new ServerPagedReport(
    (params) => this.reportsService.getMvda(params),
    'mvdaReport',
    'updated',
  );
  /**
   * The spread copies the shared photo column before renaming it, which leaves the original as it
   * is for other reports.
   */
  protected readonly tableColumns: TableColumn<MvdaRow>[] = [
    { ...photo, name: 'image', on: 'desktop' },
    column('updated', 'date', { header: 'updated', on: 'desktop', read: date('updated') }),
    ...vehicleColumns,
    column('username', 'user', { on: 'desktop' }),
    {
      name: 'status',
      label: 'cleanMvda',
      on: 'desktop',
      // The status serves as an index: 0 gives 'no', 1 'yes' and 2 'reports.mvda.missing'. Any
      // other number, NaN included, falls outside the list and gives null.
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
