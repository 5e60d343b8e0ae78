/*
 * Shows the wholesale inventory search in a generic grid. The component itself only passes
 * `gridConfig` in and record updates out, both through its base class. What makes it this list is
 * the set of services given to `provideGrid`.
 */
import { Component } from '@angular/core';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { maCellComponents } from '../cells/dictionary';
import { BaseMaListComponent } from '../lists/base-ma-list.component';
import { MaWholesaleInventoryDataService } from './ma-wholesale-inventory-data.service';
import { MaWholesaleInventoryGridService } from './ma-wholesale-inventory-grid.service';
import { MaWholesaleYmmtStore } from './ma-wholesale-ymmt.store';

@Component({
  selector: 'ma-wholesale-inventory-search-list',
  imports: [GenericGridComponent],
  template: `
    <generic-grid [gridConfig]="gridConfig" (onRecordsUpdated)="onRecordsUpdated($event)" />
  `,
  providers: [
    provideGrid({
      store: MaWholesaleInventoryGridService,
      dataService: MaWholesaleInventoryDataService,
      vehicles: MaWholesaleYmmtStore,
      components: maCellComponents,
      // The dynamic import fetches the filter dictionary when this function is called; a static
      // import would load it together with the list.
      loadFilters: async () => (await import('../filters/dictionary')).maFilterComponents,
    }),
  ],
})
export class MaWholesaleInventorySearchListComponent extends BaseMaListComponent {}
