/*
 * Offers the model years to choose from. Unlike the make page, it passes no earlier choice to the
 * list and handles no step back. The lookup needs no params, so it can run before anything is
 * chosen.
 */
import { Component } from '@angular/core';
import { TolvanEndpoints } from '@app/session/tolvan/endpoints';
import { map } from 'rxjs';
import { YmmtChoicesComponent } from './ymmt-choices.component';
import { YmmtPage } from './ymmt-page.base';

@Component({
  selector: 'new-appraisal-year',
  imports: [YmmtChoicesComponent],
  template: `
    <ymmt-choices
      loaderText="newAppraisal.loadingYears"
      prompt="selectYear"
      [disabled]="isLocked()"
      [entries]="entries()"
      [hasFailed]="hasFailed()"
      [hasLoaded]="hasLoaded()"
      [labelOf]="labelOf"
      (choose)="goOn($event)"
      (tryAgain)="load()"
    />
  `,
})
export class NewAppraisalYearComponent extends YmmtPage<number | string> {
  protected readonly endpoint = TolvanEndpoints.years();
  protected readonly labelOf = (year: number | string) => year;

  /**
   * Reduces each entry to its year, and turns a missing answer into an empty list.
   */
  protected lookUp() {
    return this.appraisalApi
      .getVehicleYears()
      .pipe(map((entries) => (entries ?? []).map(({ year }) => year)));
  }
}
