/*
 * Turns the list of one sale into a search across sales, bounded by today's date instead of by
 * auction, lane and runs. As the date is filled in for each query, the inherited fetch finds
 * nothing missing and asks for vehicles at once. A row click takes a longer way than in the parent
 * class: to the loading page, then for the vehicle's sale, then on to the appraisal or back to the
 * list.
 */
import { Injectable, inject } from '@angular/core';
import { ValidationResult } from '@app/core/common/validation-result';
import { NavService } from '@app/core/navigation/nav.service';
import type { QueryParams } from '@app/core/session/http/request';
import { toApiDate } from '@app/core/utils/dates';
import { withoutNilValues } from '@app/core/utils/records';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import type { GridRecord } from '@app/ui/grid/model/record';
import type { SearchControls } from '@app/ui/grid/model/search';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { AuctionVehiclesListDataService } from './auction-vehicles-list-data.service';

/** Fetches vehicles of all sales from today on. */
@Injectable({ providedIn: 'root' })
export class AuctionVehicleSearchDataService extends AuctionVehiclesListDataService {
  private readonly navService = inject(NavService);
  private readonly unsentEntries = inject(UnsentEntriesService);

  override extractQueryParamsFromControls(controls: SearchControls): QueryParams {
    const sale_date__gte = toApiDate(new Date());
    // The date is spread last, so it wins over a key of the same name from the search parameters.
    return withoutNilValues({ ...this.searchParams(controls), sale_date__gte });
  }

  override validateQueryParams(params: QueryParams | null): void {
    if (!params) throw new Error('queryParams is required.');
    if (!params['sale_date__gte']) throw new Error('sale_date_gte is required.');
  }

  override checkForMissingQueryParams(params: QueryParams): ValidationResult {
    const result = new ValidationResult();
    return params['sale_date__gte'] ? result : result.fail('missing sale_date_gte');
  }

  /** The vehicle's sale comes first. Who has left the loading page meanwhile isn't fetched back. */
  override async handleRowClick(record: GridRecord): Promise<void> {
    const vehicle = record as AuctionVehicle;
    // Read before any navigation, because afterwards the router would give the address of the
    // loading page.
    const { url } = this.router;
    if (!vehicle.location || !this.recordAppraisals.isOpenable(vehicle)) return;
    if (this.recordAppraisals.isOnLoadingPage) return;
    if (!(await this.unsentEntries.mayLeaveVehicle())) return;
    this.appraisalState.onRowClick(url, vehicle);
    await this.navService.goToAuctionsLoading({ auction: url });
    const hasSale = (await this.searchService.fetchSaleOf(vehicle)) === 'loaded';
    // While the sale was loading, another row may have become the current record; the comparison
    // is by reference, so only the click that still counts goes on.
    const isWaitedFor = this.appraisalState.getState().record === vehicle;
    if (!isWaitedFor || !this.recordAppraisals.isOnLoadingPage) return;
    // If the sale didn't load, the list takes the place of the loading page in the history, so the
    // browser's back button doesn't return to it.
    if (hasSale) await this.recordAppraisals.open(vehicle);
    else await this.router.navigateByUrl(url, { replaceUrl: true });
  }
}
