import { Injectable, inject } from '@angular/core';
import { GridConfig, GridFiltersDisplayPosition, PLAIN_TABLE } from '@app/ui/grid/model/config';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { InventoryPricingColumns } from './inventory-pricing-columns';
import { InventoryPricingFilters } from './inventory-pricing-filters';
import { INVENTORY_PRICING_GRID_ID } from './inventory-pricing-ids';

/** The list of the vehicles that compete with the one being priced. */
@Injectable({ providedIn: 'root' })
export class InventoryPricingGrid extends GridStore {
  override readonly clearControlsCounter = '3';

  private readonly columns = inject(InventoryPricingColumns);
  private readonly filters = inject(InventoryPricingFilters);

  buildGridConfig(_props: object = {}): GridConfig {
    // First: a filter at its default isn't told as one.
    const filters = this.filters.getDefaultSearchControlsFilters();
    return GridConfig.create({
      id: INVENTORY_PRICING_GRID_ID,
      columnDefinitions: this.columns.all(),
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      columnSelectors: {
        standard: { label: 'listOptions', columns: this.columns.standardColumnSelectors() },
        special: { isActive: false },
        dropdownTopArrowPositionFromRight: '12px',
      },
      filterSections: [this.filters.mainSection()],
      defaultSearchControls: {
        pagination: { pageSize: 10 },
        filters,
      },
      options: {
        controls: {
          hasColumnSelectors: true,
          hasRefresh: true,
          hasBar: true,
          mobileEnabled: true,
          persistState: true,
          hasFilters: true,
          desktopFiltersPosition: GridFiltersDisplayPosition.SIDEBAR_DETACHED,
          hideFiltersWhenSearchTerm: true,
          // The filters tell about the market too.
          filtersOpenAtFirst: true,
          persistFilterWindowOpenState: true,
          showActiveFilterCountNotificationBadge: true,
        },
        table: {
          ...PLAIN_TABLE,
          hasSelectableRows: true,
          heightCalc: { fixedHeight: 518 },
        },
        pagination: { isEnabled: true },
      },
    });
  }
}
