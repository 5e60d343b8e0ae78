import { Injectable, inject } from '@angular/core';
import { AppraisalDataService } from '@app/appraisal/store/appraisal-data.service';
import { BrontideModeStateService } from '@app/appraisal/store/mode-state.service';
import { InventoryItemLoadingStateService } from '../item/inventory-item-loading-state.service';
import { InventoryItemService } from '../item/inventory-item.service';
import { MaOfferService } from '../ma/ma-offer.service';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

/** Clears whatever knows the open vehicle, so that the next one opens on empty stores. */
@Injectable({ providedIn: 'root' })
export class InventoryResetService {
  private readonly offer = inject(MaOfferService);
  private readonly appraisal = inject(AppraisalDataService);
  private readonly mode = inject(BrontideModeStateService);
  private readonly item = inject(InventoryItemService);
  private readonly loadingState = inject(InventoryItemLoadingStateService);
  private readonly workflow = inject(InventoryWorkflowStateService);

  reset(): void {
    this.offer.reset();
    // Sends what waits to be saved before it empties the appraisal's store.
    this.appraisal.reset();
    this.mode.reset();
    this.item.reset();
    this.loadingState.reset();
    this.workflow.reset();
  }
}
