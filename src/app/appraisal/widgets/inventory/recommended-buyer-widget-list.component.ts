/*
 * Connects the generic grid with the store, data service and cell component of the recommended
 * buyers. It also forwards the shared filters to the data service for as long as it lives, which
 * is how a change in the widget's controls leads to a new search.
 */
import { Component, inject } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { RecommendedBuyerDealerComponent } from './recommended-buyer-dealer.component';
import { RecommendedBuyerStateService } from './recommended-buyer-state.service';
import { RecommendedBuyerWidgetGridStore } from './recommended-buyer-widget-grid.store';
import { RecommendedBuyerWidgetListDataService } from './recommended-buyer-widget-list-data.service';

@Component({
  selector: 'recommended-buyer-widget-list',
  imports: [GenericGridComponent],
  template: `<generic-grid [gridConfig]="config" />`,
  styles: `
    :host {
      display: block;
      height: 245px;
      overflow: hidden;
    }

    @media (pointer: coarse) {
      :host {
        height: 291px;
      }
    }
  `,
  providers: [
    provideGrid({
      store: RecommendedBuyerWidgetGridStore,
      dataService: RecommendedBuyerWidgetListDataService,
      components: { RecommendedBuyerDealerComponent },
    }),
  ],
})
export class RecommendedBuyerWidgetListComponent extends BaseListComponent<
  RecommendedBuyerWidgetGridStore,
  RecommendedBuyerWidgetListDataService
> {
  /**
   * Built after super() has returned, as it needs the store and the service of the base class.
   */
  protected readonly config = this.gridStore.buildGridConfig({
    sorting: this.dataService.getInitialSorting(),
  });

  constructor() {
    super();
    // Comes before the subscription, so that records left in the root service from another vehicle
    // are gone before a search can begin.
    this.clearDataServiceRecords();
    const filters$ = inject(RecommendedBuyerStateService).state$;
    // Each emission passes on just the three values that the request uses and leaves out the
    // radius options. The subscription ends with the component; otherwise closed widgets would go
    // on starting searches in the data service.
    this.takeUntilDestroyed(filters$).subscribe(({ zip, includeNewCarDealers, radius }) =>
      this.dataService.setFilters({ zip, includeNewCarDealers, radius }),
    );
  }
}
