/*
 * Connects the photo gallery with the appraisal in the store. The gallery gets the photos and its
 * options as inputs and reports what the user did as events. The handlers bring the store, the
 * cover in the appraisal list and the dependent sections up to date, and then schedule a debounced
 * save. A rotation is different: it emits the state again but schedules no save here. Without an
 * appraisal that has an id, nothing is drawn.
 */
import { Component, computed, inject } from '@angular/core';
import { AftermarketDisclosuresStateService } from '@app/appraisal/condition/aftermarket-disclosures-state.service';
import { sameId } from '@app/appraisal/record/loose';
import type { Photo } from '@app/appraisal/record/photo';
import { ServiceStatusStateService } from '@app/appraisal/sections/service-status-state.service';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/appraisal/store/read-only.service';
import { AppraisalGridActionsService } from '@app/appraisal-list/data/grid-actions.service';
import { ComponentName } from '@app/shell/common/component-name';
import { BasePageComponent } from '@app/shell/navigation/base-page';
import { isValidVin } from '@app/shell/platform/vin';
import type { PhotoEvent } from '../gallery/photo-event';
import { PhotoGalleryOptions } from '../gallery/photo-gallery-options';
import { PhotoGalleryComponent } from '../gallery/photo-gallery.component';
import { PhotoUtils } from '../gallery/photo-utils';
import { MarketcheckImagesService } from '../sources/marketcheck-images.service';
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
        (onPhotoDeleted)="handlePhotoDeleted($event)"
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
   * The selector builds a new array each time it runs, so the gallery doesn't hold the store's own
   * array. The photos inside are still the same objects. A missing photo list becomes an empty
   * one.
   */
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) =>
    appraisal?.id
      ? { id: appraisal.id, vin: appraisal.vin, photos: [...(appraisal.vehicle_images ?? [])] }
      : null,
  );
  protected readonly appraisalHasVin = computed(() => isValidVin(this.appraisal()?.vin));
  /**
   * The availability of extra images has three values. It is null while the market images haven't
   * loaded or belong to another VIN, true when some were found and false when there were none.
   * With 5 images loaded for this VIN it is true; once the appraisal's VIN changes it is null
   * until images for the new VIN are there.
   */
  protected readonly options = computed(() => {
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

  /**
   * The list replaces the store's photos as a whole, so it has to be complete.
   */
  protected handlePhotosUpdated(photos: Photo[]): void {
    this.appraisalStore.replacePhotos(photos);
    this.appraisalStore.saveAppraisalDebounced({ ignoreStillSaving: true });
  }

  protected handleCoverPhotoChanged({ photo }: PhotoEvent): void {
    // An event without a photo clears the cover in the list; the photos stay as they are and no
    // save is scheduled.
    if (!photo) {
      this.gridActions.clearCoverPhoto();
      return;
    }
    this.gridActions.setCoverPhoto({ photo });
    const photos = this.appraisalStore.getAppraisal().vehicle_images ?? [];
    // One pass sets the new mark and removes the former one. With the ids 7, 8 and 9 and the cover
    // 8, the marks become 0, 1 and 0.
    for (const each of photos) each.coverImage = sameId(each.imageid, photo.imageid) ? 1 : 0;
    // The photos were changed in place, so the store is given a new array around them.
    this.appraisalStore.replacePhotos([...photos]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  /** The list shows the cover alone. */
  protected handlePhotoRotated({ photo }: PhotoEvent): void {
    if (photo?.coverImage) this.gridActions.setCoverPhoto({ photo });
    this.appraisalStore.emitState();
  }

  protected handlePhotoDeleted({ photo }: PhotoEvent): void {
    // A damage photo can also be listed by a defect. That entry has to go before the save, or the
    // saved appraisal would still refer to the deleted photo.
    if (photo && PhotoUtils.isDamagePhoto(photo)) this.removeFromDefects(photo);
    this.aftermarket.galleryPhotoDeleted();
    this.serviceStatus.galleryPhotoDeleted();
    this.appraisalStore.saveAppraisalDebounced({ ignoreStillSaving: true });
  }

  /**
   * Ends at the first match, as a photo is taken to belong to one defect.
   */
  private removeFromDefects({ imageid }: Photo): void {
    for (const { defect } of this.appraisalStore.getAppraisal().defect_list ?? []) {
      const index = defect.pics.findIndex(({ key }) => sameId(key?.imageid, imageid));
      // A defect without the photo gives -1, and splice would then remove its last picture.
      if (index < 0) continue;
      defect.pics.splice(index, 1);
      return;
    }
  }
}
