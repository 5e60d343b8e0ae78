import { Component, input } from '@angular/core';
import { dollarDisplay } from '@app/core/utils/numbers';
import { RangeSelectComponent } from '@app/ui/forms/inputs/selects/range-select.component';
import { flagOr, or } from '@app/ui/input-transforms';
import { BaseRangeSelectFilterDirective } from './base-range-select-filter.directive';

/** Price from and to. */
@Component({
  selector: 'price-range-select-filter',
  imports: [RangeSelectComponent],
  templateUrl: './range-select-filter.component.html',
})
export class PriceRangeSelectFilterComponent extends BaseRangeSelectFilterDirective {
  override readonly upperLimit = input(80_000, { transform: or(80_000) });
  readonly showDollarSign = input(true, { transform: flagOr(true) });

  protected override readonly labels = ['grid.range.fromPrice', 'grid.range.toPrice'] as const;

  protected labelOf(value: number): string {
    return (this.showDollarSign() && dollarDisplay(value)) || String(value);
  }
}
