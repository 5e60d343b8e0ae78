import { Routes } from '@angular/router';
import { ImageModalService } from '@app/vehicle/photos/image-modal/image-modal.service';
import { ConditionReportService } from '@app/vehicle/printing/condition-report.service';
import { ConditionReportComponent } from './condition-report.component';
import { CrDataService } from './cr-data.service';

const providers = [ConditionReportService, CrDataService, ImageModalService];

/** Below an appraisal. */
export const conditionReportRoutes: Routes = [
  {
    path: '',
    providers,
    children: [
      { path: '', pathMatch: 'full', component: ConditionReportComponent },
      {
        path: 'mvda',
        loadComponent: () =>
          import('./mvda/mvda-report.component').then((file) => file.MvdaReportComponent),
      },
    ],
  },
];

/** For readers with a link, and for the browser that prints: `key` is that of the report's copy. */
export const copiedReportRoutes: Routes = [
  { path: ':key', providers, component: ConditionReportComponent },
];
