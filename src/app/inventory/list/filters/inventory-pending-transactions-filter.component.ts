/*
 * Lets the user choose one way of treating vehicles with a pending sale. The grid keeps a filter's
 * values as a list but the select knows only one, so the value is unwrapped on reading and wrapped
 * again on a change.
 */
import { Component, computed } from '@angular/core';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { pendingTransactionsChoices } from '../inventory-list-ids';

/** With or without the vehicles whose sale is under way. */
@Component({
  selector: 'inventory-pending-transactions-filter',
  imports: [SelectInputComponent],
  template: `
    <select-input
      width="100%"
      aria-label="inventoryFilters.pendingTransactions"
      [options]="choices"
      [value]="selected()"
      [disabled]="gridLoading()"
      (onChange)="emitChange([$event])"
    />
  `,
})
export class InventoryPendingTransactionsFilterComponent extends BaseGridFilterDirective {
  protected readonly choices = pendingTransactionsChoices;
  /**
   * An empty list gives null; values after the first are ignored.
   */
  protected readonly selected = computed(() => this.values()[0] ?? null);
}
