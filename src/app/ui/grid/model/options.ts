/** Where the filter window opens on wide screens; on phones it is always the drop-down. */
export const GridFiltersDisplayPosition = {
  SIDEBAR_ATTACHED: 'SIDEBAR_ATTACHED',
  SIDEBAR_DETACHED: 'SIDEBAR_DETACHED',
  DROPDOWN: 'DROPDOWN',
} as const;
export type GridFiltersDisplayPosition =
  (typeof GridFiltersDisplayPosition)[keyof typeof GridFiltersDisplayPosition];

export const GridDisplayType = { TABLE: 'TABLE', TILE: 'TILE' } as const;
export type GridDisplayType = (typeof GridDisplayType)[keyof typeof GridDisplayType];

export interface GridResultsMessages {
  /** Shown when a search finds nothing; a single blank shows no text. */
  none: string;
  fullSingular: string;
  fullPlural: string;
  /** The component shown in place of the text, by the name its list gives it. */
  customNoResultsComponent: string | null;
}

export interface GridControlsOptions {
  hasSearch: boolean;
  hasColumnSelectors: boolean;
  /** Phones get a button that shows and hides the selection column. */
  hasSelectionColumnMobile: boolean;
  hasRefresh: boolean;
  hasFilters: boolean;
  desktopFiltersPosition: GridFiltersDisplayPosition;
  hideFiltersWhenSearchTerm: boolean;
  showActiveFilterCountNotificationBadge: boolean;
  autoCloseOtherFilterPanelsOnSelect: boolean;
  persistFilterWindowOpenState: boolean;
  /** The control bar also stands on phones. */
  mobileEnabled: boolean;
  hasBar: boolean;
  hasSelectAllRecordsCheckbox: boolean;
  /** The user finds search, filters, sorting and page again at the next visit. */
  persistState: boolean;
  controlsPersistenceKeySuffix: string | null;
  /** Keeps the column choices of a list's variants apart. */
  columnsPersistenceKeySuffix: string | null;
  ignoredFiltersForHasActiveFilters: string[];
  /** Always start from their defaults. */
  ignoredFiltersForRestoringState: string[];
  /** Keep their stored values when the list starts from its defaults. */
  ignoredFiltersWhenRestoringDefaults: string[];
  /** What was stored counts only for the same values of these, such as the kind of list. */
  restoredOnlyForSame: string[];
  filtersToClearOnLogout: string[];
  /** A filter can be changed while the list searches: the newest search wins. */
  takesFiltersWhileLoading: boolean;
  /** A make stays chosen when the years change, even if nothing is found. */
  keepsDependentFilters: boolean;
  /** On wide screens the filter window is open until somebody closes it. */
  filtersOpenAtFirst: boolean;
}

/** A buffer for window widths from `min` to `max`. */
export interface GridHeightBuffer {
  min: number;
  max?: number | null;
  buffer: number;
}

/** How the height of the records follows the page around them. */
export interface GridHeightCalc {
  /** The element whose height is shared out. */
  parentTagName: string;
  /** Elements whose heights are taken off, by tag or by class. */
  siblingComponentNames: string[];
  siblingClassNames: string[];
  defaultBuffer: number;
  bufferOverrides: GridHeightBuffer[];
  fixedHeight: number | null;
}

export const GridHeightCalc = {
  create(partial?: Partial<GridHeightCalc> | null): GridHeightCalc {
    return {
      parentTagName: 'body',
      siblingComponentNames: [],
      siblingClassNames: [],
      defaultBuffer: 0,
      bufferOverrides: [],
      fixedHeight: null,
      ...partial,
    };
  },
};

