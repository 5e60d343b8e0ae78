import { Component, computed, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { InventoryItemUtils } from '@app/vehicle/inventory-item/inventory-item-utils';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import type { PhotoEvent } from '@app/vehicle/photos/gallery/photo-event';
import { PhotoGalleryOptions } from '@app/vehicle/photos/gallery/photo-gallery-options';
import { PhotoGalleryComponent } from '@app/vehicle/photos/gallery/photo-gallery.component';
import { PhotoOwnerType } from '@app/vehicle/photos/gallery/photo-owner-type';
import { AppraisalInventoryImagesStateService } from '@app/vehicle/photos/sources/appraisal-inventory-images-state.service';
import type { Photo } from '@app/vehicle/record/model/photo';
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
        (onPhotosUpdated)="takeOver($event)"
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

  private readonly appraisalImages = inject(AppraisalInventoryImagesStateService);
  protected readonly itemService = inject(InventoryItemService);

  protected readonly galleryType = PhotoOwnerType.INVENTORY;
  protected readonly state = this.itemService.selectSignal((state) => state);
  protected readonly photos = this.itemService.selectSignal(
    ({ invItem }) => invItem?.inventory_images ?? [],
  );
  protected readonly options = computed(() =>
    PhotoGalleryOptions.create({
      navHidden: true,
      readOnly: !!this.state().invItem?.read_only,
      showUploadInstructions: true,
    }),
  );

  /** The gallery has saved them already. */
  protected takeOver(photos: Photo[]): void {
    this.appraisalImages.setImagesUrls(photos.flatMap(({ org_img }) => org_img ?? []));
    this.itemService.setPartialInvItem({ image_count: photos.length, inventory_images: photos });
  }

  protected setCover({ photo }: PhotoEvent): void {
    const item = this.itemService.getInventoryItem();
    if (!photo || !item) return;
    const { inventory_images } = InventoryItemUtils.setCoverPhoto(item, photo.imageid);
    this.itemService.setPartialInvItem({ inventory_images });
  }
}
