/*
 * Connects the generic grid with the store, data service and cell component of the inventory
 * performance list. The base class supplies the store and the service, from which the
 * configuration is built once per component.
 */
import { Component } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { InventoryPerformanceColumnMainComponent } from './inventory-performance-column-main.component';
import { InventoryPerformanceWidgetGridStore } from './inventory-performance-widget-grid.store';
import { InventoryPerformanceWidgetListDataService } from './inventory-performance-widget-list-data.service';

@Component({
  selector: 'inventory-performance-widget-list',
  imports: [GenericGridComponent],
  template: `<generic-grid [gridConfig]="config" />`,
  styles: `
    :host {
      display: block;
      height: 141px;
      overflow: hidden;
    }
  `,
  providers: [
    provideGrid({
      store: InventoryPerformanceWidgetGridStore,
      dataService: InventoryPerformanceWidgetListDataService,
      components: { InventoryPerformanceColumnMainComponent },
    }),
  ],
})
export class InventoryPerformanceWidgetListComponent extends BaseListComponent<
  InventoryPerformanceWidgetGridStore,
  InventoryPerformanceWidgetListDataService
> {
  /**
   * Field initialisers run right after super() returns, so the members of the base class are ready
   * here, and the config exists before the template needs it.
   */
  protected readonly config = this.gridStore.buildGridConfig({
    sorting: this.dataService.getInitialSorting(),
  });

  constructor() {
    super();
    // The data service is provided in root and can outlive this component. Without clearing, the
    // records of the vehicle shown before could appear until the new search answers.
    this.clearDataServiceRecords();
  }
}
