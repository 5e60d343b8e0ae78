import { Component, inject, input, signal } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import type { FilterValue } from '@app/ui/grid/model/search';
import { OdometerInputComponent } from '@app/ui/inputs/odometer-input.component';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';

const TYPING_PAUSE = 1000;
type Ends = [min: number | null, max: number | null];

@Component({
  selector: 'auction-vehicles-odometer-filter',
  imports: [OdometerInputComponent, RangeFilterContainerComponent],
  template: `
    <range-filter-container>
      <odometer-input
        minInput
        aria-label="grid.range.from"
        [value]="ends()[0]"
        [country]="country()"
        [unitLabelOverride]="unit"
        (onChange)="setMin($event)"
      />
      <odometer-input
        maxInput
        aria-label="grid.range.to"
        [value]="ends()[1]"
        [country]="country()"
        [unitLabelOverride]="unit"
        (onChange)="setMax($event)"
      />
    </range-filter-container>
  `,
})
export class AuctionVehiclesOdometerFilterComponent extends BaseAuctionGridFilterDirective {
  readonly country = input<number | null>();

  protected readonly unit = inject(VexaService).odometerUnits;
  protected readonly ends = signal<Ends>([null, null]);

  override ngOnInit(): void {
    this.setDebounceTime(TYPING_PAUSE);
    super.ngOnInit();
  }

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    const [min = null, max = null] = [value].flat();
    this.ends.set([min === null ? null : Number(min), max === null ? null : Number(max)]);
  }

  protected setMin(min: number | null): void {
    this.type([min, this.ends()[1]]);
  }

  protected setMax(max: number | null): void {
    this.type([this.ends()[0], max]);
  }

  private type(ends: Ends): void {
    this.ends.set(ends);
    this.emitChange(ends);
  }
}
