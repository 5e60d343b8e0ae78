/*
 * Feeds the stored appraisal's photos to the gallery and turns the gallery's events back into
 * changes of the store. Where a handler replaces photos, it does so before it asks for the
 * debounced save, and the new photos come back to the template through the `appraisal` signal.
 * Changes that concern the cover are also passed to the appraisal list, which keeps its own
 * picture. The market images' state serves just to tell the gallery whether there is more to
 * browse.
 */
import { Component, computed, inject } from '@angular/core';
import { AppraisalGridActionsService } from '@app/appraisal/list/store/grid-actions.service';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { isValidVin } from '@app/core/platform/vin';
import type { PhotoEvent } from '@app/vehicle/photos/gallery/photo-event';
import { PhotoGalleryOptions } from '@app/vehicle/photos/gallery/photo-gallery-options';
import { PhotoGalleryComponent } from '@app/vehicle/photos/gallery/photo-gallery.component';
import { MarketcheckImagesService } from '@app/vehicle/photos/sources/marketcheck-images.service';
import { AftermarketDisclosuresStateService } from '@app/vehicle/record/condition/aftermarket-disclosures-state.service';
import { type Photo, withCover } from '@app/vehicle/record/model/photo';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { AdditionalImagesComponent } from './additional-images.component';

/** All photos of the open appraisal, and below them those that others took of the vehicle. */
@Component({
  selector: 'appraisal-photo-gallery',
  imports: [AdditionalImagesComponent, PhotoGalleryComponent],
  template: `
    @if (appraisal(); as appraisal) {
      <photo-gallery
        browseAdditionalImages
        [uploadId]="appraisal.id"
        [photos]="appraisal.photos"
        [options]="options()"
        (onPhotosUpdated)="handlePhotosUpdated($event)"
        (onCoverPhotoChanged)="handleCoverPhotoChanged($event)"
        (onPhotoRotated)="handlePhotoRotated($event)"
        (onPhotoDeleted)="handlePhotoDeleted()"
      />
      @if (appraisalHasVin()) {
        <additional-images [readOnly]="readOnly().isReadOnly" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      max-width: 1000px;
      margin: 0 auto;
      background: var(--color-white);
    }
  `,
})
export class AppraisalPhotoGalleryComponent extends BasePageComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly gridActions = inject(AppraisalGridActionsService);
  private readonly aftermarket = inject(AftermarketDisclosuresStateService);
  private readonly serviceStatus = inject(ServiceStatusStateService);
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal((state) => state);
  private readonly marketImages = inject(MarketcheckImagesService).selectSignal((state) => state);

  /**
   * Null until the appraisal has an id, and then the template shows nothing at all: the gallery
   * needs that id for its uploads. Missing photos become an empty list.
   */
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) =>
    appraisal?.id
      ? { id: appraisal.id, vin: appraisal.vin, photos: appraisal.vehicle_images ?? [] }
      : null,
  );
  /**
   * The additional images belong to a VIN, so without a valid one that part is left out.
   */
  protected readonly appraisalHasVin = computed(() => isValidVin(this.appraisal()?.vin));
  protected readonly options = computed(() => {
    // The market images may still be those of another vehicle, hence the comparison of VINs.
    // Loaded for the same VIN, a count of 3 gives true and 0 gives false; not loaded, or loaded
    // for another VIN, gives null, which means not known yet rather than none.
    const { vin, hasLoaded, imageCount } = this.marketImages();
    return PhotoGalleryOptions.create({
      readOnly: this.readOnly().isReadOnly,
      hasBackButton: !!this.navService.queryParams['fromMarketplaceList'],
      showUploadInstructions: true,
      extraImagesAvailable: hasLoaded && vin === this.appraisal()?.vin ? imageCount > 0 : null,
    });
  });

  constructor() {
    super(ComponentName.AppraisalPhotoGalleryComponent);
  }

  protected handlePhotosUpdated(photos: Photo[]): void {
    this.appraisalStore.replacePhotos(photos);
    this.appraisalStore.saveAppraisalDebounced({ ignoreStillSaving: true });
  }

  /**
   * An event without a photo means that the cover was taken away. The list then clears its
   * picture, and `withCover` gets undefined in place of an image id.
   */
  protected handleCoverPhotoChanged({ photo }: PhotoEvent): void {
    if (photo) this.gridActions.setCoverPhoto({ photo });
    else this.gridActions.clearCoverPhoto();
    // Read at the moment of the event, so the cover is set on the photos that the store holds now.
    const { vehicle_images } = this.appraisalStore.getAppraisal();
    this.appraisalStore.replacePhotos(withCover(vehicle_images, photo?.imageid));
    this.appraisalStore.saveAppraisalDebounced();
  }

  /** The list shows the cover alone. */
  protected handlePhotoRotated({ photo }: PhotoEvent): void {
    // Rotating another photo changes nothing in the list. The appraisal's store isn't touched here
    // either way.
    if (photo?.coverImage) this.gridActions.setCoverPhoto({ photo });
  }

  /**
   * Tells the two sections that keep their own state about photos, then asks for a save. The photo
   * itself isn't taken out of the store here.
   */
  protected handlePhotoDeleted(): void {
    this.aftermarket.galleryPhotoDeleted();
    this.serviceStatus.galleryPhotoDeleted();
    this.appraisalStore.saveAppraisalDebounced({ ignoreStillSaving: true });
  }
}
