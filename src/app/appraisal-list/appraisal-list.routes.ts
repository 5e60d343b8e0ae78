/*
 * Opens a list by the id in the address and sends the address of a single appraisal in a list on
 * to that appraisal's own page.
 */
import { ActivatedRouteSnapshot, RedirectCommand, Router, Routes } from '@angular/router';
import { inject } from '@angular/core';
import { backUrlParam } from '@app/shell/navigation/nav-store';
import { DEFAULT_ROUTE } from '@app/shell/platform/default-route';
import { AppraisalListType } from './model/list-types';
import { AppraisalReportComponent } from './page/appraisal-report.component';

function isKnownList({ params }: ActivatedRouteSnapshot): boolean | RedirectCommand {
  // Only null counts as unknown. The guard then answers with a redirect instead of false, so the
  // visit ends on the default route and isn't merely cancelled.
  const isKnown = AppraisalListType._findById(params['listId']) !== null;
  return isKnown || new RedirectCommand(inject(Router).parseUrl(DEFAULT_ROUTE));
}

export const appraisalListRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: DEFAULT_ROUTE },
  { path: ':listId', component: AppraisalReportComponent, canActivate: [isKnownList] },
  {
    // Reports link to one appraisal of a list.
    path: ':listId/:id',
    // With listId 3 and id 7 this leads to /appraisal/7, with query parameters made from
    // /report/3.
    redirectTo: ({ params }) =>
      inject(Router).createUrlTree(['/appraisal', params['id']], {
        queryParams: backUrlParam(`/report/${params['listId']}`),
      }),
  },
];
