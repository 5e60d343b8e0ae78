import { Injectable, inject } from '@angular/core';
import { CtaErrorsService } from '@app/actions/engine/cta-errors.service';
import { AppraisalDataService } from '@app/appraisal/store/appraisal-data.service';
import { BrontideModeStateService } from '@app/appraisal/store/mode-state.service';
import { MarketplaceService } from '@app/marketplace/service/marketplace.service';
import { InventoryItemLoadingStateService } from '../item/inventory-item-loading-state.service';
import { InventoryItemService } from '../item/inventory-item.service';
import { MaOfferService } from '../ma/ma-offer.service';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

/** Clears whatever knows the open vehicle, so that the next one opens on empty stores. */
@Injectable({ providedIn: 'root' })
export class InventoryResetService {
  private readonly stores = [
    inject(MaOfferService),
    inject(AppraisalDataService),
    inject(CtaErrorsService),
    inject(BrontideModeStateService),
    inject(InventoryItemService),
    inject(InventoryItemLoadingStateService),
    inject(InventoryWorkflowStateService),
    inject(MarketplaceService),
  ];

  reset(): void {
    for (const store of this.stores) store.reset();
  }
}
