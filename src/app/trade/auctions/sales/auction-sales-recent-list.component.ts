/*
 * Joins the parts of the recently viewed sales list: the store that builds the config, the data
 * service that loads records and the components that the grid creates by name. The base class
 * receives updated records from the grid.
 */
import { Component } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { AuctionSaleMobileRowComponent } from './auction-sale-mobile-row.component';
import { AuctionSalesRecentDataService } from './auction-sales-recent-data.service';
import { AuctionSalesRecentGridStore } from './auction-sales-recent-grid.store';
import { RecentAuctionsListNoResultsComponent } from './recent-auctions-list-no-results.component';

/**
 * The shorthand keys under components are the very names used as strings in the column definition
 * and in the config, so a renamed class must be renamed there as well.
 */
@Component({
  selector: 'auction-sales-recent-list',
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
      store: AuctionSalesRecentGridStore,
      dataService: AuctionSalesRecentDataService,
      components: { AuctionSaleMobileRowComponent, RecentAuctionsListNoResultsComponent },
    }),
  ],
})
export class AuctionSalesRecentListComponent extends BaseListComponent<
  AuctionSalesRecentGridStore,
  AuctionSalesRecentDataService
> {
  /**
   * Built once per component, so the grid keeps getting the same config object.
   */
  protected readonly config = this.gridStore.buildGridConfig();
}
