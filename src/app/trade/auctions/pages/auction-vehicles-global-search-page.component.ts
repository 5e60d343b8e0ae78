/*
 * Shows the page for searching vehicles across auctions: a header row, the tabs with the vehicle
 * search marked as selected, and the list of results. The work is done once, in the constructor:
 * it turns off the display of the appraisal state, has the grid store build its config and passes
 * that to the search service as the landing. The template then leaves the rest to its child
 * components.
 */
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { AuctionGlobalVehicleSearchGridStore } from '../grids/auction-global-vehicle-search-grid.store';
import { AuctionSearchTab } from '../model/search-tabs';
import { AuctionsSalesNavigationTabsComponent } from '../sales/auctions-sales-navigation-tabs.component';
import { AuctionsSearchService } from '../store/auctions-search.service';
import { AuctionVehiclesGlobalSearchHeaderRowComponent } from '../vehicles/auction-vehicles-global-search-header-row.component';
import { AuctionVehiclesGlobalSearchListComponent } from '../vehicles/auction-vehicles-global-search-list.component';

@Component({
  selector: 'auction-vehicles-global-search-page',
  imports: [
    AuctionVehiclesGlobalSearchHeaderRowComponent,
    AuctionVehiclesGlobalSearchListComponent,
    AuctionsSalesNavigationTabsComponent,
  ],
  template: `
    <auction-vehicles-global-search-header-row />
    <auctions-sales-navigation-tabs [selectedTab]="tabId" />
    <auction-vehicles-global-search-list />
  `,
  styleUrl: './auction-list-page.scss',
})
export class AuctionVehiclesGlobalSearchPageComponent extends BasePageComponent {
  protected readonly tabId = AuctionSearchTab.VehicleSearch.id;

  constructor() {
    super(ComponentName.AuctionVehiclesGlobalSearchPageComponent);
    inject(AuctionAppraisalStateService).setDisplay(false);
    // Angular creates the children of the template after this constructor, so the landing call is
    // made before the list component exists. The config must come first because the landing takes
    // it as its argument.
    const config = inject(AuctionGlobalVehicleSearchGridStore).buildGridConfig();
    inject(AuctionsSearchService).onGlobalVehicleSearchLanding(config);
  }
}
