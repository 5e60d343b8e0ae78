/*
 * Shows two filters outside a list, each beside a readout of its values. The photos filter is read
 * back from the grid state service, which the page provides for itself, while the report filters
 * hand their values over in an event that the template stores in a signal. Both routes end in the
 * same JSON text.
 */
import { Component, inject, signal } from '@angular/core';
import { ReportFiltersComponent } from '@app/appraisal/reports/filters/report-filters.component';
import { InventoryPhotosFilterComponent } from '@app/inventory/list/filters/inventory-photos-filter.component';
import { InventoryGridStateService } from '@app/inventory/list/inventory-grid-state.service';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

/** Filters, and switches of them, that no list shows so far. */
@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    InventoryPhotosFilterComponent,
    ReportFiltersComponent,
  ],
  template: `
    <demo-group name="filters">
      <demo-case of="inventory-photos-filter" width="280px">
        <inventory-photos-filter
          filterId="photos"
          filterType="number[]"
          [upperLimit]="50"
          [delta]="5"
          [showDollarSign]="false"
        />
        <code data-qa="photos">{{ photos() }}</code>
      </demo-case>
      <demo-case of="report-filters, allowShowCRM" width="100%">
        <report-filters
          allowShowCRM
          showFilters
          [columns]="[]"
          (filterUpdate)="values.set(toText($event))"
        />
        <code data-qa="values">{{ values() }}</code>
      </demo-case>
    </demo-group>
  `,
  providers: [InventoryGridStateService],
})
export default class FiltersPageComponent {
  private readonly grid = inject(InventoryGridStateService);

  /**
   * The key has to equal the filterId in the template, or the lookup finds nothing. Until that
   * filter is in the state the result is undefined, which the template prints as an empty readout.
   */
  protected readonly photos = this.grid.selectSignal(({ controls }) =>
    this.toText(controls.filters['photos']?.values),
  );
  protected readonly values = signal('');

  constructor() {
    // A name of its own, so that the list keeps its filters.
    this.grid.initialize({ ...this.grid.buildGridConfig(), id: 'demoFilters' });
  }

  /**
   * An array holding 5 and 20 becomes the text [5,20].
   */
  protected toText(value: unknown): string {
    return JSON.stringify(value);
  }
}
