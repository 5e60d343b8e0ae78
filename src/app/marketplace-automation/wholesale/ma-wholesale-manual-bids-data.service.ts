/*
 * Supplies the list of manual bids with its request and its rows, and hands clicks to the bid
 * opener. It sends a page query, where the selling list sends an offers query.
 */
import { Injectable } from '@angular/core';
import type { GridRecord } from '@app/grid/model/record';
import type { SearchControls } from '@app/grid/model/search';
import type { RawManualBid } from '../api/replies';
import { pageQuery } from '../lists/list-query';
import { MaManualBidRecord } from '../model/ma-manual-bid-record';
import { BaseWholesaleDataService } from './base-wholesale-data.service';

@Injectable({ providedIn: 'root' })
export class MaWholesaleManualBidsDataService extends BaseWholesaleDataService<RawManualBid> {
  protected override readonly failureMessage = 'Error fetching MA manual bid records';

  protected fetchPage(controls: SearchControls) {
    return this.api.fetchWholesaleManualBids(pageQuery(controls));
  }

  protected toRow(raw: RawManualBid): MaManualBidRecord {
    return MaManualBidRecord.fromRaw(raw, this.vexaService.isCanadaUser);
  }

  /**
   * Opens the appraisal, not the vehicle by VIN as in the selling list. The order of the arguments
   * matters: both are plain ids, and a swap would go unnoticed.
   */
  override handleRowClick({ appraisal, inventory_item }: GridRecord): void {
    this.bidOpener.open(appraisal, inventory_item);
  }
}
