/*
 * Shows year, make and model of the vehicle held in the appraisal state as a heading, which
 * follows that state whenever another record is set there.
 */
import { Component, computed, inject } from '@angular/core';
import { joinNonEmpty } from '@app/core/utils/texts';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';

@Component({
  selector: 'auction-vehicle-detail',
  template: `<h1>{{ name() }}</h1>`,
})
export class AuctionVehicleDetailComponent {
  private readonly vehicle = inject(AuctionAppraisalStateService).selectSignal(
    ({ record }) => record,
  );

  protected readonly name = computed(() =>
    joinNonEmpty([this.vehicle()?.year, this.vehicle()?.make, this.vehicle()?.model], ' '),
  );
}
