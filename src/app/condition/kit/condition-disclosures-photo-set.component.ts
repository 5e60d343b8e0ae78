/*
 * Shows, uploads and removes the photos of one disclosed item. Each change goes to the appraisal
 * store, which also triggers a debounced save. In legacy mode the damage's own list is kept in
 * step by hand, and it is that list which gets displayed.
 */
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { PhotoApi } from '@app/appraisal/api/photo.api';
import type { DefectPhoto } from '@app/appraisal/record/appraisal';
import { sameId } from '@app/appraisal/record/loose';
import type { Photo } from '@app/appraisal/record/photo';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { NotificationService } from '@app/shell/notifications/notification.service';
import { flag } from '@app/ui/input-transforms';
import { PhotoStripComponent } from './photo-strip.component';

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
      [isUploading]="isUploading()"
      (added)="upload($event)"
      (removed)="remove($event)"
    />
  `,
})
export class ConditionDisclosuresPhotoSetComponent {
  /** Changed in place: it is the damage's own list. */
  readonly images = input<DefectPhoto[]>([]);
  readonly readOnly = input(false, { transform: flag });
  readonly imageLabel = input.required<string>();
  readonly supportLegacy = input(false, { transform: flag });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly photoApi = inject(PhotoApi);
  private readonly notifications = inject(NotificationService);
  private readonly strip = viewChild.required(PhotoStripComponent);

  private readonly ofAppraisal = this.appraisalStore.selectSignal(
    ({ appraisal }) => appraisal?.vehicle_images ?? [],
  );
  protected readonly isUploading = signal(false);
  protected readonly photos = computed<Photo[]>(() => {
    // Read before the branch on purpose: `images` is changed in place, which no signal notices, so
    // in legacy mode the dependency on the appraisal's photos is what brings a new result.
    const all = this.ofAppraisal();
    if (this.supportLegacy()) return this.images().map(({ key }) => key);
    return all.filter(({ imageType }) => imageType === this.imageLabel());
  });

  protected upload(file: FormData): void {
    // One upload at a time; a second file is ignored while the first is under way.
    if (this.isUploading()) return;
    const { id } = this.appraisalStore.getAppraisal();
    // Held from the start, so the photo goes to the damage it was taken for even if the input
    // changes meanwhile.
    const images = this.images();
    this.isUploading.set(true);
    this.photoApi.uploadPhoto(id, this.imageLabel(), file).subscribe({
      next: (photo) => {
        // The user may have opened another appraisal before the reply; the photo must not land
        // there.
        if (this.appraisalStore.isOpen(id)) this.take(photo, images, nameOf(file));
        this.finishUpload();
      },
      error: () => {
        this.notifications.showErrorMessageOnAppraisal('conditionPhotoNotSaved');
        this.finishUpload();
      },
    });
  }

  protected remove(photo: Photo): void {
    if (this.supportLegacy()) {
      const images = this.images();
      const index = images.findIndex(({ key }) => sameId(key.imageid, photo.imageid));
      // The check matters: with -1, `splice` would drop the last photo.
      if (index >= 0) images.splice(index, 1);
    }
    // Comes after the splice, so whatever recomputes on the store's change already reads the
    // shortened list.
    this.appraisalStore.removePhoto(photo.imageid);
    this.photoApi.deletePhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  private take(photo: Photo, images: DefectPhoto[], filename: string | null): void {
    if (this.supportLegacy()) {
      const data = photo.thum_img ?? undefined;
      images.push({ data, filename: filename ?? undefined, key: photo });
    }
    // Comes after the push for the same reason as in `remove`: this call is what refreshes
    // `photos`.
    this.appraisalStore.addPhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  /**
   * Runs after success and failure alike; otherwise `upload` would refuse every later file.
   */
  private finishUpload(): void {
    this.isUploading.set(false);
    this.strip().onUploadComplete();
  }
}

function nameOf(formData: FormData): string | null {
  const file = formData.get('file');
  // A form entry can also be a string or absent; both give null.
  return file instanceof File ? file.name : null;
}
