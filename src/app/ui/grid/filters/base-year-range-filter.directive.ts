import { Directive, OnInit, computed, inject, signal } from '@angular/core';
import type { Choice, ChoiceId } from '@app/core/common/choices';
import { YearRange } from '@app/core/common/year-range';
import { toStringOrNull } from '@app/core/utils/texts';
import type { FilterValue } from '../model/search';
import { SelectedYears, widestYearRange } from '../model/vehicle-filters';
import { BaseGridConnectedYmmtStore } from '../store/grid-connected-ymmt-store';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

/** Base of the filters that choose a range of years. */
@Directive()
export abstract class BaseYearRangeFilterDirective
  extends BaseGridFilterDirective
  implements OnInit
{
  protected readonly ymmtStore = inject(BaseGridConnectedYmmtStore);
  protected readonly defaultChoice: Choice | null = null;

  protected readonly range = signal<SelectedYears>({ min: null, max: null });
  private readonly vehicles = this.ymmtStore.selectSignal((state) => state);
  protected readonly choices = computed(() => this.vehicles().years);
  protected readonly hasFailed = computed(() => this.vehicles().failedLevel === 'years');
  protected readonly choicesLoading = computed(() => this.vehicles().yearsLoading);
  protected readonly isValid = computed(
    () => !this.ymmtStore.autoSetYearsFromChoices || this.vehicles().hasValidYearSelections,
  );

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.ymmtStore.hasYearChoices()) void this.ymmtStore.fetchYearChoices();
  }

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    const { min, max } = YearRange.fromArray(Array.isArray(value) ? value : [value]);
    this.range.set({ min: toStringOrNull(min), max: toStringOrNull(max) });
  }

  /** One end alone is completed with the first or the last year on offer. */
  protected handleChange(chosen: { min: ChoiceId | null; max: ChoiceId | null }): void {
    if (!YearRange.didChange(chosen, this.range())) return;
    const hasEnd = YearRange.hasMinOrMax(chosen);
    const widest = hasEnd ? widestYearRange(this.choices()) : null;
    this.emitChange([
      toStringOrNull(chosen.min ?? widest?.min ?? null),
      toStringOrNull(chosen.max ?? widest?.max ?? null),
    ]);
  }
}
