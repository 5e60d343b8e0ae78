import { Route, Routes } from '@angular/router';
import { ReportPageComponent } from './frame/report-page.component';
import type { ReportDefinition } from './model/report-definition';
import type { ReportRow } from './model/report-rows';
import {
  dealerApiUsage,
  dealershipPerformance,
  offerPerformance,
  userActivity,
} from './pages/admin-reports';
import {
  pendingClosesOfAppraisals,
  pendingClosesOfLeads,
  replacementVehicles,
  topPerformersOfAppraisals,
  topPerformersOfLeads,
} from './pages/sales-reports';
import {
  mvdaList,
  topUsers,
  valuationHistory,
  valuationsByMake,
  valuedVehicles,
} from './pages/valuation-reports';

const page = <Row extends ReportRow>(path: string, report: ReportDefinition<Row>): Route => ({
  path,
  component: ReportPageComponent,
  data: { report },
});

/** The first report opens with its section. */
const section = (path: string, ...pages: [Route, ...Route[]]): Route => ({
  path,
  children: [{ path: '', pathMatch: 'full', redirectTo: pages[0].path }, ...pages],
});

export const reportsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'valuations/history' },
  section(
    'admin',
    page('dealer-api-usage', dealerApiUsage),
    page('dealership-performance', dealershipPerformance),
    page('user-activity', userActivity),
    page('offer-performance', offerPerformance),
  ),
  section(
    'appraisals',
    page('top-performers', topPerformersOfAppraisals),
    page('pending-closes', pendingClosesOfAppraisals),
  ),
  section(
    'leads',
    page('top-performers', topPerformersOfLeads),
    page('pending-closes', pendingClosesOfLeads),
    page('replacement-vehicle-summary', replacementVehicles),
  ),
  section(
    'valuations',
    page('history', valuationHistory),
    page('mvda', mvdaList),
    page('top-users', topUsers),
    page('valuations-by-make', valuationsByMake),
    page('vehicles', valuedVehicles),
  ),
];
