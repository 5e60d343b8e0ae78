/*
 * Filters by the offer's share of the price with two selects. It differs from the filter for days
 * in inventory only in labelOf, which shows a percentage.
 */
import { Component } from '@angular/core';
import { SelectInputComponent } from '@app/forms/inputs/select-input.component';
import { BaseRangeSelectFilterDirective } from '@app/grid/filters/base-range-select-filter.directive';
import { RangeFilterContainerComponent } from '@app/grid/filters/range-filter-container.component';
import { percentDisplay } from '@app/shell/utils/numbers';

/** The offer's part of the retail price, from and to. */
@Component({
  selector: 'ma-offer-percentage-filter',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  templateUrl: '../../grid/filters/range-select-filter.component.html',
})
export class MaOfferPercentageFilterComponent extends BaseRangeSelectFilterDirective {
  /**
   * No check of one end against the other is supplied here.
   */
  protected readonly handleDisableMinOption = null;
  protected readonly handleDisableMaxOption = null;

  /**
   * Expects a fraction, not a whole percentage. The fallback keeps the label a string when
   * percentDisplay has no result.
   */
  protected labelOf(fraction: number): string {
    return percentDisplay(fraction) ?? '';
  }
}
