/*
 * Builds and checks the definitions of a grid's filters, arranged as sections of panels of
 * filters. Creation runs from the top down: a section creates its panels, while the filters in a
 * panel are expected to be complete `DynamicFilter` objects already. Each filter is validated when
 * it is created, so a bad definition throws at that point. The extract functions go the other way
 * and flatten sections to panels, filters and finally ids.
 */
import { compact } from '@app/core/utils/lists';
import type { FilterValue, GenericFilterType } from './generic-filter';
import type { RangeDisplays } from './grid-utils';

/** How the tag of an active filter reads. */
export const FilterTagDisplayType = {
  SingleIdValue: 'SingleIdValue',
  SingleValue: 'SingleValue',
  SingleDollarValue: 'SingleDollarValue',
  SingleMileageValue: 'SingleMileageValue',
  ShowTextIfTrue: 'ShowTextIfTrue',
  ValueRange: 'ValueRange',
  DollarRange: 'DollarRange',
  MileageRange: 'MileageRange',
  LabelledValueRange: 'LabelledValueRange',
  LabelledCommaSeparatedValueRange: 'LabelledCommaSeparatedValueRange',
  Custom: 'Custom',
  None: 'None',
  MultiSelectSplitValueOnly: 'MultiSelectSplitValueOnly',
} as const;
export type FilterTagDisplayType = (typeof FilterTagDisplayType)[keyof typeof FilterTagDisplayType];

/** An active filter as the user sees it. */
export interface FilterTag {
  id: string;
  label: string;
  values: FilterValue[];
}

export interface TagDisplay {
  /**
   * Decides how the values are worded and which of the other members must be present, as checked
   * by `checkTagDisplay`.
   */
  type: FilterTagDisplayType;
  /** `all` are the values of every filter, by id. */
  getCustomDisplays:
    | ((
        filter: DynamicFilter,
        values: FilterValue[],
        all: Record<string, FilterValue[]>,
      ) => FilterTag[])
    | null;
  /** Values that restrict nothing: a filter that holds them has no tag. */
  rangeDefaultValues: FilterValue[] | null;
  rangeDefaultDisplays: RangeDisplays | null;
  customProps: { unitLabel?: string; textToShowIfTrue?: string } | null;
}

export const TagDisplay = {
  // Fills in the defaults first and checks the merged result, so the check sees what will really
  // be used. `filterId` serves only to name the filter in the error message.
  create(props: Partial<TagDisplay> | null | undefined, filterId: string): TagDisplay {
    const display: TagDisplay = {
      type: FilterTagDisplayType.None,
      getCustomDisplays: null,
      rangeDefaultValues: null,
      rangeDefaultDisplays: null,
      customProps: null,
      ...props,
    };
    checkTagDisplay(display, filterId);
    return display;
  },
};

/**
 * Throws when a type lacks the member its tag is built from. An empty text counts as missing:
 * 'ShowTextIfTrue' with `textToShowIfTrue: ''` is refused just like one without `customProps`.
 * Types not tested here pass with any members.
 */
function checkTagDisplay({ type, getCustomDisplays, customProps }: TagDisplay, id: string): void {
  const refuse = (member: string) => {
    throw new Error(
      `Invalid DynamicFilter props for ${id}.  If tagDisplay.type == '${type}', tagDisplay.${member} must be defined.`,
    );
  };
  if (type === 'Custom' && !getCustomDisplays) refuse('getCustomDisplays()');
  if (type === 'LabelledCommaSeparatedValueRange' && !customProps?.unitLabel) {
    refuse('customProps.unitLabel');
  }
  if (type === 'ShowTextIfTrue' && !customProps?.textToShowIfTrue) {
    refuse('customProps.textToShowIfTrue');
  }
}

/** A filter and the component that edits it. */
export interface DynamicFilter {
  id: string;
  type: GenericFilterType;
  /** The component, by the name its list gives it. */
  componentName: string;
  componentProps: Record<string, unknown>;
  title: string | null;
  tagDisplay: TagDisplay;
}

export type DynamicFilterProps = Pick<DynamicFilter, 'id' | 'type' | 'componentName'> & {
  componentProps?: Record<string, unknown> | null;
  title?: string | null;
  tagDisplay?: Partial<TagDisplay> | null;
};

export const DynamicFilter = {
  create(props: DynamicFilterProps): DynamicFilter {
    if (!props) throw new Error('props is required.');
    const { id, type, componentName, componentProps, title, tagDisplay } = props;
    if (!id) throw new Error('props.id is required.');
    if (!type) throw new Error('props.type is required.');
    if (!componentName) throw new Error('props.componentName is required.');
    // `filterId` and `filterType` come after the caller's `componentProps`, so the component
    // receives the filter's own id and type even if the caller passed keys of the same names.
    return {
      id,
      type,
      componentName,
      componentProps: { ...componentProps, filterId: id, filterType: type },
      title: title ?? null,
      tagDisplay: TagDisplay.create(tagDisplay, id),
    };
  },
};

