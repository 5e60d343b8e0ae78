import { Directive, computed, input } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { range } from '@app/core/utils/lists';
import { round } from '@app/core/utils/numbers';
import { or } from '@app/ui/input-transforms';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

const OUTPUT_PAUSE = 500;

/** Base of the filters that choose a lower and an upper number from two lists. */
@Directive()
export abstract class BaseRangeSelectFilterDirective extends BaseGridFilterDirective {
  readonly lowerLimit = input(0, { transform: or(0) });
  readonly upperLimit = input(0, { transform: or(0) });
  readonly delta = input(10_000, { transform: or(10_000) });
  /** Ends the upper list, for what lies beyond it. */
  readonly upperRangeExtraChoice = input<Choice | null>(null);

  protected readonly lowerChoices = computed<Choice[]>(() =>
    range(this.lowerLimit(), this.upperLimit(), this.delta())
      // Steps of 0.05 would else give 0.15000000000000002.
      .map((value) => round(value, 2))
      .map((id) => ({ id, label: this.labelOf(id) })),
  );
  protected readonly upperChoices = computed<Choice[]>(() => {
    const extra = this.upperRangeExtraChoice();
    return extra ? [...this.lowerChoices(), extra] : this.lowerChoices();
  });

  /** For screen readers: a list may have several of these filters. */
  protected readonly labels: readonly [string, string] = ['grid.range.from', 'grid.range.to'];

  protected abstract labelOf(value: number): string;

  override ngOnInit(): void {
    this.setDebounceTime(OUTPUT_PAUSE);
    super.ngOnInit();
  }
}
