import { Component, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { RangeFilterContainerComponent } from '@app/ui/forms/inputs/range-filter-container.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import type { FilterValue } from '@app/ui/grid/model/search';

/** Long enough to type a number of two digits. */
const OUTPUT_PAUSE = 1_500;

/** How many photos a vehicle has, from and to. */
@Component({
  selector: 'inventory-photos-count-filter',
  imports: [NumberInputComponent, RangeFilterContainerComponent, TranslatePipe],
  template: `
    <div class="label">{{ 'inventoryFilters.photoPanel.countFilter.label' | translate }}</div>
    <range-filter-container>
      <number-input
        minInput
        aria-label="grid.range.from"
        [value]="range()[0]"
        (onKeyup)="setEnd($event, 0)"
      />
      <number-input
        maxInput
        aria-label="grid.range.to"
        [value]="range()[1]"
        (onKeyup)="setEnd($event, 1)"
      />
    </range-filter-container>
  `,
  styles: `
    :host {
      font-size: 12px;
    }

    .label {
      margin-bottom: var(--space-1);
    }
  `,
})
export class InventoryPhotosCountFilterComponent extends BaseGridFilterDirective {
  protected readonly range = signal<(number | null)[]>([null, null]);

  override ngOnInit(): void {
    this.setDebounceTime(OUTPUT_PAUSE);
    super.ngOnInit();
  }

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    const [min = null, max = null] = [value].flat();
    this.range.set([min, max].map((end) => (end === null ? null : Number(end))));
  }

  protected setEnd(count: number | null, end: 0 | 1): void {
    const range = this.range().map((other, index) => (index === end ? count : other));
    this.range.set(range);
    this.emitChange(range);
  }
}
