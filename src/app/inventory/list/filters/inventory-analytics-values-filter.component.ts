/*
 * Shows a checkbox for each group of the chosen grouping and emits which of them are ticked. The
 * groups follow the grouping type in the grid store, the ticks this filter's own values. Without a
 * known type there are no checkboxes.
 */
import { Component, computed } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { bucketsOf } from '../inventory-analytics';
import { BaseAnalyticsFilterDirective } from './base-analytics-filter.directive';

/** The groups of vehicles that the list shows. */
@Component({
  selector: 'inventory-analytics-values-filter',
  imports: [GridCheckboxComponent],
  template: `
    @for (bucket of buckets(); track bucket.value) {
      <grid-checkbox
        [label]="bucket.label"
        [isChecked]="values().includes(bucket.value)"
        [disabled]="gridLoading()"
        (onChange)="toggle(bucket.value, $event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--space-2);
    }

    :host:not(:empty) {
      margin-top: var(--space-2);
    }

    @media (pointer: coarse) {
      :host:not(:empty) {
        row-gap: 20px;
        margin-top: 20px;
      }
    }
  `,
})
export class InventoryAnalyticsValuesFilterComponent extends BaseAnalyticsFilterDirective {
  protected readonly buckets = computed(() => bucketsOf(this.analyticsType()));

  /**
   * Emits the whole new selection, not just the change. The value is taken out first, so it cannot
   * end up in the list twice: with 15 and 30 ticked, ticking 15 again gives 30, 15 and clearing it
   * gives 30.
   */
  protected toggle(value: number, isChecked: boolean): void {
    const others = this.values().filter((other) => other !== value);
    this.emitChange(isChecked ? [...others, value] : others);
  }
}
