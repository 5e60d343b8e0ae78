/*
 * Describes the filters of the inventory list: the type and starting value of each, the panels
 * that hold them, and the tags that show what is chosen. The two tables are keyed by filter id and
 * feed the builders, which look up a filter's type there and don't repeat it.
 * inventoryFilterSections() puts the panels together from helpers of the base class and the
 * private builders below. Components are given by name, to be found in the list's component
 * dictionary.
 */
import { Injectable } from '@angular/core';
import { joinNonEmpty } from '@app/core/utils/texts';
import { BaseFilterFactory } from '@app/ui/grid/list/base-filter-factory';
import {
  DynamicFilter,
  FilterPanelProps,
  FilterSection,
  FilterTagDisplayType,
  TagDisplay,
} from '@app/ui/grid/model/config';
import { FilterValue, FiltersMap, GenericFilterType } from '@app/ui/grid/model/search';
import { inventoryPhotoStatusChoices } from '@app/vehicle/inventory-item/inventory-photo-status';
import { InventoryAnalyticsSubtype, analyticsTypeChoices, bucketsOf } from './inventory-analytics';
import {
  InventoryListFilterId as Id,
  PendingTransactionsChoice,
  pendingTransactionsChoiceLabel,
} from './inventory-list-ids';

/**
 * From 0 with no upper end. Several defaults share this one array, so it must not be changed in
 * place.
 */
const OPEN_RANGE: FilterValue[] = [0, null];

/** The filters of the inventory list, and what each of them starts with. */
@Injectable({ providedIn: 'root' })
export class InventoryListFilters extends BaseFilterFactory {
  /**
   * Keyed by Id, so a new filter id doesn't compile until it has a type here, and a default below.
   * Years are strings while the other ranges are numbers.
   */
  override typeLookup: Record<Id, GenericFilterType> = {
    certified: 'boolean',
    inventory_analytics_type: 'string',
    inventory_analytics_subtype: 'string',
    inventory_analytics_values: 'number[]',
    make: 'string[]',
    mileage: 'number[]',
    model: 'string[]',
    year: 'string[]',
    retailPrice: 'number[]',
    photos: 'number[]',
    photosCount: 'number[]',
    photosStatus: 'string[]',
    pendingTransactions: 'string',
    tags: 'string[]',
  };

  /**
   * Values are arrays even for filters with a single value, such as [false] or ['']. An empty
   * array means that nothing is chosen. The photo count has null at both ends, so unlike the
   * ranges from 0 it sends no minimum.
   */
  override defaultValues: Record<Id, FilterValue[]> = {
    certified: [false],
    inventory_analytics_type: [''],
    inventory_analytics_subtype: [InventoryAnalyticsSubtype.CURRENT],
    inventory_analytics_values: [],
    make: [],
    mileage: OPEN_RANGE,
    model: [],
    // The widest range on offer takes their place as soon as the years are known.
    year: [],
    retailPrice: OPEN_RANGE,
    photos: OPEN_RANGE,
    photosCount: [null, null],
    photosStatus: [],
    pendingTransactions: [PendingTransactionsChoice.ANY],
    tags: [],
  };

  getDefaultSearchControlsFilters(): FiltersMap {
    return this.allFilters();
  }

  /**
   * Panels appear in the order of this array. Names such as 'InventoryYearFilterComponent' must
   * match keys of inventoryListComponents, which maps that one to the grid's general year filter.
   * Wrapped panels start collapsed.
   */
  inventoryFilterSections(): FilterSection {
    return this.createSection({
      id: 'inventory',
      panels: [
        { id: Id.CERTIFIED, isExpandable: false, filters: [this.certified()] },
        this.createYearPanel('InventoryYearFilterComponent'),
        this.createMakePanel('InventoryMakeFilterComponent'),
        this.closed(this.createModelPanel('InventoryModelFilterComponent')),
        this.closed(this.createMileagePanel('InventoryOdometerFilterComponent', 0, null)),
        this.closed({ id: 'retailPrice', title: 'retailListPrice', filters: [this.retailPrice()] }),
        this.closed({
          id: 'photos',
          title: 'inventoryFilters.photoPanel.title',
          filters: [this.photosCount(), this.photosStatus()],
        }),
        { id: 'analytics', title: 'inventoryFilters.analytics', filters: this.analytics() },
        this.closed({
          id: 'pendingTransactions',
          title: 'inventoryFilters.pendingTransactions',
          filters: [this.pendingTransactions()],
        }),
        this.closed(this.createTagsPanel('InventoryTagsFilterComponent')),
      ],
    });
  }

  /**
   * The tag appears only while the value is true, so the default of false leaves none.
   */
  private certified(): DynamicFilter {
    return this.createFilter({
      id: Id.CERTIFIED,
      type: this.lookupType(Id.CERTIFIED),
      componentName: 'InventoryCertifiedFilterComponent',
      componentProps: { elementId: 'inventory-certified-filter', label: 'certified' },
      tagDisplay: {
        type: FilterTagDisplayType.ShowTextIfTrue,
        customProps: { textToShowIfTrue: 'certified' },
      },
    });
  }

