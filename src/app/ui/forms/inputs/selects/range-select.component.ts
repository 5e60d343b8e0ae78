/*
 * Pairs two plain selects into a range and keeps either end from passing the other by locking the
 * choices that would do so. It stores nothing: a pick is emitted as a new lower or upper end, and
 * the lists follow only when the parent hands back a changed range. Both ends go through the same
 * lookup and the same comparison.
 */
import { Component, computed, input, output } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import type { Translatable } from '@app/core/common/translatable';
import { flag } from '@app/ui/input-transforms';
import { Choice, findChoice } from '../choice';
import { RangeFilterContainerComponent } from '../range-filter-container.component';
import { SelectInputComponent } from '../select-input.component';

type End = ChoiceId | null;

/** A lower and an upper value, chosen from two lists. Null is an open end. */
@Component({
  selector: 'range-select',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  template: `
    <range-filter-container [errors]="errors()">
      <select-input
        minInput
        [aria-label]="labels()[0]"
        [width]="inputWidth()"
        [value]="range().min"
        [defaultOption]="defaultChoice()"
        [options]="choices()"
        [isLoading]="isLoading()"
        [disabled]="disabled()"
        [optionDisabledFunction]="isAboveMax"
        (change)="onMin.emit(chosenIn(choices(), $event))"
      />
      <select-input
        maxInput
        [aria-label]="labels()[1]"
        [width]="inputWidth()"
        [value]="range().max"
        [defaultOption]="defaultChoice()"
        [options]="upper()"
        [isLoading]="isLoading()"
        [disabled]="disabled()"
        [optionDisabledFunction]="isBelowMin"
        (change)="onMax.emit(chosenIn(upper(), $event))"
      />
    </range-filter-container>
  `,
})
export class RangeSelectComponent {
  /**
   * Owned by the parent. The locks are worked out from it, so it has to be updated after each
   * emitted end.
   */
  readonly range = input.required<{ min: End; max: End }>();
  readonly choices = input.required<readonly Choice[]>();
  /** Where they differ from the lower ones. */
  readonly upperChoices = input<readonly Choice[]>();
  readonly defaultChoice = input<Choice | null>(null);
  readonly isLoading = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
  readonly errors = input<readonly Translatable[]>([]);
  readonly labels = input<readonly [string, string]>(['grid.range.from', 'grid.range.to']);
  readonly inputWidth = input('100%');

  readonly onMin = output<End>();
  readonly onMax = output<End>();

  /**
   * Without a list of its own the upper end offers the lower one's choices. An empty list counts
   * as given.
   */
  protected readonly upper = computed(() => this.upperChoices() ?? this.choices());

  // Choices that would turn the range around can't be taken.
  protected readonly isAboveMax = ({ id }: Choice) => isBelow(this.range().max, id);
  /**
   * Arrow functions, since the template passes them on uncalled and they need this component's
   * range. With a minimum of 2015, 2010 is locked and 2015 is not, so both ends may be equal.
   */
  protected readonly isBelowMin = ({ id }: Choice) => isBelow(id, this.range().min);

  /** By the event's own text: the number that a select reports has lost its decimals. */
  protected chosenIn(choices: readonly Choice[], { target }: Event): End {
    // A text that matches no choice gives null, which leaves that end open.
    return findChoice((target as HTMLSelectElement).value, choices)?.id ?? null;
  }
}

/**
 * Compares as numbers, because as texts '1000' would come before '900'. An open end or an id that
 * is no number is never below, so it locks nothing.
 */
function isBelow(a: End, b: End): boolean {
  return a !== null && b !== null && Number(a) < Number(b);
}
