/*
 * Holds the order and the choice of columns in signals and derives from them what a list shows. A
 * call to start has to come first: until then there is no config and columnsOn gives an empty
 * list. After showOn has set the screen, change edits the choice for that kind of screen, while
 * move and restoreOrder touch only the order, which all screens share. What toStored returns can
 * be handed to start again on a later visit.
 */
import { computed, signal } from '@angular/core';
import { ScreenType } from '@app/core/state/window-state';
import { moveItem } from '@app/core/utils/lists';
import { sortBy } from 'lodash-es';
import { type ColumnDefinition, GridColumnIds, type GridConfig } from '../model/config';
import type { GridUserPreferences } from './grid-state';
import type { StoredColumns } from './grid-storage';

export interface ColumnChange {
  id: string;
  isActive: boolean;
}

/** Which columns are shown, and in which order. Each kind of wide screen has a choice of its own. */
export class GridColumns {
  private readonly config = signal<GridConfig | null>(null);
  private readonly screen = signal<ScreenType | null>(null);
  private readonly isSelectionColumnOn = signal(false);
  /** All columns, as the user has ordered them. */
  private readonly ordered = signal<ColumnDefinition[]>([]);
  private readonly chosen = signal<GridUserPreferences['columns']>({
    desktop: [],
    tablet: [],
    mobile: [],
  });

  /** What the list shows of them. */
  readonly shown = computed(() => {
    const displayedColumns = this.columnsOn(this.screen());
    const allColumns = this.ordered().map((colDef, index) => ({
      id: colDef.id,
      label: colDef.label,
      currentOrdinal: index + 1,
      isActive: displayedColumns.includes(colDef.id),
      colDef,
    }));
    return { allColumns, displayedColumns, userPreferences: { columns: this.chosen() } };
  });

  start(config: GridConfig, { columns, columnOrdinals }: StoredColumns): void {
    const { columnDefinitions: defined } = config;
    // A stored ordinal wins; a column without one takes its place in the definitions, counted from
    // 1, so the third defined column gets 3. The sort is stable, so columns with equal ordinals
    // stay in the order of their definition.
    const ordinalOf = (column: ColumnDefinition) =>
      columnOrdinals?.[column.id] ?? defined.indexOf(column) + 1;
    this.config.set(config);
    // Stored choices replace the empty desktop and tablet lists, and a kind that was not stored
    // stays empty. The mobile list comes last so that it is always emptied, as phones use the
    // defaults.
    this.chosen.set({ desktop: [], tablet: [], ...columns, mobile: [] });
    this.ordered.set(sortBy(defined, ordinalOf));
  }

  /** Phones show the column of ticks only when it is asked for. */
  showOn(screen: ScreenType | null, isSelectionColumnOn: boolean): void {
    this.screen.set(screen);
    this.isSelectionColumnOn.set(isSelectionColumnOn);
  }

  columnsOn(screen: ScreenType | null): string[] {
    const config = this.config();
    if (!config) return [];
    const { columnSelectors, defaultColumns } = config;
    if (screen === ScreenType.MOBILE) {
      return defaultColumns.mobile.filter(
        (id) => id !== GridColumnIds.SELECTION_CHECKBOX || this.isSelectionColumnOn(),
      );
    }
    const kind = wideScreen(screen);
    const chosen = this.chosen()[kind];
    // An empty choice counts as no choice, so the defaults apply.
    const ids = chosen.length ? chosen : defaultColumns[kind];
    // The order comes from the ordered columns, never from the choice: with a, b, c in order and
    // c, a chosen, the result is a, c. Disabled columns drop out even if they were chosen.
    return this.ordered()
      .map(({ id }) => id)
      .filter((id) => ids.includes(id) && !columnSelectors.disabled[id]);
  }

  change(changes: readonly ColumnChange[]): void {
    const screen = this.screen();
    // Starts from what is shown now, so the first change to a list at its defaults turns those
    // defaults into a choice of its own.
    const active = new Set(this.columnsOn(screen));
    for (const { id, isActive } of changes) {
      const column = this.ordered().find((one) => one.id === id);
      // Thrown before the choice is updated, so one unknown id leaves all of it as it was.
      if (!column) throw new Error(`Failed to find column for ${id}.`);
      // Switching a column on removes those it excludes, while switching it off removes only
      // itself. Changes apply in turn, so of two columns that exclude each other the later one
      // stays.
      const left = isActive ? column.mutuallyExclusiveColumns : [id];
      for (const other of left ?? []) active.delete(other);
      if (isActive) active.add(id);
    }
    if (screen === ScreenType.MOBILE) return;
    this.chosen.update((chosen) => ({ ...chosen, [wideScreen(screen)]: [...active] }));
  }

  move(from: number, to: number): void {
    // The item is moved within a copy, since a signal set to the same array would not notify those
    // who read it.
    const ordered = [...this.ordered()];
    moveItem(ordered, from, to);
    this.ordered.set(ordered);
  }

  restoreOrder(): void {
    this.ordered.set([...(this.config()?.columnDefinitions ?? [])]);
  }

  toStored(): StoredColumns {
    const ordinals = this.ordered().map(({ id }, index) => [id, index + 1]);
    return { columns: this.chosen(), columnOrdinals: Object.fromEntries(ordinals) };
  }
}

/**
 * Whatever is not a tablet counts as desktop, also a screen that is still unknown.
 */
function wideScreen(screen: ScreenType | null): 'desktop' | 'tablet' {
  return screen === ScreenType.TABLET ? 'tablet' : 'desktop';
}
