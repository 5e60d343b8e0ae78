/*
 * Puts a range of years on top of the range select and reports both ends together whenever one is
 * picked. The component keeps no copy of the range: each report joins the new end with the other
 * from the input, so the parent has to pass the result back in.
 */
import { Component, computed, input, output } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { Translatable } from '@app/core/common/translatable';
import { flag, or } from '@app/ui/input-transforms';
import { Choice } from '../choice';
import { RangeSelectComponent } from './range-select.component';

export interface YearRangeValue {
  min: ChoiceId | null;
  max: ChoiceId | null;
}

/** The years from and to. The ids of the choices are texts. */
@Component({
  selector: 'year-range-select',
  imports: [RangeSelectComponent],
  template: `
    @if (range(); as years) {
      <range-select
        [range]="years"
        [choices]="choices()"
        [defaultChoice]="defaultChoice()"
        [disabled]="disabled()"
        [errors]="errors()"
        [inputWidth]="inputWidth()"
        [labels]="['yearRange.min', 'yearRange.max']"
        (onMin)="setMin($event)"
        (onMax)="setMax($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class YearRangeSelectComponent {
  /**
   * Left out, both ends are open; an explicit null removes the lists from the page.
   */
  readonly range = input<YearRangeValue | null>({ min: null, max: null });
  readonly choices = input([], { transform: or<readonly Choice[]>([]) });
  readonly defaultChoice = input<Choice | null>(null);
  readonly disabled = input(false, { transform: flag });
  /** Only false is an error: a caller that doesn't judge the range leaves it out. */
  readonly isValid = input<boolean | null>();
  readonly inputWidth = input('100%', { transform: or('100%') });

  readonly onChange = output<YearRangeValue>();

  /**
   * An undefined or null verdict gives no error, so the test is for false itself.
   */
  protected readonly errors = computed(() =>
    this.isValid() === false ? [new Translatable('Invalid Year Range')] : [],
  );

  /**
   * With { min: '2015', max: '2020' }, picking '2010' reports { min: '2010', max: '2020' }.
   */
  setMin(min: ChoiceId | null): void {
    this.onChange.emit({ min, max: this.range()?.max ?? null });
  }

  /**
   * The mirror of setMin: the minimum is carried over, or null where there is no range.
   */
  setMax(max: ChoiceId | null): void {
    this.onChange.emit({ min: this.range()?.min ?? null, max });
  }
}
