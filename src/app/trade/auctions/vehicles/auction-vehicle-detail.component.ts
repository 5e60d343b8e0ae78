import { Component, computed, inject } from '@angular/core';
import { joinNonEmpty } from '@app/core/utils/texts';
import { AuctionsSearchService } from '../store/auctions-search.service';

@Component({
  selector: 'auction-vehicle-detail',
  template: `<h1>{{ name() }}</h1>`,
})
export class AuctionVehicleDetailComponent {
  private readonly vehicle = inject(AuctionsSearchService).selectSignal(
    ({ selectedVehicle }) => selectedVehicle,
  );

  protected readonly name = computed(() =>
    joinNonEmpty([this.vehicle()?._ext.yearMake, this.vehicle()?.model], ' '),
  );
}
