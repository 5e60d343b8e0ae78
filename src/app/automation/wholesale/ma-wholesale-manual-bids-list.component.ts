/*
 * Shows the manual bids under the marketplace automation tabs. The template is a file kept with
 * the other lists, so a change to it can reach further than this component. Unlike the inventory
 * search, `provideGrid` gets neither a vehicle store nor a filter loader here, in line with a grid
 * config without panels.
 */
import { Component } from '@angular/core';
import { MarketplaceAutomationNavTabsComponent } from '@app/automation/frame/marketplace-automation-nav-tabs.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { maCellComponents } from '../cells/dictionary';
import { BaseMaListComponent } from '../lists/base-ma-list.component';
import { MaWholesaleManualBidsDataService } from './ma-wholesale-manual-bids-data.service';
import { MaWholesaleManualBidsGridService } from './ma-wholesale-manual-bids-grid.service';

@Component({
  selector: 'ma-wholesale-manual-bids-list',
  imports: [GenericGridComponent, MarketplaceAutomationNavTabsComponent],
  templateUrl: '../lists/list-with-tabs.component.html',
  providers: [
    provideGrid({
      store: MaWholesaleManualBidsGridService,
      dataService: MaWholesaleManualBidsDataService,
      components: maCellComponents,
    }),
  ],
})
export class MaWholesaleManualBidsListComponent extends BaseMaListComponent {}
