import { Component, computed, input, output } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { Translatable } from '@app/core/common/translatable';
import { flag, or } from '@app/ui/input-transforms';
import { Choice } from '../choice';
import { RangeFilterContainerComponent } from '../range-filter-container.component';
import { SelectInputComponent } from '../select-input.component';

export interface YearRangeValue {
  min: ChoiceId | null;
  max: ChoiceId | null;
}

/** Two selects for the years from and to. The ids of the choices are texts. */
@Component({
  selector: 'year-range-select',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  template: `
    @if (range(); as years) {
      <range-filter-container [errors]="errors()">
        <select-input
          minInput
          aria-label="yearRange.min"
          [value]="years.min"
          [disabled]="disabled()"
          [defaultOption]="defaultChoice()"
          [options]="choices()"
          [width]="inputWidth()"
          [optionDisabledFunction]="isAfterMax()"
          (onChange)="setMin($event)"
        />
        <select-input
          maxInput
          aria-label="yearRange.max"
          [value]="years.max"
          [disabled]="disabled()"
          [defaultOption]="defaultChoice()"
          [options]="choices()"
          [width]="inputWidth()"
          [optionDisabledFunction]="isBeforeMin()"
          (onChange)="setMax($event)"
        />
      </range-filter-container>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class YearRangeSelectComponent {
  readonly range = input<YearRangeValue | null>({ min: null, max: null });
  readonly choices = input([], { transform: or<readonly Choice[]>([]) });
  readonly defaultChoice = input<Choice | null>(null);
  readonly disabled = input(false, { transform: flag });
  /** Only false is an error: a caller that doesn't judge the range leaves it out. */
  readonly isValid = input<boolean | null>();
  readonly inputWidth = input('100%', { transform: or('100%') });

  readonly onChange = output<YearRangeValue>();

  protected readonly errors = computed(() =>
    this.isValid() === false ? [new Translatable('Invalid Year Range')] : [],
  );
  // New functions for a new range, so that the selects look at their options again.
  protected readonly isAfterMax = computed(() => {
    const max = this.range()?.max;
    return ({ id }: Choice) => max != null && Number(id) > Number(max);
  });
  protected readonly isBeforeMin = computed(() => {
    const min = this.range()?.min;
    return ({ id }: Choice) => min != null && Number(id) < Number(min);
  });

  setMin(min: string | null): void {
    this.onChange.emit({ min, max: this.range()?.max ?? null });
  }

  setMax(max: string | null): void {
    this.onChange.emit({ min: this.range()?.min ?? null, max });
  }
}
