import { Component, OnDestroy, computed, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { FileUploaderComponent } from '@app/ui/inputs/file-uploader.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { PhotoUploadService } from '@app/vehicle/condition/parts/photo-upload.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { PhotoUploadPlaceholderComponent } from './photo-upload-placeholder.component';

/** The photos of one kind. The host keeps them. */
@Component({
  selector: 'photo-set',
  imports: [
    BrontIconComponent,
    FileUploaderComponent,
    PhotoUploadPlaceholderComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-set.component.html',
  styleUrl: './photo-set.component.scss',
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
  private readonly notifications = inject(NotificationService);
  private readonly uploads = inject(PhotoUploadService);
  private readonly uploader = viewChild(FileUploaderComponent);

  protected readonly uploadInProcess = this.uploads.isRunning;
  protected readonly hasRoom = computed(
    () => this.photos().length + (this.uploadInProcess() ? 1 : 0) < this.limit(),
  );
  private isGone = false;

  ngOnDestroy(): void {
    this.isGone = true;
  }

  protected openFileUploadDialog(): void {
    if (!this.uploadInProcess()) this.uploader()?.openUploadDialog();
  }

  protected upload(file: FormData): void {
    const imageType = this.type();
    this.uploads.start(imageType, file, (photo) => {
      if (this.isGone) {
        this.appraisalStore.addPhotos([{ ...photo, imageType }]);
        return;
      }
      this.photoUploaded.emit(photo);
      this.uploader()?.onUploadComplete();
    });
  }

  protected showError(message: string): void {
    this.notifications.showErrorMessageOnAppraisal(message);
  }
}
