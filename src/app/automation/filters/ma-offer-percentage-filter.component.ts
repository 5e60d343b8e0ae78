import { Component } from '@angular/core';
import { percentDisplay } from '@app/core/utils/numbers';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseRangeSelectFilterDirective } from '@app/ui/grid/filters/base-range-select-filter.directive';

/** The offer's part of the retail price, from and to. */
@Component({
  selector: 'ma-offer-percentage-filter',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  templateUrl: '../../ui/grid/filters/range-select-filter.component.html',
})
export class MaOfferPercentageFilterComponent extends BaseRangeSelectFilterDirective {
  protected readonly handleDisableMinOption = null;
  protected readonly handleDisableMaxOption = null;

  protected labelOf(fraction: number): string {
    return percentDisplay(fraction) ?? '';
  }
}
