/*
 * Lists auction vehicles for the open appraisal, with a location filter above the grid. It waits
 * until the appraisal has an id and its vehicle a guid, then builds the grid config, starts the
 * data service and puts the auction search into widget mode. Only then does the grid itself
 * appear.
 */
import { Component, inject, signal } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import type { GridConfig } from '@app/ui/grid/model/config';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { filter } from 'rxjs';
import { AuctionVehicleSearchDataService } from '../api/auction-vehicle-search-data.service';
import { AuctionVehiclesLocationFilterDropdownComponent } from '../filters/auction-vehicles-location-filter-dropdown.component';
import { AuctionVehiclesWidgetGridStore } from '../grids/auction-vehicles-widget-grid.store';
import { AuctionsSearchService } from '../store/auctions-search.service';
import { auctionVehicleComponents } from './dictionary';

/** Vehicles at auctions that are like the open appraisal's. */
@Component({
  selector: 'auction-vehicles-list-widget',
  imports: [AuctionVehiclesLocationFilterDropdownComponent, GenericGridComponent],
  template: `
    <auction-vehicles-location-filter-dropdown />
    @if (config(); as config) {
      <generic-grid
        [gridConfig]="config"
        [includeChatPadding]="false"
        (onRecordsUpdated)="onRecordsUpdated($event)"
      />
    }
  `,
  providers: [
    provideGrid({
      store: AuctionVehiclesWidgetGridStore,
      dataService: AuctionVehicleSearchDataService,
      components: auctionVehicleComponents,
    }),
  ],
})
export class AuctionVehiclesListWidgetComponent extends BaseListComponent<
  AuctionVehiclesWidgetGridStore,
  AuctionVehicleSearchDataService
> {
  /**
   * Null until the appraisal is ready, which keeps the grid out of the template.
   */
  protected readonly config = signal<GridConfig | null>(null);

  constructor() {
    super();
    // Injected here and not in the callback below: inject works only while the component is being
    // constructed, and the callback may run later.
    const searchService = inject(AuctionsSearchService);
    const loaded$ = inject(AppraisalStore).state$.pipe(
      filter(({ appraisal, vehicle }) => !!appraisal?.id && !!vehicle?.guid),
    );
    this.takeUntilDestroyed(this.takeOne(loaded$)).subscribe(() => {
      const config = this.gridStore.buildGridConfig();
      this.dataService.startFor(config.id);
      searchService.initializeVehicleSearchWidget(config);
      // Comes last, because setting it creates the grid, which should find the data service
      // started and the mode set.
      this.config.set(config);
    });
  }
}
