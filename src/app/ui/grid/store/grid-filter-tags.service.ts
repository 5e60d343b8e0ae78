/*
 * Works out which filters deserve a tag over the records and what each tag says. Filters run
 * through a chain: those without values or at rest fall out first, the remaining ones are turned
 * into tags, and tags without a label or with a lone zero are dropped at the end. The kind of
 * display set for a filter decides whether it yields no tag, one, or one for each value. Nothing
 * is kept between calls, so the result rests on the arguments and the current translations.
 */
import { Injectable, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import { isEqualDeep } from '@app/core/utils/records';
import type { DynamicFilter, FilterTag, TagDisplay } from '../model/config';
import { FilterSection, FilterTagDisplayType } from '../model/config';
import { FilterValue, GridUtils, wholeNumberDisplay } from '../model/search';

type Values = FilterValue[];
type DefaultsOf = (filterId: string) => Values;

/**
 * For these kinds alone, a list of nulls or the list's own default counts as unfiltered.
 */
const rangeTypes: readonly FilterTagDisplayType[] = [
  FilterTagDisplayType.ValueRange,
  FilterTagDisplayType.DollarRange,
  FilterTagDisplayType.MileageRange,
  FilterTagDisplayType.LabelledValueRange,
  FilterTagDisplayType.LabelledCommaSeparatedValueRange,
];

/** Turns the filters in use into the tags over the records. */
@Injectable({ providedIn: 'root' })
export class GridFilterTagsService {
  private readonly translationService = inject(TranslationService);

  /** With `defaultsOf`, a range at its list's own default has no tag either. */
  getActiveFilterTags(
    sections: readonly FilterSection[] | null | undefined,
    values: Record<string, Values> | null | undefined,
    defaultsOf?: DefaultsOf,
  ): FilterTag[] {
    if (!values) return [];
    // Tags come in the order of the filters in the sections, not in the order in which values were
    // chosen.
    return FilterSection.extractFilters(sections)
      .filter(({ id }) => id !== 'listType' && values[id]?.length)
      .filter((filter) => !isAtRest(filter, values[filter.id] ?? [], defaultsOf))
      .flatMap((filter) => this.tagsOf(filter, values))
      .filter((tag) => tag.id && tag.label && !isZero(tag.values));
  }

  private tagsOf(filter: DynamicFilter, all: Record<string, Values>): FilterTag[] {
    const { id, tagDisplay } = filter;
    const values = all[id] ?? [];
    if (tagDisplay.type === FilterTagDisplayType.None) return [];
    if (tagDisplay.type === FilterTagDisplayType.Custom) {
      // The only kind that sees the values of all filters, so its tags can depend on other
      // filters. Without a function there are no tags.
      return tagDisplay.getCustomDisplays?.(filter, values, all) ?? [];
    }
    if (tagDisplay.type === FilterTagDisplayType.MultiSelectSplitValueOnly) {
      // One value for each tag lets a single one be taken away while the rest stay. A null gets an
      // empty label, and its tag is dropped by the caller.
      return values.map((value) => ({ id, label: String(value ?? ''), values: [value] }));
    }
    // A missing label becomes an empty text, which the caller filters out, so labelOf can return
    // null to mean no tag.
    return [{ id, label: this.labelOf(id, tagDisplay, values) ?? '', values }];
  }

  private labelOf(id: string, display: TagDisplay, values: Values): string | null {
    const { type, rangeDefaultDisplays: ends, customProps } = display;
    switch (type) {
      case FilterTagDisplayType.SingleIdValue:
        return values[0] == null ? null : `${id}: ${values[0]}`;
      case FilterTagDisplayType.ShowTextIfTrue:
        return this.translationService.translate(customProps?.textToShowIfTrue);
      case FilterTagDisplayType.ValueRange:
        return GridUtils.rangeLabel(values, ends);
      case FilterTagDisplayType.MileageRange:
        return GridUtils.rangeLabel(values.map(milesDisplay), ends);
      case FilterTagDisplayType.DollarRange:
        // The ends are compared with the defaults as raw values, before they become dollar texts.
        return GridUtils.rangeLabel(dollarEnds(values, display.rangeDefaultValues), ends);
      case FilterTagDisplayType.LabelledValueRange:
        return GridUtils.labelledRangeLabel(values, customProps?.unitLabel, ends);
      case FilterTagDisplayType.LabelledCommaSeparatedValueRange:
        return GridUtils.labelledNumberRangeLabel(values, customProps?.unitLabel, ends);
      default:
        return values[0] == null ? null : String(values[0]);
    }
  }
}

function isAtRest({ id, tagDisplay }: DynamicFilter, values: Values, defaultsOf?: DefaultsOf) {
  // Applies to every kind of display, while the checks below are for ranges only. A plain filter
  // resting at a default of Ford therefore still shows its tag.
  if (isEqualDeep(values, tagDisplay.rangeDefaultValues)) return true;
  if (!rangeTypes.includes(tagDisplay.type)) return false;
  // A range open at both ends restricts nothing. Without defaultsOf, only this and the check above
  // can hide it.
  return values.every((value) => value === null) || isEqualDeep(values, defaultsOf?.(id));
}

/**
 * Concerns single values only, so a range from 0 to 500 keeps its tag. A lone null or '0' counts
 * as zero as well, since Number turns both into 0.
 */
function isZero(values: Values): boolean {
  return values.length === 1 && Number(values[0]) === 0;
}

function milesDisplay(value: FilterValue): string | null {
  const miles = wholeNumberDisplay(value);
  // Null stays null, so an open end reaches the range label as open and not as a text with a unit.
  return miles === null ? null : `${miles} mi`;
}

function dollarEnds(values: Values, defaults: Values | null): Values {
  // An end at its default becomes null and is left to the default display: with defaults 0 and
  // 90000, the values '0' and '5000' give null and the dollar text for 5000. Comparing as text
  // lets '0' match the number 0.
  return values.map((value, end) =>
    String(value) === String(defaults?.[end]) ? null : dollarDisplay(value as string),
  );
}
