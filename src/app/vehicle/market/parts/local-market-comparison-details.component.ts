/*
 * Lays out the vehicle search, the view toggles, the figures and the filters above a comparison.
 * The view key and the toggle flag decide which of them appear, and the window's width decides
 * where the toggles go: beside the search, or in a bar of their own on small screens. The filter
 * button and the dropdown are given the same grid store, so one can open what the other shows.
 */
import { Component, inject, input } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GridFiltersToggleButtonComponent } from '@app/ui/grid/view/controls/grid-filters-toggle-button.component';
import { GridFiltersDropdownComponent } from '@app/ui/grid/view/filters/grid-filters-dropdown.component';
import { flagOr } from '@app/ui/input-transforms';
import { LocalMarketGridStore } from '../grid/local-market-grid.store';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { LocalMarketViewKey } from '../store/view-key';
import { LocalMarketMobileFiltersBarComponent } from './local-market-mobile-filters-bar.component';
import { LocalMarketStatsComponent } from './local-market-stats.component';
import { LocalMarketVehicleSearchComponent } from './local-market-vehicle-search.component';
import { LocalMarketViewToggleButtonsComponent } from './local-market-view-toggle-buttons.component';

/** Stands above every comparison of a vehicle with its market. */
@Component({
  selector: 'local-market-comparison-details',
  imports: [
    GridFiltersDropdownComponent,
    GridFiltersToggleButtonComponent,
    LocalMarketMobileFiltersBarComponent,
    LocalMarketStatsComponent,
    LocalMarketVehicleSearchComponent,
    LocalMarketViewToggleButtonsComponent,
  ],
  template: `
    <div class="search">
      <local-market-vehicle-search />
      @if (hasViewToggles() && !isMobile()) {
        <div class="controls">
          @if (viewKey() === ViewKey.SCATTERPLOT) {
            <grid-filters-toggle-button [grid]="grid" />
          }
          <local-market-view-toggle-buttons [viewKey]="viewKey()" />
        </div>
      }
    </div>
    @if (hasViewToggles() && isMobile()) {
      <local-market-mobile-filters-bar [viewKey]="viewKey()" />
    }
    @if (viewKey() === ViewKey.LIST) {
      <local-market-stats />
    }
    @if (hasViewToggles()) {
      <grid-filters-dropdown [grid]="grid" />
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      padding-top: var(--space-1);
    }

    .search {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      justify-content: space-between;
      min-height: 36px;
    }

    .controls {
      display: flex;
      flex: none;
    }
  `,
  providers: [
    provideGrid({
      store: LocalMarketGridStore,
      dataService: LocalMarketDataService,
      // The import runs when this function is called and not when the component's code is loaded.
      loadFilters: async () => (await import('../filters/dictionary')).localMarketFilters,
    }),
  ],
})
export class LocalMarketComparisonDetailsComponent {
  /**
   * The figures appear only for LIST. The filter button beside the search appears only for
   * SCATTERPLOT, and there only on wider windows.
   */
  readonly viewKey = input.required<LocalMarketViewKey>();
  /** Off where there is only the one view, and no list with filters. */
  readonly hasViewToggles = input(true, { transform: flagOr(true) });

  /**
   * The mobile bar gets no grid passed in and injects the same store class itself, so both have to
   * resolve to one instance for its click to open the dropdown here.
   */
  protected readonly grid = inject(LocalMarketGridStore);
  /**
   * Templates reach only members of the class, so the keys they compare with need a field.
   */
  protected readonly ViewKey = LocalMarketViewKey;
  /** As the list has it, whose own control bar is missing on phones. */
  protected readonly isMobile = inject(WindowService).isMobileLandscapeDown;
}
