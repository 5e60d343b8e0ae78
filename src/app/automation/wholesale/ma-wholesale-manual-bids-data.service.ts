/*
 * Loads manual bids page by page and shapes them for the grid. Search controls become a page
 * query, the API answers with raw bids, and `toRow` makes a record of each. A click on a row hands
 * its appraisal and inventory item to the bid opener.
 */
import { Injectable } from '@angular/core';
import type { RawManualBid } from '@app/trade/automated-offers/api/replies';
import { MaManualBidRecord } from '@app/trade/automated-offers/model/ma-manual-bid-record';
import type { GridRecord } from '@app/ui/grid/model/record';
import type { SearchControls } from '@app/ui/grid/model/search';
import { pageQuery } from '../lists/list-query';
import { BaseWholesaleDataService } from './base-wholesale-data.service';

@Injectable({ providedIn: 'root' })
export class MaWholesaleManualBidsDataService extends BaseWholesaleDataService<RawManualBid> {
  protected override readonly failureMessage = 'Error fetching MA manual bid records';

  protected fetchPage(controls: SearchControls) {
    return this.api.fetchWholesaleManualBids(pageQuery(controls));
  }

  protected toRow(raw: RawManualBid): MaManualBidRecord {
    // The Canada flag is read at each conversion, not stored.
    return MaManualBidRecord.fromRaw(raw, this.vexaService.isCanadaUser);
  }

  override handleRowClick({ appraisal, inventory_item }: GridRecord): void {
    this.bidOpener.open(appraisal, inventory_item);
  }
}
