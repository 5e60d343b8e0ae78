/*
 * Lays out the pages of an appraisal inside one frame component, which stays while the pages below
 * it change. The appraisal itself, alone or under a marketplace listing, first settles its auction
 * state; the other pages require an appraisal at hand. The code of those other pages is loaded on
 * demand.
 */
import { EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import { ActivatedRouteSnapshot, Router, Routes } from '@angular/router';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { UnsavedWork, asksBeforeLeaving } from '@app/ui/dialogs/leave.guard';
import { SECTIONS } from '@app/vehicle/frame/section';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { AppraisalRouteGuard } from '@app/vehicle/record/store/route-guard';
import { AppraisalWorkflowComponent } from './appraisal-workflow.component';
import { AppraisalComponent } from './body/appraisal.component';
import { sections } from './sections';

/** The pages below an appraisal open only with one at hand: the appraisal's own page loads it. */
const needsAppraisal = { canActivate: [AppraisalRouteGuard] };

/** Back and Forward lead here, too, when the screen has been turned to the customer. */
const isOfDealing = ({ params }: ActivatedRouteSnapshot) =>
  !inject(BrontideModeStateService).isCustomers(`appraisal/${params['id']}`) ||
  inject(Router).createUrlTree(['/appraisal', params['id']]);

/**
 * The frame's own path is empty, so the id is found on its child. Going from 5 to 5/gallery leaves
 * the id as it is, and the frame's guards stay quiet; going from 5 to 6 makes the leave guard ask,
 * although the frame component is reused.
 */
const appraisalOf = ({ firstChild }: ActivatedRouteSnapshot) => firstChild?.params['id'];

/** Only links from an auction load what knows about auctions. */
async function knowsItsAuction(route: ActivatedRouteSnapshot) {
  // An empty parameter counts as none, just like a missing one.
  if (!route.queryParams['auction']) {
    // Route params are strings, so the id is converted before the state is told which appraisal
    // opens. The route then opens without loading any auction code.
    inject(AuctionAppraisalStateService).leaveUnlessFor(Number(route.params['id']));
    return true;
  }
  // Has to be taken before the await: inject() works only in the synchronous part of a guard. Once
  // the import is done, this injector gives auctionsGuard the context it needs for its own
  // inject() calls.
  const injector = inject(EnvironmentInjector);
  const { auctionsGuard } = await import('@app/trade/auctions/appraisal/auctions.guard');
  return runInInjectionContext(injector, () => auctionsGuard(route));
}

export const appraisalPageRoutes: Routes = [
  {
    path: '',
    component: AppraisalWorkflowComponent,
    providers: [
      { provide: SECTIONS, useValue: sections },
      { provide: UnsavedWork, useExisting: UnsentEntriesService },
    ],
    canDeactivate: [asksBeforeLeaving],
    // The column beside the vehicle stays while its pages change.
    runGuardsAndResolvers: (from, to) => appraisalOf(from) !== appraisalOf(to),
    children: [
      {
        path: ':id',
        component: AppraisalComponent,
        canActivate: [knowsItsAuction],
        data: { isMainAppraisal: true },
      },
      {
        path: ':id/marketplace/:marketplaceListingId',
        component: AppraisalComponent,
        canActivate: [knowsItsAuction],
      },
      {
        ...needsAppraisal,
        path: ':id/gallery',
        loadComponent: () =>
          import('./gallery/appraisal-photo-gallery.component').then(
            (file) => file.AppraisalPhotoGalleryComponent,
          ),
      },
      {
        ...needsAppraisal,
        path: ':id/valuation',
        // Child routes are fetched while the router matches the address, which is before
        // canActivate is asked. A component given by loadComponent is fetched only after the
        // guards have agreed.
        loadChildren: () =>
          import('@app/vehicle/guidebooks/guidebooks.routes').then((file) => file.guidebooksRoutes),
      },
      {
        ...needsAppraisal,
        path: ':id/history',
        loadChildren: () =>
          import('@app/vehicle/market/unit-history/unit-history.routes').then(
            (file) => file.unitHistoryRoutes,
          ),
      },
      {
        path: ':id/scorecard',
        canActivate: [AppraisalRouteGuard, isOfDealing],
        // Both guards have to agree. When the appraisal has been turned to the customer, the
        // second one answers with the address of the appraisal's own page, so the user lands there
        // instead.
        loadComponent: () =>
          import('@app/appraisal/widgets/scorecard/scorecard.component').then(
            (file) => file.ScorecardComponent,
          ),
      },
    ],
  },
];
