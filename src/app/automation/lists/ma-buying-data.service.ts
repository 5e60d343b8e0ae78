/*
 * Supplies the list of purchases with its rows and reacts to clicks on them. The search controls
 * become a query, the buyers' endpoint answers with raw offers, and these are turned into records
 * for the grid. A click clears the inventory state and leads to the vehicle's detail page by its
 * VIN.
 */
import { Injectable, inject } from '@angular/core';
import { InventoryResetService } from '@app/inventory/workflow/inventory-reset.service';
import type { RawOffer } from '@app/trade/automated-offers/api/replies';
import { MaOfferRecord } from '@app/trade/automated-offers/model/ma-offer-record';
import { buyingOfferStateLabel } from '@app/trade/automated-offers/model/offer-state-labels';
import type { GridRecord } from '@app/ui/grid/model/record';
import type { SearchControls } from '@app/ui/grid/model/search';
import { BaseMaListDataService } from './base-ma-list-data.service';
import { offersQuery } from './list-query';

@Injectable({ providedIn: 'root' })
export class MaBuyingDataService extends BaseMaListDataService<RawOffer> {
  protected override readonly failureMessage = 'Error fetching buying records';

  private readonly inventoryReset = inject(InventoryResetService);

  protected fetchPage(controls: SearchControls) {
    return this.api.fetchBuyers(offersQuery(controls));
  }

  protected toRow(raw: RawOffer): MaOfferRecord {
    // Purchases pass their own function for the state labels; the list of sales calls fromRaw
    // without one.
    return MaOfferRecord.fromRaw(raw, this.vexaService.isCanadaUser, buyingOfferStateLabel);
  }

  override handleRowClick({ vin }: GridRecord): void {
    // Reset before navigating, so that it can't clear anything the detail page sets up.
    this.inventoryReset.reset();
    this.sidebarService.slideOut();
    void this.navService.goToMABuyingInventoryDetail(vin);
  }
}
