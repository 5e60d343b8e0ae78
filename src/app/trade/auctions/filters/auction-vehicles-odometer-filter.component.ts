/*
 * Limits vehicles to a range of odometer readings, typed into two fields whose changes reach the
 * base through setEnd, with 0 for the lower end and 1 for the upper.
 */
import { Component, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { OdometerInputComponent } from '@app/ui/inputs/odometer-input.component';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';

const TYPING_PAUSE = 1000;

@Component({
  selector: 'auction-vehicles-odometer-filter',
  imports: [OdometerInputComponent, RangeFilterContainerComponent],
  template: `
    <range-filter-container [errors]="rangeErrors()">
      <odometer-input
        minInput
        aria-label="grid.range.from"
        [value]="range().min"
        [country]="country()"
        [unitLabelOverride]="unit"
        (onChange)="setEnd($event, 0)"
      />
      <odometer-input
        maxInput
        aria-label="grid.range.to"
        [value]="range().max"
        [country]="country()"
        [unitLabelOverride]="unit"
        (onChange)="setEnd($event, 1)"
      />
    </range-filter-container>
  `,
})
export class AuctionVehiclesOdometerFilterComponent extends BaseAuctionGridFilterDirective {
  readonly country = input<number | null>();

  /**
   * Taken once, at creation, and handed to both fields, so the two ends carry the same unit.
   */
  protected readonly unit = inject(VexaService).odometerUnits;

  /**
   * The pause is set ahead of the base's own start, so that it is already in place when that runs.
   */
  override ngOnInit(): void {
    this.setDebounceTime(TYPING_PAUSE);
    super.ngOnInit();
  }
}
