/*
 * Lets a range of fractions be picked with the shared range template, adding to the base class
 * only the percentage text of a value.
 */
import { Component } from '@angular/core';
import { percentDisplay } from '@app/core/utils/numbers';
import { BaseRangeSelectFilterDirective } from '@app/ui/grid/filters/base-range-select-filter.directive';
import { RangeSelectComponent } from '@app/ui/forms/inputs/selects/range-select.component';

/** The offer's part of the retail price, from and to. */
@Component({
  selector: 'ma-offer-percentage-filter',
  imports: [RangeSelectComponent],
  templateUrl: '../../ui/grid/filters/range-select-filter.component.html',
})
export class MaOfferPercentageFilterComponent extends BaseRangeSelectFilterDirective {
  /**
   * The value itself stays a fraction. A null from percentDisplay becomes an empty text, since a
   * string has to be returned.
   */
  protected labelOf(fraction: number): string {
    return percentDisplay(fraction) ?? '';
  }
}
