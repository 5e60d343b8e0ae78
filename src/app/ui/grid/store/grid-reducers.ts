/*
 * Works out new pieces of a grid's state and hands them back; putting them into the state is left
 * to the caller. Sorting and filter marks follow from the arguments alone, while the element
 * methods also read the present screen from the window service at each call, so their results have
 * to be worked out again when the screen changes. One flag, whether the filter window is open, is
 * carried through the elements, and evaluateElementVisibility turns it into the one form that
 * suits the screen and the configured position.
 */
import { Injectable, inject } from '@angular/core';
import { WindowState } from '@app/core/state/window-state';
import { WindowService } from '@app/core/state/window.service';
import { FilterSection, GridConfig, GridFiltersDisplayPosition } from '../model/config';
import { GridElements } from '../model/elements';
import {
  FiltersMap,
  GenericFilter,
  GridUtils,
  SearchControls,
  SortInstructionUtils,
  SortingDirection,
} from '../model/search';
import { GridFilterTagsService } from './grid-filter-tags.service';
import { GridState } from './grid-state';

/** Decides which parts of a grid show, and how a sort key changes its sorting. */
@Injectable({ providedIn: 'root' })
export class GridReducers {
  private readonly windowService = inject(WindowService);
  private readonly tags = inject(GridFilterTagsService);

  readonly windowState$ = this.windowService.state$;

  /** The same key again turns the direction; another one replaces the sorting. */
  sortByProperty(
    property: string | null | undefined,
    controls: SearchControls,
    direction?: SortingDirection | null,
  ): SearchControls {
    // No key, or an empty one, hands back the very same controls object, so the sorting stays as
    // it is.
    if (!property) return controls;
    const { sorting } = controls;
    // Sorted by "price", the key "price" goes to the toggle and the direction argument is ignored;
    // the key "year" without a direction gives one ascending entry. The toggle gets a copied
    // array, so the list held in the present state keeps its entries and their order. The page is
    // left as it was, and going back to the first one is up to the caller.
    return {
      ...controls,
      sorting: SortInstructionUtils.isSortedBy(property, sorting)
        ? SortInstructionUtils.toggleDirectionByProperty(property, [...sorting])
        : [{ property, direction: direction ?? SortingDirection.Ascending }],
    };
  }

  getActiveFilterTags(...args: Parameters<GridFilterTagsService['getActiveFilterTags']>) {
    return this.tags.getActiveFilterTags(...args);
  }

  /** The tags and marks that follow from the values of the filters. */
  marksOf(filters: FiltersMap, defaults: FiltersMap, { filterSections, options }: GridConfig) {
    const { ignoredFiltersForHasActiveFilters: ignored } = options.controls;
    const values = SearchControls.extractFilterValuesDict(filters);
    // Looked up by id on demand, so a tag can be compared with the default of its own filter.
    const defaultsOf = (id: string) => GenericFilter._values(id, defaults);
    return {
      hasActiveFilters: SearchControls.hasActiveFilters(defaults, filters, ignored),
      activeFilterTags: this.getActiveFilterTags(filterSections, values, defaultsOf),
      filterChangesTree: GridUtils.calcFiltersChangesTree(filterSections, filters, defaults),
    };
  }

  getInitialElements(
    config: GridConfig,
    { storedFilterWindowOpenState }: { storedFilterWindowOpenState: boolean },
  ): GridElements {
    const elements = GridElements.create();
    const panels = FilterSection.extractPanels(config.filterSections);
    // A stored open window counts only if the list persists that state and the screen is not
    // mobile; otherwise the visit begins with it closed.
    const isOpen =
      storedFilterWindowOpenState &&
      config.options.controls.persistFilterWindowOpenState &&
      !this.windowService.getState().isMobile;
    return GridElements.withFilterWindow(
      {
        ...elements,
        filters: { ...elements.filters, panels: GridElements.reduceFilterPanels(panels) },
      },
      isOpen,
    );
  }

