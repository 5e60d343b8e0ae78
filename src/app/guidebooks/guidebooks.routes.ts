import { Routes } from '@angular/router';
import { ValuationGuidebooksComponent } from './pages/valuation-guidebooks.component';

/** The pages of an open vehicle's values. */
export const guidebooksRoutes: Routes = [
  {
    path: 'guidebooks/:vin',
    component: ValuationGuidebooksComponent,
    data: { titleString: 'guidebooks' },
  },
];
