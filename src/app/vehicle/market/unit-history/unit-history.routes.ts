import type { Routes } from '@angular/router';
import { UnitHistoryChartComponent } from './unit-history-chart.component';
import { UnitHistoryGalleryComponent } from './unit-history-gallery.component';
import { UnitHistoryListingComponent } from './unit-history-listing.component';
import { UnitHistoryComponent } from './unit-history.component';

/** Below the page of an appraisal or of a vehicle in stock. */
export const unitHistoryRoutes: Routes = [
  { path: ':vin/gallery/:listingId/:index', component: UnitHistoryGalleryComponent },
  {
    path: ':vin',
    component: UnitHistoryComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'listing' },
      { path: 'listing', component: UnitHistoryListingComponent },
      { path: 'chart', component: UnitHistoryChartComponent },
    ],
  },
];
