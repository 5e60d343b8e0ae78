/*
 * Shows the vehicles of one sale in a grid, under a header with the sale's name and date. Header
 * and grid appear only while there is a sale. The data service is started from ngOnInit with a key
 * made of the sale.
 */
import { Component, OnInit, input } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { AuctionVehiclesListDataService } from '../api/auction-vehicles-list-data.service';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import type { AuctionSale } from '../model/auction-sale';
import { AuctionVehiclesListHeaderRowComponent } from './auction-vehicles-list-header-row.component';
import { auctionVehicleComponents } from './dictionary';

@Component({
  selector: 'auction-vehicles-list',
  imports: [AuctionVehiclesListHeaderRowComponent, GenericGridComponent],
  template: `
    @if (sale(); as sale) {
      <auction-vehicles-list-header-row
        [saleName]="sale._ext.nameDisplay"
        [date]="sale._ext.prettyDate"
      />
      <generic-grid [gridConfig]="config" (onRecordsUpdated)="onRecordsUpdated($event)" />
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
  `,
  providers: [
    provideGrid({
      store: AuctionSaleVehiclesGridStore,
      dataService: AuctionVehiclesListDataService,
      components: auctionVehicleComponents,
    }),
  ],
})
export class AuctionVehiclesListComponent
  extends BaseListComponent<AuctionSaleVehiclesGridStore, AuctionVehiclesListDataService>
  implements OnInit
{
  readonly sale = input<AuctionSale | null>();

  /**
   * Needs only the grid store, so unlike the key below it can be built before the inputs are set.
   */
  protected readonly config = this.gridStore.buildGridConfig();

  /**
   * The sale input has no value yet in the constructor, so the start has to wait until here. The
   * key joins id and date, because the same id can stand for sales on different days. It is built
   * once for each component instance.
   */
  ngOnInit(): void {
    const { id, sale_date } = this.sale() ?? {};
    this.dataService.startFor(`${id} ${sale_date}`);
  }
}
