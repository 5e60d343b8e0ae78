/*
 * Describes the sales reports as data: top performers and pending closes, both for appraisals and
 * for leads, and replacement vehicles for leads. What the two variants of a report share stands in
 * one constant, which each variant spreads before adding its section, name and load function. For
 * pending closes the variants also differ in what opening a row does.
 */
import { inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { phoneDisplay } from '@app/core/utils/texts';
import { readingIn } from '@app/vehicle/rows/record-display';
import {
  column,
  date,
  figure,
  joined,
  modelAndStyle,
  photo,
  yearAndMake,
} from '../frame/table-column';
import type { ReportDefinition } from '../model/report-definition';
import type { PendingCloseRow, ReplacementVehicleRow, TopPerformerRow } from '../model/report-rows';
import { dispositionsOf } from './dispositions';

/**
 * The type leaves out section, name and load, so the compiler insists that each variant adds them.
 */
const topPerformers: Omit<ReportDefinition<TopPerformerRow>, 'section' | 'name' | 'load'> = {
  page: ComponentName.TopPerformersReportComponent,
  sortBy: 'won_per',
  columns: () => [
    column('salesperson', 'salesPerson'),
    figure('open'),
    figure('won'),
    figure('lost'),
    figure('total'),
    figure('won_per', 'wonPercent', { decimals: 1 }),
  ],
  // The values are passed on unchanged and in display order. won_per comes ready from the data; it
  // is not worked out from won and total here.
  totals: ({ open, won, lost, total, won_per }) => [
    { cssClass: 'open', value: open, label: 'totalOpenAppraisals' },
    { cssClass: 'won', value: won, label: 'totalWonAppraisals' },
    { cssClass: 'lost', value: lost, label: 'totalLostAppraisals' },
    { cssClass: 'total', value: total, label: 'totalAppraisal' },
    { cssClass: 'won-percentage', value: won_per, label: 'totalWonAppraisalsPercent' },
  ],
};

/**
 * The spread copies references: both variants use the same columns and totals functions, so a
 * change above reaches both.
 */
export const topPerformersOfAppraisals: ReportDefinition<TopPerformerRow> = {
  ...topPerformers,
  section: 'appraisals',
  name: 'appraisalsTopPerformersReport',
  load: (reports, params) => reports.getAppraisalsTopPerformers(params),
};

export const topPerformersOfLeads: ReportDefinition<TopPerformerRow> = {
  ...topPerformers,
  section: 'leads',
  name: 'prospectsTopPerformersReport',
  load: (reports, params) => reports.getProspectsTopPerformers(params),
};

/**
 * Differs from topPerformers in having no period and in needing an injected service for its
 * columns. The open function is left to the variants, and being optional in the type, it is not
 * enforced by the compiler.
 */
const pendingCloses: Omit<ReportDefinition<PendingCloseRow>, 'section' | 'name' | 'load'> = {
  page: ComponentName.PendingClosesReportComponent,
  hasNoPeriod: true,
  sortBy: 'updated',
  columns() {
    // Because of inject, columns() has to be called in an injection context, such as while a
    // component is being created; elsewhere Angular throws. The units are taken once per call and
    // kept by the read function below.
    const { odometerUnits } = inject(VexaService);
    return [
      { ...photo, name: 'phonePhoto', on: 'phone' },
      {
        name: 'vehicle',
        label: 'reports.vehicle',
        on: 'phone',
        width: 'wide',
        // One phone cell with three lines stands in for the year and model columns of the desktop.
        read: (row) => [
          yearAndMake(row.vehicle),
          modelAndStyle(row.vehicle),
          joined(row.vin, readingIn(odometerUnits, row)),
        ],
      },
      { ...photo, name: 'photo', on: 'desktop' },
      {
        name: 'year',
        label: 'yearMake',
        sortKey: 'year',
        on: 'desktop',
        read: ({ vehicle }) => yearAndMake(vehicle),
      },
      {
        name: 'model',
        label: 'modelStyle',
        sortKey: 'model',
        on: 'desktop',
        read: ({ vehicle }) => modelAndStyle(vehicle),
      },
      {
        name: 'customer',
        label: 'customer',
        isOptional: true,
        on: 'desktop',
        // The consumer is optional, hence the chaining; the phone, salesRep and dealership columns
        // guard against missing records in the same way.
        read: ({ consumer }) => joined(consumer?.firstName, consumer?.lastName),
      },
      {
        name: 'phone',
        label: 'phone',
        isOptional: true,
        on: 'desktop',
        read: ({ consumer }) => phoneDisplay(consumer?.phone),
      },
      {
        name: 'salesRep',
        label: 'salesRep',
        sortKey: 'salesPersonName',
        on: 'desktop',
        read: ({ salesPerson }) => salesPerson?.name,
      },
      {
        name: 'dealership',
        label: 'dealership',
        sortKey: 'dealership',
        on: 'desktop',
        read: ({ dealership }) => dealership?.name,
      },
      column('updated', 'updated', { on: 'desktop', read: date('updated') }),
      column('status', 'disposition', {
        on: 'desktop',
        width: 'wide',
        kind: 'badges',
        read: dispositionsOf,
      }),
    ];
  },
};

/**
 * The name differs from that of the leads variant, so the two can be told apart although they
 * share a page.
 */
export const pendingClosesOfAppraisals: ReportDefinition<PendingCloseRow> = {
  ...pendingCloses,
  section: 'appraisals',
  name: 'appraisalsPendingClosesReport',
  load: (reports, params) => reports.getAppraisalsPendingCloses(params),
  // The service navigates and keeps the current URL for the way back. With void the arrow function
  // returns undefined rather than the service's result.
  open: ({ id }, { navService }) =>
    void navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(id),
};

export const pendingClosesOfLeads: ReportDefinition<PendingCloseRow> = {
  ...pendingCloses,
  section: 'leads',
  name: 'prospectsPendingClosesReport',
  load: (reports, params) => reports.getProspectsPendingCloses(params),
  // The way back travels in the query params, which are read before the navigation starts and the
  // current URL changes. An id of 7 leads to /report/prospects/7.
  open({ id }, { router, navService }) {
    const queryParams = navService.currentBackUrlEncodedQueryParam;
    void router.navigate(['/report/prospects', id], { queryParams });
  },
};

export const replacementVehicles: ReportDefinition<ReplacementVehicleRow> = {
  page: ComponentName.ReplacementVehicleSummaryReportComponent,
  section: 'leads',
  name: 'replacementVehicleSummaryReport',
  load: (reports, params) => reports.getReplacementVehicleSummary(params),
  sortBy: 'count',
  // The count is the first sort as well as the last column, and year, make and model together tell
  // the rows apart.
  columns: () => [column('year'), column('make'), column('model'), figure('count')],
  hasNoPeriod: true,
};
