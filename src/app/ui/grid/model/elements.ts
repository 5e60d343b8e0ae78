/*
 * Describes which parts of a grid are visible and derives changed descriptions from existing ones.
 * A state starts in `create` with everything off, and its panel map can be filled from the panels'
 * defaults by `reduceFilterPanels`. The other functions return a new object and copy only the
 * branches on the way to the changed flag. Untouched branches are shared between the old and the
 * new state, so neither may be mutated in place.
 */
import type { FilterPanel } from './filter-definitions';

/** Which parts of a grid are shown. */
export interface GridElements {
  filters: {
    elementsHiddenBySearchTerm: boolean;
    /** Panel ids and whether the panel is open. */
    panels: Record<string, boolean>;
    quickAccess: { mobileFooter: boolean; desktopControlBar: boolean };
    dateRange: { start: boolean; end: boolean };
  };
  selectWindows: {
    filters: {
      /** The filter window is open, wherever it shows. */
      any: boolean;
      dropdown: boolean;
      sidebarAttached: boolean;
      sidebarDetached: boolean;
    };
    /** The column chooser is open; on phones: the selection column is shown. */
    columns: boolean;
  };
  buttons: {
    filter: {
      allHidden: boolean;
      desktopLeft: boolean;
      desktopRight: boolean;
      mobile: boolean;
      isActive: boolean;
    };
    export: boolean;
    refresh: boolean;
    columnSelect: boolean;
  };
  controlsBar: { main: boolean; inner: boolean };
  table: { headerRow: boolean; verticalCellBorder: boolean; selectionColumn: boolean };
  search: { mobile: boolean };
}

export const GridElements = {
  /** Given branches replace whole branches. */
  create(partial?: Partial<GridElements> | null): GridElements {
    // `partial` is spread last and one level deep, so a given `filters` branch must carry its own
    // `quickAccess` and `dateRange`. Null or undefined adds nothing and leaves the defaults.
    return {
      filters: {
        elementsHiddenBySearchTerm: false,
        panels: {},
        quickAccess: { mobileFooter: false, desktopControlBar: false },
        dateRange: { start: false, end: false },
      },
      selectWindows: {
        filters: { any: false, dropdown: false, sidebarAttached: false, sidebarDetached: false },
        columns: false,
      },
      buttons: {
        filter: {
          allHidden: false,
          desktopLeft: false,
          desktopRight: false,
          mobile: false,
          isActive: false,
        },
        export: false,
        refresh: false,
        columnSelect: false,
      },
      controlsBar: { main: false, inner: false },
      table: { headerRow: false, verticalCellBorder: false, selectionColumn: false },
      search: { mobile: false },
      ...partial,
    };
  },

  // Turns each panel's default into its current open state. If two panels share an id, the later
  // one decides.
  reduceFilterPanels(panels: readonly FilterPanel[]): Record<string, boolean> {
    return Object.fromEntries(
      panels.map(({ id, isExpandedByDefault }) => [id, isExpandedByDefault]),
    );
  },

  // Keeps every known id with the value false instead of emptying the map, so the panels stay
  // listed.
  closeAllFilterPanels(elements: GridElements): GridElements {
    const ids = Object.keys(elements.filters.panels);
    const panels = Object.fromEntries(ids.map((id) => [id, false]));
    return { ...elements, filters: { ...elements.filters, panels } };
  },

  // An id not yet in the map is added.
  withFilterPanel(elements: GridElements, id: string, isExpanded: boolean): GridElements {
    const panels = { ...elements.filters.panels, [id]: isExpanded };
    return { ...elements, filters: { ...elements.filters, panels } };
  },

  // Changes `any` alone; the dropdown and sidebar flags keep their values and have to be set
  // separately.
  withFilterWindow(elements: GridElements, isOpen: boolean): GridElements {
    const { selectWindows } = elements;
    const filters = { ...selectWindows.filters, any: isOpen };
    return { ...elements, selectWindows: { ...selectWindows, filters } };
  },

  withColumnsWindow(elements: GridElements, isOpen: boolean): GridElements {
    return { ...elements, selectWindows: { ...elements.selectWindows, columns: isOpen } };
  },
};
