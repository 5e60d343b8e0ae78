/*
 * Runs a complete list with tabs, header row and grid on a demo store, data service and vehicle
 * source. Choosing a tab marks it as selected and resets the store with a config for that list
 * type. The page is fixed over the window, leaving 44px free at the top.
 */
import { Component, inject, signal } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { ListTab } from '@app/ui/grid/list/list-tab';
import { ListTabsComponent } from '@app/ui/grid/list/list-tabs.component';
import { GridHeaderRowComponent } from '@app/ui/grid/view/controls/grid-header-row.component';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { DemoMobileRowComponent, DemoTileComponent } from '../list/demo-list.rows';
import { DemoListDataService, DemoListStore, DemoListVehicles } from '../list/demo-list.services';

/** A whole list on the local appraisals. */
@Component({
  selector: 'demo-list-page',
  imports: [GenericGridComponent, GridHeaderRowComponent, ListTabsComponent],
  template: `
    <grid-header-row title="demo.label" [grid]="gridStore" />
    <list-tabs [tabs]="tabs" [selectedId]="listType()" (onSelect)="open($event)" />
    <generic-grid [gridConfig]="config" />
  `,
  styles: `
    :host {
      position: fixed;
      z-index: 99;
      display: block;
      inset: 44px 0 0;
      background: var(--color-alabaster);
    }
  `,
  providers: [
    provideGrid({
      store: DemoListStore,
      dataService: DemoListDataService,
      vehicles: DemoListVehicles,
      components: { DemoMobileRowComponent, DemoTileComponent },
    }),
  ],
})
export default class ListPageComponent extends BaseListComponent<
  DemoListStore,
  DemoListDataService
> {
  /**
   * The ids double as labels and as the list types that open passes to the store.
   */
  protected readonly tabs = ListTab.createMany(
    ['all', 'active', 'prospects', 'offers', 'archived'].map((id) => ({ id, label: id })),
  );
  protected readonly listType = signal<ListTab['id']>('all');
  /**
   * Field initializers run after the base constructor, so the inherited store can be used here.
   * The list type has to agree with the tab selected at the start.
   */
  protected readonly config = this.gridStore.buildGridConfig({ listType: 'all' });

  constructor() {
    super();
    // Has to stay in the constructor or another injection context, because inject fails elsewhere.
    inject(DemoListVehicles).init();
  }

  protected open(listType: ListTab['id']): void {
    this.listType.set(listType);
    // A tab id is not typed as a plain string, hence the conversion before it goes into the
    // config.
    this.gridStore.reset(this.gridStore.buildGridConfig({ listType: String(listType) }));
  }
}
