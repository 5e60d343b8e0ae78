/*
 * Keeps the displayed columns, the active flags and the user's preferences in step whenever
 * columns or the screen change. Changes of choice or order go through chooseColumns, which derives
 * all three in one go, sets them as state and then writes them to storage. A new screen type or
 * the phone toggle goes through columnsOnScreen instead, which works out the display from the
 * existing preferences and stores nothing. Both paths need gridConfig and change no columns
 * without it.
 */
import { Injectable } from '@angular/core';
import { ScreenType, WindowState } from '@app/core/state/window-state';
import { isEqualDeep, omitKeys } from '@app/core/utils/records';
import { GridElements } from '../model/elements';
import {
  ColumnChange,
  activeColumns,
  applyColumnChanges,
  columnsForScreen,
  inDefaultOrder,
  withActiveFlags,
  withChosenColumns,
  withMovedColumn,
} from './columns';
import { GridFilterStore } from './grid-filter-store';
import type { GridState } from './grid-state';

/** The columns that are shown, and their order. */
@Injectable()
export abstract class GridColumnStore extends GridFilterStore {
  handleScreenTypeChange(state: WindowState): void {
    const dimensions = ['width', 'height'] as const;
    const former = this.windowState;
    this.windowState = { ...state };
    // Width and height are left out of the comparison, so a resize that changes nothing else does
    // not rebuild the columns. The new window state is kept by then in either case. The first call
    // has no former state and always goes on.
    if (former && isEqualDeep(omitKeys(former, dimensions), omitKeys(state, dimensions))) return;
    this.setState({ ...this.columnsOnScreen(), elements: this.evaluateElements() });
  }

  handleColumnChangeEvents(changes: readonly ColumnChange[], closeWindow = false): void {
    if (!changes.length || !this.gridConfig) return;
    const columns = applyColumnChanges(this.state.allColumns, changes);
    if (closeWindow) this.setColumnsWindow(false);
    this.chooseColumns(columns);
    if (this.gridConfig.columnSelectors.triggerExecutionOnChange) this.triggerExecution();
  }

  moveColumn(fromIndex: number, toIndex: number): void {
    this.chooseColumns(withMovedColumn(this.state.allColumns, fromIndex, toIndex));
  }

  restoreDefaultColumnOrder(): void {
    if (!this.gridConfig) return;
    this.chooseColumns(inDefaultOrder(this.state.allColumns, this.gridConfig));
  }

  toggleColumnSelectors(): void {
    this.setColumnsWindow(!this.state.elements.selectWindows.columns);
  }

  closeColumnSelectorsDropdown(): void {
    this.setColumnsWindow(false);
  }

  /** On phones. */
  toggleSelectionColumn(): void {
    // The window flag must be flipped first, because columnsOnScreen reads it from the state to
    // decide on the selection column.
    this.toggleColumnSelectors();
    this.setState(this.columnsOnScreen());
  }

  private setColumnsWindow(isOpen: boolean): void {
    this.setState({ elements: GridElements.withColumnsWindow(this.state.elements, isOpen) });
  }

  private get screenType(): ScreenType | null {
    return this.windowState?.screenType ?? null;
  }

  /**
   * Gives an empty object without a config, so spreading it or setting it as state changes
   * nothing.
   */
  private columnsOnScreen(): Partial<GridState> {
    const { allColumns, userPreferences, elements } = this.state;
    if (!this.gridConfig) return {};
    const displayedColumns = columnsForScreen(this.screenType, {
      config: this.gridConfig,
      columns: allColumns,
      preferences: userPreferences,
      isSelectionColumnOn: elements.selectWindows.columns,
    });
    return { displayedColumns, allColumns: withActiveFlags(allColumns, displayedColumns) };
  }

  private chooseColumns(columns: GridState['allColumns']): void {
    if (!this.gridConfig) return;
    const displayedColumns = activeColumns(columns, this.gridConfig);
    const userPreferences = withChosenColumns(
      this.state.userPreferences,
      this.screenType,
      displayedColumns,
    );
    // Flags are set from the columns really displayed, which activeColumns may have narrowed down
    // with the config, not from the flags that came in.
    const allColumns = withActiveFlags(columns, displayedColumns);
    this.setState({ allColumns, displayedColumns, userPreferences });
    if (!this.storage) return;
    // Ordinals are stored for all columns, hidden ones too, so a column that is switched on again
    // later returns to its old place.
    this.storage.columns = {
      columns: userPreferences.columns,
      columnOrdinals: Object.fromEntries(
        columns.map(({ id, currentOrdinal }) => [id, currentOrdinal]),
      ),
    };
  }
}
