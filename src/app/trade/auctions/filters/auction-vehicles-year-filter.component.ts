/*
 * Picks a range of years with two selects, whose changes go to setEnd as end 0 or 1. A failed load
 * replaces both with an offer to retry. Nothing overrides isDependencyMet here, so years wait for
 * no other filter.
 */
import { Component } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { RangeSelectComponent } from '@app/ui/forms/inputs/selects/range-select.component';
import { BaseVehicleChoicesFilterDirective } from './base-vehicle-choices-filter.directive';

@Component({
  selector: 'auction-vehicles-year-filter',
  imports: [ListStateComponent, RangeSelectComponent],
  template: `
    @if (hasFailed()) {
      <list-state hasFailed [isEmpty]="false" (retried)="retry()" />
    } @else {
      <range-select
        [range]="range()"
        [choices]="choices()"
        [isLoading]="choicesLoading()"
        [disabled]="gridLoading()"
        (onMin)="setEnd($event, 0)"
        (onMax)="setEnd($event, 1)"
      />
    }
  `,
})
export class AuctionVehiclesYearFilterComponent extends BaseVehicleChoicesFilterDirective {}
