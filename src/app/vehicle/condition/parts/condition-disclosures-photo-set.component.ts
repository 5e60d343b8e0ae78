import { Component, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import type { DefectPhoto, DefectRecord } from '@app/vehicle/record/model/appraisal';
import { type Photo, photosOfType } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ConditionPhotosService, withPhoto } from './condition-photos.service';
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
  /** The damage's own list. */
  readonly images = input<DefectPhoto[]>([]);
  readonly readOnly = input(false, { transform: flag });
  readonly imageLabel = input.required<string>();
  readonly supportLegacy = input(false, { transform: flag });

  private readonly conditionPhotos = inject(ConditionPhotosService);
  protected readonly uploads = inject(PhotoUploadService);

  protected readonly photos = inject(AppraisalStore).selectSignal(({ appraisal }): Photo[] =>
    this.supportLegacy()
      ? this.images().map(({ key }) => key)
      : photosOfType(appraisal?.vehicle_images, this.imageLabel()),
  );

  protected upload(file: FormData): void {
    const damage = this.ownDamage();
    const name = nameOf(file);
    this.uploads.start(
      this.imageLabel(),
      file,
      (photo) => this.conditionPhotos.add(photo),
      damage && {
        entry: damage,
        withPhoto: (record, photo) => withPhoto(record, damage, photo, name),
      },
    );
  }

  protected remove(photo: Photo): void {
    this.conditionPhotos.remove(photo, this.ownDamage());
  }

  private ownDamage(): DefectRecord | undefined {
    return this.supportLegacy() ? this.conditionPhotos.damageWith(this.images()) : undefined;
  }
}

function nameOf(formData: FormData): string | undefined {
  const file = formData.get('file');
  return file instanceof File ? file.name : undefined;
}
