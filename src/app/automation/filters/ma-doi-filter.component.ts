import { Component } from '@angular/core';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseRangeSelectFilterDirective } from '@app/ui/grid/filters/base-range-select-filter.directive';

/** Days in inventory, from and to. */
@Component({
  selector: 'ma-doi-filter',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  templateUrl: '../../ui/grid/filters/range-select-filter.component.html',
})
export class MaDoiFilterComponent extends BaseRangeSelectFilterDirective {
  protected readonly handleDisableMinOption = null;
  protected readonly handleDisableMaxOption = null;

  protected labelOf(days: number): string {
    return String(days);
  }
}
