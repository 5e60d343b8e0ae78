/*
 * Shows a strip of photos of one type, uploads added ones and reports uploads and removals to the
 * host through outputs. The list itself is an input, so a new photo appears once the host passes
 * it back in. The upload service is provided per component, so the progress shown belongs to this
 * strip.
 */
import { Component, OnDestroy, inject, input, output } from '@angular/core';
import { flag, or } from '@app/ui/input-transforms';
import { PhotoStripComponent } from '@app/vehicle/condition/parts/photo-strip.component';
import { PhotoUploadService } from '@app/vehicle/condition/parts/photo-upload.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** The photos of one kind. The host keeps them. */
@Component({
  selector: 'photo-set',
  imports: [PhotoStripComponent],
  template: `
    <photo-strip
      canAdd
      [caption]="buttonText()"
      [limit]="limit()"
      [photos]="photos()"
      [readOnly]="readOnly()"
      [isUploading]="uploads.isRunning()"
      (added)="upload($event)"
      (removed)="photoDeleted.emit($event)"
    />
  `,
  providers: [PhotoUploadService],
})
export class PhotoSetComponent implements OnDestroy {
  readonly appraisal = input<Appraisal | null>();
  readonly buttonText = input('addPhotos', { transform: or('addPhotos') });
  readonly limit = input(3, { transform: or(3) });
  readonly photos = input([], { transform: or<readonly Photo[]>([]) });
  readonly readOnly = input(false, { transform: flag });
  readonly type = input.required<string>();

  readonly photoUploaded = output<Photo>();
  readonly photoDeleted = output<Photo>();

  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly uploads = inject(PhotoUploadService);
  private isGone = false;

  ngOnDestroy(): void {
    this.isGone = true;
  }

  protected upload(file: FormData): void {
    // Read before the upload starts, so the photo keeps the type it was added under.
    const imageType = this.type();
    this.uploads.start(imageType, file, (photo) => {
      // An upload may finish after the component is destroyed, when emitting on an output throws.
      // The photo then goes straight to the store, with its type added because no host is left to
      // handle it.
      if (this.isGone) this.appraisalStore.addPhotos([{ ...photo, imageType }]);
      else this.photoUploaded.emit(photo);
    });
  }
}
