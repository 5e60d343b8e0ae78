/*
 * Lets the user pick a make for the model year already held in the page's params. The inherited
 * page supplies the loading flags and the navigation, while this class supplies the endpoint, the
 * lookup and the label.
 */
import { Component } from '@angular/core';
import { AppraisalEndpoints } from '@app/appraisal/api/endpoints';
import { map } from 'rxjs';
import { YmmtChoicesComponent } from './ymmt-choices.component';
import { YmmtPage } from './ymmt-page.base';

@Component({
  selector: 'new-appraisal-make',
  imports: [YmmtChoicesComponent],
  template: `
    <ymmt-choices
      loaderText="newAppraisal.loadingMakes"
      prompt="selectMakes"
      [chosen]="params.year"
      [disabled]="isLocked()"
      [entries]="entries()"
      [hasFailed]="hasFailed()"
      [hasLoaded]="hasLoaded()"
      [labelOf]="labelOf"
      (choose)="goOn($event)"
      (goBack)="goBack()"
      (tryAgain)="load()"
    />
  `,
})
export class NewAppraisalMakeComponent extends YmmtPage<string> {
  protected readonly endpoint = AppraisalEndpoints.makes(this.params.year);
  protected readonly labelOf = (make: string) => make;

  /**
   * A missing answer becomes an empty list. Entries with the makes Ford and Kia become the plain
   * list Ford, Kia.
   */
  protected lookUp() {
    return this.appraisalApi
      .getVehicleMakes(this.params.year)
      .pipe(map((entries) => (entries ?? []).map(({ make }) => make)));
  }
}
