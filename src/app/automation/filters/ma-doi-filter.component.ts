/*
 * Lets a range of days be picked with the shared range template, adding to the base class only the
 * text of a value.
 */
import { Component } from '@angular/core';
import { BaseRangeSelectFilterDirective } from '@app/ui/grid/filters/base-range-select-filter.directive';
import { RangeSelectComponent } from '@app/ui/forms/inputs/selects/range-select.component';

/** Days in inventory, from and to. */
@Component({
  selector: 'ma-doi-filter',
  imports: [RangeSelectComponent],
  templateUrl: '../../ui/grid/filters/range-select-filter.component.html',
})
export class MaDoiFilterComponent extends BaseRangeSelectFilterDirective {
  /**
   * No unit is added: 30 reads as '30'.
   */
  protected labelOf(days: number): string {
    return String(days);
  }
}
