/*
 * Lets the user choose by what the list groups its vehicles. The current choice comes from the
 * grid store through the base class, and a change goes out as a list of one.
 */
import { Component } from '@angular/core';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { analyticsTypeChoices } from '../inventory-analytics';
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
      (onChange)="emitChange([$event ?? ''])"
    />
  `,
})
export class InventoryAnalyticsTypeFilterComponent extends BaseAnalyticsFilterDirective {
  /**
   * Choosing this gives null, which the template emits as the empty text; `bucketsOf` has no
   * groups for it.
   */
  protected readonly placeholder = { id: null, label: 'selectInventoryAnalytic' };
  protected readonly choices = analyticsTypeChoices;
}
