import { Component, signal } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { range } from '@app/core/utils/lists';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import type { FilterValue } from '@app/ui/grid/model/search';
import { DOM_RANGE_MAX, DOM_RANGE_MAX_LABEL, DOM_RANGE_MIN } from '../grid/local-market-ids';

const HIGHEST_CHOICE = 120;
const STEP = 15;

const choiceOf = (days: number): Choice => ({ id: String(days), label: String(days) });
const LOWER_CHOICES = range(0, HIGHEST_CHOICE, STEP).map(choiceOf);
const UPPER_CHOICES: Choice[] = [
  ...range(0, HIGHEST_CHOICE - STEP, STEP).map(choiceOf),
  { id: DOM_RANGE_MAX, label: DOM_RANGE_MAX_LABEL },
];

/** Days on the market, from and to. Choices that would turn the range around can't be taken. */
@Component({
  selector: 'local-market-dom-filter',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  templateUrl: '../../../ui/grid/filters/range-select-filter.component.html',
})
export class LocalMarketDomFilterComponent extends BaseGridFilterDirective {
  protected readonly range = signal({ min: DOM_RANGE_MIN, max: DOM_RANGE_MAX });
  protected readonly lowerChoices = () => LOWER_CHOICES;
  protected readonly upperChoices = () => UPPER_CHOICES;

  protected readonly handleDisableMinOption = ({ id }: Pick<Choice, 'id'>): boolean => {
    const { max } = this.range();
    return max !== DOM_RANGE_MAX && Number(id) > Number(max);
  };

  protected readonly handleDisableMaxOption = ({ id }: Pick<Choice, 'id'>): boolean => {
    const { min } = this.range();
    return min !== DOM_RANGE_MIN && Number(id) < Number(min);
  };

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    const [min, max] = [value].flat();
    this.range.set({ min: String(min ?? DOM_RANGE_MIN), max: String(max ?? DOM_RANGE_MAX) });
  }

  protected setValueFromEvent({ target }: Event, end: 0 | 1): void {
    const [min = null, max = null] = this.currentValues();
    const pair = [min, max];
    pair[end] = (target as HTMLSelectElement).value;
    this.emitChange(pair);
  }
}
