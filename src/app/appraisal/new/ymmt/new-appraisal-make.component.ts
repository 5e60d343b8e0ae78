/*
 * Lists the makes for the year in the route. The base class runs lookUp, keeps the result and
 * navigates on.
 */
import { Component } from '@angular/core';
import { AppraisalEndpoints } from '@app/vehicle/record/api/endpoints';
import { map } from 'rxjs';
import { YmmtChoicesComponent } from './ymmt-choices.component';
import { YmmtPage } from './ymmt-page.base';

@Component({
  selector: 'new-appraisal-make',
  imports: [YmmtChoicesComponent],
  templateUrl: './ymmt-page.component.html',
})
export class NewAppraisalMakeComponent extends YmmtPage<string> {
  /**
   * Has to name the list that lookUp requests: after a failure load() forgets this endpoint, and a
   * different one would leave the failed reply in place for the next try.
   */
  protected readonly endpoint = AppraisalEndpoints.makes(this.params.year);
  protected readonly loaderText = 'newAppraisal.loadingMakes';
  protected readonly prompt = 'selectMakes';
  protected readonly chosen = this.params.year;
  protected readonly labelOf = (make: string) => make;

  protected lookUp() {
    return this.appraisalApi
      .getVehicleMakes(this.params.year)
      .pipe(map((entries) => (entries ?? []).map(({ make }) => make)));
  }
}
