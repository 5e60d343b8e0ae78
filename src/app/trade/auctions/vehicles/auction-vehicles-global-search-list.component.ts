/*
 * Lists the vehicles found across all sales, by joining the global search grid store, the search
 * data service and the cell components in one generic grid. The data service is started in the
 * constructor, with the id of the grid config.
 */
import { Component } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { AuctionVehicleSearchDataService } from '../api/auction-vehicle-search-data.service';
import { AuctionGlobalVehicleSearchGridStore } from '../grids/auction-global-vehicle-search-grid.store';
import { auctionVehicleComponents } from './dictionary';

@Component({
  selector: 'auction-vehicles-global-search-list',
  imports: [GenericGridComponent],
  template: `<generic-grid [gridConfig]="config" (onRecordsUpdated)="onRecordsUpdated($event)" />`,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
  `,
  providers: [
    provideGrid({
      store: AuctionGlobalVehicleSearchGridStore,
      dataService: AuctionVehicleSearchDataService,
      components: auctionVehicleComponents,
    }),
  ],
})
export class AuctionVehiclesGlobalSearchListComponent extends BaseListComponent<
  AuctionGlobalVehicleSearchGridStore,
  AuctionVehicleSearchDataService
> {
  /**
   * Built right after super() returns, when gridStore is there, and therefore ready for the rest
   * of the constructor.
   */
  protected readonly config = this.gridStore.buildGridConfig();

  constructor() {
    super();
    this.dataService.startFor(this.config.id);
  }
}
