import { Component, inject, signal } from '@angular/core';
import { YearRange } from '@app/core/common/year-range';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type { FilterValue } from '@app/ui/grid/model/search';
import { AuctionVehicleChoicesService } from '../store/auction-vehicle-choices.service';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';

@Component({
  selector: 'auction-vehicles-year-filter',
  imports: [ListStateComponent, RangeFilterContainerComponent, SelectInputComponent],
  template: `
    @if (hasFailed()) {
      <list-state hasFailed [isEmpty]="false" (retried)="offered.retry()" />
    } @else {
      <range-filter-container>
        <select-input
          minInput
          aria-label="grid.range.from"
          width="100%"
          [value]="range().min"
          [options]="choices()"
          [isLoading]="choicesLoading()"
          [disabled]="gridLoading()"
          (onChange)="setValue($event, 0)"
        />
        <select-input
          maxInput
          aria-label="grid.range.to"
          width="100%"
          [value]="range().max"
          [options]="choices()"
          [isLoading]="choicesLoading()"
          [disabled]="gridLoading()"
          (onChange)="setValue($event, 1)"
        />
      </range-filter-container>
    }
  `,
})
export class AuctionVehiclesYearFilterComponent extends BaseAuctionGridFilterDirective {
  protected readonly offered = inject(AuctionVehicleChoicesService);
  protected readonly choices = this.offered.selectSignal(({ yearChoices }) => yearChoices);
  protected readonly choicesLoading = this.offered.selectSignal(
    ({ isLoadingYears }) => isLoadingYears,
  );
  protected readonly hasFailed = this.offered.selectSignal(({ failed }) => failed.includes('year'));
  protected readonly range = signal(YearRange.fromArray<string>([]));

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    const years = [value].flat().map((year) => (year === null ? null : String(year)));
    this.range.set(YearRange.fromArray(years));
  }

  protected setValue(year: string | null, end: 0 | 1): void {
    const { min, max } = this.range();
    const pair = [min, max];
    if (String(pair[end]) === String(year)) return;
    pair[end] = year;
    this.emitChange(pair);
  }
}
