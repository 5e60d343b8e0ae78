/*
 * Fetches the dealerships that may buy the open vehicle. The filters arrive from the list
 * component and are kept here, while the sorting comes with each search; both go into the endpoint
 * together with a fresh description of the vehicle. The order is thus asked of the server and not
 * made here.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import {
  SearchControls,
  SearchResponse,
  SortInstruction,
  SortingDirection,
} from '@app/ui/grid/model/search';
import { type Observable, map, of } from 'rxjs';
import { BrontideVehicleDataService } from './brontide-vehicle-data.service';
import type { RecommendedBuyerFilters } from './recommended-buyer-state.service';

type Filters = Pick<RecommendedBuyerFilters, 'zip' | 'includeNewCarDealers' | 'radius'>;

/** Dealerships nearby that are likely to buy the vehicle. */
@Injectable({ providedIn: 'root' })
export class RecommendedBuyerWidgetListDataService extends BaseListDataService {
  private readonly brontide = inject(BrontideService);
  private readonly vehicles = inject(BrontideVehicleDataService);
  /**
   * Null until the list component delivers the first filters.
   */
  private filters: Filters | null = null;

  setFilters(filters: Filters): void {
    // Stored before the search, because fetchRecords reads them from the field. If no controls
    // exist yet, the filters wait for the first search.
    this.filters = filters;
    if (this.controls) void this.search(this.controls);
  }

  getInitialSorting(): SortInstruction[] {
    return [{ property: 'rank', direction: SortingDirection.Ascending }];
  }

  protected override fetchRecords({ sorting }: SearchControls): Observable<SearchResponse> {
    const { trim, ...vehicle } = this.vehicles.getBrontideVehicleData();
    // Without a VIN no request is sent, and the list is empty.
    if (!vehicle.vin) return of(SearchResponse.create({ records: [] }));
    // The endpoint takes the trim under the name style, hence the renaming. Before any filters are
    // set, postal code and radius are empty and dealers of new cars are included. The last
    // argument is '1' for descending and '0' for all else, and a missing sort column falls back to
    // rank.
    const endpoint = BrontideEndpoints.RecommendedBuyers(
      { ...vehicle, style: trim },
      this.filters?.zip ?? '',
      this.filters?.radius ?? '',
      this.filters?.includeNewCarDealers ?? true,
      this.getSortCol(sorting, 'rank') ?? 'rank',
      this.getSortingDirection(sorting) === SortingDirection.Descending ? '1' : '0',
    );
    return this.brontide
      .getJson<object[]>({ endpoint })
      .pipe(map((records) => SearchResponse.create({ records })));
  }
}
