import { inject } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { isValidZipForCountry } from '@app/core/common/patterns';
import { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay, numberDisplay, withDollarSign } from '@app/core/utils/numbers';
import { findChoice } from '@app/ui/forms/inputs/choice';
import { LocationFilterUtils } from '../filters/location-filter-utils';
import {
  DynamicFilter,
  DynamicFilterProps,
  FilterPanel,
  FilterSection,
  FilterTag,
  FilterTagDisplayType,
} from '../model/config';
import { FilterValue, FiltersMap, GenericFilter, GenericFilterType } from '../model/search';
import { VehicleFilterId } from '../model/vehicle-filters';
import { withFilterValues } from '../store/filter-changes';

const MILEAGE_LIMIT = { miles: 120_000, kilometers: 200_000, delta: 10_000 };
const PRICE_LIMIT = { dollars: 80_000, delta: 5_000 };

type Id = string | number | null;

/**
 * Base of the lists' filters. A list fills `defaultValues` and `typeLookup` and builds its panels;
 * the filters that most vehicle lists share are here.
 */
export abstract class BaseFilterFactory {
  defaultValues: Record<string, FilterValue[]> = {};
  typeLookup: Record<string, GenericFilterType> = {};

  readonly createPanel = FilterPanel.create;
  readonly createFilter = DynamicFilter.create;
  readonly createSection = FilterSection.create;
  readonly createSearchControlsFilter = GenericFilter.create;

  protected readonly vexaService = inject(VexaService);
  protected readonly translationService = inject(TranslationService);

  lookupType(filterId: string): GenericFilterType {
    const type = this.typeLookup[filterId];
    if (!type) throw new Error(`typeLookup has no type for ${filterId}`);
    return type;
  }

  buildGenericFilterById(id: string): GenericFilter {
    const values = this.defaultValues[id];
    return GenericFilter.create({ id, type: this.lookupType(id), values });
  }

  /** All filters of the list as they are at rest, some of them with values of this visit. */
  allFilters(values: Record<string, FilterValue[]> = {}): FiltersMap {
    const filters = this.buildDefatultSearchControlsFiltersByIds(Object.keys(this.typeLookup));
    const changes = Object.entries(values).map(([id, given]) => ({ id, values: given }));
    return withFilterValues(filters, changes);
  }

  /** The filters of a list's default controls. */
  buildDefatultSearchControlsFiltersByIds(filterIds: readonly string[]): FiltersMap {
    if (!Object.keys(this.defaultValues).length) {
      throw new Error('defaultValues required to build filters');
    }
    if (!Object.keys(this.typeLookup).length) {
      throw new Error('typeLookup required to build filters');
    }
    return Object.fromEntries(filterIds.map((id) => [id, this.buildGenericFilterById(id)]));
  }

  // Panels of one filter

  createYearPanel(componentName: string): FilterPanel {
    return this.panelOf(this.createYearFilter(componentName));
  }

  createMakePanel(componentName: string): FilterPanel {
    return this.panelOf(this.createMakeFilter(componentName));
  }

  createModelPanel(componentName: string): FilterPanel {
    return this.panelOf(this.createModelFilter(componentName));
  }

  createTrimPanel(componentName: string): FilterPanel {
    return this.panelOf(this.createTrimFilter(componentName));
  }

  createTagsPanel(componentName: string): FilterPanel {
    return this.panelOf(this.createTagsFilter(componentName));
  }

  createMileagePanel(componentName: string, lowerDefault: Id, upperExtraId: Id): FilterPanel {
    return this.panelOf(this.createMileageFilter(componentName, lowerDefault, upperExtraId));
  }

  private panelOf(filter: DynamicFilter): FilterPanel {
    return FilterPanel.create({ id: filter.id, title: filter.id, filters: [filter] });
  }

  // Filters

  createYearFilter(componentName: string): DynamicFilter {
    return DynamicFilter.create({
      id: VehicleFilterId.YEAR,
      type: 'string[]',
      componentName,
      tagDisplay: { type: FilterTagDisplayType.ValueRange },
    });
  }

  createMakeFilter(componentName: string): DynamicFilter {
    return this.multiSelect(VehicleFilterId.MAKE, componentName);
  }

  createModelFilter(componentName: string): DynamicFilter {
    return this.multiSelect(VehicleFilterId.MODEL, componentName);
  }

