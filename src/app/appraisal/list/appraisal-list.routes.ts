/*
 * Routes the appraisal reports: a known list id opens the report page, while an empty path or an
 * unknown id ends at the default route.
 */
import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, Router, Routes } from '@angular/router';
import { backUrlParam } from '@app/core/navigation/nav-store';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AppraisalListType } from '@app/vehicle/rows/list-types';
import { AppraisalReportComponent } from './pages/appraisal-report.component';

/**
 * Returns a redirect instead of false, so that an unknown id still lands on a page.
 */
function isKnownList({ params }: ActivatedRouteSnapshot): boolean | RedirectCommand {
  const isKnown = AppraisalListType._findById(params['listId']) !== null;
  return isKnown || new RedirectCommand(inject(Router).parseUrl(DEFAULT_ROUTE));
}

export const appraisalListRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: DEFAULT_ROUTE },
  { path: ':listId', component: AppraisalReportComponent, canActivate: [isKnownList] },
  {
    // Reports link to one appraisal of a list.
    path: ':listId/:id',
    // The link's own query parameters are spread last, so they win over a back address of the same
    // name.
    redirectTo: ({ params, queryParams }) =>
      inject(Router).createUrlTree(['/appraisal', params['id']], {
        queryParams: { ...backUrlParam(`/report/${params['listId']}`), ...queryParams },
      }),
  },
];
