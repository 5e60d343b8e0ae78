/*
 * Builds the configuration of the inventory performance grid: a single column drawn by a
 * component, with no header row on any screen size. The list component supplies the sorting and
 * passes the result to the grid.
 */
import { Injectable } from '@angular/core';
import { GridConfig } from '@app/ui/grid/model/config';
import type { SortInstruction } from '@app/ui/grid/model/search';
import { GridStore } from '@app/ui/grid/store/grid-store';
import {
  INVENTORY_PERFORMANCE_GRID_ID,
  InventoryPerformanceColumnId,
} from './inventory-performance-record';
import { widgetGridOptions } from './widget-grid-options';

/**
 * One column holds the whole unit, so each device gets the same set.
 */
const columns = [InventoryPerformanceColumnId.ITEM];

@Injectable({ providedIn: 'root' })
export class InventoryPerformanceWidgetGridStore extends GridStore {
  buildGridConfig({ sorting }: { sorting: SortInstruction[] }): GridConfig {
    // The 141 matches the height in pixels of the list component's host, which cuts off what
    // overflows; change both together.
    const options = widgetGridOptions(141, {
      headerRowVisibleMobilePortrait: false,
      headerRowVisibleMobileLandscape: false,
      headerRowVisibleTablet: false,
      headerRowVisibleDesktop: false,
    });
    // The message for no results is a single space, as the surrounding widget states the count
    // itself. The componentName must equal the key under which the list component registers the
    // cell.
    return GridConfig.create({
      id: INVENTORY_PERFORMANCE_GRID_ID,
      options: { ...options, resultsMessages: { none: ' ' } },
      columnDefinitions: [
        {
          id: InventoryPerformanceColumnId.ITEM,
          dataType: 'component',
          componentName: 'InventoryPerformanceColumnMainComponent',
        },
      ],
      defaultColumns: { desktop: columns, tablet: columns, mobile: columns },
      defaultSearchControls: { sorting },
    });
  }
}
