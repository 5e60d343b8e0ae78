/*
 * Describes the filters of the demo list: their value types, their starting values, and the panels
 * in which the user sets them. The two tables share the same keys, so a new filter needs an entry
 * in both. The list type has no panel, because the store supplies its value when it builds the
 * grid configuration.
 */
import { Injectable } from '@angular/core';
import { BaseFilterFactory } from '@app/ui/grid/list/base-filter-factory';
import type { FilterSection } from '@app/ui/grid/model/config';

@Injectable({ providedIn: 'root' })
export class DemoListFilters extends BaseFilterFactory {
  override typeLookup = {
    listType: 'string',
    year: 'string[]',
    make: 'string[]',
    model: 'string[]',
    mileage: 'number[]',
    price: 'number[]',
    archived: 'boolean',
    location: 'string[]',
  } as const;

  /**
   * Values are wrapped in arrays even where the type is a single string or boolean. The ranges
   * hold a minimum and a maximum, with null for no upper limit.
   */
  override defaultValues = {
    listType: ['all'],
    year: [],
    make: [],
    model: [],
    mileage: [0, null],
    price: [0, null],
    archived: [false],
    location: [],
  };

  section(): FilterSection {
    const archived = this.createFilter({
      id: 'archived',
      type: 'boolean',
      componentName: 'CheckboxFilterComponent',
      componentProps: { label: 'common.archive' },
      tagDisplay: { type: 'ShowTextIfTrue', customProps: { textToShowIfTrue: 'common.archive' } },
    });
    const price = this.createPriceFilter('PriceRangeSelectFilterComponent', 0, null);
    const location = this.createLocationFilter('location', 'RadiusLocationFilterComponent', {
      componentProps: { maxRadius: 5000 },
    });
    // Panels appear here in the order in which they are listed. The archived checkbox stands in a
    // panel that can't be folded, while the location panel starts closed.
    return this.createSection({
      id: 'vehicle',
      panels: [
        { id: 'archived', isExpandable: false, filters: [archived] },
        this.createYearPanel('YearFilterComponent'),
        this.createMakePanel('MakeFilterComponent'),
        this.createModelPanel('ModelFilterComponent'),
        this.createMileagePanel('OdometerRangeSelectFilterComponent', 0, null),
        { id: 'price', title: 'price', filters: [price] },
        { id: 'location', title: 'postalCode', isExpandedByDefault: false, filters: [location] },
      ],
    });
  }
}
