/*
 * Routes the account pages by section and view, and sends any other address to the first view of a
 * section.
 */
import { type CanMatchFn, type RedirectFunction, Routes } from '@angular/router';
import { MyAccountLeaveGuard } from '@app/shell/guards/my-account-leave.guard';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { MyAccountPageComponent } from './pages/my-account-page.component';
import { MyAccountUnsavedWork } from './pages/my-account-unsaved-work';
import { MyAccountRouteId, MyAccountSubRoute } from './store/my-account-codes';

const sections: readonly string[] = [MyAccountRouteId.MyProfile, MyAccountRouteId.DealerProfile];
const views: readonly string[] = Object.values(MyAccountSubRoute);

/**
 * A missing segment is compared as an empty string and fails. The router then goes on to the
 * wildcard below.
 */
const isKnownView: CanMatchFn = (_route, [section, view]) =>
  sections.includes(section?.path ?? '') && views.includes(view?.path ?? '');

/** The router follows one redirect only, so this one leads all the way. */
const toFirstView: RedirectFunction = ({ url: [section] }) => {
  // A known section is kept even if its view was wrong; otherwise MyProfile is taken. The result
  // passes isKnownView, so it is not redirected again.
  const known = sections.find((id) => id === section?.path) ?? MyAccountRouteId.MyProfile;
  return `${known}/${MyAccountSubRoute.AccountDetails}`;
};

export const myAccountRoutes: Routes = [
  {
    path: '',
    providers: [MyAccountLeaveGuard, { provide: UnsavedWork, useClass: MyAccountUnsavedWork }],
    children: [
      {
        path: ':routeId/:subRouteId',
        component: MyAccountPageComponent,
        canMatch: [isKnownView],
        canDeactivate: [MyAccountLeaveGuard],
      },
      { path: '**', redirectTo: toFirstView },
    ],
  },
];
