import { Routes } from '@angular/router';
import { MyAutocheckComponent } from './my-autocheck.component';
import { MyCarfaxCanadaComponent } from './my-carfax-canada.component';
import { MyCarfaxComponent } from './my-carfax.component';
import { MyCorvaskComponent } from './my-corvask.component';
import { MyDealerContactComponent } from './my-dealer-contact.component';
import { MyMonroneyComponent } from './my-monroney.component';

export const credentialsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/my-account/my-profile/add-ons' },
  { path: 'autocheck', component: MyAutocheckComponent },
  { path: 'carfax', component: MyCarfaxComponent },
  { path: 'carfax-canada', component: MyCarfaxCanadaComponent },
  { path: 'monroney', component: MyMonroneyComponent },
  { path: 'corvask', component: MyCorvaskComponent },
  { path: 'dealer-contact', component: MyDealerContactComponent },
];
