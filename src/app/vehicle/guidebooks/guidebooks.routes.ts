/*
 * Maps the addresses of a vehicle's value pages to their components. The guidebooks page is
 * bundled with these routes, while the others are fetched when first visited.
 */
import { Routes } from '@angular/router';
import { ConditionalRoutesGuard } from '@app/core/session/auth/conditional-routes.guard';
import { ValuationStateService } from '@app/core/state/valuation-state.service';
import { ValuationGuidebooksComponent } from './pages/valuation-guidebooks.component';

/** The pages of an open vehicle's values. */
export const guidebooksRoutes: Routes = [
  {
    path: 'guidebooks/:vin',
    component: ValuationGuidebooksComponent,
    data: { titleString: 'guidebooks' },
  },
  {
    path: 'trade',
    canActivate: [ConditionalRoutesGuard],
    data: { titleString: 'tavrenMarketReport' },
    // Fetched on demand, after the guard has let the visit through.
    loadComponent: () =>
      import('./trade-list/trade-list-landing.component').then(
        (file) => file.TradeListLandingComponent,
      ),
  },
  {
    path: '',
    providers: [ValuationStateService],
    // The state service is provided on this route, so the page and its children share one instance
    // that pages outside it don't get from here.
    loadComponent: () =>
      import('./pages/valuation.component').then((file) => file.ValuationComponent),
    children: [
      {
        path: 'local-market',
        data: { titleString: 'localMarket' },
        loadChildren: () =>
          import('@app/vehicle/market/local-market.routes').then((file) => file.localMarketRoutes),
      },
    ],
  },
];
