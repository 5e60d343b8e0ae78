/*
 * Shows a message, a spinner and what is known of the vehicle while its appraisal is on the way.
 * The record comes through a signal from the shared appraisal state, so its data appears once
 * there is one; until then the message and spinner stand alone. The page neither starts the
 * loading nor ends it.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { AuctionVehicleDataComponent } from '../vehicles/auction-vehicle-data.component';

/** Stands in for an appraisal that is being made or loaded. */
@Component({
  selector: 'auction-vehicle-loading-page',
  imports: [AuctionVehicleDataComponent, SimpleSpinnerComponent, TranslatePipe],
  template: `
    <p role="status">{{ 'loadingAuctionVehicle' | translate }}</p>
    <simple-spinner [diameter]="35" />
    @if (vehicle(); as vehicle) {
      <auction-vehicle-data
        [year]="vehicle.year"
        [make]="vehicle.make"
        [model]="vehicle.model"
        [trim]="vehicle.trim"
        [vin]="vehicle.vin"
        [mileage]="vehicle.mileage"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: 1fr 1fr;
      place-items: start center;
      gap: 96px;
      width: 100%;
      height: 100vh;
    }

    p {
      align-self: end;
    }

    /* Under the one that the frame shows while the appraisal opens: they look like one. */
    simple-spinner {
      position: fixed;
      top: 50%;
      left: 50%;
      translate: -50% -50%;
    }
  `,
})
export class AuctionVehicleLoadingPageComponent extends BaseComponent {
  private readonly appraisalState = inject(AuctionAppraisalStateService);
  protected readonly vehicle = this.appraisalState.selectSignal(({ record }) => record);

  constructor() {
    super();
    // Must follow super(), since the injected field is set only after the base constructor has
    // run. The page with the list of a sale's vehicles turns the display off again.
    this.appraisalState.setDisplay(true);
  }
}