  /**
   * The bounds 0 and null repeat the default range. The id and type in the last argument tie the
   * general price filter to this list's 'retailPrice'.
   */
  private retailPrice(): DynamicFilter {
    return this.createPriceFilter('InventoryRetailPriceFilterComponent', 0, null, {
      id: Id.RETAIL_PRICE,
      type: this.lookupType(Id.RETAIL_PRICE),
    });
  }

  private photosCount(): DynamicFilter {
    return this.createFilter({
      id: Id.PHOTOS_COUNT,
      type: this.lookupType(Id.PHOTOS_COUNT),
      componentName: 'InventoryPhotosCountFilterComponent',
      title: 'inventoryFilters.photoPanel.countFilter.label',
      tagDisplay: {
        type: FilterTagDisplayType.LabelledValueRange,
        customProps: { unitLabel: this.translate('inventoryFilters.photoPanel.title') },
      },
    });
  }

  private photosStatus(): DynamicFilter {
    return this.createChoicesFilter(
      Id.PHOTOS_STATUS,
      'InventoryPhotosStatusFilterComponent',
      inventoryPhotoStatusChoices,
      'inventoryFilters.photoPanel.statusFilter.label',
    );
  }

  /**
   * The tag's text comes from the same choices that the ids file defines, so 'pendingOnly' is
   * looked up there and its label translated.
   */
  private pendingTransactions(): DynamicFilter {
    return this.filter(Id.PENDING_TRANSACTIONS, 'InventoryPendingTransactionsFilterComponent', {
      ...this.labelled(pendingTransactionsChoiceLabel),
      rangeDefaultValues: this.defaultValues.pendingTransactions,
    });
  }

  /** One tag stands for all three: the others mean nothing without the type. */
  private analytics(): DynamicFilter[] {
    const tagDisplay: Partial<TagDisplay> = {
      type: FilterTagDisplayType.Custom,
      // The text is made of up to three parts, in the order sold, type, groups. The type and the
      // chosen groups are read from separate filters, which is why all is needed. The tag itself
      // carries only the type as its value.
      getCustomDisplays: ({ id }, [type = null], all) => {
        const name = analyticsTypeChoices.find((choice) => choice.id === type)?.label ?? null;
        // Goes through the buckets of the type, not the chosen values, so the groups keep the
        // buckets' order and a value that belongs to no bucket is left out. A missing type is
        // passed as the text 'null'.
        const chosen = bucketsOf(String(type)).filter(({ value }) =>
          all[Id.INVENTORY_ANALYTICS_VALUES]?.includes(value),
        );
        const groups = chosen.map(({ label }) => label).join(', ');
        const isSold = all[Id.INVENTORY_ANALYTICS_SUBTYPE]?.includes(
          InventoryAnalyticsSubtype.SOLD,
        );
        // Parts that don't apply are null or empty, and joinNonEmpty leaves them out, so no stray
        // spaces remain.
        const words = [isSold ? this.translate('sold') : null, this.translate(name), groups];
        return [{ id, label: joinNonEmpty(words, ' '), values: [type] }];
      },
    };
    // Only the first filter gets the tag settings; the other two are made without any.
    return [
      this.filter(Id.INVENTORY_ANALYTICS_TYPE, 'InventoryAnalyticsTypeFilterComponent', tagDisplay),
      this.filter(Id.INVENTORY_ANALYTICS_SUBTYPE, 'InventoryAnalyticsSubtypeFilterComponent'),
      this.filter(Id.INVENTORY_ANALYTICS_VALUES, 'InventoryAnalyticsValuesFilterComponent'),
    ];
  }

  /**
   * Takes the type from the table by id, so that a filter can't be built with a type other than
   * the one listed.
   */
  private filter(id: Id, componentName: string, tagDisplay?: Partial<TagDisplay>): DynamicFilter {
    return this.createFilter({ id, type: this.lookupType(id), componentName, tagDisplay });
  }

  /** Each value has a tag of its own. */
  private labelled(labelOf: (value: FilterValue) => string | null): Partial<TagDisplay> {
    return {
      type: FilterTagDisplayType.Custom,
      // Two values give two tags, each holding just its own value. A value without a label gets an
      // empty text.
      getCustomDisplays: ({ id }, values) =>
        values.map((value) => ({ id, label: this.translate(labelOf(value)), values: [value] })),
    };
  }

  /**
   * Returns a copy and overrides whatever the panel said about being expanded.
   */
  private closed(panel: FilterPanelProps): FilterPanelProps {
    return { ...panel, isExpandedByDefault: false };
  }

  /**
   * Labels can be missing, so null gives an empty text and the translation service isn't asked.
   */
  private translate(key: string | null): string {
    return key ? this.translationService.translate(key) : '';
  }
}
