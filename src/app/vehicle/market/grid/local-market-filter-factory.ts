/*
 * Describes the filters of the market list: their value types, their starting values, the panels
 * they stand in and the tags shown for chosen values. Two tables keyed by filter id feed the base
 * class, while mainSection arranges the filters into panels. The filter methods mostly go through
 * the private helpers for switches and choices, which fix the tag style and the translation keys.
 * Options and days on the market build their own tags, because their raw values aren't fit to be
 * read.
 */
import { Injectable } from '@angular/core';
import { fieldLabel } from '@app/core/utils/texts';
import { BaseFilterFactory } from '@app/ui/grid/list/base-filter-factory';
import {
  type DynamicFilter,
  type FilterPanel,
  type FilterSection,
  FilterTagDisplayType,
} from '@app/ui/grid/model/config';
import type { FilterValue, GenericFilterType } from '@app/ui/grid/model/search';
import {
  DEFAULT_DOM_RANGE,
  DEFAULT_MILEAGE_RANGE,
  DEFAULT_PRICE_RANGE,
  DOM_RANGE_MAX,
  DOM_RANGE_MAX_LABEL,
  DOM_RANGE_MIN,
  LocalMarketFilterId as Id,
  LocalMarketPanelId as PanelId,
  LocalMarketSectionId,
} from './local-market-ids';

/**
 * The defaults below take their keys from this table, so a new filter id belongs here first.
 */
const types: Record<string, GenericFilterType> = {
  [Id.VIN]: 'string',
  [Id.TRIM]: 'string[]',
  [Id.PRICE]: 'number[]',
  [Id.MILEAGE]: 'number[]',
  [Id.ONE_OWNER]: 'boolean',
  [Id.CLEAN_TITLE]: 'boolean',
  [Id.COLOR]: 'string[]',
  [Id.OPTIONS]: 'string[]',
  [Id.NEW_VEHICLE]: 'boolean',
  [Id.USED_VEHICLE]: 'boolean',
  [Id.ADJACENT_YEARS]: 'string[]',
  [Id.DOM]: 'string[]',
  [Id.EXCLUDE_UNPRICED_VEHICLES]: 'boolean',
};

/**
 * Each id starts with an empty list, and the entries after the spread replace some of them. They
 * have to stay after it, or the empty lists would win.
 */
const defaults: Record<string, FilterValue[]> = {
  ...Object.fromEntries(Object.keys(types).map((id) => [id, []])),
  [Id.PRICE]: DEFAULT_PRICE_RANGE,
  [Id.MILEAGE]: DEFAULT_MILEAGE_RANGE,
  [Id.USED_VEHICLE]: [true],
  [Id.DOM]: DEFAULT_DOM_RANGE,
  [Id.EXCLUDE_UNPRICED_VEHICLES]: [false],
};

/** The filters of the page's list. */
@Injectable({ providedIn: 'root' })
export class LocalMarketFilterFactory extends BaseFilterFactory {
  override typeLookup = types;
  override defaultValues = defaults;

  /**
   * Panels are listed in this order, with car type and trim open from the start. The VIN has a
   * type and a default but no panel, as its value comes from the vehicle and not from a choice.
   */
  mainSection(): FilterSection {
    return this.createSection({
      id: LocalMarketSectionId.MAIN,
      panels: [
        this.panel(PanelId.CAR_TYPE, 'car_type.label', true, [
          this.usedVehicleFilter(),
          this.newVehicleFilter(),
        ]),
        this.panel(PanelId.ADJACENT_YEARS, 'years.adjacentYears', false, [this.yearsFilter()]),
        this.panel(PanelId.TRIM, 'trim.label', true, [this.trimFilter()]),
        this.panel(PanelId.MILEAGE, 'mileage.label', false, [this.mileageFilter()]),
        this.panel(PanelId.COLOR, 'color.label', false, [this.colorFilter()]),
        this.panel(PanelId.OPTIONS, 'options.label', false, [this.optionsFilter()]),
        this.panel(PanelId.PRICE, 'price.label', false, [
          this.priceFilter(),
          this.excludeUnpricedVehiclesFilter(),
        ]),
        this.panel(PanelId.HISTORY, 'history.label', false, [
          this.cleanHistoryFilter(),
          this.oneOwnerFilter(),
        ]),
        this.panel(PanelId.DOM, 'dom.label', false, [this.domFilter()]),
      ],
    });
  }

  usedVehicleFilter(): DynamicFilter {
    return this.switch(Id.USED_VEHICLE, 'LocalMarketUsedVehicleFilterComponent', 'usedVehicle');
  }

  newVehicleFilter(): DynamicFilter {
    return this.switch(Id.NEW_VEHICLE, 'LocalMarketNewVehicleFilterComponent', 'newVehicle');
  }

  yearsFilter(): DynamicFilter {
    return this.choice(Id.ADJACENT_YEARS, 'LocalMarketYearsFilterComponent');
  }

  trimFilter(): DynamicFilter {
    return this.choice(Id.TRIM, 'LocalMarketTrimFilterComponent');
  }

