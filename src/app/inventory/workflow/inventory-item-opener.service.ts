/*
 * Opens a vehicle by emptying the stores, fetching the item and, in the contexts that have one,
 * its offer, and then filling the stores with both. Each opening marks itself with a fresh object,
 * and a reply whose mark is no longer the current one is dropped. A vehicle that is already open
 * keeps its stores and is merely looked at again.
 */
import { Injectable, inject } from '@angular/core';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { logError } from '@app/core/session/http/errors';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { InventoryItemLoadingStateService } from '@app/vehicle/inventory-item/inventory-item-loading-state.service';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { firstValueFrom } from 'rxjs';
import { INVENTORY_CONTEXTS } from './inventory-contexts';
import { InventoryResetService } from './inventory-reset.service';
import type { InventoryContexts } from './inventory-workflow-state';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

/** Fills the stores of the inventory's pages with one vehicle. */
@Injectable({ providedIn: 'root' })
export class InventoryItemOpenerService {
  private readonly api = inject(InventoryItemApi);
  private readonly itemService = inject(InventoryItemService);
  private readonly loadingState = inject(InventoryItemLoadingStateService);
  private readonly offerService = inject(MaOfferService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly resetService = inject(InventoryResetService);
  private readonly workflow = inject(InventoryWorkflowStateService);

  /** A new one for each opening: replies to a former one change nothing. */
  private visit = {};

  constructor() {
    // Each item announced starts the workflow of the context held at that moment, so open has to
    // set the context before it hands over the item.
    this.itemService.inventoryItem$.subscribe((item) =>
      INVENTORY_CONTEXTS[this.workflow.getState().context].start(this.workflow, item),
    );
  }

  /** Never rejects: the page follows the loading state. */
  async open(vin: string, context: InventoryContexts): Promise<void> {
    if (this.isOpen(vin, context)) {
      this.workflow.setVehicleDetailsReadOnly(true);
      return this.itemService.lookAgain();
    }
    const visit = (this.visit = {});
    this.resetService.reset();
    // A page that shows nothing yet may be left without a question.
    this.workflow.setVehicleDetailsReadOnly(true);
    // Has to follow the reset, which puts the context back to MAIN.
    this.workflow.setContext(context);
    this.loadingState.loadStart();
    const { fetchOffer } = INVENTORY_CONTEXTS[context];
    try {
      // Both requests run side by side, and if either fails, neither store is filled. Without
      // fetchOffer the second entry is undefined, which Promise.all passes on as it is.
      const [item, offer] = await Promise.all([
        this.api.getInventoryItem(vin),
        fetchOffer && firstValueFrom(fetchOffer(this.offerService, vin)),
      ]);
      // If VIN2 was asked for while VIN1 was under way, VIN1's reply finds another mark here and
      // leaves stores and loading state to VIN2.
      if (visit !== this.visit) return;
      // The offer goes first, or the new vehicle would meet that of the last one.
      if (offer) this.offerService.setOfferObjectFromJson(offer);
      this.itemService.setInventoryItemObjectFromJson(item);
      const kind = INVENTORY_CONTEXTS[context].vehicleKind;
      this.openVehicle.open({ kind, id: item.id, vin: item.vin, generatedVin: null });
      // Comes last, so that whoever waits for hasLoaded finds the stores filled.
      this.loadingState.loadComplete();
    } catch (error) {
      // A failure of a former visit would otherwise put an error over the newer vehicle.
      if (visit !== this.visit) return;
      logError(error);
      this.loadingState.loadError();
    }
  }

  /**
   * The context counts as well: the same VIN opened from a list of offers needs its offer and is
   * fetched anew. So is a vehicle whose loading hasn't completed.
   */
  private isOpen(vin: string, context: InventoryContexts): boolean {
    return (
      this.loadingState.getState().hasLoaded &&
      this.itemService.getInventoryItem()?.vin === vin &&
      this.workflow.getState().context === context
    );
  }
}
