import { Signal, computed, inject } from '@angular/core';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { injectMaOffer } from './inject-ma-offer';

/** Tools and widgets are all about the appraisal: without one they would wait for it forever. */
export function injectHasAppraisal(): Signal<boolean> {
  const offer = injectMaOffer();
  const itemsAppraisal = inject(InventoryItemService).selectSignal(
    ({ invItem }) => invItem?.appraisal_id,
  );
  return computed(() => !!(offer()?.appraisal ?? itemsAppraisal()));
}
