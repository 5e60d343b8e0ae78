/*
 * Lists the years to begin with; the chosen one becomes the first segment that the later steps
 * read from the route.
 */
import { Component } from '@angular/core';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { map } from 'rxjs';
import { YmmtChoicesComponent } from './ymmt-choices.component';
import { YmmtPage } from './ymmt-page.base';

@Component({
  selector: 'new-appraisal-year',
  imports: [YmmtChoicesComponent],
  templateUrl: './ymmt-page.component.html',
})
export class NewAppraisalYearComponent extends YmmtPage<number | string> {
  protected readonly endpoint = TolvanEndpoints.years();
  protected readonly loaderText = 'newAppraisal.loadingYears';
  protected readonly prompt = 'selectYear';
  /**
   * No step comes before this one, so there is no choice to show and none to go back to.
   */
  protected readonly chosen = undefined;
  /**
   * Years may arrive as numbers or strings, and both serve as labels unchanged.
   */
  protected readonly labelOf = (year: number | string) => year;

  protected lookUp() {
    return this.appraisalApi
      .getVehicleYears()
      .pipe(map((entries) => (entries ?? []).map(({ year }) => year)));
  }
}
