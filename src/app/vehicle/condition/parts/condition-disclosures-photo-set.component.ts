/*
 * Connects a photo strip to the appraisal store, the upload service and the service that adds and
 * removes photos. The upload service is provided here, so that one busy row doesn't block another,
 * while adding and removing goes through the shared service.
 */
import { Component, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import type { DefectPhoto } from '@app/vehicle/record/model/appraisal';
import { type Photo, photosOfType } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ConditionPhotosService } from './condition-photos.service';
import { PhotoStripComponent } from './photo-strip.component';
import { PhotoUploadService } from './photo-upload.service';

/**
 * The photos of one disclosed item, found by their type among those of the appraisal. A damage keeps
 * a list of its own instead (`supportLegacy`).
 */
@Component({
  selector: 'condition-disclosures-photo-set',
  imports: [PhotoStripComponent],
  template: `
    <photo-strip
      canAdd
      [photos]="photos()"
      [readOnly]="readOnly()"
      [isUploading]="uploads.isRunning()"
      (added)="upload($event)"
      (removed)="conditionPhotos.remove($event)"
    />
  `,
  providers: [PhotoUploadService],
})
export class ConditionDisclosuresPhotoSetComponent {
  /** The damage's own list. */
  readonly images = input<DefectPhoto[]>([]);
  readonly readOnly = input(false, { transform: flag });
  readonly imageLabel = input.required<string>();
  readonly supportLegacy = input(false, { transform: flag });

  protected readonly conditionPhotos = inject(ConditionPhotosService);
  protected readonly uploads = inject(PhotoUploadService);

  /**
   * Entries of a damage's list carry the photo in `key`, so they are unwrapped to the shape that
   * the strip takes.
   */
  protected readonly photos = inject(AppraisalStore).selectSignal(({ appraisal }): Photo[] =>
    this.supportLegacy()
      ? this.images().map(({ key }) => key)
      : photosOfType(appraisal?.vehicle_images, this.imageLabel()),
  );

  protected upload(file: FormData): void {
    // The damage is found by the identity of its list, so `images` has to be the very array that
    // the store holds, not a copy.
    const damage = this.supportLegacy()
      ? this.conditionPhotos.damageWith(this.images())
      : undefined;
    // Wrapped in an arrow, since `add` passed bare would lose its `this` and with it the store.
    const keep = (photo: Photo) => this.conditionPhotos.add(photo);
    this.uploads.start(this.imageLabel(), file, keep, damage);
  }
}
