/*
 * Turns grid state into what the back end, the sort menu and the filter tags need: ordering
 * strings, sort choices, range labels and a tree of changed filters. The label functions build on
 * each other, from number formatting through `rangeLabel` to the prefix. The change tree is
 * computed from the filters upward, with `summarize` applied at each level. Nothing here keeps
 * state.
 */
import type { Choice } from '@app/core/common/choices';
import { numberDisplay } from '@app/core/utils/numbers';
import type { ColumnDefinition } from './column-definition';
import type { FilterSection } from './filter-definitions';
import { FilterValue, GenericFilter, MaybeFilters } from './generic-filter';
import { SortInstruction, SortInstructionUtils, SortingDirection } from './sorting';

type Sorting = readonly SortInstruction[] | null | undefined;
type Values = readonly FilterValue[];

export interface SortChoice extends Choice<string, string | null> {
  data: { columnId: string; initialDirection: SortingDirection };
}

/** Which sections, panels and filters differ from their defaults. */
export interface FilterChangesTree {
  hasChanges: boolean;
  sections: Record<string, SectionChanges>;
}

export interface SectionChanges {
  sectionId: string;
  hasChanges: boolean;
  panels: Record<string, PanelChanges>;
}

export interface PanelChanges {
  panelId: string;
  hasChanges: boolean;
  filters: Record<string, { filterId: string; hasChanges: boolean }>;
}

/** What a range shows in place of a missing end. */
export interface RangeDisplays {
  min: string;
  max: string;
}

export const GridUtils = {
  // Only the first sort instruction counts; `getDjangoSorting` relies on the same rule for the
  // direction.
  getSortCol(sorting: Sorting, fallback: string | null = null): string | null {
    return SortInstructionUtils.firstProperty(sorting) ?? fallback;
  },

  /** What the back ends take as "ordering": the keys, with a "-" before each when descending. */
  getDjangoSorting(sorting: Sorting): string | null {
    const property = GridUtils.getSortCol(sorting);
    if (!property) return null;
    const isDescending = SortInstructionUtils.firstDirection(sorting) === 'desc';
    return isDescending ? GridUtils.invertDjangoSorting(property) : property;
  },

  // Flips each key separately, so 'city, -state' becomes '-city,state'. Trimming comes first
  // because ' -state' would otherwise not be recognised as descending and would get a second
  // minus.
  invertDjangoSorting(ordering: string): string {
    return ordering
      .split(',')
      .map((key) => key.trim())
      .map((key) => (key.startsWith('-') ? key.slice(1) : `-${key}`))
      .join(',');
  },

  filterValuesDifferFromDefaults(id: string, filters: MaybeFilters, defaults: MaybeFilters) {
    return !GenericFilter._valuesMatchForId(id, filters, defaults);
  },

  calcFiltersChangesTree(
    sections: readonly FilterSection[],
    filters: MaybeFilters,
    defaults: MaybeFilters,
    ignored: readonly string[] = [],
  ): FilterChangesTree {
    const changes = sections.map((section): SectionChanges => {
      const panels = section.panels.map((panel): PanelChanges => {
        // Ignored filters are left out of the tree altogether, so they cannot mark their panel or
        // section as changed.
        const ids = panel.filters.map(({ id }) => id).filter((id) => !ignored.includes(id));
        const found = ids.map((filterId) => ({
          filterId,
          hasChanges: GridUtils.filterValuesDifferFromDefaults(filterId, filters, defaults),
        }));
        return { panelId: panel.id, ...summarize('filters', 'filterId', found) };
      });
      return { sectionId: section.id, ...summarize('panels', 'panelId', panels) };
    });
    return summarize('sections', 'sectionId', changes);
  },

  // The choice's id is the key to sort by, for which an empty or missing `apiSortKey` gives way to
  // the column id. `columnId` always names the column, even when the two differ.
  getSortChoices(columns?: readonly ColumnDefinition[] | null): SortChoice[] {
    return (columns ?? [])
      .filter(({ isSortable }) => isSortable)
      .map(({ id, label, apiSortKey, defaultSortDirection }) => ({
        id: apiSortKey || id,
        label,
        data: { columnId: id, initialDirection: defaultSortDirection },
      }));
  },

  rangeLabel(values: Values, displays?: RangeDisplays | null): string | null {
    // A select's "no choice" arrives as the text "null", and stands for its own end of the range.
    const [min, max] = values.map((value) => (value === 'null' ? null : value));
    // With `displays` a label is always produced, even with both ends open: min '$0' and max
    // '$80,000+' turn [null, 20000] into '$0-20000'. The values themselves are not formatted here.
    if (displays) return `${min ?? displays.min}-${max ?? displays.max}`;
    // The loose `!= null` also covers undefined, which is what a list shorter than two entries
    // yields. A value of 0 counts as a real end.
    if (min != null && max != null) return `${min}-${max}`;
    if (min != null) return `>= ${min}`;
    return max != null ? `<= ${max}` : null;
  },

  labelledRangeLabel(
    values: Values,
    label?: string | null,
    displays?: RangeDisplays | null,
  ): string | null {
    const range = GridUtils.rangeLabel(values, displays);
    // A null range is returned as it is, so no tag reads just 'Odometer: '.
    return range && label ? `${label}: ${range}` : range;
  },

  labelledNumberRangeLabel(
    values: Values,
    label?: string | null,
    displays?: RangeDisplays | null,
  ): string | null {
    // Formatting comes before the range is assembled. Open ends stay null through it, so
    // `displays` or the '>=' and '<=' forms still apply.
    return GridUtils.labelledRangeLabel(values.map(wholeNumberDisplay), label, displays);
  },
};

/** The value as a whole number with thousands separators. */
export function wholeNumberDisplay(value: FilterValue | undefined): string | null {
  // `parseInt` cuts off a fraction instead of rounding, so '12.9' counts as 12. The text 'null' is
  // caught first, as it would parse to NaN.
  return value == null || value === 'null' ? null : numberDisplay(parseInt(String(value), 10), 0);
}

/**
 * Wraps one level of the tree: the items are keyed by their own id under `name`, and the level has
 * changes if any item does. An empty list gives false and an empty record. The cast is needed
 * because TypeScript does not infer a computed key as the literal `name`.
 */
function summarize<Name extends string, Key extends string, Item extends { hasChanges: boolean }>(
  name: Name,
  key: Key,
  items: (Item & Record<Key, string>)[],
) {
  return {
    hasChanges: items.some(({ hasChanges }) => hasChanges),
    [name]: Object.fromEntries(items.map((item) => [item[key], item])),
  } as { hasChanges: boolean } & Record<Name, Record<string, Item & Record<Key, string>>>;
}
