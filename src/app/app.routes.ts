import { Routes } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthGuard } from '@app/core/session/auth/auth.guard';
import { isSignedOut } from '@app/core/session/auth/signed-out.match';
import { allTexts, firstTexts } from '@app/core/translation/language-files';

const copiedReportRoutes = () =>
  import('@app/appraisal/condition-report/condition-report.routes').then(
    (file) => file.copiedReportRoutes,
  );

/** What people reach without a session. The table of all other pages loads after the login. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: DEFAULT_ROUTE },
  {
    path: 'auth',
    data: { sidebar: false },
    loadChildren: () => import('@app/shell/sign-in/auth.routes').then((file) => file.authRoutes),
  },
  {
    path: 'error/unsupported-browser',
    loadChildren: () => import('@app/shell/error/error.routes').then((file) => file.errorRoutes),
  },
  {
    path: 'demo',
    resolve: { texts: allTexts },
    loadChildren: () => import('@app/demo/demo.routes').then((file) => file.demoRoutes),
  },
  {
    path: 'report/guidebooks/print',
    data: { sidebar: false },
    resolve: { texts: allTexts },
    loadChildren: () =>
      import('@app/vehicle/printing/guidebooks/guidebook-print.routes').then(
        (file) => file.guidebookPrintRoutes,
      ),
  },
  {
    path: 'cr/view',
    data: { sidebar: false, isExternalReport: true, isConditionReport: true },
    resolve: { texts: allTexts },
    loadChildren: copiedReportRoutes,
  },
  {
    path: 'cr/print',
    data: { sidebar: false, isPrintedReport: true, isConditionReport: true },
    resolve: { texts: allTexts },
    loadChildren: copiedReportRoutes,
  },
  // The guard asks for the login. Without this route the inner pages would be fetched before it runs.
  { path: '**', canMatch: [isSignedOut], canActivate: [AuthGuard], children: [] },
  {
    path: '',
    canActivate: [AuthGuard],
    resolve: { texts: firstTexts },
    // Every navigation asks for the session again, also one that only changes the query.
    runGuardsAndResolvers: 'always',
    loadChildren: () => import('./signed-in').then((file) => file.signedInRoutes),
  },
  { path: '**', redirectTo: DEFAULT_ROUTE },
];
