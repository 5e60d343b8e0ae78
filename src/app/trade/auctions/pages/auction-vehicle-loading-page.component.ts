import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { AuctionsSearchService } from '../store/auctions-search.service';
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
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--space-4);
      width: 100%;
      height: 100vh;
    }

    p {
      margin: 0;
    }
  `,
})
export class AuctionVehicleLoadingPageComponent extends BaseComponent {
  protected readonly vehicle = inject(AuctionsSearchService).selectSignal(
    ({ selectedVehicle }) => selectedVehicle,
  );

  constructor() {
    super();
    inject(AuctionAppraisalStateService).setDisplay(true);
  }
}
