import { Component, computed, input, output } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { Choice, findChoice } from '@app/ui/forms/inputs/choice';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';

type End = ChoiceId | null;

/** A lower and an upper value, chosen from two lists that never turn the range around. Null is an open end. */
@Component({
  selector: 'range-select',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  template: `
    <range-filter-container>
      <select-input
        minInput
        aria-label="grid.range.from"
        width="100%"
        [value]="range().min"
        [options]="choices()"
        [isLoading]="isLoading()"
        [disabled]="disabled()"
        [optionDisabledFunction]="isAboveMax"
        (change)="onMin.emit(chosenIn(choices(), $event))"
      />
      <select-input
        maxInput
        aria-label="grid.range.to"
        width="100%"
        [value]="range().max"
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
  readonly range = input.required<{ min: End; max: End }>();
  readonly choices = input.required<readonly Choice[]>();
  /** Where they differ from the lower ones. */
  readonly upperChoices = input<readonly Choice[]>();
  readonly isLoading = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  readonly onMin = output<End>();
  readonly onMax = output<End>();

  protected readonly upper = computed(() => this.upperChoices() ?? this.choices());

  protected readonly isAboveMax = ({ id }: Choice) => isBelow(this.range().max, id);
  protected readonly isBelowMin = ({ id }: Choice) => isBelow(id, this.range().min);

  /** By the event's own text: the number that a select reports has lost its decimals. */
  protected chosenIn(choices: readonly Choice[], { target }: Event): End {
    return findChoice((target as HTMLSelectElement).value, choices)?.id ?? null;
  }
}

function isBelow(a: End, b: End): boolean {
  return a !== null && b !== null && Number(a) < Number(b);
}
