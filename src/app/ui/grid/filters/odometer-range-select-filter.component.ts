import { Component, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { numberDisplay } from '@app/core/utils/numbers';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { or } from '@app/ui/input-transforms';
import { BaseRangeSelectFilterDirective } from './base-range-select-filter.directive';

/** Mileage from and to. Choices that would turn the range around can't be taken. */
@Component({
  selector: 'odometer-range-select-filter',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  templateUrl: './range-select-filter.component.html',
})
export class OdometerRangeSelectFilterComponent extends BaseRangeSelectFilterDirective {
  override readonly upperLimit = input(120_000, { transform: or(120_000) });

  private readonly vexaService = inject(VexaService);

  protected labelOf(value: number): string {
    return `${numberDisplay(value)} ${this.vexaService.odometerUnits}`;
  }

  protected readonly handleDisableMinOption = ({ id }: Choice): boolean => {
    const { max } = this.range();
    return max !== null && Number(id) > max;
  };

  protected readonly handleDisableMaxOption = ({ id }: Choice): boolean => {
    const { min } = this.range();
    return min !== null && id !== null && Number(id) < min;
  };
}
