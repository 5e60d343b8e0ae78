/*
 * Describes the trade list to the shared grid: its columns, its first sorting and how the table is
 * drawn. The columns come from TradeListColumns and the sorting from the caller, so no saved
 * preference is read here.
 */
import { Injectable, inject } from '@angular/core';
import { GridConfig, PLAIN_TABLE } from '@app/ui/grid/model/config';
import type { SortInstruction } from '@app/ui/grid/model/search';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { TradeListColumns } from './trade-list.columns';

@Injectable({ providedIn: 'root' })
export class TradeListGridService extends GridStore {
  readonly columns = inject(TradeListColumns);

  buildGridConfig({ initialSorting }: { initialSorting: SortInstruction[] }): GridConfig {
    // Paging is off because the rows come in one reply without a pager. The parentTagName repeats
    // the selector of TradeListComponent, so the two have to change together.
    return GridConfig.create({
      id: 'tradeGrid',
      columnDefinitions: this.columns.all(),
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      columnSelectors: {
        standard: { label: 'listOptions', columns: this.columns.standardColumnSelectors() },
      },
      defaultSearchControls: { sorting: initialSorting },
      options: {
        controls: { hasBar: false },
        table: {
          ...PLAIN_TABLE,
          headerRowVisibleMobilePortrait: true,
          isStriped: true,
          hasSelectableRows: true,
          heightCalc: { parentTagName: 'trade-list', defaultBuffer: 0 },
        },
        pagination: { isEnabled: false },
      },
    });
  }
}
