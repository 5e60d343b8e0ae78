/*
 * Describes four reports of the admin section as plain data: how each one loads, how it is sorted
 * at first and which columns it has. Nothing runs when the module is loaded except building these
 * objects. The load functions are handed the reports service along with the params, so the
 * definitions need no injection of their own. The columns are built anew at every call, though
 * shared ones such as sourceLogo and dealerLocation are the same objects in several reports and
 * must not be changed in place.
 */
import { ComponentName } from '@app/core/common/component-name';
import {
  column,
  date,
  dealerLocation,
  extra,
  figure,
  phone,
  sourceLogo,
  text,
} from '../frame/table-column';
import type { ReportDefinition } from '../model/report-definition';
import { ReportSortDirection } from '../model/report-records';
import type {
  DealerApiUsageRow,
  DealershipPerformanceRow,
  OfferPerformanceRow,
  UserActivityRow,
} from '../model/report-rows';

export const dealerApiUsage: ReportDefinition<DealerApiUsageRow> = {
  page: ComponentName.DealerApiUsageReportComponent,
  section: 'admin',
  name: 'dealerApiUsageReport',
  load: (reports, params) => reports.getDealerApiUsage(params),
  sortBy: 'searchCount',
  sortDirection: ReportSortDirection.Asc,
  // The first sort, searchCount, is also the field of the second column; rename them together with
  // the row's field.
  columns: () => [column('dealername', 'salesPerson'), figure('searchCount', 'vehiclesValued')],
};

export const dealershipPerformance: ReportDefinition<DealershipPerformanceRow> = {
  page: ComponentName.DealershipPerformanceReportComponent,
  section: 'admin',
  name: 'dealershipPerormanceReport',
  load: (reports, params) => reports.getDealershipPerformance(params),
  sortBy: 'vehicles_booked',
  sortDirection: ReportSortDirection.Asc,
  // Row fields are written in two styles here, vehicles_booked beside customerName. They have to
  // match the row type letter by letter, as does sortBy. The three dates pass through date(), the
  // phone number through phone().
  columns: () => [
    sourceLogo,
    column('dealername', 'dealership'),
    column('customerName', 'customerName', { isOptional: true, on: 'desktop' }),
    extra('customerPhone', 'customerPhone', { read: phone('customerPhone') }),
    dealerLocation,
    figure('vehicles_booked', 'vehiclesBooked'),
    column('lastLookup', 'lastLookup', { read: date('lastLookup') }),
    column('signupDate', 'signupDate', { read: date('signupDate') }),
    column('expireDate', 'expireDate', { read: date('expireDate') }),
  ],
};

export const offerPerformance: ReportDefinition<OfferPerformanceRow> = {
  page: ComponentName.OfferPerformanceReportComponent,
  section: 'admin',
  name: 'offersRPerformanceReport',
  load: (reports, params) => reports.getOfferPerformance(params),
  sortBy: 'updated',
  sortDirection: ReportSortDirection.Asc,
  // The dealership's name comes twice, under two column names: phoneDealership for phones and
  // dealershipName for desktops. Names must differ because tableOrder refers to columns by name.
  // That list swaps dealer_name and dealershipName around lookupCount compared with the order
  // here, and it leaves out the six figures from prospect to rejected.
  columns: () => [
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
  ],
  // The picker keeps the order of the list.
  tableOrder: [
    'phoneDealership',
    'sourceLogo',
    'updated',
    'dealershipName',
    'lookupCount',
    'dealer_name',
    'dealershipPhone',
    'dealerLocation',
  ],
};

export const userActivity: ReportDefinition<UserActivityRow> = {
  page: ComponentName.UserActivityReportComponent,
  section: 'admin',
  name: 'usersActivityReport',
  load: (reports, params) => reports.getUsersActivity(params),
  sortBy: 'signUpDate',
  sortDirection: ReportSortDirection.Asc,
  // Two columns have a name that differs from the field they read: salesRep reads salesPersonName,
  // and signupDate reads signUpDate with a capital U. Their sortKey therefore names the field. The
  // first sort uses that same spelling, signUpDate.
  columns: () => [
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
  ],
};
