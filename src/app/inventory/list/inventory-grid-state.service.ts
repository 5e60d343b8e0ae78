/*
 * Sets up the grid of the inventory list: its columns, filters, paging and the filters brought by
 * a link. Columns and filter sections come from two injected services, and `buildGridConfig` joins
 * them with the fixed options. `linkedFilters` adds what the address asks for. There is one
 * instance for the whole app, so whoever injects it shares the same grid state.
 */
import { Injectable, inject } from '@angular/core';
import { urlQueryParams } from '@app/core/utils/urls';
import {
  FULL_CONTROLS,
  GridConfig,
  GridHeightCalcSelectors,
  PLAIN_TABLE,
} from '@app/ui/grid/model/config';
import type { FilterValue } from '@app/ui/grid/model/search';
import { YmmtGridStore } from '@app/ui/grid/store/ymmt-grid-store';
import { bucketsOf } from './inventory-analytics';
import { InventoryListColumns } from './inventory-list-columns';
import { InventoryListFilters } from './inventory-list-filters';
import { INVENTORY_GRID_ID, InventoryListFilterId } from './inventory-list-ids';

/**
 * These ids serve both as keys of the filters and as names of query parameters, so changing one
 * also changes which links work.
 */
const {
  INVENTORY_ANALYTICS_TYPE: TYPE,
  INVENTORY_ANALYTICS_SUBTYPE: SUBTYPE,
  INVENTORY_ANALYTICS_VALUES: VALUES,
  MAKE,
  PHOTOS_STATUS,
  RETAIL_PRICE,
} = InventoryListFilterId;

/** What the inventory list shows and searches for. */
@Injectable({ providedIn: 'root' })
export class InventoryGridStateService extends YmmtGridStore {
  override readonly clearControlsCounter = '4';

  private readonly columns = inject(InventoryListColumns);
  private readonly filters = inject(InventoryListFilters);

  /**
   * Reads the address at the time of the call, so the linked filters are those of the page open
   * then. The default page size has to be among `pageSizeOptions`, where 50 is the only one.
   */
  buildGridConfig(): GridConfig {
    return GridConfig.create({
      id: INVENTORY_GRID_ID,
      columnDefinitions: this.columns.all(),
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      columnSelectors: {
        standard: { label: 'listOptions', columns: this.columns.standardColumnSelectors() },
        special: { isActive: false, label: 'SPECIAL TEMP LABEL' },
        dropdownTopArrowPositionFromRight: '22px',
      },
      filterSections: [this.filters.inventoryFilterSections()],
      defaultSearchControls: {
        pagination: { pageSize: 50 },
        filters: this.filters.getDefaultSearchControlsFilters(),
      },
      linkedFilters: this.linkedFilters(),
      // The groups of one type mean nothing to another.
      dependentFilters: { [TYPE]: [SUBTYPE, VALUES] },
      options: {
        resultsMessages: { none: 'noResultsFound' },
        controls: {
          ...FULL_CONTROLS,
          hideFiltersWhenSearchTerm: true,
          persistFilterWindowOpenState: true,
          ignoredFiltersForHasActiveFilters: [RETAIL_PRICE],
        },
        table: {
          ...PLAIN_TABLE,
          heightCalc: {
            parentTagName: 'inventory-list',
            siblingComponentNames: [GridHeightCalcSelectors.GridHeaderRow],
            defaultBuffer: 10,
            bufferOverrides: [{ min: 0, max: 480, buffer: 0 }],
          },
        },
        pagination: { isEnabled: true, pageSizeOptions: [50] },
      },
    });
  }

  /** Links from elsewhere may bring filters. */
  private linkedFilters(): GridConfig['linkedFilters'] {
    const query = urlQueryParams(this.navService.url);
    const linked: Record<string, FilterValue[]> = {};
    // A missing or empty parameter is skipped, leaving the filter out of the result altogether.
    if (query[PHOTOS_STATUS]) linked[PHOTOS_STATUS] = [query[PHOTOS_STATUS]];
    if (query[MAKE]) linked[MAKE] = [query[MAKE]];
    // The three belong together: a link with an unknown type, or without the subtype or the
    // values, sets none of them.
    if (bucketsOf(query[TYPE] ?? null).length && query[SUBTYPE] && query[VALUES]) {
      // The fallback is there for the type checker; a known type has been made sure of above.
      linked[TYPE] = [query[TYPE] ?? ''];
      linked[SUBTYPE] = [query[SUBTYPE]];
      // The checkboxes compare with numbers, so the texts are converted: `15,30,x` gives 15 and
      // 30, and `x` is dropped as not a number.
      linked[VALUES] = query[VALUES].split(',').map(Number).filter(Number.isFinite);
    }
    // Null instead of an empty object tells that the address brought no filters.
    return Object.keys(linked).length ? linked : null;
  }
}
