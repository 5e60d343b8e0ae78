import { Directive, Signal, effect, inject, untracked } from '@angular/core';
import { BasePhotoUploadComponent } from '@app/core/base/photo-upload';
import { logError } from '@app/core/session/http/errors';
import { type Outcome, textOfFailure } from '@app/core/session/http/outcome';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { LoadingBarComponent } from '@app/ui/display/loading-bar.component';
import { FileUploaderComponent } from '@app/ui/inputs/file-uploader.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ContactDetailHeaderTitleRowComponent } from '@app/ui/records/contact-detail-header-title-row.component';
import type { Observable } from 'rxjs';

/** What the template that all boxes share is made of. */
export const photoBoxImports = [
  ConfirmCancelButtonsComponent,
  ContactDetailHeaderTitleRowComponent,
  FileUploaderComponent,
  LoadingBarComponent,
  TranslationComponent,
];

/** The box with one picture of an account, and the buttons to add, replace or remove it. */
@Directive()
export abstract class AccountPhotoBox extends BasePhotoUploadComponent {
  protected abstract readonly avatarName: Signal<string | null | undefined>;
  protected abstract readonly avatarColorSeed: Signal<string | null | undefined>;
  protected abstract readonly isSaving: Signal<boolean>;
  protected abstract readonly savedPhoto: Signal<{ url: string | null; isValid: boolean }>;

  protected readonly notificationService = inject(NotificationService);

  constructor() {
    super();
    effect(() => {
      const { url, isValid } = this.savedPhoto();
      untracked(() => {
        this.savedPhotoUrl = url;
        this.hasValidSavedPhoto = isValid;
        this.recalculateElements();
      });
    });
  }

  protected abstract upload(formData: FormData): Promise<Outcome<unknown>>;
  protected abstract remove(): Observable<unknown>;
  /** Reads again what the removal has changed. */
  protected abstract reload(): void;

  /** Answers whether no chosen picture is left to be sent. */
  async saveInMemoryPhoto(): Promise<boolean> {
    if (!this.photoFormData) return true;
    if (this.isSaving()) return false;
    const outcome = await this.upload(this.photoFormData);
    if (outcome.kind === 'taken') {
      this.fileUploader()?.onUploadComplete();
      this.removeInMemoryPhoto();
      return true;
    }
    // The chosen picture stays for another try.
    this.recalculateElements();
    const text = textOfFailure(outcome, 'myAccount.uploadPhoto.errorUploadingPhoto');
    this.notificationService.showError(text);
    return false;
  }

  removeSavedPhoto(): void {
    // Goes on when the box closes meanwhile, or avatars would keep the removed picture.
    this.remove().subscribe({
      next: () => {
        if (!this.destroyed$.closed) this.removeInMemoryPhoto();
        this.reload();
      },
      error: logError,
    });
  }
}
