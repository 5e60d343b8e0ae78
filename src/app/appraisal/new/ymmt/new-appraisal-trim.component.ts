/*
 * Lists the trims for the year, make and model in the route and starts an appraisal from the
 * chosen one, so the way ends here without a further segment. One loader serves two waits: while
 * an appraisal is being created, the list counts as not loaded and the loader text changes.
 */
import { Component, inject } from '@angular/core';
import { joinNonEmpty } from '@app/core/utils/texts';
import { AppraisalEndpoints } from '@app/vehicle/record/api/endpoints';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';
import { CreateFailedComponent } from '../dialog/create-failed.component';
import { StartAppraisalService } from '../dialog/start-appraisal.service';
import { YmmtChoicesComponent } from './ymmt-choices.component';
import { YmmtPage } from './ymmt-page.base';

@Component({
  selector: 'new-appraisal-trim',
  imports: [CreateFailedComponent, YmmtChoicesComponent],
  template: `
    <create-failed />
    <ymmt-choices
      prompt="selectTrim"
      [chosen]="chosen + ' / '"
      [disabled]="isLocked()"
      [entries]="entries()"
      [hasFailed]="hasFailed()"
      [hasLoaded]="hasLoaded() && !isCreating()"
      [labelOf]="labelOf"
      [loaderText]="isCreating() ? 'generatingNewAppraisal' : 'loadingTrims'"
      (choose)="trimSelected($event)"
      (goBack)="goBack()"
      (tryAgain)="load()"
    />
  `,
})
export class NewAppraisalTrimComponent extends YmmtPage<VehicleTrim> {
  private readonly startService = inject(StartAppraisalService);
  protected readonly isCreating = this.startService.isStarting;

  /**
   * The model stays encoded as the step before left it, just as in lookUp, so both speak of the
   * same list.
   */
  protected readonly endpoint = AppraisalEndpoints.trims(
    this.params.year,
    this.params.make,
    this.params.model,
  );
  /**
   * Only the display decodes the model: 2020, Ford and "3%2F4" become "2020 Ford 3/4", to which
   * the template adds " / ".
   */
  protected readonly chosen = joinNonEmpty(
    [this.params.year, this.params.make, decodeURIComponent(this.params.model)],
    ' ',
  );
  protected readonly labelOf = (trim: VehicleTrim) => trim.style;

  protected lookUp() {
    const { year, make, model } = this.params;
    return this.appraisalApi.getVehicleTrims(year, make, model);
  }

  /** After a failure the trims are there again. */
  protected trimSelected(trim: VehicleTrim): void {
    // Hands over a copy, so the service cannot alter the array held in the signal. Nothing waits
    // for the result here: progress shows through isCreating.
    void this.startService.fromCatalogue(trim, [...this.entries()]);
  }
}
