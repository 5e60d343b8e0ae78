import { Component, computed, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import type { DefectPhoto } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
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
      (removed)="remove($event)"
    />
  `,
  providers: [PhotoUploadService],
})
export class ConditionDisclosuresPhotoSetComponent {
  /** Changed in place: it is the damage's own list. */
  readonly images = input<DefectPhoto[]>([]);
  readonly readOnly = input(false, { transform: flag });
  readonly imageLabel = input.required<string>();
  readonly supportLegacy = input(false, { transform: flag });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly photoService = inject(PhotoService);
  protected readonly uploads = inject(PhotoUploadService);

  private readonly ofAppraisal = this.appraisalStore.selectSignal(
    ({ appraisal }) => appraisal?.vehicle_images ?? [],
  );
  protected readonly photos = computed<Photo[]>(() => {
    // Read in any case: each change of a damage's own list comes with one of the appraisal's.
    const all = this.ofAppraisal();
    if (this.supportLegacy()) return this.images().map(({ key }) => key);
    return all.filter(({ imageType }) => imageType === this.imageLabel());
  });

  protected upload(file: FormData): void {
    const images = this.supportLegacy() ? this.images() : null;
    this.uploads.start(this.imageLabel(), file, (photo) => {
      images?.push({ data: photo.thum_img ?? undefined, filename: nameOf(file), key: photo });
      this.appraisalStore.addPhotos([photo]);
      this.appraisalStore.saveAppraisalDebounced();
    });
  }

  protected remove(photo: Photo): void {
    const images = this.supportLegacy() ? this.images() : [];
    const index = images.findIndex(({ key }) => sameId(key.imageid, photo.imageid));
    if (index >= 0) images.splice(index, 1);
    this.appraisalStore.removePhoto(photo.imageid);
    this.photoService.deletePhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }
}

function nameOf(formData: FormData): string | undefined {
  const file = formData.get('file');
  return file instanceof File ? file.name : undefined;
}
