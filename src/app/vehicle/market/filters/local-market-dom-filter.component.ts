/*
 * Offers two lists of days in steps of 15 and writes the picked ends into the filter's range, the
 * lower at index 0 and the upper at index 1.
 */
import { Component } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { range } from '@app/core/utils/lists';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { RangeSelectComponent } from '@app/ui/forms/inputs/selects/range-select.component';
import { DOM_RANGE_MAX, DOM_RANGE_MAX_LABEL } from '../grid/local-market-ids';

const HIGHEST_CHOICE = 120;
const STEP = 15;

const choiceOf = (days: number): Choice => ({ id: String(days), label: String(days) });

/** Days on the market, from and to. */
@Component({
  selector: 'local-market-dom-filter',
  imports: [RangeSelectComponent],
  template: `
    <range-select
      [range]="range()"
      [choices]="lowerChoices"
      [upperChoices]="upperChoices"
      [disabled]="gridLoading()"
      (onMin)="setEnd($event, 0)"
      (onMax)="setEnd($event, 1)"
    />
  `,
})
export class LocalMarketDomFilterComponent extends BaseGridFilterDirective {
  protected readonly lowerChoices = range(0, HIGHEST_CHOICE, STEP).map(choiceOf);
  /**
   * The numbers are asked for up to 120 - 15 = 105, one step less than for the lower end, and
   * DOM_RANGE_MAX closes the list in place of a further number.
   */
  protected readonly upperChoices: Choice[] = [
    ...range(0, HIGHEST_CHOICE - STEP, STEP).map(choiceOf),
    { id: DOM_RANGE_MAX, label: DOM_RANGE_MAX_LABEL },
  ];
}
