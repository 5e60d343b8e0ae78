/*
 * Builds the configuration of the full market list for one vehicle: columns, column selectors,
 * filter sidebar and starting search. Columns and filters come from two injected builders, and the
 * options shared with the other market lists are laid underneath. The vehicle's VIN travels as a
 * filter value, which ties the remembered state to that vehicle.
 */
import { Injectable, inject } from '@angular/core';
import { type TrimVin, textOfTrimVin } from '@app/core/platform/vin';
import { GridConfig, GridFiltersDisplayPosition } from '@app/ui/grid/model/config';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { LocalMarketColumns } from './local-market-columns';
import { LocalMarketFilterFactory } from './local-market-filter-factory';
import { LocalMarketFilterId, LocalMarketGridId } from './local-market-ids';
import { localMarketOptions } from './local-market-options';

/** The page's list, whose filters the scatterplot shares. */
@Injectable({ providedIn: 'root' })
export class LocalMarketGridStore extends GridStore {
  private readonly columns = inject(LocalMarketColumns);
  private readonly filters = inject(LocalMarketFilterFactory);

  override buildGridConfig({ vin }: { vin: TrimVin | null }): GridConfig {
    // Takes in the VIN as well, whose default is an empty list; the entry after the spread below
    // replaces it and must stay after it.
    const ids = Object.values(LocalMarketFilterId);
    // Without a vehicle the value is a list holding null, not an empty list. The filter is part of
    // the search controls but stands in no panel, so the user doesn't see it among the others.
    // Filters kept for "A" are therefore not restored when "B" is opened.
    const vinFilter = this.filters.createSearchControlsFilter({
      id: LocalMarketFilterId.VIN,
      type: 'string',
      values: [vin && textOfTrimVin(vin)],
    });
    return GridConfig.create({
      id: LocalMarketGridId.MAIN,
      columnDefinitions: this.columns.all(this.defaultPhotoCellWidth),
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      columnSelectors: {
        standard: {
          label: 'columnTogglersLabelStandard',
          columns: this.columns.standardColumnSelectors(),
        },
        special: {
          label: 'columnTogglersLabelSpecial',
          columns: this.columns.specialColumnSelectors(),
        },
        dropdownTopArrowPositionFromRight: '22px',
      },
      filterSections: [this.filters.mainSection()],
      defaultSearchControls: {
        pagination: { pageSize: 50 },
        filters: {
          ...this.filters.buildDefatultSearchControlsFiltersByIds(ids),
          [LocalMarketFilterId.VIN]: vinFilter,
        },
      },
      options: localMarketOptions({
        resultsMessages: { customNoResultsComponent: 'LocalMarketNoResultsComponent' },
        controls: {
          hasColumnSelectors: true,
          hasFilters: true,
          persistState: true,
          // Filters chosen for one vehicle say nothing about the next.
          restoredOnlyForSame: [LocalMarketFilterId.VIN],
          desktopFiltersPosition: GridFiltersDisplayPosition.SIDEBAR_ATTACHED,
          hideFiltersWhenSearchTerm: true,
          persistFilterWindowOpenState: true,
          showActiveFilterCountNotificationBadge: true,
        },
      }),
    });
  }
}
