import { Component } from '@angular/core';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { analyticsTypeChoices } from '../inventory-analytics';
import { InventoryListFilterId } from '../inventory-list-ids';
import { BaseAnalyticsFilterDirective } from './base-analytics-filter.directive';

/** By what the vehicles are grouped. */
@Component({
  selector: 'inventory-analytics-type-filter',
  imports: [SelectInputComponent],
  template: `
    <select-input
      width="100%"
      aria-label="inventoryFilters.analytics"
      [defaultOption]="placeholder"
      [options]="choices"
      [value]="analyticsType()"
      [disabled]="gridLoading()"
      (onChange)="choose($event)"
    />
  `,
})
export class InventoryAnalyticsTypeFilterComponent extends BaseAnalyticsFilterDirective {
  protected readonly placeholder = { id: null, label: 'selectInventoryAnalytic' };
  protected readonly choices = analyticsTypeChoices;

  /** The groups of one type mean nothing to another. */
  protected choose(type: string | null): void {
    this.grid.handleGenericFilterChange([
      { id: InventoryListFilterId.INVENTORY_ANALYTICS_VALUES, values: [] },
      { id: this.filterId(), values: [type ?? ''] },
    ]);
  }
}
