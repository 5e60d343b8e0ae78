import { Injectable } from '@angular/core';
import { LocationFilterUtils } from '@app/ui/grid/filters/location-filter-utils';
import { BaseFilterFactory } from '@app/ui/grid/list/base-filter-factory';
import {
  type DynamicFilter,
  type FilterPanelProps,
  type FilterSection,
  type FilterTag,
  FilterTagDisplayType,
} from '@app/ui/grid/model/config';
import type { FilterValue, FiltersMap, GenericFilterType } from '@app/ui/grid/model/search';
import { InventoryPricingFilterId as Id, SoldPeriodChoices } from './inventory-pricing-ids';

/** Which competitors a vehicle is compared with. */
@Injectable({ providedIn: 'root' })
export class InventoryPricingFilters extends BaseFilterFactory {
  override typeLookup: Record<Id, GenericFilterType> = {
    location: 'string[]',
    forSale: 'boolean',
    sold: 'string[]',
  };

  override defaultValues: Record<Id, FilterValue[]> = {
    location: [],
    forSale: [true],
    sold: ['false', '90'],
  };

  /** The place is read each time: the user may have changed dealerships. */
  getDefaultSearchControlsFilters(): FiltersMap {
    const { user, userDealerCountry } = this.vexaService;
    this.defaultValues.location = [
      String(LocationFilterUtils.ALL_RADIUS),
      LocationFilterUtils.filterCountryOfDealer(userDealerCountry),
      user?.profile.dealer.contact_postal ?? '',
    ];
    return this.buildDefatultSearchControlsFiltersByIds(Object.values(Id));
  }

  mainSection(): FilterSection {
    const location = this.createLocationFilter(
      Id.LOCATION,
      'InventoryPricingLocationFilterComponent',
    );
    return this.createSection({
      id: 'main',
      hasClearButton: false,
      panels: [
        this.panel({
          ...location,
          tagDisplay: { ...location.tagDisplay, rangeDefaultValues: this.defaultValues.location },
        }),
        this.panel(this.market(Id.FOR_SALE, 'InventoryPricingForSaleFilterComponent')),
        this.panel(this.soldMarket()),
      ],
    });
  }

  private soldMarket(): DynamicFilter {
    const filter = this.market(Id.SOLD, 'InventoryPricingSoldFilterComponent');
    const getCustomDisplays = (_filter: DynamicFilter, values: FilterValue[]): FilterTag[] => {
      const [isOn, days] = values;
      const period = SoldPeriodChoices.find(({ id }) => id === Number(days));
      const text = this.translationService;
      const label = `${text.label('sold')} ${text.translate(period?.label)}`;
      return isOn === 'true' ? [{ id: Id.SOLD, label, values }] : [];
    };
    const type = FilterTagDisplayType.Custom;
    return { ...filter, tagDisplay: { ...filter.tagDisplay, type, getCustomDisplays } };
  }

  private panel(filter: DynamicFilter): FilterPanelProps {
    return { id: filter.id, hasClearButton: false, isExpandable: false, filters: [filter] };
  }

  private market(id: Id, componentName: string): DynamicFilter {
    return this.createFilter({
      id,
      type: this.lookupType(id),
      componentName,
      tagDisplay: {
        type: FilterTagDisplayType.SingleIdValue,
        rangeDefaultValues: this.defaultValues[id],
      },
    });
  }
}
