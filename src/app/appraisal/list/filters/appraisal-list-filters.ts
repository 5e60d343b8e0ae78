/*
 * Describes the filters of the appraisal lists as configuration: their types, their starting
 * values, the panels they sit in and the text of their tags. Components are given by name only,
 * and the dictionary beside this code maps the panels' names to classes. appraisalFilterSection
 * builds the panels for one list type, with small helpers that wrap a filter into a panel and a
 * label into a tag. The two typeahead filters are built apart from that section, and
 * hasDealershipSearch decides whether the salesperson's panel gets a dealership select.
 */
import { Injectable, inject } from '@angular/core';
import { compact } from '@app/core/utils/lists';
import { BaseFilterFactory } from '@app/ui/grid/list/base-filter-factory';
import {
  DynamicFilter,
  FilterPanelProps,
  FilterSection,
  FilterTagDisplayType,
  TagDisplay,
} from '@app/ui/grid/model/config';
import { FilterValue, FiltersMap, GenericFilterType } from '@app/ui/grid/model/search';
import { AppraisalOriginChoice, SourceFilterChoice } from '@app/vehicle/rows/choices';
import { AppraisalListType } from '@app/vehicle/rows/list-types';
import { AppraisalListFilter, DEALERSHIP_FILTER_ALL_VALUE, DEFAULT_AGE } from '../model/filters';
import { periodLabel } from './age-selection';
import { dispositionLabel } from './disposition-choices';
import { SalespeopleService } from './salespeople.service';

/**
 * Null stands for a filter with nothing to show; labelled turns it into an empty label.
 */
type LabelOf = (values: FilterValue[]) => string | null;

/** The filters of the appraisal lists, and what each of them starts with. */
@Injectable({ providedIn: 'root' })
export class AppraisalListFilters extends BaseFilterFactory {
  private readonly salespeople = inject(SalespeopleService);

  /**
   * The Record type demands an entry for each filter, so a new one doesn't compile until it has a
   * type here and a default below.
   */
  override typeLookup: Record<AppraisalListFilter, GenericFilterType> = {
    listType: 'string',
    salesAssociate: 'number',
    age: 'string[]',
    archived: 'boolean',
    showCrmOnly: 'boolean',
    serviceLane: 'boolean',
    lumbra: 'boolean',
    dealership: 'number',
    dealershipGroup: 'number',
    disposition: 'string[]',
    origin: 'string[]',
    attributionSource: 'string',
    year: 'string[]',
    make: 'string[]',
    model: 'string[]',
    mileage: 'number[]',
    tags: 'string[]',
  };

  /**
   * Filters of a single value start with one entry, such as [null] or [false], and those of
   * several mostly with an empty list. Mileage starts as a pair, from 0 with no upper end.
   */
  override defaultValues: Record<AppraisalListFilter, FilterValue[]> = {
    listType: [],
    salesAssociate: [null],
    age: DEFAULT_AGE,
    archived: [false],
    showCrmOnly: [false],
    serviceLane: [false],
    lumbra: [false],
    dealership: [DEALERSHIP_FILTER_ALL_VALUE],
    dealershipGroup: [null],
    disposition: [],
    origin: [],
    attributionSource: [null],
    // The widest range on offer takes their place as soon as the years are known.
    year: [],
    make: [],
    model: [],
    mileage: [0, null],
    tags: [],
  };

  /** The dealership stays chosen while the user goes from list to list. */
  getDefaultSearchControlsFilters(listType: string, current: FiltersMap): FiltersMap {
    const { LIST_TYPE, DEALERSHIP, DEALERSHIP_GROUP } = AppraisalListFilter;
    // Only a filter that is absent from the current map falls back to its default. One that is
    // there with an empty list keeps it.
    const held = (id: AppraisalListFilter) => current[id]?.values ?? this.defaultValues[id];
    // The list type comes from the argument. Of the current filters just the dealership and its
    // group are passed on, so other choices don't travel to the next list through here.
    return this.allFilters({
      [LIST_TYPE]: [listType],
      [DEALERSHIP]: held(DEALERSHIP),
      [DEALERSHIP_GROUP]: held(DEALERSHIP_GROUP),
    });
  }