  /**
   * The second step builds on the result of the first. Starting both from state.elements would
   * lose the closed columns window.
   */
  closeAllGridControlsWindows(state: GridState): GridElements {
    const elements = GridElements.withColumnsWindow(state.elements, false);
    return GridElements.withFilterWindow(elements, false);
  }

  evaluateElementVisibility(state: GridState, config: GridConfig): GridElements {
    const { elements, options, controls, displayType } = state;
    // Before the options are known nothing can be decided, so the elements come back unchanged.
    if (!options) return elements;
    const screen = this.windowService.getState();
    const isPhone = !!screen.isMobileLandscapeDown;
    const { controls: offered, table } = options;
    const { desktopFiltersPosition: position } = offered;
    const { SIDEBAR_ATTACHED, SIDEBAR_DETACHED, DROPDOWN } = GridFiltersDisplayPosition;

    // It takes both the option and a term that is not empty; clearing the term brings the filters
    // back.
    const isHiddenBySearch = offered.hideFiltersWhenSearchTerm && !!controls.searchTerm;
    // The flag "any" itself is passed on unchanged below. A window hidden by a search term is
    // therefore still remembered as open and shows again once the term is gone.
    const isWindowOpen = elements.selectWindows.filters.any && !isHiddenBySearch;
    const hasFilterButtons = offered.hasFilters && !elements.search.mobile && !isHiddenBySearch;
    const hasFooterFilters = config.quickAccessFilters.filtersInMobileFooter.length > 0;

    // On a phone the position gives way: with SIDEBAR_ATTACHED and an open window, dropdown is
    // true and sidebarAttached false, while a wider screen gets the reverse. Parts not named here
    // are spread in from the old elements, so whatever else they hold survives.
    return {
      ...elements,
      filters: {
        ...elements.filters,
        elementsHiddenBySearchTerm: isHiddenBySearch,
        quickAccess: {
          mobileFooter: isPhone && hasFooterFilters && !isHiddenBySearch,
          desktopControlBar: !isPhone && !isHiddenBySearch,
        },
      },
      selectWindows: {
        ...elements.selectWindows,
        filters: {
          any: elements.selectWindows.filters.any,
          dropdown: isWindowOpen && (position === DROPDOWN || isPhone),
          sidebarAttached: isWindowOpen && position === SIDEBAR_ATTACHED && !isPhone,
          sidebarDetached: isWindowOpen && position === SIDEBAR_DETACHED && !isPhone,
        },
      },
      buttons: {
        filter: {
          ...elements.buttons.filter,
          allHidden: !hasFilterButtons,
          desktopRight: hasFilterButtons && position === DROPDOWN && !isPhone,
          desktopLeft: hasFilterButtons && position === SIDEBAR_ATTACHED && !isPhone,
          mobile: hasFilterButtons && isPhone,
        },
        export: options.export.isEnabled,
        refresh: offered.hasRefresh,
        columnSelect:
          offered.hasColumnSelectors && !elements.search.mobile && displayType !== 'TILE',
      },
      controlsBar: {
        main: offered.hasBar && (offered.mobileEnabled || !isPhone),
        inner: options.tileView.isEnabled,
      },
      table: {
        ...elements.table,
        headerRow: isHeaderRowVisible(table, screen),
        verticalCellBorder:
          table.hasVerticalCellBorder && (table.mobileVerticalCellBorderEnabled || !isPhone),
      },
    };
  }
}

/**
 * One matching pair of screen kind and option is enough. A screen for which no flag is set gets no
 * header row.
 */
function isHeaderRowVisible(table: GridConfig['options']['table'], screen: WindowState): boolean {
  return (
    (!!screen.isMobilePortrait && table.headerRowVisibleMobilePortrait) ||
    (!!screen.isMobileLandscape && table.headerRowVisibleMobileLandscape) ||
    (!!screen.isTablet && table.headerRowVisibleTablet) ||
    (!!screen.isDesktop && table.headerRowVisibleDesktop)
  );
}
