/*
 * Takes one picture from the file dialog and passes it on to the surrounding form. The uploader
 * reports a file to `handleFileUploadEvent`, which gives it to the base class and emits its form
 * data; upload errors go to the notifications instead. For an archived overlay the picture stays
 * visible but the browse button goes.
 */
import { Component, inject, input, output } from '@angular/core';
import { BasePhotoUploadComponent, type PhotoFile } from '@app/core/base/photo-upload';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { FileUploaderComponent } from '@app/ui/inputs/file-uploader.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { OverlayManagerStore } from './overlay-manager.store';

/** Shows the overlay's picture and lets the user choose another; the form saves it. */
@Component({
  selector: 'photo-overlay-form-file-input',
  imports: [FileUploaderComponent, PillButtonComponent],
  template: `
    <file-uploader
      #fileUploader
      [multiple]="false"
      (uploadReady)="handleFileUploadEvent($event)"
      (onError)="notificationService.showError($event)"
    />
    @if (inMemoryPhotoUrl || savedUrl(); as address) {
      <img alt="" [src]="address" />
    }
    @if (!isArchived()) {
      <pill-button
        label="common.browseFiles"
        flavorKey="cancel"
        isBoxy
        width="100px"
        (onClick)="openFileDialog()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
      justify-items: start;
    }

    img {
      width: 100%;
      max-width: 500px;
      background: var(--color-athens-gray);
    }
  `,
})
export class PhotoOverlayFormFileInputComponent extends BasePhotoUploadComponent {
  /**
   * Shown only while there is no `inMemoryPhotoUrl`, so a new choice takes precedence over the
   * saved picture.
   */
  readonly savedUrl = input<string | null>(null, { alias: 'savedPhotoUrl' });

  readonly onFormDataChanged = output<FormData>();

  protected readonly notificationService = inject(NotificationService);
  /**
   * `isNew` counts first: an archived record that is still selected must not hide the browse
   * button while a new overlay is being made.
   */
  protected readonly isArchived = inject(OverlayManagerStore).selectSignal(
    ({ selectedRecord, isNew }) => !isNew && !!selectedRecord?.archived,
  );

  /**
   * The parent gets just the form data, which is what the `imageFormData` control holds and its
   * validators read.
   */
  handleFileUploadEvent(file: PhotoFile): void {
    this.onFileSelected(file);
    this.onFormDataChanged.emit(file.formData);
  }

  // The form's own buttons save and cancel.
  saveInMemoryPhoto(): void {}
  removeSavedPhoto(): void {}
}
