/*
 * Fetches the comparable units for the open vehicle and serves two readers with one request. The
 * reply goes into the shared performance state for the chart, and its inventory becomes the
 * records of the grid. In the other direction, a state that turns to loading, as after a change of
 * tab, makes this service repeat its last search.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import { SearchResponse, SortInstruction, SortingDirection } from '@app/ui/grid/model/search';
import {
  type InventoryPerformanceReply,
  InventoryPerformanceStateService,
} from '@app/vehicle/record/sections/inventory-performance-state.service';
import { type Observable, filter, map, of, skip, tap } from 'rxjs';
import { BrontideVehicleDataService } from './brontide-vehicle-data.service';

/** Units of the same trim that the dealership has, or had until lately. */
@Injectable({ providedIn: 'root' })
export class InventoryPerformanceWidgetListDataService extends BaseListDataService {
  private readonly brontide = inject(BrontideService);
  private readonly vehicles = inject(BrontideVehicleDataService);
  private readonly performance = inject(InventoryPerformanceStateService);

  constructor() {
    super();
    // The first emission is skipped, so the state found at creation starts no search; later ones
    // count only while they are loading.
    const wanted$ = this.performance.state$.pipe(
      skip(1),
      filter(({ isLoading }) => isLoading),
    );
    this.takeUntilDestroyed(wanted$).subscribe(() => {
      // Until there are controls there is no search to repeat. The first one then reads the chosen
      // type itself.
      if (this.controls) void this.search(this.controls);
    });
  }

  getInitialSorting(): SortInstruction[] {
    return [{ property: 'rank', direction: SortingDirection.Ascending }];
  }

  protected override fetchRecords(): Observable<SearchResponse> {
    const { vin, gid } = this.vehicles.getBrontideVehicleData();
    // Without a trim, and once the appraisal is closed, there is nothing to compare with.
    if (!gid) {
      // Clears the state as well, or the chart would go on showing the bars of an earlier vehicle
      // above an empty list.
      this.performance.setResponseData(null);
      return of(SearchResponse.create());
    }
    // Read when the request is made, so a repeated search asks for the tab chosen by then.
    const { inventory_type } = this.performance.getState();
    const endpoint = BrontideEndpoints.InventoryPerformance(vin, gid, inventory_type);
    // The state is set before the reply is reduced to its inventory, since the chart needs the
    // rest of it. A failure clears the state and still travels on to whoever subscribed. A reply
    // that is null or has no inventory becomes an empty list.
    return this.brontide.getJson<InventoryPerformanceReply>({ endpoint }).pipe(
      tap({
        next: (reply) => this.performance.setResponseData(reply),
        // The figures of before may be those of the other tab.
        error: () => this.performance.setResponseData(null),
      }),
      map((reply) => SearchResponse.create({ records: (reply?.inventory ?? []) as object[] })),
    );
  }
}
