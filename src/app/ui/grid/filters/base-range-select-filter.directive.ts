import { Directive, computed, input, signal } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { range } from '@app/core/utils/lists';
import { round } from '@app/core/utils/numbers';
import { or } from '@app/ui/input-transforms';
import type { FilterValue } from '../model/search';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

const OUTPUT_PAUSE = 500;

interface Ends {
  min: number | null;
  max: number | null;
}

/** Base of the filters that choose a lower and an upper number from two lists. */
@Directive()
export abstract class BaseRangeSelectFilterDirective extends BaseGridFilterDirective {
  readonly lowerLimit = input(0, { transform: or(0) });
  readonly upperLimit = input(0, { transform: or(0) });
  readonly delta = input(10_000, { transform: or(10_000) });
  /** Ends the upper list, for what lies beyond it. */
  readonly upperRangeExtraChoice = input<Choice | null>(null);

  protected readonly range = signal<Ends>({ min: null, max: null });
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

  protected abstract labelOf(value: number): string;

  override ngOnInit(): void {
    this.setDebounceTime(OUTPUT_PAUSE);
    super.ngOnInit();
  }

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    const [min, max] = Array.isArray(value) ? value : [value];
    this.range.set({ min: toNumber(min), max: toNumber(max) });
  }

  protected setValueFromEvent({ target }: Event, end: 0 | 1): void {
    this.setValue((target as HTMLSelectElement).value, end);
  }

  /** Each end builds on what was chosen for the other, sent already or not. */
  protected setValue(text: string | null | undefined, end: 0 | 1): void {
    const [min = null, max = null] = this.currentValues();
    const pair = [min, max];
    const chosen = text == null || text === 'null' ? null : Number(text);
    if (pair[end] === chosen) return;
    pair[end] = chosen;
    this.onValueReceivedFromGridState(pair);
    this.emitChange(pair);
  }
}

function toNumber(value: FilterValue | undefined): number | null {
  return value == null ? null : Number(value);
}
