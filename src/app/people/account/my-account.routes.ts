import { type CanMatchFn, Routes } from '@angular/router';
import { MyAccountLeaveGuard } from '@app/shell/guards/my-account-leave.guard';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { MyAccountPageComponent } from './pages/my-account-page.component';
import { MyAccountUnsavedWork } from './pages/my-account-unsaved-work';
import { MyAccountRouteId, MyAccountSubRoute } from './store/my-account-codes';

const firstView = MyAccountSubRoute.AccountDetails;

const isOneOf = (codes: Record<string, string>, path = '') => Object.values(codes).includes(path);

const isKnownView: CanMatchFn = (_route, [section, view]) =>
  isOneOf(MyAccountRouteId, section?.path) && isOneOf(MyAccountSubRoute, view?.path);

export const myAccountRoutes: Routes = [
  {
    path: '',
    providers: [MyAccountLeaveGuard, { provide: UnsavedWork, useClass: MyAccountUnsavedWork }],
    children: [
      { path: '', pathMatch: 'full', redirectTo: `${MyAccountRouteId.MyProfile}/${firstView}` },
      { path: ':routeId', pathMatch: 'full', redirectTo: `:routeId/${firstView}` },
      {
        path: ':routeId/:subRouteId',
        component: MyAccountPageComponent,
        canMatch: [isKnownView],
        canDeactivate: [MyAccountLeaveGuard],
      },
      { path: '**', redirectTo: '' },
    ],
  },
];