  /**
   * The source panel and the switches depend on the list type, and null takes their place where
   * the list has none. Panels wrapped in closed start folded.
   */
  appraisalFilterSection(listType: string): FilterSection {
    const hasSources = AppraisalListType._sourcePanelAvailable(listType);
    return this.createSection({
      id: 'appraisals',
      panels: [
        this.panel(AppraisalListFilter.AGE, 'date', this.ageFilter()),
        this.salespersonPanel(),
        this.createYearPanel('AppraisalYearFilterComponent'),
        this.createMakePanel('AppraisalMakeFilterComponent'),
        this.closed(this.createModelPanel('AppraisalModelFilterComponent')),
        this.closed(this.createMileagePanel('AppraisalOdometerFilterComponent', 0, null)),
        this.panel(
          AppraisalListFilter.DISPOSITION,
          'appraisalList.filters.disposition',
          this.dispositionFilter(),
        ),
        hasSources ? this.sourcePanel() : null,
        this.closed(
          this.panel(
            AppraisalListFilter.ORIGIN,
            'appraisalList.filters.origin',
            this.createChoicesFilter(
              AppraisalListFilter.ORIGIN,
              'AppraisalOriginFilterComponent',
              AppraisalOriginChoice.getAll(),
            ),
          ),
        ),
        this.closed(this.createTagsPanel('AppraisalTagsFilterComponent')),
        this.switchesPanel(listType),
      ],
    });
  }

  /** Others choose among their few dealerships from a list. */
  hasDealershipSearch(): boolean {
    // A basic user has no search, whatever else holds. The admin roles have it, and others need
    // both a group and a profile that allows group appraisals.
    const { isBasicUserRole, isBasicAdminOrSuperAdminRole, userIsPartOfAGroup, user } =
      this.vexaService;
    // Without a user this is false, so the role alone decides.
    const seesGroup = userIsPartOfAGroup && !!user?.profile.allow_group_appraisals;
    return !isBasicUserRole && (isBasicAdminOrSuperAdminRole || seesGroup);
  }

  /**
   * Belongs with hasDealershipSearch: where that is true, salespersonPanel leaves out its own
   * dealership select.
   */
  dealershipTypeaheadFilter(): DynamicFilter {
    return this.filter(AppraisalListFilter.DEALERSHIP, 'DealershipTypeaheadFilterComponent');
  }

  dealershipGroupTypeaheadFilter(): DynamicFilter {
    const componentName = 'DealershipGroupTypeaheadFilterComponent';
    return this.filter(AppraisalListFilter.DEALERSHIP_GROUP, componentName);
  }

  private ageFilter(): DynamicFilter {
    // The arrow function keeps this bound when periodLabel calls back for a translation.
    return this.filter(
      AppraisalListFilter.AGE,
      'AppraisalAgeFilterComponent',
      this.labelled((values) => periodLabel(values, (key) => this.translate(key))),
    );
  }

  private salespersonPanel(): FilterPanelProps {
    const { SALES_ASSOCIATE, DEALERSHIP } = AppraisalListFilter;
    // A null id gives no label. An id whose name isn't known gets the general word for a
    // salesperson instead, since names are there only after SalespeopleService has fetched them.
    const salesperson = this.filter(
      SALES_ASSOCIATE,
      'SalespersonFilterComponent',
      this.labelled(([id]) =>
        id === null
          ? null
          : (this.salespeople.nameOf(Number(id)) ?? this.translate('salesAssociate')),
      ),
    );
    // Joins the panel just for users without the dealership search, so that the dealership isn't
    // asked for in two places.
    const dealership = this.filter(DEALERSHIP, 'DealershipSelectFilterComponent');
    return {
      id: SALES_ASSOCIATE,
      title: 'salesAssociate',
      filters: this.hasDealershipSearch() ? [salesperson] : [salesperson, dealership],
    };
  }

