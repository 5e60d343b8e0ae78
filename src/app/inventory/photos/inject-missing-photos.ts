/*
 * Combines the dealership's minimum, the photo count and the photo status of the open vehicle into
 * one signal, which holds the minimum while photos are missing and null otherwise.
 */
import { Signal, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryPhotoStatus } from '@app/vehicle/inventory-item/inventory-photo-status';

const TOO_FEW: unknown[] = [InventoryPhotoStatus.NO_PHOTOS, InventoryPhotoStatus.NOT_ENOUGH_PHOTOS];

/** How many photos the dealership wants of the open vehicle, while it has fewer and can get more. */
export function injectMissingPhotos(): Signal<number | null> {
  // Both injections need an injection context, so call this from a field initializer or a
  // constructor.
  const user = inject(VexaService).currentUser;
  const item = inject(InventoryItemService).selectSignal(({ invItem }) => ({
    canChange: !invItem?.read_only,
    count: invItem?.image_count ?? 0,
    status: invItem?.image_status,
  }));
  return computed(() => {
    const minimum = user()?.profile.dealer?.dealer_inventory_min_photos ?? 0;
    const { canChange, count, status } = item();
    // With a minimum of 8, a count of 3 gives 8, while a count of 8 gives null even if the status
    // still says too few. Without a configured minimum it is 0, which no count falls below.
    return canChange && TOO_FEW.includes(status) && count < minimum ? minimum : null;
  });
}
