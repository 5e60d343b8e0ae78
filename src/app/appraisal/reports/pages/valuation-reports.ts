import { ComponentName } from '@app/core/common/component-name';
import {
  column,
  date,
  figure,
  phoneVehicle,
  photo,
  valuationColumns,
  vehicleColumns,
} from '../frame/table-column';
import type { ReportDefinition } from '../model/report-definition';
import { ReportSortDirection } from '../model/report-records';
import type { MvdaRow, TopUserRow, ValuationRow, ValuationsOfMakeRow } from '../model/report-rows';

export const valuationHistory: ReportDefinition<ValuationRow> = {
  page: ComponentName.ValuationHistoryReportComponent,
  section: 'valuations',
  name: 'valuationsReport',
  load: (reports, params) => reports.getValuationHistory(params),
  sortBy: 'updated',
  columns: () => valuationColumns,
  showPeople: true,
};

/** Whether the vehicle's disclosure record is free of entries. */
const DISCLOSURES = ['no', 'yes', 'reports.mvda.missing'];

export const mvdaList: ReportDefinition<MvdaRow> = {
  page: ComponentName.MvdaListComponent,
  section: 'valuations',
  name: 'mvdaReport',
  load: (reports, params) => reports.getMvda(params),
  sortBy: 'updated',
  columns: () => [
    { ...photo, name: 'image', on: 'desktop' },
    column('updated', 'date', { header: 'updated', on: 'desktop', read: date('updated') }),
    ...vehicleColumns,
    column('username', 'user', { on: 'desktop' }),
    {
      name: 'status',
      label: 'cleanMvda',
      on: 'desktop',
      read: ({ status }) => DISCLOSURES[Number(status)] ?? null,
    },
    phoneVehicle,
  ],
  showPeople: true,
  allowArchive: true,
};

export const topUsers: ReportDefinition<TopUserRow> = {
  page: ComponentName.TopUsersReportComponent,
  section: 'valuations',
  name: 'topUsersReport',
  load: (reports, params) => reports.getTopUsers(params),
  sortBy: 'total_vehicles',
  columns: () => [
    column('salesperson', 'salesPerson'),
    figure('total_vehicles', 'vehiclesValued'),
    figure('total_app', 'withAppraisalInfo'),
  ],
  open({ salesperson_id }, { router, period }) {
    const queryParams = { advanced: '', salesPerson: salesperson_id, ...period };
    void router.navigate(['/reports/valuations/history'], { queryParams });
  },
};

export const valuationsByMake: ReportDefinition<ValuationsOfMakeRow> = {
  page: ComponentName.ValuationsByMakeReportComponent,
  section: 'valuations',
  name: 'valuationsByMakeReport',
  load: (reports, params) => reports.getValuationsByMake(params),
  sortBy: 'make',
  sortDirection: ReportSortDirection.Asc,
  columns: () => [column('make'), figure('searchCount', 'vehiclesValued')],
  open({ make }, { router, period }) {
    const queryParams = { advanced: '', make, ...period };
    void router.navigate(['/reports/valuations/vehicles'], { queryParams });
  },
};

/** Those that a row of the report by make counts. */
export const valuedVehicles: ReportDefinition<ValuationRow> = {
  page: ComponentName.ValuedVehiclesReportComponent,
  section: 'valuations',
  tab: '/reports/valuations/valuations-by-make',
  name: 'valuedVehiclesReport',
  load: (reports, params) => reports.getValuationHistory(params),
  sortBy: 'updated',
  columns: () => valuationColumns,
};
