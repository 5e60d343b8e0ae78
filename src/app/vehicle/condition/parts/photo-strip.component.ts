/*
 * Draws the photos its host passes in and hands new files and removals back through outputs. The
 * host also reports whether an upload runs, which takes up a place, blocks the choice of another
 * file and, once over, is passed on to the uploader.
 */
import { Component, computed, effect, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { FileUploaderComponent } from '@app/ui/inputs/file-uploader.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { Photo } from '@app/vehicle/record/model/photo';
import { PhotoUploadPlaceholderComponent } from './photo-upload-placeholder.component';

/** Thumbnails in a row, with a tile that takes another photo. Storing them is the host's. */
@Component({
  selector: 'photo-strip',
  imports: [
    BrontIconComponent,
    FileUploaderComponent,
    PhotoUploadPlaceholderComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-strip.component.html',
  styleUrl: './photo-strip.component.scss',
})
export class PhotoStripComponent {
  readonly photos = input<readonly Photo[]>([]);
  /** What the photos show, where they stand without a line that says it. */
  readonly caption = input<string | null>(null);
  readonly limit = input(3);
  readonly readOnly = input(false, { transform: flag });
  readonly canAdd = input(false, { transform: flag });
  readonly isUploading = input(false, { transform: flag });
  readonly removeIcon = input('cancel', { transform: or<'cancel' | 'close'>('cancel') });

  readonly added = output<FormData>();
  readonly removed = output<Photo>();

  private readonly notificationService = inject(NotificationService);
  private readonly uploader = viewChild(FileUploaderComponent);

  /**
   * A photo on its way counts too: with a limit of 3, two photos leave room, but during an upload
   * 2 + 1 is not below 3.
   */
  protected readonly hasRoom = computed(
    () => this.photos().length + (this.isUploading() ? 1 : 0) < this.limit(),
  );

  constructor() {
    // Holds the state of the previous run, so that the uploader hears only of the change from true
    // to false.
    let wasUploading = false;
    effect(() => {
      if (wasUploading && !this.isUploading()) this.uploader()?.onUploadComplete();
      // Has to come after the check, which needs the old state. It also reads the signal when the
      // check stops at `wasUploading`; without that read the effect would miss the start of an
      // upload.
      wasUploading = this.isUploading();
    });
  }

  protected choosePhoto(): void {
    if (!this.isUploading()) this.uploader()?.openUploadDialog();
  }

  protected showError(message: string): void {
    this.notificationService.showErrorMessageOnAppraisal(message);
  }
}
