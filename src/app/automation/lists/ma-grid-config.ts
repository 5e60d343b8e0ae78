/*
 * Turns the few things in which the lists differ into a complete grid config. A list passes its
 * id, columns and optional filter panels; the default filter values are derived from the panels,
 * and the layout, controls, height calculation and paging are the same for each caller.
 */
import {
  ColumnDefinition,
  FilterPanel,
  FULL_CONTROLS,
  GridConfig,
  GridHeightBuffer,
  GridHeightCalcSelectors as Selectors,
  PLAIN_TABLE,
} from '@app/ui/grid/model/config';
import type { MaFilterPanels } from '../filters/ma-filter-panels';
import { MaColumnId } from './ma-list-columns';

export const MaGridId = {
  maSellingGrid: 'maSellingGrid',
  maBuyingGrid: 'maBuyingGrid',
  maWholesaleInventorySearchGrid: 'maWholesaleInventorySearchGrid',
  maWholesaleManualBidsGrid: 'maWholesaleManualBidsGrid',
} as const;
export type MaGridId = (typeof MaGridId)[keyof typeof MaGridId];

/**
 * Goes in as the default buffer; a list's bufferOverrides name other values for ranges, such as 10
 * from 0 to 480.
 */
const HEIGHT_BUFFER = 24;

interface MaGridProps {
  id: MaGridId;
  columnDefinitions: ColumnDefinition[];
  defaultColumns: readonly string[];
  bufferOverrides: GridHeightBuffer[];
  /** Lists without filters leave both out. */
  panels?: FilterPanel[];
  /**
   * Goes together with panels: it supplies the default values for the filters they contain. Panels
   * without it would leave the default filters undefined.
   */
  filters?: MaFilterPanels;
  /**
   * Null when the address asks for no known state, undefined when a list doesn't take links.
   */
  linkedFilters?: GridConfig['linkedFilters'];
}

/** What the lists of the area have in common. */
export function maGridConfig(props: MaGridProps): GridConfig {
  const { id, columnDefinitions, bufferOverrides, panels, filters, linkedFilters } = props;
  // Copied because the props are readonly. Desktop, tablet and the column selector then share this
  // one array, so changing it in place would change all three.
  const defaultColumns = [...props.defaultColumns];
  // Collects the ids over the panels, since one panel may hold several filters. Without panels the
  // list is empty.
  const filterIds = (panels ?? []).flatMap((panel) => panel.filters.map((filter) => filter.id));
  // Leaving out panels does two things: there is no filter section, and hasFilters turns false.
  return GridConfig.create({
    id,
    columnDefinitions,
    defaultColumns: {
      desktop: defaultColumns,
      tablet: defaultColumns,
      mobile: [MaColumnId.MOBILE_ROW],
    },
    columnSelectors: { standard: { label: 'listOptions', columns: defaultColumns } },
    filterSections: panels && [{ id: 'mainSection', panels }],
    defaultSearchControls: { filters: filters?.buildDefatultSearchControlsFiltersByIds(filterIds) },
    linkedFilters,
    gridActions: { singularLabel: '', pluralLabel: '' },
    options: {
      controls: {
        ...FULL_CONTROLS,
        hasFilters: !!panels,
        hideFiltersWhenSearchTerm: true,
        persistFilterWindowOpenState: true,
        showActiveFilterCountNotificationBadge: true,
      },
      table: {
        ...PLAIN_TABLE,
        hasSelectableRows: true,
        heightCalc: {
          parentTagName: 'marketplace-automation-list-page',
          siblingComponentNames: [Selectors.ListHeaderRow, Selectors.MarketplaceAutomationNavTabs],
          // The top row holds the title and the description.
          siblingClassNames: [
            Selectors.MarketplaceAutomationContainerTopRow,
            Selectors.UnderTitleContent,
          ],
          defaultBuffer: HEIGHT_BUFFER,
          bufferOverrides,
        },
      },
      pagination: { isEnabled: true },
    },
  });
}
