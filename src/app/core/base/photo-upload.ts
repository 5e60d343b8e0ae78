/*
 * Keeps the state of a box with one photo and derives from it which buttons appear and what they
 * do. A chosen file fills `photoFormData` and `inMemoryPhotoUrl`; `recalculateElements` then works
 * out the status and the button settings and redraws. The handlers for confirm and cancel go by
 * the stored `status`, so code that sets the photo fields directly has to call
 * `recalculateElements` afterwards.
 */
import { Directive, viewChild } from '@angular/core';
import type { PillButtonFlavorKey } from '@app/ui/buttons/pill-button-flavors';
import { BaseComponent } from './base-component';

export const PhotoUploadStatus = { None: 'none', InMemory: 'inMemory', Saved: 'saved' } as const;
export type PhotoUploadStatus = (typeof PhotoUploadStatus)[keyof typeof PhotoUploadStatus];

/** What the file chooser of the subclass's template offers. */
export interface PhotoFileUploader {
  openUploadDialog(): void;
  onUploadComplete(): void;
}

export interface PhotoFile {
  formData: FormData;
  /** Dropped files and photos of the phone's camera come without one. */
  previewUrl: string | null;
}

/** Settings of the `confirm-cancel-buttons` under the photo. */
export interface PhotoButtonsConfig {
  isBoxy: boolean;
  buttonMinWidth: string;
  buttonHeight: string;
  hasConfirmButton: boolean;
  hasCancelButton: boolean;
  confirmLabel: string;
  cancelLabel: string;
  confirmFlavorKey: PillButtonFlavorKey;
  cancelFlavorKey: PillButtonFlavorKey;
  invertButtonOrder: boolean;
  justifyLeft: boolean;
  isHorizontal: boolean;
  disabled: boolean;
  cancelDisabled: boolean;
}

/**
 * The base for every status: overrides are laid over a copy, so this shared object keeps its
 * values.
 */
const COMMON_BUTTONS: PhotoButtonsConfig = {
  isBoxy: true,
  buttonMinWidth: '100px',
  buttonHeight: '26px',
  hasConfirmButton: true,
  hasCancelButton: false,
  confirmLabel: 'photoUpload.add',
  cancelLabel: 'common.cancel',
  confirmFlavorKey: 'lightBlueBg',
  cancelFlavorKey: 'lightBlueBorderBlackText',
  invertButtonOrder: true,
  justifyLeft: true,
  isHorizontal: true,
  disabled: false,
  cancelDisabled: false,
};

/**
 * Base of a box that shows one photo and lets the user add, replace or remove it. The subclass's
 * template holds a `file-uploader` named `fileUploader` and the buttons.
 */
@Directive()
export abstract class BasePhotoUploadComponent extends BaseComponent {
  photoFormData: FormData | null = null;
  inMemoryPhotoUrl: string | null = null;
  savedPhotoUrl: string | null = null;
  /**
   * While this is false a saved URL doesn't count as a photo, and the box offers to add one.
   */
  hasValidSavedPhoto = false;
  status: PhotoUploadStatus = PhotoUploadStatus.None;
  buttonsConfig: PhotoButtonsConfig = COMMON_BUTTONS;

  readonly fileUploader = viewChild<PhotoFileUploader>('fileUploader');

  /** Uploads the chosen file, then calls `onUploadComplete` of the chooser and `removeInMemoryPhoto`. */
  abstract saveInMemoryPhoto(): void;
  abstract removeSavedPhoto(): void;

  onFileSelected({ formData, previewUrl }: PhotoFile): void {
    this.photoFormData = formData;
    // A preview is made only when the file comes without one. If the form data holds no file
    // either, the URL stays null and the status doesn't become `InMemory`.
    this.showInMemoryPhoto(previewUrl ?? previewOf(formData));
    this.recalculateElements();
  }

  recalculateElements(): void {
    this.status = this.currentStatus();
    // Starts from the common settings each time, so nothing of the former status lingers: after a
    // removal the cancel label is `common.cancel` again, not `common.remove`.
    this.buttonsConfig = { ...COMMON_BUTTONS, ...this.getButtonOverridesByStatus(this.status) };
    this.redraw();
  }

  getButtonOverridesByStatus(status: PhotoUploadStatus): Partial<PhotoButtonsConfig> {
    if (status === PhotoUploadStatus.InMemory) {
      return { hasCancelButton: true, confirmLabel: 'common.upload' };
    }
    if (status === PhotoUploadStatus.Saved) {
      return {
        hasCancelButton: true,
        cancelLabel: 'common.remove',
        confirmLabel: 'photoUpload.edit',
        cancelDisabled: !this.hasValidSavedPhoto,
      };
    }
    return {};
  }

  handleConfirm(): void {
    if (this.status === PhotoUploadStatus.InMemory) this.saveInMemoryPhoto();
    else this.openFileDialog();
  }

  /**
   * Cancelling drops an unsaved photo first; a saved one beneath it is removed only by a second
   * cancel. Without a photo nothing happens.
   */
  handleCancel(): void {
    if (this.status === PhotoUploadStatus.InMemory) this.removeInMemoryPhoto();
    else if (this.status === PhotoUploadStatus.Saved) this.removeSavedPhoto();
  }

  openFileDialog(): void {
    this.fileUploader()?.openUploadDialog();
  }

  removeInMemoryPhoto(): void {
    this.photoFormData = null;
    this.showInMemoryPhoto(null);
    this.recalculateElements();
  }

  override ngOnDestroy(): void {
    // Releases the preview without `recalculateElements`, as a component being destroyed needs no
    // redraw.
    this.showInMemoryPhoto(null);
    super.ngOnDestroy();
  }

  private showInMemoryPhoto(url: string | null): void {
    // The browser keeps the file behind a `blob:` URL until it is revoked, which has to happen
    // before the field is overwritten and the address lost. Other URLs, such as `data:` ones, need
    // no release.
    if (this.inMemoryPhotoUrl?.startsWith('blob:')) URL.revokeObjectURL(this.inMemoryPhotoUrl);
    this.inMemoryPhotoUrl = url;
  }

  private currentStatus(): PhotoUploadStatus {
    // The unsaved photo comes before the saved one, so a replacement can be uploaded or cancelled
    // while the old photo still exists.
    if (this.photoFormData && this.inMemoryPhotoUrl) return PhotoUploadStatus.InMemory;
    if (this.savedPhotoUrl && this.hasValidSavedPhoto) return PhotoUploadStatus.Saved;
    return PhotoUploadStatus.None;
  }
}

function previewOf(formData: FormData): string | null {
  // Form data can also hold text fields, so the first entry that is a file is taken.
  const file = [...formData.values()].find((value) => value instanceof File);
  return file ? URL.createObjectURL(file) : null;
}
