/*
 * Lists the models for the year and make in the route, and passes the chosen one on in encoded
 * form.
 */
import { Component } from '@angular/core';
import { AppraisalEndpoints } from '@app/vehicle/record/api/endpoints';
import { map } from 'rxjs';
import { YmmtChoicesComponent } from './ymmt-choices.component';
import { YmmtPage } from './ymmt-page.base';

@Component({
  selector: 'new-appraisal-model',
  imports: [YmmtChoicesComponent],
  templateUrl: './ymmt-page.component.html',
})
export class NewAppraisalModelComponent extends YmmtPage<string> {
  /**
   * Takes the same year and make as lookUp, so that forgetting it after a failure clears the reply
   * to that very request.
   */
  protected readonly endpoint = AppraisalEndpoints.models(this.params.year, this.params.make);
  protected readonly loaderText = 'newAppraisal.loadingModels';
  protected readonly prompt = 'selectModel';
  protected readonly chosen = `${this.params.year} / ${this.params.make}`;
  protected readonly labelOf = (model: string) => model;

  protected lookUp() {
    const { year, make } = this.params;
    return this.appraisalApi
      .getVehicleModels(year, make)
      .pipe(map((entries) => (entries ?? []).map(({ model }) => model)));
  }

  /** Encoded once more than the router does: servers in between would split at a "/". */
  protected override goOn(model: string): void {
    // "3/4 Ton" goes on as "3%2F4%20Ton". The router encodes the percent signs again for the
    // address and decodes once when reading, so the next step finds "3%2F4%20Ton" among its params
    // and has to decode it for display.
    super.goOn(encodeURIComponent(model));
  }
}
