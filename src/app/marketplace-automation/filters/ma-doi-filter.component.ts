/*
 * Filters by days in inventory with two selects; the base class and a shared template do the work,
 * and only the labels are set here.
 */
import { Component } from '@angular/core';
import { SelectInputComponent } from '@app/forms/inputs/select-input.component';
import { BaseRangeSelectFilterDirective } from '@app/grid/filters/base-range-select-filter.directive';
import { RangeFilterContainerComponent } from '@app/grid/filters/range-filter-container.component';

/** Days in inventory, from and to. */
@Component({
  selector: 'ma-doi-filter',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  templateUrl: '../../grid/filters/range-select-filter.component.html',
})
export class MaDoiFilterComponent extends BaseRangeSelectFilterDirective {
  /**
   * Null for both ends, so this class adds no rule that blocks a choice.
   */
  protected readonly handleDisableMinOption = null;
  protected readonly handleDisableMaxOption = null;

  /**
   * The plain number is the label: 30 reads '30'.
   */
  protected labelOf(days: number): string {
    return String(days);
  }
}
