import { Component } from '@angular/core';
import { YearRangeSelectComponent } from '@app/ui/forms/inputs/selects/year-range-select.component';
import { BaseYearRangeFilterDirective } from './base-year-range-filter.directive';

@Component({
  selector: 'year-filter',
  imports: [YearRangeSelectComponent],
  template: `
    <year-range-select
      [range]="range()"
      [choices]="choices()"
      [defaultChoice]="defaultChoice"
      [isValid]="isValid()"
      [disabled]="gridLoading() || choicesLoading()"
      (onChange)="handleChange($event)"
    />
  `,
})
export class YearFilterComponent extends BaseYearRangeFilterDirective {}
