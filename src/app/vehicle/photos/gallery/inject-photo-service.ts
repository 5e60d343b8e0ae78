import { Injector, Signal, computed, inject } from '@angular/core';
import type { PhotoGalleryService } from '@app/vehicle/record/api/photo-gallery.service';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import { InventoryPhotoGalleryService } from './inventory-photo-gallery.service';
import { PhotoOwnerType } from './photo-owner-type';

const SERVICES = {
  [PhotoOwnerType.APPRAISAL]: PhotoService,
  [PhotoOwnerType.INVENTORY]: InventoryPhotoGalleryService,
};

/** The back end that keeps the photos of this type of owner; a mere viewer has none. */
export function injectPhotoService(
  ownerType: Signal<PhotoOwnerType | null | undefined>,
): Signal<PhotoGalleryService | null> {
  const injector = inject(Injector);
  return computed(() => {
    const type = ownerType();
    return type ? injector.get<PhotoGalleryService>(SERVICES[type]) : null;
  });
}
