import { Injectable, inject } from '@angular/core';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import type { GridConfig } from '@app/ui/grid/model/config';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { MaGridId, maGridConfig } from '../lists/ma-grid-config';
import { MaListColumns } from '../lists/ma-list-columns';

const LIST_ID = MarketplaceAutomationListId.WHOLESALE_MANUAL_BIDS;

@Injectable({ providedIn: 'root' })
export class MaWholesaleManualBidsGridService extends GridStore {
  private readonly columns = inject(MaListColumns);

  buildGridConfig(): GridConfig {
    const { columns } = this;
    return maGridConfig({
      id: MaGridId.maWholesaleManualBidsGrid,
      columnDefinitions: [
        columns.mobileRow({
          componentName: 'MaWholesaleManualBidMobileRowComponent',
          componentProps: { listId: LIST_ID },
        }),
        columns.photo(),
        columns.offerStatus({}, LIST_ID),
        columns.vin(),
        columns.year(),
        columns.make(),
        columns.model(),
        columns.style(),
        columns.odometer(),
        columns.offerPrice({ valuePath: '_ext.priceDisplay' }),
        columns.offerTimeRemaining({}, LIST_ID),
        columns.offerTime(),
        columns.ruleTrigger(),
      ],
      defaultColumns: columns.DEFAULT_DESKTOP_COLUMNS_WHOLESALE_MANUAL_BIDS,
      bufferOverrides: [{ min: 0, max: 767, buffer: 0 }],
    });
  }
}
