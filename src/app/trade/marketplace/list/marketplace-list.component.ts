/*
 * Shows one list of listings in a grid and reloads it when the list type changes. The type comes
 * in from the landing page; `ngOnChanges` builds a configuration from it and either hands it to
 * the grid for its start or resets the running one. Tabs only navigate, and the changed address
 * brings the new type back in as input. The totals on the tabs are fetched at each change of type
 * and again whenever the grid refetches.
 */
import { Component, OnChanges, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { ListTabsComponent } from '@app/ui/grid/list/list-tabs.component';
import type { GridConfig } from '@app/ui/grid/model/config';
import { GridHeaderRowComponent } from '@app/ui/grid/view/controls/grid-header-row.component';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { switchMap } from 'rxjs';
import { MarketplaceListTabs } from '../model/list-tabs';
import { marketplaceComponents } from './marketplace-components';
import { MarketplaceListDataService } from './marketplace-list-data.service';
import { MarketplaceListGridService } from './marketplace-list-grid.service';
import { MarketplaceYmmtStore } from './marketplace-ymmt.store';

/** The listings of one kind, under the tabs that lead to the others. */
@Component({
  selector: 'marketplace-list',
  imports: [GenericGridComponent, GridHeaderRowComponent, ListTabsComponent],
  templateUrl: './marketplace-list.component.html',
  styles: `
    :host {
      display: block;
      width: 100%;
      min-width: 0;
    }
  `,
  providers: [
    provideGrid({
      store: MarketplaceListGridService,
      dataService: MarketplaceListDataService,
      vehicles: MarketplaceYmmtStore,
      components: marketplaceComponents,
      // Imported on demand, so the filter components are loaded when the grid first asks for them
      // and not with the page.
      loadFilters: async () =>
        (await import('./marketplace-filter-components')).marketplaceFilterComponents,
    }),
  ],
})
export class MarketplaceListComponent
  extends BaseListComponent<MarketplaceListGridService, MarketplaceListDataService>
  implements OnChanges
{
  readonly listType = input.required<string>();

  protected readonly HeaderButtonType = HeaderButtonType;

  private readonly navService = inject(NavService);
  private readonly ymmtStore = inject(MarketplaceYmmtStore);
  /**
   * Has to stand above `tabs`, whose initializer reads it. It is read once, so a later change of
   * the user's groups doesn't alter the tabs.
   */
  private readonly isInGroup = inject(VexaService).userIsPartOfAGroup;

  /**
   * Null until the first `ngOnChanges`, which is also how that method tells a first run from a
   * later one.
   */
  protected config: GridConfig | null = null;
  /**
   * The group tab is kept only for users who belong to a group; the other tabs are there for
   * everyone.
   */
  protected readonly tabs = MarketplaceListTabs.filter(
    ({ id }) => id !== MarketplaceListType.GROUP || this.isInGroup,
  );
  protected readonly totals = toSignal(this.dataService.totals$);
  protected readonly searchTerm = this.gridStore.selectSignal(
    ({ controls }) => controls.searchTerm,
  );

  constructor() {
    super();
    this.ymmtStore.init();
    const { initializationCompleted$, refetchTriggered$ } = this.gridStore;
    // Refetches count only once the grid is initialized. `switchMap` drops the earlier listener
    // when initialization completes again, so one refetch doesn't ask for the totals twice.
    this.takeUntilDestroyed(
      initializationCompleted$.pipe(switchMap(() => refetchTriggered$)),
    ).subscribe(() => this.dataService.fetchTotals());
  }

  ngOnChanges(): void {
    const listType = this.listType();
    this.navService.setListUrl(`/marketplace/listings/${listType}`);
    this.dataService.fetchTotals();
    // The search term is taken from the address, so a link can open a list with a search already
    // in place.
    const { searchTerm = null } = this.navService.queryParams;
    const config = this.gridStore.buildGridConfig({ listType, searchTerm });
    // Comes before the reset, so the rows of the former list don't stand under the new tab while
    // the new ones load.
    this.dataService.clearRecords();
    // The grid starts with its first configuration by itself.
    if (this.config) this.gridStore.reset(config);
    else this.config = config;
  }

  /**
   * Leaves the grid alone: the new address leads to a new `listType`, and `ngOnChanges` does the
   * rest.
   */
  protected openList(listType: string | number | null): void {
    void this.navService.goToMarketplaceList(String(listType));
  }

  protected logState(): void {
    this.ymmtStore.logState('MarketplaceYmmtStore');
    this.gridStore.logState('MarketplaceListGridService');
  }
}
