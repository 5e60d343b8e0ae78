/*
 * Shows the inventory grid under a header row whose title and description depend on the width of
 * the window. The providers tie the grid to its state, data, vehicle store and cell components,
 * and the base class supplies the grid store that both parts of the template work from. On
 * creation the config is built first, then the old records are cleared and the vehicle store is
 * started.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { WindowService } from '@app/core/state/window.service';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GridHeaderRowComponent } from '@app/ui/grid/view/controls/grid-header-row.component';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { InventoryGridStateService } from './inventory-grid-state.service';
import { inventoryListComponents } from './inventory-list-components';
import { InventoryListDataService } from './inventory-list-data.service';
import { InventoryYmmtStore } from './inventory-ymmt.store';

/** The dealership's vehicles, with all that finds and narrows them. */
@Component({
  selector: 'inventory-list',
  imports: [GenericGridComponent, GridHeaderRowComponent],
  template: `
    <grid-header-row [grid]="gridStore" [title]="title()" [description]="description()" />
    <generic-grid [gridConfig]="config" />
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      min-width: 0;
    }
  `,
  providers: [
    provideGrid({
      store: InventoryGridStateService,
      dataService: InventoryListDataService,
      vehicles: InventoryYmmtStore,
      components: inventoryListComponents,
    }),
  ],
})
export class InventoryListComponent extends BaseListComponent<
  InventoryGridStateService,
  InventoryListDataService
> {
  private readonly vexaService = inject(VexaService);
  private readonly isMobile = inject(WindowService).isMobile;
  /**
   * Empty while there is no current user, and filled in by itself once the session has one.
   */
  private readonly dealerName = computed(
    () => this.vexaService.currentUser()?.profile.dealer.name ?? '',
  );

  /**
   * The dealer's name stands in the title on a wide screen and moves to the description on a
   * mobile one, so it appears in one of the two places.
   */
  protected readonly title = computed(() => {
    const inventory = this.translate('inventory');
    return this.isMobile() ? inventory : `${inventory} - ${this.dealerName()}`;
  });
  protected readonly description = computed(() => (this.isMobile() ? this.dealerName() : null));

  /**
   * Field initialisers run after the base constructor, which is why gridStore can be used here.
   */
  protected readonly config = this.gridStore.buildGridConfig();

  constructor() {
    super();
    this.clearDataServiceRecords();
    // Runs for each new list component, not once for the life of the app.
    inject(InventoryYmmtStore).init();
  }
}
