/*
 * Builds the configuration of the recommended buyers grid: a rank, a dealer drawn by a component,
 * and three right-aligned counts. Widths and heights depend on whether the device is operated by
 * touch. The same column ids serve each screen size, and the list component supplies the initial
 * sorting.
 */
import { Injectable } from '@angular/core';
import { type ColumnProps, GridCellClass, GridConfig } from '@app/ui/grid/model/config';
import type { SortInstruction } from '@app/ui/grid/model/search';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { widgetGridOptions } from './widget-grid-options';

/** Labels of two words take two lines: the dealers' names need the width. */
const headerCellStyle = { 'white-space': 'normal', 'line-height': '13px', padding: '0 2px' };

/**
 * The id doubles as the value path, so it must be the name of a property in the records. It also
 * identifies the column in the sorting instructions.
 */
const figure = (id: string, label: string, width: string): ColumnProps => ({
  id,
  label,
  width,
  valuePath: id,
  isSortable: true,
  headerCellStyle: { ...headerCellStyle, 'text-align': 'right' },
  headerCellClass: GridCellClass.rightAligned,
  bodyCellClass: GridCellClass.rightAligned,
});

/**
 * Asked once when the module loads; a pointer that changes later has no effect on the grid. The
 * list component's styles put the same question as a media query.
 */
const isForFingers = matchMedia('(pointer: coarse)').matches;

/**
 * The rank starts from the same helper, but the nulls that follow the spread take away its
 * alignment classes. The dealer column sets no width, unlike the others.
 */
const columnDefinitions: ColumnProps[] = [
  {
    ...figure('rank', 'rank', isForFingers ? '40px' : '30px'),
    headerCellClass: null,
    bodyCellClass: null,
  },
  {
    id: 'dealer',
    label: 'widgets.dealer',
    valuePath: 'dealer',
    isSortable: true,
    headerCellStyle,
    dataType: 'component',
    componentName: 'RecommendedBuyerDealerComponent',
  },
  figure('current_inventory_count', 'currentInventoryAbbr', '48px'),
  figure('recently_sold_count', 'recentlySoldAbbr', '60px'),
  figure('recently_wholesaled_count', 'recentlyWholesaledAbbr', '48px'),
];
/**
 * Derived from the definitions, so a new column is shown by default in the place where it is
 * defined.
 */
const columns = columnDefinitions.map(({ id }) => id);

@Injectable({ providedIn: 'root' })
export class RecommendedBuyerWidgetGridStore extends GridStore {
  buildGridConfig({ sorting }: { sorting: SortInstruction[] }): GridConfig {
    // The heights 291 and 245 repeat those of the list component's host and must change with them.
    // On touch devices the later spread replaces the header height of 31px with 40px and sets the
    // rows to 41px. Elsewhere it spreads false, which adds nothing.
    return GridConfig.create({
      id: 'recommendedBuyerWidgetGrid',
      options: widgetGridOptions(isForFingers ? 291 : 245, {
        headerRowHeight: '31px',
        ...(isForFingers && { bodyRowHeight: '41px', headerRowHeight: '40px' }),
        bodyBackgroundColor: '#ffffff',
        headerBackgroundColor: '#ffffff',
      }),
      columnDefinitions,
      defaultColumns: { desktop: columns, tablet: columns, mobile: columns },
      defaultSearchControls: { sorting },
    });
  }
}
