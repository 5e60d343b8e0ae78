/*
 * Lets the user pick a lower and an upper number of days from two selects and passes them on as a
 * pair. Values from the grid's state arrive in onValueReceivedFromGridState and fill the range
 * signal, against which both disabling checks compare. A choice goes the other way, through choose
 * to emitChange, without touching range.
 */
import { Component, signal } from '@angular/core';
import { SelectInputComponent } from '@app/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/grid/filters/base-grid-filter.directive';
import { RangeFilterContainerComponent } from '@app/grid/filters/range-filter-container.component';
import type { FilterValue } from '@app/grid/model/search';
import type { Choice } from '@app/shell/common/choices';
import { range } from '@app/shell/utils/lists';
import { DOM_RANGE_MAX, DOM_RANGE_MAX_LABEL, DOM_RANGE_MIN } from '../grid/local-market-ids';

const HIGHEST_CHOICE = 120;
const STEP = 15;

/** Days on the market, from and to. Choices that would turn the range around can't be taken. */
@Component({
  selector: 'local-market-dom-filter',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  templateUrl: './local-market-dom-filter.component.html',
})
export class LocalMarketDomFilterComponent extends BaseGridFilterDirective {
  protected readonly range = signal({ minimum: DOM_RANGE_MIN, maximum: DOM_RANGE_MAX });
  protected readonly minimumChoices: Choice[] = range(0, HIGHEST_CHOICE, STEP).map(choiceOf);
  /**
   * The last entry stands for the open end and takes the place of a highest number.
   */
  protected readonly maximumChoices: Choice[] = [
    ...range(0, HIGHEST_CHOICE - STEP, STEP).map(choiceOf),
    { id: DOM_RANGE_MAX, label: DOM_RANGE_MAX_LABEL },
  ];

  /**
   * With a maximum of 60, 75 is disabled but 60 stays open, so both ends may be equal. Ids are
   * strings and must become numbers first, as '105' sorts before '15'.
   */
  protected readonly isMinimumDisabled = ({ id }: Pick<Choice, 'id'>): boolean => {
    const { maximum } = this.range();
    return maximum !== DOM_RANGE_MAX && Number(id) > Number(maximum);
  };

  protected readonly isMaximumDisabled = ({ id }: Pick<Choice, 'id'>): boolean => {
    const { minimum } = this.range();
    return minimum !== DOM_RANGE_MIN && Number(id) < Number(minimum);
  };

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    // Wrapping and flattening accepts both a pair and a single value; a single value becomes the
    // minimum.
    const [minimum, maximum] = [value].flat();
    this.range.set({
      minimum: String(minimum ?? DOM_RANGE_MIN),
      maximum: String(maximum ?? DOM_RANGE_MAX),
    });
  }

  protected choose({ target }: Event, end: 0 | 1): void {
    // The end that wasn't touched keeps its current value, or null if there is none: [15, 60] with
    // '90' at end 1 gives [15, '90'].
    const [minimum = null, maximum = null] = this.currentValues();
    const pair = [minimum, maximum];
    pair[end] = (target as HTMLSelectElement).value;
    this.emitChange(pair);
  }
}

/**
 * May stand below the class because the field initializers that use it run only when an instance
 * is created. A static field would reach it too early.
 */
const choiceOf = (days: number): Choice => ({ id: String(days), label: String(days) });
