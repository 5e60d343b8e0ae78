/*
 * Maps the paths of the auctions area to their pages. Searches, recent sales and the pages of one
 * sale open directly, while the loading and not-found pages pass auctionsGuard first. The ids of
 * sale and vehicle travel in the path as parameters.
 */
import { Routes } from '@angular/router';
import { auctionsGuard } from './appraisal/auctions.guard';
import { AuctionSearchTabRoute } from './model/search-tabs';
import { AuctionSaleVehiclesListPageComponent } from './pages/auction-sale-vehicles-list-page.component';
import { AuctionSalesRecentPageComponent } from './pages/auction-sales-recent-page.component';
import { AuctionVehicleDetailPageComponent } from './pages/auction-vehicle-detail-page.component';
import { AuctionVehicleLoadingPageComponent } from './pages/auction-vehicle-loading-page.component';
import { AuctionVehicleNotFoundPageComponent } from './pages/auction-vehicle-not-found-page.component';
import { AuctionVehiclesGlobalSearchPageComponent } from './pages/auction-vehicles-global-search-page.component';
import { AuctionsSalesSearchPageComponent } from './pages/auctions-sales-search-page.component';

/**
 * An empty path is a prefix of every URL, so the redirect at the end needs pathMatch 'full': it
 * then applies only where nothing follows the path of these routes, and leads to the sales search.
 */
export const auctionRoutes: Routes = [
  {
    path: AuctionSearchTabRoute.vehicleSearch,
    component: AuctionVehiclesGlobalSearchPageComponent,
  },
  { path: AuctionSearchTabRoute.salesSearch, component: AuctionsSalesSearchPageComponent },
  { path: AuctionSearchTabRoute.salesRecent, component: AuctionSalesRecentPageComponent },
  { path: 'sale/:saleId/vehicles', component: AuctionSaleVehiclesListPageComponent },
  { path: 'sale/:saleId/vehicles/:vehicleId', component: AuctionVehicleDetailPageComponent },
  {
    path: 'loading',
    component: AuctionVehicleLoadingPageComponent,
    canActivate: [auctionsGuard],
  },
  {
    path: 'not-found',
    component: AuctionVehicleNotFoundPageComponent,
    canActivate: [auctionsGuard],
  },
  { path: '', pathMatch: 'full', redirectTo: AuctionSearchTabRoute.salesSearch },
];
