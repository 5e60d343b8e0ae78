import type { Routes } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { LocalMarketScatterplotComponentComponent } from './pages/local-market-scatterplot.component';
import { MarketDataListViewComponent } from './pages/market-data-list-view.component';
import { MarketDataComponent } from './pages/market-data.component';
import { MarketcheckListingComponent } from './pages/marketcheck-listing.component';

/** The market of an open vehicle, below the pages of its values. */
export const localMarketRoutes: Routes = [
  {
    path: '',
    component: MarketDataComponent,
    children: [
      {
        path: ':vin',
        component: MarketDataListViewComponent,
        data: { component: ComponentName.MarketDataListViewComponent },
      },
      { path: ':vin/scatterplot', component: LocalMarketScatterplotComponentComponent },
      {
        path: ':vin/:localMarketVin/:listingId/:quadrant/:highMileage/:highPrice',
        component: MarketcheckListingComponent,
        data: { component: ComponentName.MarketcheckListingComponent },
      },
    ],
  },
];
