import { Injectable } from '@angular/core';
import { ValidationResult } from '@app/core/common/validation-result';
import type { QueryParams } from '@app/core/session/http/request';
import { toApiDate } from '@app/core/utils/dates';
import { withoutNilValues } from '@app/core/utils/records';
import type { GridRecord } from '@app/ui/grid/model/record';
import type { SearchControls } from '@app/ui/grid/model/search';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { AuctionVehiclesListDataService } from './auction-vehicles-list-data.service';

/** Fetches vehicles of all sales from today on. */
@Injectable({ providedIn: 'root' })
export class AuctionVehicleSearchDataService extends AuctionVehiclesListDataService {
  private gridId: string | null = null;
  private isOpening = false;

  /** The search of all auctions and the list beside an appraisal don't show each other's vehicles. */
  startFor(gridId: string): void {
    if (this.gridId !== gridId) this.clearRecords();
    this.gridId = gridId;
  }

  override extractQueryParamsFromControls(controls: SearchControls): QueryParams {
    const sale_date__gte = toApiDate(new Date());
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

  /** The vehicle's sale comes first. Who has left the list meanwhile isn't taken along. */
  override async handleRowClick(record: GridRecord): Promise<void> {
    if (this.isOpening) return;
    const vehicle = record as AuctionVehicle;
    const { url } = this.router;
    this.isOpening = true;
    try {
      const { location: saleId, auction_start_date: date } = vehicle;
      if (!saleId || !(await this.searchService.fetchSale(saleId, date))) return;
      await this.searchService.selectLaneAndRunOf(vehicle);
    } finally {
      this.isOpening = false;
    }
    if (this.router.url === url) await super.handleRowClick(vehicle);
  }
}
