import { compact } from '@app/core/utils/lists';
import type { GridAction, GridActionEvent } from '@app/ui/forms/base/actions';
import { ColumnDefinition, ColumnProps } from './column-definition';
import { ColumnSelectorsConfig, ColumnSelectorsProps } from './column-selectors';
import { DynamicFilter, FilterSection, FilterSectionProps } from './filter-definitions';
import { GridOptions, GridOptionsProps } from './options';
import type { GridRecord, OfRecord } from './record';
import { FilterValue, SearchControls } from './search';
import { VEHICLE_CASCADE } from './vehicle-filters';

export * from '@app/ui/forms/base/actions';
export * from './column-definition';
export * from './column-selectors';
export * from './filter-definitions';
export * from './options';

/** Filters that stand outside the filter window. */
export interface QuickAccessFilters {
  filtersInDesktopHeader: DynamicFilter[];
  filtersInDesktopControlBar: DynamicFilter[];
  filtersInMobileFooter: DynamicFilter[];
  hasDarkBackgroundMobile: boolean;
}

type FilterList = readonly (DynamicFilter | null | undefined)[] | null;

export type QuickAccessFiltersProps = {
  [K in keyof QuickAccessFilters]?: QuickAccessFilters[K] extends boolean ? boolean : FilterList;
};

export const QuickAccessFilters = {
  create(props?: QuickAccessFiltersProps | null): QuickAccessFilters {
    return {
      filtersInDesktopHeader: compact(props?.filtersInDesktopHeader),
      filtersInDesktopControlBar: compact(props?.filtersInDesktopControlBar),
      filtersInMobileFooter: compact(props?.filtersInMobileFooter),
      hasDarkBackgroundMobile: !!props?.hasDarkBackgroundMobile,
    };
  },
};

/** The bar over selected rows. */
export interface GridActionsConfig {
  /** What follows the number of selected rows. */
  singularLabel: string;
  pluralLabel: string;
  hasCloseButton: boolean;
  actions: GridAction[];
  /** Why nothing can be done with the selected rows. */
  emptyText: string | null;
}

export const GridActionsConfig = {
  create(props?: { [K in keyof GridActionsConfig]?: GridActionsConfig[K] | null } | null) {
    return {
      singularLabel: props?.singularLabel ?? 'common.Selected',
      pluralLabel: props?.pluralLabel ?? 'common.Selected',
      hasCloseButton: !!props?.hasCloseButton,
      actions: props?.actions ?? [],
      emptyText: props?.emptyText ?? null,
    } satisfies GridActionsConfig;
  },
};

/** Column ids by kind of screen. */
export interface ColumnsByScreen {
  desktop: string[];
  tablet: string[];
  mobile: string[];
}

/** Everything that makes one list differ from another. */
export interface GridConfig {
  /** Goes into storage keys, element ids and action events. */
  id: string;
  options: GridOptions;
  columnDefinitions: ColumnDefinition[];
  defaultColumns: ColumnsByScreen;
  columnSelectors: ColumnSelectorsConfig;
  filterSections: FilterSection[];
  quickAccessFilters: QuickAccessFilters;
  /** Its filters declare every filter of the list with type and default values. */
  defaultSearchControls: SearchControls;
  /** Offered for selected rows. */
  rowActions: GridAction[];
  gridActions: GridActionsConfig;
  /** Whether an action makes sense for a record; all do, unless the list says otherwise. */
  isActionFor: OfRecord<[actionId: string], boolean>;
  /** Applies an action event to a row. */
  eventReducer: OfRecord<[event: GridActionEvent], GridRecord>;
  /** By filter: those that mean nothing any more once it has changed. */
  dependentFilters: Record<string, string[]>;
  /** Defaults of their own that filters have while a term is searched for. */
  defaultsWhileSearching: Record<string, FilterValue[]>;
  /** Values that this visit starts with, over those of the last one. */
  initialFilters: Record<string, FilterValue[]>;
  /** The same from a link, whose parameters then leave the address; null without one. */
  linkedFilters: Record<string, FilterValue[]> | null;
}

export interface GridConfigProps {
  id: string;
  options?: GridOptionsProps | null;
  columnDefinitions?: readonly (ColumnProps | null | undefined)[] | null;
  defaultColumns?: Partial<ColumnsByScreen> | null;
  columnSelectors?: ColumnSelectorsProps | null;
  filterSections?: readonly (FilterSectionProps | null | undefined)[] | null;
  quickAccessFilters?: QuickAccessFiltersProps | null;
  defaultSearchControls?: Parameters<typeof SearchControls.create>[0];
  rowActions?: GridAction[] | null;
  gridActions?: Parameters<typeof GridActionsConfig.create>[0];
  isActionFor?: GridConfig['isActionFor'] | null;
  eventReducer?: GridConfig['eventReducer'] | null;
  dependentFilters?: GridConfig['dependentFilters'] | null;
  defaultsWhileSearching?: GridConfig['defaultsWhileSearching'] | null;
  initialFilters?: GridConfig['initialFilters'] | null;
  linkedFilters?: GridConfig['linkedFilters'];
}

export const GridConfig = {
  create(props: GridConfigProps): GridConfig {
    if (!props) throw new Error('props is required.');
    if (!props.id) throw new Error('props.id is required.');
    return {
      id: props.id,
      options: GridOptions.create(props.options),
      columnDefinitions: ColumnDefinition.createMany(props.columnDefinitions),
      defaultColumns: { desktop: [], tablet: [], mobile: [], ...props.defaultColumns },
      columnSelectors: ColumnSelectorsConfig.create(props.columnSelectors),
      filterSections: FilterSection.createMany(props.filterSections),
      quickAccessFilters: QuickAccessFilters.create(props.quickAccessFilters),
      defaultSearchControls: SearchControls.create(props.defaultSearchControls),
      rowActions: props.rowActions ?? [],
      gridActions: GridActionsConfig.create(props.gridActions),
      isActionFor: props.isActionFor ?? (() => true),
      eventReducer: props.eventReducer ?? ((record) => record),
      dependentFilters: { ...VEHICLE_CASCADE, ...props.dependentFilters },
      defaultsWhileSearching: props.defaultsWhileSearching ?? {},
      initialFilters: props.initialFilters ?? {},
      linkedFilters: props.linkedFilters ?? null,
    };
  },

  _validSortKeys(config: GridConfig): string[] {
    return compact(config.columnDefinitions.map(ColumnDefinition._sortKey));
  },
};

/** The element ids of a grid's parts. */
export interface GridElementIds {
  grid: string;
  gridControls: string;
  gridInnerControls: string;
  pagingControls: string;
  gridActions: string;
  quickAccessFiltersMobile: string;
}

export const GridElementIds = {
  create(gridId: string): GridElementIds {
    return {
      grid: gridId,
      gridControls: `${gridId}-controls`,
      gridInnerControls: `${gridId}-inner-controls`,
      pagingControls: `${gridId}-paging-controls`,
      gridActions: `${gridId}-actions`,
      quickAccessFiltersMobile: `${gridId}-quick-access-filters`,
    };
  },
};
