/*
 * Maps the marketplace addresses to their pages, with one page for all list types.
 */
import { Routes } from '@angular/router';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { MarketplaceAutoAcceptRequestPageComponent } from './list/marketplace-auto-accept-request-page.component';
import { MarketplaceListLandingComponent } from './list/marketplace-list-landing.component';

/**
 * The empty path needs `pathMatch: 'full'`, because as a prefix it would match every address and
 * redirect it too.
 */
export const marketplaceRoutes: Routes = [
  { path: 'listings/:type', component: MarketplaceListLandingComponent },
  { path: 'auto-accept-request', component: MarketplaceAutoAcceptRequestPageComponent },
  { path: '', pathMatch: 'full', redirectTo: `listings/${MarketplaceListType.ACTIVE}` },
];
