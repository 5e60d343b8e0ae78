import { Directive, inject } from '@angular/core';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { GenericFilter } from '@app/ui/grid/model/search';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { InventoryListFilterId } from '../inventory-list-ids';

/** Base of the filters that go by what the vehicles are grouped by. */
@Directive()
export abstract class BaseAnalyticsFilterDirective extends BaseGridFilterDirective {
  protected readonly analyticsType = inject(GridStore).selectSignal(({ controls }) =>
    GenericFilter._stringValue(InventoryListFilterId.INVENTORY_ANALYTICS_TYPE, controls.filters),
  );
}
