import { Location } from '@angular/common';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { textOfFailure } from '@app/core/session/http/outcome';
import { type OwnFields, ownChanges, ownFieldsOf } from '@app/core/session/vexa/profile-changes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { Submission, saved } from '@app/shell/sign-in/layout/submission';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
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
  protected readonly user = this.vexaService.currentUser;
  protected readonly draft = new FormDraft<OwnFields>(ownFieldsOf(this.vexaService.user));
  protected readonly record = this.draft.value;
  protected readonly pendingImage = signal<FormData | null>(null);

  protected readonly noImage = computed(
    () => !this.photos.hasValidImage(this.vexaService.currentUser()?.profile?.profile_picture_url),
  );
  protected readonly isCellphoneValid = computed(() =>
    CELLPHONE.test(this.record().profile.contact_cellphone),
  );
  private readonly hasName = computed(
    () => !!this.record().first_name.trim() && !!this.record().last_name.trim(),
  );
  private readonly isUnsaved = computed(() => this.draft.hasChanges() || !!this.pendingImage());
  protected readonly canSave = computed(
    () => this.hasName() && this.isCellphoneValid() && this.isUnsaved(),
  );

  constructor() {
    super(ComponentName.MyProfileComponent);
    asksWhileUnsaved({ isPending: this.isUnsaved, isSaving: this.submission.submitting });
    this.takeUntilDestroyed(this.vexaService.user$).subscribe((user) =>
      this.draft.follow(ownFieldsOf(user)),
    );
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
    this.photos.removeUserPhoto().subscribe(() => this.pendingImage.set(null));
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    if (!this.canSave()) return;
    const changes = this.draft.changes();
    let isComplete = false;
    const isSaved = await this.submission.run(async () => {
      if (this.draft.hasChanges()) await saved(this.vexaService.updateProfile(ownChanges(changes)));
      // Not beside it: the reply of the save would bring back the former picture.
      isComplete = await this.completeUpload();
    });
    if (!isSaved) return;
    if (isComplete) this.notificationService.showSuccess('profileUpdated');
    // Whoever has gone on stays there.
    const isHere = !this.destroyed$.closed && !this.navService.isLeaving;
    if (changes.profile && isHere) await this.navService.goToVerifyCellPhone();
  }

  /** Answers whether no photo is left to be sent. */
  private async completeUpload(): Promise<boolean> {
    const image = this.pendingImage();
    if (!image) return true;
    const outcome = await this.photos.uploadUserPhoto(image);
    if (outcome.kind === 'taken') {
      this.uploader()?.onUploadComplete();
      this.pendingImage.set(null);
      return true;
    }
    // The photo stays marked as not saved.
    const text = textOfFailure(outcome, 'myAccount.uploadPhoto.errorUploadingPhoto');
    this.notificationService.showError(text);
    return false;
  }
}