  /**
   * The bounds repeat DEFAULT_MILEAGE_RANGE by hand, so a change of one needs a change of the
   * other.
   */
  mileageFilter(): DynamicFilter {
    return this.createMileageFilter('LocalMarketOdometerFilterComponent', 0, null);
  }

  colorFilter(): DynamicFilter {
    return this.choice(Id.COLOR, 'LocalMarketColorFilterComponent');
  }

  optionsFilter(): DynamicFilter {
    return this.createFilter({
      id: Id.OPTIONS,
      type: 'string[]',
      componentName: 'LocalMarketOptionsFilterComponent',
      tagDisplay: {
        type: FilterTagDisplayType.Custom,
        // Each chosen value gets a tag of its own that carries just this value, not the whole
        // selection.
        getCustomDisplays: ({ id }, values) =>
          values.map((value) => {
            // The first part is the field and the rest is joined again, so an item may hold a bar
            // itself: "engine|a|b" gives the field "engine" and the item "a|b".
            const [field, ...item] = String(value).split('|');
            const name = this.translationService.label(fieldLabel(field));
            return { id, label: `${name} ${item.join('|')}`, values: [value] };
          }),
      },
    });
  }

  priceFilter(): DynamicFilter {
    // The fallbacks serve an absent entry; with the present range the bounds are 0 and 9,000,000.
    const [lowest = 0, highest = null] = DEFAULT_PRICE_RANGE;
    return this.createPriceFilter('LocalMarketPriceFilterComponent', lowest, highest);
  }

  excludeUnpricedVehiclesFilter(): DynamicFilter {
    return this.switch(
      Id.EXCLUDE_UNPRICED_VEHICLES,
      'LocalMarketExcludeUnpricedVehiclesFilterComponent',
      'excludeUnpricedVehicles',
    );
  }

  cleanHistoryFilter(): DynamicFilter {
    return this.switch(Id.CLEAN_TITLE, 'LocalMarketCleanTitleFilterComponent', 'cleanTitle');
  }

  oneOwnerFilter(): DynamicFilter {
    return this.switch(Id.ONE_OWNER, 'LocalMarketOneOwnerFilterComponent', 'oneOwner');
  }

  domFilter(): DynamicFilter {
    return this.createFilter({
      id: Id.DOM,
      type: 'string[]',
      componentName: 'LocalMarketDomFilterComponent',
      tagDisplay: {
        type: FilterTagDisplayType.Custom,
        // The two values are read by position, and a missing or null one counts as the widest
        // bound on its side.
        getCustomDisplays: ({ id }, [min, max]) => {
          const [from, to] = [min ?? DOM_RANGE_MIN, max ?? DOM_RANGE_MAX];
          // The full range limits nothing, so it gets no tag. The comparison is strict and the
          // bounds are texts: the numbers 0 and 5000 would not match.
          if (from === DOM_RANGE_MIN && to === DOM_RANGE_MAX) return [];
          // Only the label is softened: "15" and "5000" read "15 - 120+", while the tag's values
          // keep "5000".
          const end = to === DOM_RANGE_MAX ? DOM_RANGE_MAX_LABEL : to;
          const label = `${this.translationService.label('dom')} ${from} - ${end}`;
          return [{ id, label, values: [from, to] }];
        },
      },
    });
  }

  private panel(
    id: string,
    title: string,
    isExpandedByDefault: boolean,
    filters: DynamicFilter[],
  ): FilterPanel {
    // The title is completed here: "trim.label" becomes "localMarket.filters.trim.label".
    return this.createPanel({
      id,
      title: `localMarket.filters.${title}`,
      isExpandedByDefault,
      hasClearButton: false,
      filters,
    });
  }

  private choice(id: string, componentName: string): DynamicFilter {
    const tagDisplay = { type: FilterTagDisplayType.MultiSelectSplitValueOnly };
    return this.createFilter({ id, type: 'string[]', componentName, tagDisplay });
  }

  /**
   * One text names two translation keys, so "newVehicle" needs both
   * "localMarket.filters.newVehicle.label" and "localMarket.filters.newVehicle.tagDisplay".
   * Underscores of the id turn into hyphens: "new_vehicle" gives the element id
   * "local-market-new-vehicle-filter".
   */
  private switch(id: string, componentName: string, text: string): DynamicFilter {
    // The market is always searched for used vehicles: nobody chose that, or can take it back.
    const isFixed = id === Id.USED_VEHICLE;
    // The fixed switch is disabled and has no tag, and its value of true comes from the table of
    // defaults, not from here.
    return this.createFilter({
      id,
      type: 'boolean',
      componentName,
      componentProps: {
        elementId: `local-market-${id.replaceAll('_', '-')}-filter`,
        label: `localMarket.filters.${text}.label`,
        disabled: isFixed,
      },
      tagDisplay: isFixed
        ? { type: FilterTagDisplayType.None }
        : {
            type: FilterTagDisplayType.ShowTextIfTrue,
            customProps: { textToShowIfTrue: `localMarket.filters.${text}.tagDisplay` },
          },
    });
  }
}
