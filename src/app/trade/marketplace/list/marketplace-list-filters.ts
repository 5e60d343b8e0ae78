/*
 * Defines the filters of the marketplace lists: their value types, their starting values and the
 * panels that show them. The ids link the three, and the data service reads the values back by the
 * same ids. The component names given here must be keys of the dictionary of filter components.
 */
import { Injectable } from '@angular/core';
import { BaseFilterFactory } from '@app/ui/grid/list/base-filter-factory';
import { DynamicFilter, FilterPanel, FilterSection } from '@app/ui/grid/model/config';
import { FilterValue, FiltersMap, GenericFilterType } from '@app/ui/grid/model/search';
import { MarketplaceFilterId as Id, MarketplaceFilterSectionId } from '../model/codes';

const PRICE_STEP = 10_000;

/** The filters of the listings. */
@Injectable({ providedIn: 'root' })
export class MarketplaceListFilters extends BaseFilterFactory {
  /**
   * Needs an entry for each id in `defaultValues`. Years are strings while prices and mileages are
   * numbers.
   */
  override typeLookup: Record<string, GenericFilterType> = {
    [Id.LIST_TYPE]: 'string',
    [Id.YEAR]: 'string[]',
    [Id.MAKE]: 'string[]',
    [Id.MODEL]: 'string[]',
    [Id.PRICE]: 'number[]',
    [Id.MILEAGE]: 'number[]',
  };

  /**
   * Ranges are pairs of lower and upper end, and null leaves an end open. Price and mileage start
   * at 0, so their lower limit is sent even when untouched.
   */
  override defaultValues: Record<string, FilterValue[]> = {
    [Id.LIST_TYPE]: [],
    [Id.YEAR]: [null, null],
    [Id.MAKE]: [],
    [Id.MODEL]: [],
    [Id.PRICE]: [0, null],
    [Id.MILEAGE]: [0, null],
  };

  /**
   * 'purchased' gives the list type filter the value `['purchased']`, the one start value that
   * depends on the list.
   */
  getDefaultSearchControlsFilters(listType: string): FiltersMap {
    return this.allFilters({ [Id.LIST_TYPE]: [listType] });
  }

  /**
   * The list type has no panel, since it follows from the address and not from a choice made here.
   */
  mainSection(): FilterSection {
    return this.createSection(
      {
        id: MarketplaceFilterSectionId.MAIN,
        panels: [
          panel(this.yearFilter(), 'year'),
          panel(this.makeFilter(), 'make'),
          panel(this.modelFilter(), 'model'),
          panel(this.priceFilter(), 'price'),
          panel(this.mileageFilter(), 'odometer'),
        ],
      },
      true,
    );
  }

  yearFilter(): DynamicFilter {
    return this.createYearFilter('MarketplaceYearFilterComponent');
  }

  makeFilter(): DynamicFilter {
    return this.createMakeFilter('MarketplaceMakeFilterComponent');
  }

  modelFilter(): DynamicFilter {
    return this.createModelFilter('MarketplaceModelFilterComponent');
  }

  priceFilter(): DynamicFilter {
    const filter = this.createPriceFilter('MarketplacePriceFilterComponent', 0, null);
    // Copies the filter and its props to add the step, so the props already set, such as the
    // limits, are kept.
    return { ...filter, componentProps: { ...filter.componentProps, delta: PRICE_STEP } };
  }

  mileageFilter(): DynamicFilter {
    return this.createMileageFilter('MarketplaceOdometerFilterComponent', 0, null);
  }
}

function panel(filter: DynamicFilter, name: string): FilterPanel {
  const title = `marketplace.filters.${name}.label`;
  return FilterPanel.create({ id: filter.id, title, hasClearButton: false, filters: [filter] });
}
