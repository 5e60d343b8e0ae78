/*
 * Maps the addresses below an appraisal to its pages, which share one workflow shell and the
 * sections provided there. The main page has a check for links from an auction, while gallery,
 * valuation, history and scorecard want an appraisal at hand.
 */
import { EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import { ActivatedRouteSnapshot, Routes } from '@angular/router';
import { AppraisalRouteGuard } from '@app/appraisal/store/route-guard';
import { AppraisalComponent } from './page/appraisal.component';
import { SECTIONS } from './section';
import { sections } from './sections';
import { AppraisalWorkflowComponent } from './shell/appraisal-workflow.component';

/** The pages below an appraisal open only with one at hand: the appraisal's own page loads it. */
const needsAppraisal = { canActivate: [AppraisalRouteGuard] };

/** Only links from an auction load what knows about auctions. */
async function knowsItsAuction(route: ActivatedRouteSnapshot) {
  // Without the parameter, or with an empty one, the page opens and nothing is fetched. The text
  // '0' isn't empty, so auction=0 does go on to the guard.
  if (!route.queryParams['auction']) return true;
  // The injection context ends at the first await, so the injector has to be taken before the
  // import.
  const injector = inject(EnvironmentInjector);
  const { auctionsGuard } = await import('@app/auctions/appraisal/auctions.guard');
  // This gives the loaded guard a context again in which inject works, and its answer becomes the
  // answer here.
  return runInInjectionContext(injector, () => auctionsGuard(route));
}

/**
 * The path :id also fits the start of 5/gallery, but it has no children to take the rest, so the
 * router moves on to the longer path.
 */
export const appraisalPageRoutes: Routes = [
  {
    path: '',
    component: AppraisalWorkflowComponent,
    providers: [{ provide: SECTIONS, useValue: sections }],
    children: [
      {
        path: ':id',
        component: AppraisalComponent,
        canActivate: [knowsItsAuction],
        data: { isMainAppraisal: true },
      },
      { path: ':id/marketplace/:marketplaceListingId', component: AppraisalComponent },
      {
        ...needsAppraisal,
        path: ':id/gallery',
        loadComponent: () =>
          import('@app/photos/page/appraisal-photo-gallery.component').then(
            (file) => file.AppraisalPhotoGalleryComponent,
          ),
      },
      {
        ...needsAppraisal,
        path: ':id/valuation',
        // Unlike loadComponent, loadChildren is fetched while the address is being matched, before
        // canActivate runs. A refused visit has therefore loaded these routes already.
        loadChildren: () =>
          import('@app/guidebooks/guidebooks.routes').then((file) => file.guidebooksRoutes),
      },
      {
        ...needsAppraisal,
        path: ':id/history',
        loadChildren: () =>
          import('@app/local-market/unit-history/unit-history.routes').then(
            (file) => file.unitHistoryRoutes,
          ),
      },
      {
        ...needsAppraisal,
        path: ':id/scorecard',
        loadComponent: () =>
          import('@app/widgets/scorecard/scorecard.component').then(
            (file) => file.ScorecardComponent,
          ),
      },
    ],
  },
];
