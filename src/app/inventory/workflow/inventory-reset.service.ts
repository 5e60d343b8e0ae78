/*
 * Resets a fixed list of stores that hold something about the open vehicle.
 * InventoryItemOpenerService calls it first, since a context or loading state set earlier would be
 * wiped again.
 */
import { Injectable, inject } from '@angular/core';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import { InventoryItemLoadingStateService } from '@app/vehicle/inventory-item/inventory-item-loading-state.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { MaSellingOfferTabsStateService } from '../ma/ma-selling-offer-tabs-state.service';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

/** Clears whatever knows the open vehicle, so that the next one opens on empty stores. */
@Injectable({ providedIn: 'root' })
export class InventoryResetService {
  /**
   * A store joins the list by having a reset method that needs no arguments.
   */
  private readonly stores = [
    inject(MaOfferService),
    inject(AppraisalDataService),
    inject(CtaErrorsService),
    inject(InventoryItemService),
    inject(InventoryItemLoadingStateService),
    inject(InventoryWorkflowStateService),
    inject(MarketplaceService),
    inject(MaSellingOfferTabsStateService),
  ];

  reset(): void {
    // Runs in the order of the list: the offer is gone before the item is, while a listener to an
    // early store may still find the later ones filled.
    for (const store of this.stores) store.reset();
  }
}
