/*
 * Maps the addresses of the dialog to its steps: one parent component frames them all, and the
 * path holds the choices made so far.
 */
import { Routes } from '@angular/router';
import { NewAppraisalComponent } from './dialog/new-appraisal.component';
import { NewAppraisalMakeComponent } from './ymmt/new-appraisal-make.component';
import { NewAppraisalModelComponent } from './ymmt/new-appraisal-model.component';
import { NewAppraisalTrimComponent } from './ymmt/new-appraisal-trim.component';
import { NewAppraisalYearComponent } from './ymmt/new-appraisal-year.component';

/**
 * The number of segments picks the step: none shows the years, 2020 the makes, 2020/a the models
 * and 2020/a/b the trims.
 */
export const newAppraisalRoutes: Routes = [
  {
    path: '',
    component: NewAppraisalComponent,
    children: [
      { path: '', pathMatch: 'full', component: NewAppraisalYearComponent },
      { path: ':year', component: NewAppraisalMakeComponent },
      { path: ':year/:make', component: NewAppraisalModelComponent },
      { path: ':year/:make/:model', component: NewAppraisalTrimComponent },
    ],
  },
];
