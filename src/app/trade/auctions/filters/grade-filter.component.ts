import { Component, signal } from '@angular/core';
import { range } from '@app/core/utils/lists';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type { FilterValue } from '@app/ui/grid/model/search';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';

const GRADES = range(0, 5, 0.5).map((id) => ({ id, label: id.toFixed(1) }));

@Component({
  selector: 'grade-filter',
  imports: [RangeFilterContainerComponent, SelectInputComponent],
  template: `
    <range-filter-container>
      <select-input
        minInput
        aria-label="grid.range.from"
        width="100%"
        [value]="min()"
        [options]="grades"
        [disabled]="gridLoading()"
        (change)="setMin($event)"
      />
      <select-input
        maxInput
        aria-label="grid.range.to"
        width="100%"
        [value]="max()"
        [options]="grades"
        [disabled]="gridLoading()"
        (change)="setMax($event)"
      />
    </range-filter-container>
  `,
})
export class GradeFilterComponent extends BaseAuctionGridFilterDirective {
  protected readonly grades = GRADES;
  protected readonly min = signal<number | null>(null);
  protected readonly max = signal<number | null>(null);

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    const [min = null, max = null] = [value].flat();
    this.min.set(min === null ? null : Number(min));
    this.max.set(max === null ? null : Number(max));
  }

  // The event's own text: the number that the select reports has lost its decimals.
  protected setMin({ target }: Event): void {
    this.emitChange([Number.parseFloat((target as HTMLSelectElement).value), this.max()]);
  }

  protected setMax({ target }: Event): void {
    this.emitChange([this.min(), Number.parseFloat((target as HTMLSelectElement).value)]);
  }
}
