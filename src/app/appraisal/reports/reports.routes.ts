import { Routes } from '@angular/router';
import { DealerApiUsageReportComponent } from './pages/dealer-api-usage-report.component';
import { DealershipPerformanceReportComponent } from './pages/dealership-performance-report.component';
import { MvdaListComponent } from './pages/mvda-list.component';
import { OfferPerformanceReportComponent } from './pages/offer-performance-report.component';
import { PendingClosesReportComponent } from './pages/pending-closes-report.component';
import { ReplacementVehicleSummaryReportComponent } from './pages/replacement-vehicle-summary-report.component';
import { TopPerformersReportComponent } from './pages/top-performers-report.component';
import { TopUsersReportComponent } from './pages/top-users-report.component';
import { UserActivityReportComponent } from './pages/user-activity-report.component';
import { ValuationHistoryReportComponent } from './pages/valuation-history-report.component';
import { ValuationsByMakeReportComponent } from './pages/valuations-by-make-report.component';
import { ValuedVehiclesReportComponent } from './pages/valued-vehicles-report.component';

const salesReports = (type: 'appraisals' | 'prospects'): Routes => [
  { path: '', pathMatch: 'full', redirectTo: 'top-performers' },
  { path: 'top-performers', component: TopPerformersReportComponent, data: { type } },
  { path: 'pending-closes', component: PendingClosesReportComponent, data: { type } },
];

export const reportsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'valuations/history' },
  {
    path: 'admin',
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'dealer-api-usage' },
      { path: 'dealer-api-usage', component: DealerApiUsageReportComponent },
      { path: 'dealership-performance', component: DealershipPerformanceReportComponent },
      { path: 'user-activity', component: UserActivityReportComponent },
      { path: 'offer-performance', component: OfferPerformanceReportComponent },
    ],
  },
  { path: 'appraisals', children: salesReports('appraisals') },
  {
    path: 'leads',
    children: [
      ...salesReports('prospects'),
      {
        path: 'replacement-vehicle-summary',
        component: ReplacementVehicleSummaryReportComponent,
      },
    ],
  },
  {
    path: 'valuations',
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'history' },
      { path: 'history', component: ValuationHistoryReportComponent },
      { path: 'mvda', component: MvdaListComponent },
      { path: 'top-users', component: TopUsersReportComponent },
      { path: 'valuations-by-make', component: ValuationsByMakeReportComponent },
      { path: 'vehicles', component: ValuedVehiclesReportComponent },
    ],
  },
];
