/*
 * Builds the grid configuration for the list of manual bids, without filter panels of its own. The
 * offer price column is overridden to read `_ext.priceDisplay`, so records of this list must carry
 * that path.
 */
import { Injectable, inject } from '@angular/core';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import type { GridConfig } from '@app/ui/grid/model/config';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { linkedOffers } from '../lists/list-query';
import { MaGridId, maGridConfig } from '../lists/ma-grid-config';
import { MaListColumns } from '../lists/ma-list-columns';

const LIST_ID = MarketplaceAutomationListId.WHOLESALE_MANUAL_BIDS;

@Injectable({ providedIn: 'root' })
export class MaWholesaleManualBidsGridService extends GridStore {
  private readonly columns = inject(MaListColumns);

  buildGridConfig(): GridConfig {
    const { columns } = this;
    // Serves both as the column choice for `ofList` and as `defaultColumns`.
    const shown = columns.DEFAULT_DESKTOP_COLUMNS_WHOLESALE_MANUAL_BIDS;
    // `linkedFilters` depends on the URL at the moment of this call.
    return maGridConfig({
      id: MaGridId.maWholesaleManualBidsGrid,
      columnDefinitions: columns.ofList(LIST_ID, 'MaWholesaleManualBidMobileRowComponent', shown, {
        offerPrice: { valuePath: '_ext.priceDisplay' },
      }),
      defaultColumns: shown,
      linkedFilters: linkedOffers(this.navService.url, []),
      bufferOverrides: [{ min: 0, max: 767, buffer: 0 }],
    });
  }
}