/** Elements around the lists that their `GridHeightCalc` takes off. */
export const GridHeightCalcSelectors = {
  AppraisalCategoryStats: 'appraisal-category-stats',
  AppraisalListHeaderRow: 'appraisal-list-header-row',
  MarketplaceListLanding: 'marketplace-list-landing',
  ListTabs: 'list-tabs',
  GridInnerControls: 'grid-inner-controls',
  AuctionSalesNavigationTabs: 'auctions-sales-navigation-tabs',
  AuctionSalesHeader: 'auction-sales-header',
  ListHeaderRow: 'list-header-row',
  MarketplaceAutomationNavTabs: 'marketplace-automation-nav-tabs',
  RulesEngineNavTabs: 'rules-engine-nav-tabs',
  QuickAccessFiltersMobile: 'quick-access-filters-mobile-grid-height-calc-sibling',
  TileViewHeaderRow: 'grid-tile-view-header-row-height-calc-sibling',
  GridHeaderRow: 'grid-header-row',
  MarketplaceAutomationContainerTopRow: 'marketplace-automation-page-container-top-row',
  MarketplaceAutomationContainerTitle: 'marketplace-automation-page-container-title',
  MarketplaceAutomationContainerDescription: 'marketplace-automation-page-container-description',
  UnderTitleContent: 'under-title-content',
} as const;

export interface GridTableOptions {
  isEnabled: boolean;
  /** The least height: rows of several lines grow. */
  bodyRowHeight: string;
  bodyBackgroundColor: string;
  headerRowHeight: string;
  headerRowVisibleMobilePortrait: boolean;
  headerRowVisibleMobileLandscape: boolean;
  headerRowVisibleTablet: boolean;
  headerRowVisibleDesktop: boolean;
  headerCellFontSize: string;
  headerBackgroundColor: string;
  cellFontSize: string;
  isStriped: boolean;
  truncateCells: boolean;
  hasVerticalCellBorder: boolean;
  mobileVerticalCellBorderEnabled: boolean;
  hasSelectableRows: boolean;
  /** Else the rows out of sight follow, and are missing on paper until then. */
  isDrawnAtOnce: boolean;
  heightCalc: GridHeightCalc;
  mobileRowClickHandledByChildComponent: boolean;
  draggableColumns: boolean;
  multipleSwipeRowsAllowed: boolean;
  swipeRightEnabled: boolean;
  swipeLeftEnabled: boolean;
}

export interface GridPaginationOptions {
  isEnabled: boolean;
  pageSizeOptions: number[];
  pageSizeSelectionEnabled: boolean;
  firstLastButtonsEnabled: boolean;
}

export interface GridTileViewOptions {
  isEnabled: boolean;
  /** The component that draws one tile, by the name its list gives it. */
  componentName: string | null;
}

export interface GridDisplayTypeOptions {
  initialType: GridDisplayType;
  doPersist: boolean;
}

export interface GridExportOptions {
  isEnabled: boolean;
  modalTitle: string;
  modalDescription: string;
  countDisplay: { singular: string; plural: string };
}

export interface GridOptions {
  /** Nothing covers the records while they load. */
  hideSpinner: boolean;
  resultsMessages: GridResultsMessages;
  controls: GridControlsOptions;
  table: GridTableOptions;
  pagination: GridPaginationOptions;
  tileView: GridTileViewOptions;
  displayType: GridDisplayTypeOptions;
  /** Lists without export leave it out. */
  export: GridExportOptions;
}

export interface GridOptionsProps {
  hideSpinner?: boolean | null;
  resultsMessages?: Partial<GridResultsMessages> | null;
  controls?: Partial<GridControlsOptions> | null;
  table?: (Partial<Omit<GridTableOptions, 'heightCalc'>> & GridHeightCalcProps) | null;
  pagination?: Partial<GridPaginationOptions> | null;
  tileView?: Partial<GridTileViewOptions> | null;
  displayType?: Partial<GridDisplayTypeOptions> | null;
  export?: Partial<GridExportOptions> | null;
}

interface GridHeightCalcProps {
  heightCalc?: Partial<GridHeightCalc> | null;
}

/** The look of most lists: small type, neither stripes nor lines between the cells. */
export const PLAIN_TABLE = {
  headerCellFontSize: '11px',
  cellFontSize: '13px',
  hasVerticalCellBorder: false,
  isStriped: false,
};

