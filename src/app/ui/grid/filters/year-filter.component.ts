import { Component } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { YearRangeSelectComponent } from '@app/ui/forms/inputs/selects/year-range-select.component';
import { BaseYearRangeFilterDirective } from './base-year-range-filter.directive';

@Component({
  selector: 'year-filter',
  imports: [ListStateComponent, YearRangeSelectComponent],
  template: `
    @if (hasFailed()) {
      <list-state hasFailed [isEmpty]="false" (retried)="retry()" />
    } @else {
      <year-range-select
        [range]="range()"
        [choices]="choices()"
        [defaultChoice]="defaultChoice"
        [isValid]="isValid()"
        [disabled]="gridLoading() || choicesLoading()"
        (onChange)="handleChange($event)"
      />
    }
  `,
})
export class YearFilterComponent extends BaseYearRangeFilterDirective {}
