/*
 * Sets up a grid under navigation tabs, with the behaviour inherited from the base list and the
 * services for store, data and vehicles handed to `provideGrid`. The providers belong to the
 * component, so they are made with each list and go away with it.
 */
import { Component } from '@angular/core';
import { MarketplaceAutomationNavTabsComponent } from '@app/automation/frame/marketplace-automation-nav-tabs.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { maCellComponents } from '../cells/dictionary';
import { BaseMaListComponent } from './base-ma-list.component';
import { MaSellingYmmtStore } from './ma-offer-ymmt.stores';
import { MaSellingDataService } from './ma-selling-data.service';
import { MaSellingGridService } from './ma-selling-grid.service';

@Component({
  selector: 'marketplace-automation-sellers-list',
  imports: [GenericGridComponent, MarketplaceAutomationNavTabsComponent],
  templateUrl: './list-with-tabs.component.html',
  providers: [
    provideGrid({
      store: MaSellingGridService,
      dataService: MaSellingDataService,
      vehicles: MaSellingYmmtStore,
      components: maCellComponents,
      // The dynamic import leaves the filter components out of this bundle until the grid asks for
      // them.
      loadFilters: async () => (await import('../filters/dictionary')).maFilterComponents,
    }),
  ],
})
export class MarketplaceAutomationSellersListComponent extends BaseMaListComponent {}
