import { Component, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { numberDisplay } from '@app/core/utils/numbers';
import { RangeSelectComponent } from '@app/ui/forms/inputs/selects/range-select.component';
import { or } from '@app/ui/input-transforms';
import { BaseRangeSelectFilterDirective } from './base-range-select-filter.directive';

/** Mileage from and to. */
@Component({
  selector: 'odometer-range-select-filter',
  imports: [RangeSelectComponent],
  templateUrl: './range-select-filter.component.html',
})
export class OdometerRangeSelectFilterComponent extends BaseRangeSelectFilterDirective {
  override readonly upperLimit = input(120_000, { transform: or(120_000) });

  protected override readonly labels = ['grid.range.fromMileage', 'grid.range.toMileage'] as const;

  private readonly vexaService = inject(VexaService);

  protected labelOf(value: number): string {
    return `${numberDisplay(value)} ${this.vexaService.odometerUnits}`;
  }
}
