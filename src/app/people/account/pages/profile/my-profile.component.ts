import { Location } from '@angular/common';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { logError } from '@app/core/session/http/errors';
import type { VexaUser } from '@app/core/session/model/user';
import type { UserChanges } from '@app/core/session/vexa/profile-changes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { deepClone, diffObjects, setByPath } from '@app/core/utils/records';
import { Submission, saved } from '@app/shell/sign-in/layout/submission';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { LabelledFieldComponent } from '@app/ui/forms/inputs/labelled-field.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { UserThumbnailComponent } from '@app/ui/icons/user-thumbnail.component';
import { FileUploaderComponent, type UploadReady } from '@app/ui/inputs/file-uploader.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { MyAccountPhotoService } from '../../photo/my-account-photo.service';

const CELLPHONE = /^[0-9-]{10,}$/;

/** Name, cell phone and photo of the logged-in user, saved with one button. */
@Component({
  selector: 'my-profile',
  imports: [
    AccountPageShellComponent,
    BrontIconComponent,
    FileUploaderComponent,
    FormFieldErrorComponent,
    LabelledFieldComponent,
    LoaderComponent,
    StatefulButtonComponent,
    TranslatePipe,
    UserThumbnailComponent,
  ],
  templateUrl: './my-profile.component.html',
  styleUrl: './my-profile.component.scss',
})
export class MyProfileComponent extends BasePageComponent {
  private readonly vexaService = inject(VexaService);
  private readonly photos = inject(MyAccountPhotoService);
  private readonly notificationService = inject(NotificationService);
  private readonly location = inject(Location);
  private readonly uploader = viewChild(FileUploaderComponent);

  protected readonly HeaderButtonType = HeaderButtonType;
  protected readonly submission = new Submission();
  protected readonly record = signal<VexaUser | null>(null);
  protected readonly pendingImage = signal<FormData | null>(null);
  private readonly isEdited = signal(false);

  protected readonly noImage = computed(
    () => !this.photos.hasValidImage(this.vexaService.currentUser()?.profile?.profile_picture_url),
  );
  protected readonly isCellphoneValid = computed(() =>
    CELLPHONE.test(this.record()?.profile.contact_cellphone ?? ''),
  );
  private readonly hasName = computed(
    () => !!this.record()?.first_name?.trim() && !!this.record()?.last_name?.trim(),
  );
  protected readonly canSave = computed(
    () => this.hasName() && this.isCellphoneValid() && (this.isEdited() || !!this.pendingImage()),
  );

  constructor() {
    super(ComponentName.MyProfileComponent);
    asksWhileUnsaved(
      () => (this.isEdited() || !!this.pendingImage()) && !this.submission.submitting(),
    );
    this.takeUntilDestroyed(this.vexaService.user$).subscribe((user) => {
      this.record.set(deepClone(user));
      this.isEdited.set(false);
    });
  }

  protected change(path: string, value: string | null | undefined): void {
    this.isEdited.set(true);
    this.record.update((record) => record && setByPath(deepClone(record), path, value ?? ''));
  }

  protected openPrevious(): void {
    this.location.back();
  }

  protected openFileUploadDialog(): void {
    this.uploader()?.openUploadDialog();
  }

  protected uploadReady({ formData }: UploadReady): void {
    this.pendingImage.set(formData);
  }

  protected confirmRemovePhoto(): void {
    this.photos.removeUserPhoto().subscribe({
      next: () => this.pendingImage.set(null),
      error: logError,
    });
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    if (!this.canSave()) return;
    const changes = this.collectChanges();
    const isCellphoneChanged = changes.profile?.contact_cellphone !== undefined;
    const isSaved = await this.submission.run(async () => {
      await saved(this.vexaService.updateProfile(changes));
      // Not beside it: the reply of the save would bring back the former picture.
      await this.completeUpload();
    });
    if (!isSaved) return;
    this.notificationService.showSuccess('profileUpdated');
    // Whoever has gone on stays there.
    if (isCellphoneChanged && !this.destroyed$.closed) await this.navService.goToVerifyCellPhone();
  }

  private async completeUpload(): Promise<void> {
    const image = this.pendingImage();
    if (!image) return;
    try {
      await this.photos.uploadUserPhoto(image);
      this.uploader()?.onUploadComplete();
      this.pendingImage.set(null);
    } catch (error) {
      // The photo stays marked as not saved.
      logError(error);
      this.notificationService.showError('myAccount.uploadPhoto.errorUploadingPhoto');
    }
  }

  private collectChanges(): UserChanges {
    const ignored = ['config', 'dealer', 'roles'];
    const changes: UserChanges = diffObjects(this.vexaService.user, this.record(), {
      nested: true,
      ignored,
    }).asObject();
    if (changes.profile?.contact_cellphone !== undefined) {
      changes.profile.contact_cellphone_verification_dismissed = null;
      changes.profile.contact_cellphone_verified = false;
    }
    return changes;
  }
}
