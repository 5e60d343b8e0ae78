/*
 * Joins the general grid to the rules by providing its store, data service and cell components and
 * by building a configuration from the list id. The first id makes the grid appear; each later one
 * resets the store with a new configuration while the grid stays in place.
 */
import { Component, OnChanges, input } from '@angular/core';
import type { RulesNavTabId } from '@app/core/common/list-ids';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import type { GridConfig } from '@app/ui/grid/model/config';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { RuleEnabledToggleCellComponent } from './rule-enabled-toggle-cell.component';
import { RulesListDataService } from './rules-list-data.service';
import { RulesListGridStore } from './rules-list-grid.store';
import { RulesListMobileRowComponent } from './rules-list-mobile-row.component';

/**
 * The keys under components are the names that the column definitions give as text, so a renamed
 * cell has to change in both places.
 */
@Component({
  selector: 'rules-list',
  imports: [GenericGridComponent],
  template: `
    @if (config) {
      <generic-grid [gridConfig]="config" (onRecordsUpdated)="onRecordsUpdated($event)" />
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
  `,
  providers: [
    provideGrid({
      store: RulesListGridStore,
      dataService: RulesListDataService,
      components: { RuleEnabledToggleCellComponent, RulesListMobileRowComponent },
    }),
  ],
})
export class RulesListComponent
  extends BaseListComponent<RulesListGridStore, RulesListDataService>
  implements OnChanges
{
  readonly listId = input<RulesNavTabId | null>();

  /**
   * Holds the first configuration only. Later ones go straight to the store, so this also tells
   * whether the grid has been started.
   */
  protected config: GridConfig | null = null;

  /** The grid starts with its first configuration by itself. */
  ngOnChanges(): void {
    const listId = this.listId();
    // Without an id there is nothing to list: no grid is drawn yet, or the one already there keeps
    // its last list.
    if (!listId) return;
    const config = this.gridStore.buildGridConfig({ listId });
    if (this.config) this.gridStore.reset(config);
    else this.config = config;
  }
}
