/*
 * Assembles the grid configuration of the wholesale inventory search from two injected helpers.
 * `columns` supplies the column definitions and `panels` the filter panels, and `maGridConfig`
 * turns both into the final config. Nothing is cached here: each call of `buildGridConfig()`
 * builds the config anew.
 */
import { Injectable, inject } from '@angular/core';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import type { GridConfig } from '@app/ui/grid/model/config';
import { YmmtGridStore } from '@app/ui/grid/store/ymmt-grid-store';
import { MaFilterPanels } from '../filters/ma-filter-panels';
import { MaGridId, maGridConfig } from '../lists/ma-grid-config';
import { MaListColumns } from '../lists/ma-list-columns';

const LIST_ID = MarketplaceAutomationListId.WHOLESALE_INVENTORY_SEARCH;

/**
 * `MaWholesaleYmmtStore` injects this class as its `gridStore`, so a change here reaches the
 * vehicle filters as well as the list.
 */
@Injectable({ providedIn: 'root' })
export class MaWholesaleInventoryGridService extends YmmtGridStore {
  override readonly clearControlsCounter = '5';

  private readonly columns = inject(MaListColumns);
  private readonly panels = inject(MaFilterPanels);

  buildGridConfig(): GridConfig {
    const { columns, panels } = this;
    // Used twice below, for the definitions and for `defaultColumns`; one constant keeps the two
    // from drifting apart.
    const shown = columns.DEFAULT_DESKTOP_COLUMNS_WHOLESALE_INV_SEARCH;
    return maGridConfig({
      id: MaGridId.maWholesaleInventorySearchGrid,
      columnDefinitions: columns.ofList(LIST_ID, 'MaWholesaleMobileRowComponent', shown),
      defaultColumns: shown,
      panels: [
        panels.createYearPanel('MaWholesaleYearFilterComponent'),
        panels.createMakePanel('MaWholesaleMakeFilterComponent'),
        panels.createModelPanel('MaWholesaleModelFilterComponent'),
        panels.createTrimPanel('MaWholesaleTrimFilterComponent'),
        panels.createMileagePanel('MaWholesaleMileageFilterComponent', 0, null),
        panels.retailListPricePanel(),
        panels.doiPanel('MaWholesaleDoiFilterComponent'),
        panels.dealershipNamePanel(),
        panels.radiusPanel(),
      ],
      filters: panels,
      bufferOverrides: [{ min: 0, max: 767, buffer: 20 }],
    });
  }
}
