/*
 * Works out which columns a list shows and in what order, from its config, the stored choices and
 * the kind of screen. `orderedColumns` builds the full list, `columnsForScreen` picks the ids to
 * show, and `withActiveFlags` marks them on the columns. Later changes go through
 * `applyColumnChanges` or `withMovedColumn`, and `withChosenColumns` notes the shown ids for the
 * screen in use. The functions return new lists and leave the given columns as they were.
 */
import { ScreenType } from '@app/core/state/window-state';
import { moveItem } from '@app/core/utils/lists';
import { ColumnsByScreen, GridColumnIds, GridConfig } from '../model/config';
import type { GridColumn, GridUserPreferences } from './grid-state';
import type { StoredColumns } from './grid-storage';

export interface ColumnChange {
  id: string;
  isActive: boolean;
}

type WideScreen = Exclude<keyof ColumnsByScreen, 'mobile'>;

/** Every column in the user's order, none shown yet. */
export function orderedColumns(config: GridConfig, stored: StoredColumns): GridColumn[] {
  // Ordinals count from 1. A column without a stored one takes its place in the config, and equal
  // ordinals keep the config's order: with a, b, c and only b stored as 1, a and b both have 1 and
  // a stays first.
  return config.columnDefinitions
    .map((colDef, index) => ({
      id: colDef.id,
      label: colDef.label,
      currentOrdinal: stored.columnOrdinals?.[colDef.id] ?? index + 1,
      isActive: false,
      colDef,
    }))
    .sort((a, b) => a.currentOrdinal - b.currentOrdinal);
}

export function storedPreferences({ columns }: StoredColumns): GridUserPreferences {
  const { desktop, tablet } = columns ?? {};
  // An empty list stands for no choice, and `columnsForScreen` then falls back to the defaults.
  return { columns: { desktop: desktop ?? [], tablet: tablet ?? [], mobile: [] } };
}

interface ColumnScope {
  config: GridConfig;
  columns: readonly GridColumn[];
  preferences: GridUserPreferences;
  isSelectionColumnOn: boolean;
}

/** The ids of the columns shown on a kind of screen, in their order. */
export function columnsForScreen(screenType: ScreenType | null, scope: ColumnScope): string[] {
  const { config, columns, preferences, isSelectionColumnOn } = scope;
  if (screenType === ScreenType.MOBILE) {
    // Phones follow the order of the config's own list; neither the user's choices nor his column
    // order count here.
    return config.defaultColumns.mobile.filter(
      (id) => id !== GridColumnIds.SELECTION_CHECKBOX || isSelectionColumnOn,
    );
  }
  const screen = wideScreen(screenType);
  const chosen = preferences.columns[screen];
  const ids = chosen.length ? chosen : config.defaultColumns[screen];
  // The order comes from `columns`, not from the chosen ids.
  return inOrder(columns, (column) => ids.includes(column.id), config);
}

export function withActiveFlags(columns: readonly GridColumn[], shown: readonly string[]) {
  return columns.map((column) => ({ ...column, isActive: shown.includes(column.id) }));
}

export function activeColumns(columns: readonly GridColumn[], config: GridConfig): string[] {
  return inOrder(columns, ({ isActive }) => isActive, config);
}

export function withChosenColumns(
  { columns }: GridUserPreferences,
  screenType: ScreenType | null,
  shown: string[],
): GridUserPreferences {
  // Choices are kept for wide screens only, so on phones they pass through unchanged.
  if (screenType === ScreenType.MOBILE) return { columns };
  return { columns: { ...columns, [wideScreen(screenType)]: shown } };
}

export function applyColumnChanges(
  columns: readonly GridColumn[],
  changes: readonly ColumnChange[],
): GridColumn[] {
  // Each column is copied first, because the loop below writes into them.
  const changed = columns.map((column) => ({ ...column }));
  const find = (id: string) => changed.find((column) => column.id === id);
  // Changes apply in turn, so the later one wins: if b excludes a and both are switched on, a then
  // b, only b stays on. Switching b off again doesn't bring a back.
  for (const { id, isActive } of changes) {
    const column = find(id);
    if (!column) throw new Error(`Failed to find column for ${id}.`);
    column.isActive = isActive;
    const excluded = isActive ? column.colDef.mutuallyExclusiveColumns : null;
    for (const other of excluded ?? []) {
      const excludedColumn = find(other);
      // An excluded id without a column is skipped, while an unknown id in the change itself
      // throws.
      if (excludedColumn) excludedColumn.isActive = false;
    }
  }
  return changed;
}

export function withMovedColumn(columns: readonly GridColumn[], from: number, to: number) {
  const moved = [...columns];
  moveItem(moved, from, to);
  // Every column is numbered afresh, so the ordinals run from 1 without gaps or duplicates.
  return moved.map((column, index) => ({ ...column, currentOrdinal: index + 1 }));
}

export function inDefaultOrder(columns: readonly GridColumn[], config: GridConfig): GridColumn[] {
  const ids = config.columnDefinitions.map(({ id }) => id);
  // A column that the config doesn't define gets 0 and so comes first.
  return columns
    .map((column) => ({ ...column, currentOrdinal: ids.indexOf(column.id) + 1 }))
    .sort((a, b) => a.currentOrdinal - b.currentOrdinal);
}

function inOrder(
  columns: readonly GridColumn[],
  isShown: (column: GridColumn) => boolean,
  { columnSelectors }: GridConfig,
): string[] {
  // A disabled column is left out even when it is chosen or active.
  return columns
    .filter((column) => isShown(column) && !columnSelectors.disabled[column.id])
    .map(({ id }) => id);
}

function wideScreen(screenType: ScreenType | null): WideScreen {
  // An unknown screen counts as desktop. Phones would too, so callers deal with them first.
  return screenType === ScreenType.TABLET ? 'tablet' : 'desktop';
}
