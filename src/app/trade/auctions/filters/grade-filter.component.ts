/*
 * Offers a lowest and a highest grade as two selects in half-grade steps. Each pick goes to the
 * inherited setEnd with the index of the end it changes: 0 for the minimum, 1 for the maximum.
 */
import { Component } from '@angular/core';
import { range } from '@app/core/utils/lists';
import { numberDisplay } from '@app/core/utils/numbers';
import { RangeSelectComponent } from '@app/ui/forms/inputs/selects/range-select.component';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';

@Component({
  selector: 'grade-filter',
  imports: [RangeSelectComponent],
  template: `
    <range-select
      [range]="range()"
      [choices]="grades"
      [disabled]="gridLoading()"
      (onMin)="setEnd($event, 0)"
      (onMax)="setEnd($event, 1)"
    />
  `,
})
export class GradeFilterComponent extends BaseAuctionGridFilterDirective {
  protected readonly grades = range(0, 5, 0.5).map((id) => ({
    id,
    label: numberDisplay(id, 1),
  }));
}
