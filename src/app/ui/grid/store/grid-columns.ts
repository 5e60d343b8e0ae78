import { ScreenType } from '@app/core/state/window-state';
import { moveItem } from '@app/core/utils/lists';
import { sortBy } from 'lodash-es';
import { type ColumnDefinition, GridColumnIds, type GridConfig } from '../model/config';
import type { GridState, GridUserPreferences } from './grid-state';
import type { StoredColumns } from './grid-storage';

export interface ColumnChange {
  id: string;
  isActive: boolean;
}

/** Which columns are shown, and in which order. Each kind of wide screen has a choice of its own. */
export class GridColumns {
  private config: GridConfig | null = null;
  private screen: ScreenType | null = null;
  private isSelectionColumnOn = false;
  /** All columns, as the user has ordered them. */
  private ordered: ColumnDefinition[] = [];
  private chosen: GridUserPreferences['columns'] = { desktop: [], tablet: [], mobile: [] };

  /** What the list shows of them. */
  get shown(): Pick<GridState, 'allColumns' | 'displayedColumns' | 'userPreferences'> {
    const displayedColumns = this.columnsOn(this.screen);
    const allColumns = this.ordered.map((colDef, index) => ({
      id: colDef.id,
      label: colDef.label,
      currentOrdinal: index + 1,
      isActive: displayedColumns.includes(colDef.id),
      colDef,
    }));
    return { allColumns, displayedColumns, userPreferences: { columns: this.chosen } };
  }

  start(config: GridConfig, { columns, columnOrdinals }: StoredColumns): void {
    const { columnDefinitions: defined } = config;
    this.config = config;
    this.chosen = { desktop: [], tablet: [], ...columns, mobile: [] };
    this.ordered = sortBy(
      defined,
      (column) => columnOrdinals?.[column.id] ?? defined.indexOf(column) + 1,
    );
  }

  /** Phones show the column of ticks only when it is asked for. */
  showOn(screen: ScreenType | null, isSelectionColumnOn: boolean): void {
    this.screen = screen;
    this.isSelectionColumnOn = isSelectionColumnOn;
  }

  columnsOn(screen: ScreenType | null): string[] {
    if (!this.config) return [];
    const { columnSelectors, defaultColumns } = this.config;
    if (screen === ScreenType.MOBILE) {
      return defaultColumns.mobile.filter(
        (id) => id !== GridColumnIds.SELECTION_CHECKBOX || this.isSelectionColumnOn,
      );
    }
    const kind = wideScreen(screen);
    const ids = this.chosen[kind].length ? this.chosen[kind] : defaultColumns[kind];
    return this.ordered
      .map(({ id }) => id)
      .filter((id) => ids.includes(id) && !columnSelectors.disabled[id]);
  }

  change(changes: readonly ColumnChange[]): void {
    const active = new Set(this.columnsOn(this.screen));
    for (const { id, isActive } of changes) {
      const column = this.ordered.find((one) => one.id === id);
      if (!column) throw new Error(`Failed to find column for ${id}.`);
      const left = isActive ? column.mutuallyExclusiveColumns : [id];
      for (const other of left ?? []) active.delete(other);
      if (isActive) active.add(id);
    }
    if (this.screen === ScreenType.MOBILE) return;
    this.chosen = { ...this.chosen, [wideScreen(this.screen)]: [...active] };
  }

  move(from: number, to: number): void {
    this.ordered = [...this.ordered];
    moveItem(this.ordered, from, to);
  }

  restoreOrder(): void {
    this.ordered = [...(this.config?.columnDefinitions ?? [])];
  }

  toStored(): StoredColumns {
    const ordinals = this.ordered.map(({ id }, index) => [id, index + 1]);
    return { columns: this.chosen, columnOrdinals: Object.fromEntries(ordinals) };
  }
}

function wideScreen(screen: ScreenType | null): 'desktop' | 'tablet' {
  return screen === ScreenType.TABLET ? 'tablet' : 'desktop';
}