/** Filters under one title. */
export interface FilterPanel {
  id: string;
  title: string | null;
  hasClearButton: boolean;
  isExpandable: boolean;
  isExpandedByDefault: boolean;
  filters: DynamicFilter[];
  /** Stands in the title's row, and so stays in sight while the panel is closed. */
  inlineFilter: DynamicFilter | null;
}

export type FilterPanelProps = Partial<FilterPanel> & Pick<FilterPanel, 'id'>;
type Panels = readonly (FilterPanel | null | undefined)[] | null | undefined;

export const FilterPanel = {
  // Defaults come before `props` and `filters` after it, so the compacted list replaces the raw
  // one. A key passed explicitly as undefined still overwrites its default, except for `filters`.
  create(props: FilterPanelProps): FilterPanel {
    if (!props?.id) throw new Error('props.id is required.');
    return {
      title: null,
      hasClearButton: true,
      isExpandable: true,
      isExpandedByDefault: true,
      inlineFilter: null,
      ...props,
      filters: compact(props.filters),
    };
  },

  createMany(panels?: readonly (FilterPanelProps | null | undefined)[] | null): FilterPanel[] {
    return compact(panels).map(FilterPanel.create);
  },

  // Puts a panel's inline filter ahead of its other filters, in panel order. With inline filter
  // `a` and filters `b`, `c` the result is `a`, `b`, `c`.
  extractFilters(panels: Panels): DynamicFilter[] {
    return compact(panels).flatMap(({ filters, inlineFilter }) =>
      inlineFilter ? [inlineFilter, ...filters] : filters,
    );
  },

  extractFilterIds(panels: Panels): string[] {
    return FilterPanel.extractFilters(panels).map(({ id }) => id);
  },
};

/** Panels under one heading. */
export interface FilterSection {
  id: string;
  title: string | null;
  panels: FilterPanel[];
  hasClearButton: boolean;
}

export type FilterSectionProps = Pick<FilterSection, 'id'> & {
  title?: string | null;
  panels?: readonly (FilterPanelProps | null | undefined)[] | null;
  hasClearButton?: boolean;
};
type Sections = readonly FilterSection[] | null | undefined;

export const FilterSection = {
  // Copies the known members one by one, so extra keys on `props` are dropped. With `expandAll`
  // the panels are copied and open by default, whatever their own setting. Unlike a panel, a
  // section has no clear button unless asked for.
  create(props: FilterSectionProps, expandAll = false): FilterSection {
    if (!props?.id) throw new Error('props.id is required.');
    const panels = FilterPanel.createMany(props.panels);
    return {
      id: props.id,
      title: props.title ?? null,
      panels: expandAll ? panels.map((panel) => ({ ...panel, isExpandedByDefault: true })) : panels,
      hasClearButton: props.hasClearButton ?? false,
    };
  },

  createMany(sections?: readonly (FilterSectionProps | null | undefined)[] | null) {
    // The arrow function matters: passing `FilterSection.create` directly to `map` would hand the
    // index to `expandAll`, and each section after the first would be expanded.
    return compact(sections).map((section) => FilterSection.create(section));
  },

  extractPanels(sections: Sections): FilterPanel[] {
    return (sections ?? []).flatMap(({ panels }) => panels);
  },

  extractFilters(sections: Sections): DynamicFilter[] {
    return FilterPanel.extractFilters(FilterSection.extractPanels(sections));
  },

  extractAllFilterIds(sections: Sections): string[] {
    return FilterPanel.extractFilterIds(FilterSection.extractPanels(sections));
  },

  // The first section holding the panel wins; null when there is none or `sections` is missing.
  findByPanelId(panelId: string, sections: Sections): FilterSection | null {
    return sections?.find(({ panels }) => panels.some(({ id }) => id === panelId)) ?? null;
  },

  // Filters rather than finds, so if several panels carry the same id, the filter ids of all of
  // them are returned. An unknown id gives an empty list.
  extractFilterIdsByPanelId(panelId: string, sections: Sections): string[] {
    const panels = FilterSection.extractPanels(sections);
    return FilterPanel.extractFilterIds(panels.filter(({ id }) => id === panelId));
  },

  // An unknown section id makes `find` return undefined, which `extractFilterIds` accepts.
  extractFilterIdsBySectionId(sectionId: string, sections: Sections): string[] {
    return FilterSection.extractFilterIds(sections?.find(({ id }) => id === sectionId));
  },

  extractFilterIds(section: FilterSection | null | undefined): string[] {
    return FilterPanel.extractFilterIds(section?.panels);
  },
};