/** What stands over most lists; the user finds it again as he left it. */
export const FULL_CONTROLS = {
  hasSearch: true,
  hasColumnSelectors: true,
  hasRefresh: true,
  hasFilters: true,
  mobileEnabled: true,
  persistState: true,
  desktopFiltersPosition: GridFiltersDisplayPosition.SIDEBAR_ATTACHED,
};

const defaults = {
  resultsMessages: {
    none: 'noMatchingRecordsFound',
    fullSingular: 'grid.searchResultsDisplay.default.singular',
    fullPlural: 'grid.searchResultsDisplay.default.plural',
    customNoResultsComponent: null,
  },
  controls: {
    hasSearch: false,
    hasColumnSelectors: false,
    hasSelectionColumnMobile: false,
    hasRefresh: false,
    hasFilters: false,
    desktopFiltersPosition: GridFiltersDisplayPosition.DROPDOWN,
    hideFiltersWhenSearchTerm: false,
    showActiveFilterCountNotificationBadge: false,
    autoCloseOtherFilterPanelsOnSelect: false,
    persistFilterWindowOpenState: false,
    mobileEnabled: false,
    hasBar: true,
    hasSelectAllRecordsCheckbox: false,
    persistState: false,
    controlsPersistenceKeySuffix: null,
    columnsPersistenceKeySuffix: null,
    ignoredFiltersForHasActiveFilters: [],
    ignoredFiltersForRestoringState: [],
    ignoredFiltersWhenRestoringDefaults: [],
    restoredOnlyForSame: [],
    filtersToClearOnLogout: [],
    takesFiltersWhileLoading: false,
    keepsDependentFilters: false,
    filtersOpenAtFirst: false,
  },
  table: {
    isEnabled: true,
    bodyRowHeight: '48px',
    bodyBackgroundColor: '',
    headerRowHeight: '37px',
    headerRowVisibleMobilePortrait: false,
    headerRowVisibleMobileLandscape: true,
    headerRowVisibleTablet: true,
    headerRowVisibleDesktop: true,
    headerCellFontSize: '12px',
    headerBackgroundColor: '',
    cellFontSize: '12px',
    isStriped: true,
    truncateCells: true,
    hasVerticalCellBorder: true,
    mobileVerticalCellBorderEnabled: false,
    hasSelectableRows: false,
    isDrawnAtOnce: false,
    mobileRowClickHandledByChildComponent: false,
    draggableColumns: true,
    multipleSwipeRowsAllowed: false,
    swipeRightEnabled: false,
    swipeLeftEnabled: false,
  },
  pagination: {
    isEnabled: false,
    pageSizeOptions: [10, 50],
    pageSizeSelectionEnabled: false,
    firstLastButtonsEnabled: true,
  },
  tileView: { isEnabled: false, componentName: null },
  displayType: { initialType: GridDisplayType.TABLE, doPersist: false },
  export: {
    isEnabled: false,
    modalTitle: 'grid.export.modal.title',
    modalDescription: 'grid.export.modal.description',
    countDisplay: {
      singular: 'grid.export.modal.countDisplay.singular',
      plural: 'grid.export.modal.countDisplay.plural',
    },
  },
} satisfies Partial<Record<keyof GridOptions, object>>;

export const GridOptions = {
  create(props?: GridOptionsProps | null): GridOptions {
    return {
      hideSpinner: !!props?.hideSpinner,
      resultsMessages: { ...defaults.resultsMessages, ...props?.resultsMessages },
      controls: { ...defaults.controls, ...props?.controls },
      table: {
        ...defaults.table,
        ...props?.table,
        heightCalc: GridHeightCalc.create(props?.table?.heightCalc),
      },
      pagination: { ...defaults.pagination, ...props?.pagination },
      tileView: { ...defaults.tileView, ...props?.tileView },
      displayType: { ...defaults.displayType, ...props?.displayType },
      export: { ...defaults.export, ...props?.export },
    };
  },
};
