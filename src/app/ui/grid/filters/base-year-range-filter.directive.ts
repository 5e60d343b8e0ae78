/*
 * Lets a subclass choose a first and a last year and passes them on as a pair of strings. Year
 * choices are fetched on init only if the store has none yet.
 */
import { Directive, OnInit, computed } from '@angular/core';
import type { Choice, ChoiceId } from '@app/core/common/choices';
import { YearRange } from '@app/core/common/year-range';
import { toStringOrNull } from '@app/core/utils/texts';
import { widestYearRange } from '../model/vehicle-filters';
import { BaseYmmtFilterDirective } from './base-ymmt-filter.directive';

/** Base of the filters that choose a range of years. */
@Directive()
export abstract class BaseYearRangeFilterDirective
  extends BaseYmmtFilterDirective
  implements OnInit
{
  protected readonly level = 'years';
  protected readonly defaultChoice: Choice | null = null;
  /**
   * The years are checked only where the store sets them from the choices by itself.
   */
  protected readonly isValid = computed(
    () => !this.ymmtStore.autoSetYearsFromChoices || this.vehicles().hasValidYearSelections,
  );

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.ymmtStore.hasYearChoices()) void this.ymmtStore.fetchYearChoices();
  }

  /** One end alone is completed with the first or the last year on offer. */
  protected handleChange(chosen: { min: ChoiceId | null; max: ChoiceId | null }): void {
    // An unchanged range sends nothing. If only min 2015 is chosen and the widest range is 1990 to
    // 2024, 2015 and 2024 are sent. With both ends empty nothing is filled in, so the range is
    // cleared.
    if (!YearRange.didChange(chosen, this.range())) return;
    const hasEnd = YearRange.hasMinOrMax(chosen);
    const widest = hasEnd ? widestYearRange(this.choices()) : null;
    this.emitChange([
      toStringOrNull(chosen.min ?? widest?.min ?? null),
      toStringOrNull(chosen.max ?? widest?.max ?? null),
    ]);
  }
}
