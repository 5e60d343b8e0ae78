import { Component } from '@angular/core';
import { AuctionVehicleGridTileComponent } from '@app/trade/auctions/vehicles/auction-vehicle-grid-tile.component';
import { MarketplaceGridTileComponent } from '@app/trade/marketplace/list/cells/marketplace-grid-tile.component';
import { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { DemoRowComponent } from '../demo-row.component';
import { listedVehicle } from '../pages/marketplace-samples';

@Component({
  selector: 'grid-tiles-demo',
  imports: [AuctionVehicleGridTileComponent, DemoRowComponent, MarketplaceGridTileComponent],
  template: `
    <demo-row>
      <section>
        <h1>Auctions</h1>
        <auction-vehicle-grid-tile [record]="auctionVehicleRecord" />
      </section>
      <section>
        <h1>Marketplace</h1>
        <marketplace-grid-tile [record]="marketplaceRecord" />
      </section>
    </demo-row>
  `,
  styles: `
    section {
      width: 246px;
    }

    h1 {
      margin-bottom: var(--space-3);
      font: var(--text-title) / 24px var(--font-medium);
    }
  `,
})
export default class GridTilesDemoComponent {
  protected readonly marketplaceRecord = listedVehicle();
  protected readonly auctionVehicleRecord = AuctionVehicle.fromRaw({
    id: 1,
    year: 2021,
    make: 'Toyota',
    model: 'Camry',
    trim: 'SE 4d Sedan',
    mileage: 41_250,
    lane_number: '12',
    run_number: '48',
    condition_grade_num_decimal: 3.8,
    auction_location: 'Lakeside Auto Auction',
    auction_city_state: 'Columbus, OH',
  });
}