  private dispositionFilter(): DynamicFilter {
    // dispositionLabel gives null when no choice matches the values, and translate accepts that.
    return this.filter(
      AppraisalListFilter.DISPOSITION,
      'AppraisalDispositionFilterComponent',
      this.labelled((values) => this.translate(dispositionLabel(values))),
    );
  }

  private sourcePanel(): FilterPanelProps {
    // A source that is not among the known choices is labelled with its own value, so its tag
    // still says something.
    const labelOf = (source: FilterValue) =>
      SourceFilterChoice.ALL.find(({ id }) => id === source)?.label ?? String(source);
    const filter = this.filter(
      AppraisalListFilter.ATTRIBUTION_SOURCE,
      'AppraisalSourceFilterComponent',
      this.labelled(([source]) => (source === null ? null : this.translate(labelOf(source ?? '')))),
    );
    return this.panel(
      AppraisalListFilter.ATTRIBUTION_SOURCE,
      'appraisalList.filters.source',
      filter,
    );
  }

  /**
   * Gives null rather than a panel without content when the list type offers none of the switches.
   */
  private switchesPanel(listType: string): FilterPanelProps | null {
    const { ARCHIVED, SERVICE_LANE, LUMBRA, SHOW_CRM_ONLY } = AppraisalListFilter;
    // The list type is asked about each switch separately. The length check below counts on
    // compact to take out the nulls.
    const filters = compact([
      AppraisalListType._archivedFilterAvailable(listType)
        ? this.switch(ARCHIVED, 'AppraisalArchivedFilterComponent', 'archived')
        : null,
      AppraisalListType._serviceLaneFilterAvailable(listType)
        ? this.switch(SERVICE_LANE, 'ServiceLaneFilterComponent', 'serviceLane')
        : null,
      AppraisalListType._lumbraFilterAvailable(listType)
        ? this.switch(LUMBRA, 'LumbraFilterComponent', 'appraisalList.filters.lumbra.label')
        : null,
      AppraisalListType._showCrmFilterVisible(listType)
        ? this.switch(SHOW_CRM_ONLY, 'CrmOnlyFilterComponent', 'crm')
        : null,
    ]);
    return filters.length ? { id: 'switches', isExpandable: false, filters } : null;
  }

  /**
   * One label serves both the switch itself and its tag, which shows the text only while the value
   * is true. With the label 'archived', [true] is tagged and [false] is not.
   */
  private switch(id: AppraisalListFilter, componentName: string, label: string): DynamicFilter {
    return this.createFilter({
      id,
      type: 'boolean',
      componentName,
      componentProps: { label },
      tagDisplay: {
        type: FilterTagDisplayType.ShowTextIfTrue,
        customProps: { textToShowIfTrue: label },
      },
    });
  }

  private filter(
    id: AppraisalListFilter,
    componentName: string,
    tagDisplay?: Partial<TagDisplay>,
  ): DynamicFilter {
    // The type comes from the lookup by id, so it is stated once for each filter. Without a
    // tagDisplay the factory is left to its own handling.
    return this.createFilter({ id, type: this.lookupType(id), componentName, tagDisplay });
  }

  /**
   * Wraps a label function into a custom tag. The function gets the whole list of values, so it
   * can word several of them together.
   */
  private labelled(labelOf: LabelOf): Partial<TagDisplay> {
    return {
      type: FilterTagDisplayType.Custom,
      // One display for all values together: a custom period of key, type, start and end makes a
      // single tag, not four. The values go along with it.
      getCustomDisplays: ({ id }, values) => [{ id, label: labelOf(values) ?? '', values }],
    };
  }

  /**
   * A panel of one filter; the callers here give it the id of that filter.
   */
  private panel(id: string, title: string, filter: DynamicFilter): FilterPanelProps {
    return { id, title, filters: [filter] };
  }

  /**
   * Returns a copy, so the panel passed in stays as it was.
   */
  private closed(panel: FilterPanelProps): FilterPanelProps {
    return { ...panel, isExpandedByDefault: false };
  }

  private translate(key: string | null): string {
    return this.translationService.translate(key);
  }
}
