/*
 * Loads the pages of recently viewed sales for the grid and opens the sale whose row is clicked. A
 * request goes through the auctions API, and its answer is turned into sale records and a pager
 * before the grid gets it.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import type { GridRecord } from '@app/ui/grid/model/record';
import { SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import { Observable, map } from 'rxjs';
import { AuctionsApiService } from '../api/auctions-api.service';
import { AuctionSale } from '../model/auction-sale';
import { AuctionsSearchService } from '../store/auctions-search.service';

@Injectable({ providedIn: 'root' })
export class AuctionSalesRecentDataService extends BaseListDataService {
  /**
   * This is the id of a column, not a field of the API; that column maps it to sale_date. A
   * renamed column id must be changed here too.
   */
  override readonly defaultSortKey = 'DATE_AND_DAY_OF_WEEK';

  private readonly apiService = inject(AuctionsApiService);
  private readonly searchService = inject(AuctionsSearchService);
  private readonly vexaService = inject(VexaService);

  protected override fetchRecords(controls: SearchControls): Observable<SearchResponse> {
    // The pager combines the pagination that was asked for with the count in the answer.
    return this.apiService.fetchRecentlyViewedSales(controls).pipe(
      map(({ results, count }) => ({
        records: AuctionSale.transformMany(results, this.vexaService.odometerUnits),
        pager: this.updatePagination(controls.pagination, count),
      })),
    );
  }

  override handleRowClick({ id, sale_date }: GridRecord): void {
    // The selection is reported before the navigation starts, in the same order as on the sales
    // search page.
    this.searchService.onSaleSelectedFromList(id);
    void this.searchService.navigateToSaleVehiclesList(id, sale_date);
  }
}
