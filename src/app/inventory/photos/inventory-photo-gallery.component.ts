/*
 * Connects the shared photo gallery to the inventory item state. The photos, the checked ones and
 * the options flow from that state into the gallery, and the gallery's events are written back to
 * it, so this component keeps no copy of its own. The gallery is drawn once an item is held, and
 * its upload id is that item's vin.
 */
import { Component, computed, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { InventoryItemUtils } from '@app/vehicle/inventory-item/inventory-item-utils';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import type { PhotoEvent } from '@app/vehicle/photos/gallery/photo-event';
import { PhotoGalleryOptions } from '@app/vehicle/photos/gallery/photo-gallery-options';
import { PhotoGalleryComponent } from '@app/vehicle/photos/gallery/photo-gallery.component';
import { PhotoOwnerType } from '@app/vehicle/photos/gallery/photo-owner-type';
import { injectMissingPhotos } from './inject-missing-photos';
import { InventoryPhotosControlsComponent } from './inventory-photos-controls.component';

/** The shared gallery with the photos of the open vehicle. */
@Component({
  selector: 'inventory-photo-gallery',
  imports: [InventoryPhotosControlsComponent, PhotoGalleryComponent],
  template: `
    @if (state().invItem; as item) {
      <photo-gallery
        hasCheckablePhotos
        [disabled]="disabled()"
        [photos]="photos()"
        [uploadId]="item.vin"
        [options]="options()"
        [galleryType]="galleryType"
        [checkedPhotos]="state().checkedPhotos"
        (onPhotosUpdated)="itemService.setPhotos($event)"
        (onCoverPhotoChanged)="setCover($event)"
        (photoSelected)="itemService.setPartialState({ selectedPhoto: $event })"
        (checkedItemsChanged)="itemService.setPartialState({ checkedPhotos: $event })"
      >
        <inventory-photos-controls aboveCarouselContent />
      </photo-gallery>
    }
  `,
})
export class InventoryPhotoGalleryComponent {
  readonly disabled = input(false, { transform: flag });

  protected readonly itemService = inject(InventoryItemService);

  protected readonly galleryType = PhotoOwnerType.INVENTORY;
  protected readonly state = this.itemService.selectSignal((state) => state);
  /**
   * The fallback gives the gallery an empty list instead of undefined when a vehicle has no
   * images.
   */
  protected readonly photos = this.itemService.selectSignal(
    ({ invItem }) => invItem?.inventory_images ?? [],
  );
  private readonly missingPhotos = injectMissingPhotos();
  /**
   * Upload instructions are left out for a read-only vehicle and also while photos are missing.
   * Testing the missing number for truthiness is enough, because it is returned only when it
   * exceeds the count and so cannot be 0.
   */
  protected readonly options = computed(() =>
    PhotoGalleryOptions.create({
      navHidden: true,
      readOnly: !!this.state().invItem?.read_only,
      showUploadInstructions: !this.state().invItem?.read_only && !this.missingPhotos(),
    }),
  );

  protected setCover({ photo }: PhotoEvent): void {
    // Reads the item at the time of the event. An event without a photo, or one arriving when no
    // item is held, changes nothing.
    const item = this.itemService.getInventoryItem();
    if (!photo || !item) return;
    const { inventory_images } = InventoryItemUtils.setCoverPhoto(item, photo.imageid);
    // Only the list of images is taken from the result, so the other fields that setCoverPhoto may
    // return do not reach the state from here.
    this.itemService.setPartialInvItem({ inventory_images });
  }
}
