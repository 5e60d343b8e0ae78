import type { ScreenType } from '@app/core/state/window-state';
import type { GridConfig } from '../model/config';
import {
  ColumnChange,
  activeColumns,
  applyColumnChanges,
  columnsForScreen,
  inDefaultOrder,
  orderedColumns,
  storedPreferences,
  withActiveFlags,
  withChosenColumns,
  withMovedColumn,
} from './columns';
import type { GridState } from './grid-state';
import type { StoredColumns } from './grid-storage';

type Shown = Pick<GridState, 'allColumns' | 'displayedColumns' | 'userPreferences'>;

/** Which columns are shown, and in which order. Each kind of screen has a choice of its own. */
export class GridColumns {
  private config: GridConfig | null = null;
  private screen: ScreenType | null = null;
  private held: Shown = {
    allColumns: [],
    displayedColumns: [],
    userPreferences: storedPreferences({}),
  };

  /** What the list shows of them. */
  get shown(): Shown {
    return this.held;
  }

  start(config: GridConfig, stored: StoredColumns): void {
    this.config = config;
    const allColumns = orderedColumns(config, stored);
    this.held = { allColumns, displayedColumns: [], userPreferences: storedPreferences(stored) };
  }

  /** Phones show the column of ticks only when it is asked for. */
  showOn(screen: ScreenType | null, isSelectionColumnOn: boolean): void {
    this.screen = screen;
    const { allColumns, userPreferences } = this.held;
    this.show(allColumns, this.columnsOn(screen, isSelectionColumnOn), userPreferences);
  }

  columnsOn(screen: ScreenType | null, isSelectionColumnOn = false): string[] {
    if (!this.config) return [];
    const { allColumns: columns, userPreferences: preferences } = this.held;
    const scope = { config: this.config, columns, preferences, isSelectionColumnOn };
    return columnsForScreen(screen, scope);
  }

  change(changes: readonly ColumnChange[]): void {
    this.choose(applyColumnChanges(this.held.allColumns, changes));
  }

  move(from: number, to: number): void {
    this.choose(withMovedColumn(this.held.allColumns, from, to));
  }

  restoreOrder(): void {
    if (this.config) this.choose(inDefaultOrder(this.held.allColumns, this.config));
  }

  toStored(): StoredColumns {
    const { allColumns, userPreferences } = this.held;
    const ordinals = allColumns.map(({ id, currentOrdinal }) => [id, currentOrdinal]);
    return { columns: userPreferences.columns, columnOrdinals: Object.fromEntries(ordinals) };
  }

  private choose(columns: Shown['allColumns']): void {
    if (!this.config) return;
    const shown = activeColumns(columns, this.config);
    this.show(columns, shown, withChosenColumns(this.held.userPreferences, this.screen, shown));
  }

  private show(
    columns: Shown['allColumns'],
    displayedColumns: string[],
    userPreferences: Shown['userPreferences'],
  ): void {
    const allColumns = withActiveFlags(columns, displayedColumns);
    this.held = { allColumns, displayedColumns, userPreferences };
  }
}
