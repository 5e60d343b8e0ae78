/*
 * Describes a one-column grid for a sidebar widget, in which a single component draws the whole
 * row. Size and look come from the shared widget options; the caller supplies only the sorting.
 */
import { Injectable } from '@angular/core';
import { GridConfig } from '@app/grid/model/config';
import type { SortInstruction } from '@app/grid/model/search';
import { GridStore } from '@app/grid/store/grid-store';
import { widgetGridOptions } from './widget-grid-options';

const columns = ['item'];

@Injectable({ providedIn: 'root' })
export class InventoryPerformanceWidgetGridStore extends GridStore {
  buildGridConfig({ sorting }: { sorting: SortInstruction[] }): GridConfig {
    // The helper spreads these flags after its own table settings, so false replaces its true for
    // mobile portrait, while the 30px rows remain.
    const options = widgetGridOptions(141, {
      headerRowVisibleMobilePortrait: false,
      headerRowVisibleMobileLandscape: false,
      headerRowVisibleTablet: false,
      headerRowVisibleDesktop: false,
    });
    return GridConfig.create({
      id: 'inventoryPerformanceWidgetGrid',
      options: { ...options, resultsMessages: { none: ' ' } },
      columnDefinitions: [
        {
          id: 'item',
          dataType: 'component',
          componentName: 'InventoryPerformanceColumnMainComponent',
        },
      ],
      defaultColumns: { desktop: columns, tablet: columns, mobile: columns },
      defaultSearchControls: { sorting },
    });
  }
}
