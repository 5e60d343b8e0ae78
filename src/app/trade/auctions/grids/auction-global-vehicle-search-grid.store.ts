/*
 * Builds the configuration of a grid that searches across sales. It starts from the configuration
 * of the single sale and replaces what differs, such as columns, filters, paging and height. The
 * inherited buildGridConfig calls configProps, so nothing else has to be overridden for this. As a
 * service of its own, it keeps its grid state apart from that of the sale grid.
 */
import { Injectable } from '@angular/core';
import { urlQueryParams } from '@app/core/utils/urls';
import { GridConfigProps, GridHeightCalcSelectors } from '@app/ui/grid/model/config';
import { AuctionGridFilterId as Id, AuctionGridId, AuctionSearchMode } from '../model/codes';
import { AuctionSaleVehiclesGridStore } from './auction-sale-vehicles-grid.store';

/** The vehicles of all coming sales. */
@Injectable({ providedIn: 'root' })
export class AuctionGlobalVehicleSearchGridStore extends AuctionSaleVehiclesGridStore {
  override readonly clearControlsCounter: string = '2';

  protected override configProps(): GridConfigProps {
    const { columns, filters } = this;
    const mode = AuctionSearchMode.GLOBAL;
    const sale = super.configProps();
    // Read whenever the configuration is built, so the gid is that of the current page address at
    // that moment.
    const { gid } = urlQueryParams(this.navService.url);
    // A spread copies one level only. That is why options, controls, table and columnSelectors are
    // each spread again: otherwise settings of the sale grid such as hideFiltersWhenSearchTerm
    // would be lost. Lane and run drop out of the quick filters and the defaults. A link with gid
    // 12 adds the GUID filter ['12'] to the initial filters of the sale grid, while a link without
    // one adds nothing.
    return {
      ...sale,
      id: AuctionGridId.GLOBAL,
      columnDefinitions: [
        columns.mobileRow(),
        columns.photo(),
        columns.vin(),
        columns.year(),
        columns.make(),
        columns.model(),
        columns.style(),
        columns.odometer(),
        columns.auctionDate(),
        columns.auctionName(),
        columns.auctionLocation(),
        columns.distance(),
        columns.laneRun(),
        columns.grade(),
        columns.status(),
      ],
      defaultColumns: columns.getDefaultColumnsByMode(mode),
      columnSelectors: {
        ...sale.columnSelectors,
        standard: {
          label: 'listOptions',
          columns: columns.getStandardColumnSelectorsByMode(mode),
        },
      },
      filterSections: [filters.mainSection(mode)],
      quickAccessFilters: null,
      defaultSearchControls: {
        pagination: { pageSize: 50 },
        filters: this.defaultFilters([Id.GUID]),
      },
      initialFilters: { ...sale.initialFilters, ...(gid && { [Id.GUID]: [gid] }) },
      // The vehicle of a link has no control of its own: it goes with the similar vehicles.
      dependentFilters: { [Id.SIMILAR_VEHICLES]: [Id.GUID] },
      options: {
        ...sale.options,
        controls: {
          ...sale.options?.controls,
          ignoredFiltersForHasActiveFilters: [Id.GUID],
          // Else a vehicle once looked up would limit each later search, and nobody could see it.
          ignoredFiltersForRestoringState: [Id.GUID],
        },
        table: {
          ...sale.options?.table,
          heightCalc: {
            parentTagName: 'auction-vehicles-global-search-page',
            siblingComponentNames: [
              'auction-vehicles-global-search-header-row',
              GridHeightCalcSelectors.AuctionSalesNavigationTabs,
            ],
            siblingClassNames: [GridHeightCalcSelectors.QuickAccessFiltersMobile],
            defaultBuffer: 24,
            bufferOverrides: [{ min: 0, max: 854, buffer: 0 }],
          },
        },
        pagination: { isEnabled: true },
      },
    };
  }
}