  createTrimFilter(componentName: string): DynamicFilter {
    return this.multiSelect(VehicleFilterId.TRIM, componentName);
  }

  createTagsFilter(componentName: string): DynamicFilter {
    return this.multiSelect(VehicleFilterId.TAGS, componentName);
  }

  private multiSelect(id: string, componentName: string): DynamicFilter {
    const tagDisplay = { type: FilterTagDisplayType.MultiSelectSplitValueOnly };
    return DynamicFilter.create({ id, type: 'string[]', componentName, tagDisplay });
  }

  /** Offers these choices to tick. Each has a tag of its own. */
  createChoicesFilter(
    id: string,
    componentName: string,
    choices: readonly Choice[],
    title?: string,
  ): DynamicFilter {
    return DynamicFilter.create({
      id,
      type: this.lookupType(id),
      componentName,
      componentProps: { choices },
      title,
      tagDisplay: {
        type: FilterTagDisplayType.Custom,
        getCustomDisplays: (_filter, values) =>
          values.map((value) => {
            const label = findChoice(value, choices)?.label;
            return { id, label: this.translationService.translate(label), values: [value] };
          }),
      },
    });
  }

  createMileageFilter(componentName: string, lowerDefault: Id, upperExtraId: Id): DynamicFilter {
    const { miles, kilometers, delta } = MILEAGE_LIMIT;
    const upperLimit = this.vexaService.isCanadaUser ? kilometers : miles;
    const value = numberDisplay(upperLimit);
    const units = this.vexaService.odometerUnits;
    return DynamicFilter.create({
      id: VehicleFilterId.MILEAGE,
      type: 'number[]',
      componentName,
      componentProps: {
        lowerLimit: 0,
        upperLimit,
        delta,
        upperRangeExtraChoice: {
          id: upperExtraId,
          label: this.translationService.translate('common.valuePlusUnits', { value, units }),
        } satisfies Choice,
      },
      tagDisplay: {
        type: FilterTagDisplayType.LabelledCommaSeparatedValueRange,
        rangeDefaultValues: [lowerDefault, upperExtraId],
        rangeDefaultDisplays: {
          min: String(lowerDefault ?? 0),
          max: this.translationService.translate('common.valuePlus', { value }),
        },
        customProps: { unitLabel: this.translationService.translate('odometer') },
      },
    });
  }

  createPriceFilter(
    componentName: string,
    lowerDefault: Id,
    upperExtraId: Id,
    overrides: Partial<DynamicFilterProps> = {},
  ): DynamicFilter {
    const { dollars, delta } = PRICE_LIMIT;
    const value = dollarDisplay(dollars);
    const label = this.translationService.translate('common.valuePlus', { value });
    return DynamicFilter.create({
      id: VehicleFilterId.PRICE,
      type: 'string[]',
      componentName,
      componentProps: {
        lowerLimit: 0,
        upperLimit: dollars,
        delta,
        upperRangeExtraChoice: { id: upperExtraId, label } satisfies Choice,
      },
      tagDisplay: {
        type: FilterTagDisplayType.DollarRange,
        rangeDefaultValues: [lowerDefault, upperExtraId],
        rangeDefaultDisplays: { min: withDollarSign('0'), max: label },
        customProps: {},
      },
      ...overrides,
    });
  }

  createLocationFilter(
    id: string,
    componentName: string,
    overrides: Partial<DynamicFilterProps> = {},
  ): DynamicFilter {
    return DynamicFilter.create({
      id,
      type: this.lookupType(id),
      componentName,
      tagDisplay: {
        type: FilterTagDisplayType.Custom,
        getCustomDisplays: (_filter, values) => this.locationTags(id, values),
      },
      ...overrides,
    });
  }

  private locationTags(id: string, values: FilterValue[]): FilterTag[] {
    const [radius, country, zip] = values;
    const { isCanadaUser, userDealerCountry } = this.vexaService;
    if (!country || !isValidZipForCountry(String(zip ?? ''), userDealerCountry)) return [];
    const distance = LocationFilterUtils.shownRadius(Number(radius), isCanadaUser);
    const units = isCanadaUser ? 'km' : 'mi';
    const label = this.translationService.translateByObject(
      distance
        ? new Translatable('distanceFromZip', { value: distance, units, zip: String(zip) })
        : new Translatable('anyDistanceFromZip', { zip: String(zip) }),
    );
    return [{ id, label, values }];
  }
}
