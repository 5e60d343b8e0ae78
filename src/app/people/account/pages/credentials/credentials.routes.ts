import { Route, Routes } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { MyCarfaxCanadaComponent } from './my-carfax-canada.component';
import { MyCorvaskComponent } from './my-corvask.component';
import { MyDealerContactComponent } from './my-dealer-contact.component';
import { MyServiceAccountComponent, type ServiceAccount } from './my-service-account.component';

const service = (path: string, data: ServiceAccount): Route => ({
  path,
  component: MyServiceAccountComponent,
  data,
});

export const credentialsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/my-account/my-profile/add-ons' },
  service('autocheck', { name: ComponentName.MyAutocheckComponent, service: 'Autocheck' }),
  service('carfax', { name: ComponentName.MyCarfaxComponent, service: 'Carfax' }),
  service('monroney', {
    name: ComponentName.MyMonroneyComponent,
    service: 'Monroney',
    heading: 'monroneyTitle',
  }),
  { path: 'carfax-canada', component: MyCarfaxCanadaComponent },
  { path: 'corvask', component: MyCorvaskComponent },
  { path: 'dealer-contact', component: MyDealerContactComponent },
];
