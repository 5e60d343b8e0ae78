/*
 * Puts the list of purchases on the page by naming its grid store, data service, vehicle choices
 * and cell components in the providers. The class itself is empty because the base builds the grid
 * config and starts the store of vehicle choices.
 */
import { Component } from '@angular/core';
import { MarketplaceAutomationNavTabsComponent } from '@app/automation/frame/marketplace-automation-nav-tabs.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { maCellComponents } from '../cells/dictionary';
import { BaseMaListComponent } from './base-ma-list.component';
import { MaBuyingDataService } from './ma-buying-data.service';
import { MaBuyingGridService } from './ma-buying-grid.service';
import { MaBuyingYmmtStore } from './ma-offer-ymmt.stores';

@Component({
  selector: 'marketplace-automation-buyers-list',
  imports: [GenericGridComponent, MarketplaceAutomationNavTabsComponent],
  templateUrl: './list-with-tabs.component.html',
  providers: [
    provideGrid({
      store: MaBuyingGridService,
      dataService: MaBuyingDataService,
      vehicles: MaBuyingYmmtStore,
      components: maCellComponents,
      // Imported on demand, so the filter components stay out of the code loaded with the list
      // itself.
      loadFilters: async () => (await import('../filters/dictionary')).maFilterComponents,
    }),
  ],
})
export class MarketplaceAutomationBuyersListComponent extends BaseMaListComponent {}
