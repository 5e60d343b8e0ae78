/*
 * Filters by a range of whole numbers typed into two fields. The base class keeps the range, its
 * errors and the output; the fields tell it which end they change, 0 for the lower and 1 for the
 * upper.
 */
import { Component } from '@angular/core';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';

/** Long enough to type a number of two digits. */
const OUTPUT_PAUSE = 1_500;

/** How many photos a vehicle has, from and to. */
@Component({
  selector: 'inventory-photos-count-filter',
  imports: [NumberInputComponent, RangeFilterContainerComponent],
  template: `
    <range-filter-container [errors]="rangeErrors()">
      <number-input
        isWhole
        minInput
        aria-label="grid.range.from"
        [value]="range().min"
        (onKeyup)="setEnd($event, 0)"
      />
      <number-input
        isWhole
        maxInput
        aria-label="grid.range.to"
        [value]="range().max"
        (onKeyup)="setEnd($event, 1)"
      />
    </range-filter-container>
  `,
})
export class InventoryPhotosCountFilterComponent extends BaseGridFilterDirective {
  /**
   * The pause must be set first, so that the base finds it when it starts up. Typing 1 and then 2
   * within the pause is meant to count as 12.
   */
  override ngOnInit(): void {
    this.setDebounceTime(OUTPUT_PAUSE);
    super.ngOnInit();
  }
}
