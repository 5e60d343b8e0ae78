/*
 * Describes the state of one grid and builds its starting value. GridState is both a type and an
 * object of helpers: create() makes the state that a store begins with, and the other helpers
 * answer questions from columns or options without changing anything.
 */
import type { GridAction } from '@app/ui/forms/base/actions';
import type { ColumnDefinition, ColumnsByScreen, FilterTag, GridOptions } from '../model/config';
import { GridDisplayType } from '../model/config';
import { GridElements } from '../model/elements';
import type { GridRecord } from '../model/record';
import { FilterChangesTree, SearchControls } from '../model/search';
import type { SwipeDirection } from '../model/swipe-direction';

export interface GridColumn {
  id: string;
  label: string | null;
  /** The place in the order of all columns, from 1. */
  currentOrdinal: number;
  /** Shown on the present kind of screen. */
  isActive: boolean;
  colDef: ColumnDefinition;
}

export interface GridUserPreferences {
  columns: ColumnsByScreen;
}

/** Everything a grid shows. Changed parts are replaced, never written into. */
export interface GridState {
  gridConfigId: string | null;
  displayedColumns: string[];
  allColumns: GridColumn[];
  controls: SearchControls;
  elements: GridElements;
  userPreferences: GridUserPreferences;
  /**
   * Null until the options are known; the view helpers below then answer false.
   */
  options: GridOptions | null;
  displayType: GridDisplayType;
  /** Record ids and whether the row is ticked. */
  selectedRecords: Record<string, boolean>;
  records: GridRecord[];
  /**
   * The records loaded for the present page; the total of all matches is in the pagination of the
   * controls.
   */
  recordCount: number;
  selectedCount: number;
  /**
   * False for an empty list.
   */
  allRecordsSelected: boolean;
  swipeDirections: Record<string, SwipeDirection | null>;
  hasActiveFilters: boolean;
  filterChangesTree: FilterChangesTree;
  activeFilterTags: FilterTag[];
  availableRowActions: GridAction[];
}

/**
 * The parts that create() does not accept, because it sets their starting values itself.
 */
type Derived =
  | 'displayType'
  | 'swipeDirections'
  | 'hasActiveFilters'
  | 'filterChangesTree'
  | 'activeFilterTags'
  | 'availableRowActions';

type WithOptions = { options?: GridOptions | null } | null | undefined;

export const GridState = {
  // Given parts replace whole defaults and are not merged or matched with each other: create({
  // recordCount: 5 }) still has no records. The derived parts come after the spread, so they win
  // even over a value that slipped past the type. Each call builds its own arrays and records, so
  // two grids share none of these defaults.
  create(partial?: Partial<Omit<GridState, Derived>> | null): GridState {
    return {
      gridConfigId: null,
      displayedColumns: [],
      allColumns: [],
      controls: SearchControls.create(),
      elements: GridElements.create(),
      userPreferences: { columns: { desktop: [], tablet: [], mobile: [] } },
      options: null,
      selectedRecords: {},
      records: [],
      recordCount: 0,
      selectedCount: 0,
      allRecordsSelected: false,
      ...partial,
      displayType: GridDisplayType.TABLE,
      swipeDirections: {},
      hasActiveFilters: true,
      filterChangesTree: { hasChanges: false, sections: {} },
      activeFilterTags: [],
      availableRowActions: [],
    };
  },

  // Null means that there is no such column, while false means one that is there but not shown.
  getColumnActiveStatus(id: string, state: Pick<GridState, 'allColumns'>): boolean | null {
    return state.allColumns.find((column) => column.id === id)?.isActive ?? null;
  },

  tableViewEnabled: (source: WithOptions) => !!source?.options?.table.isEnabled,
  tileViewEnabled: (source: WithOptions) => !!source?.options?.tileView.isEnabled,

  // Both views must be enabled for there to be a choice between them.
  hasMultipleDisplayTypes: (source: WithOptions) =>
    GridState.tableViewEnabled(source) && GridState.tileViewEnabled(source),
};
