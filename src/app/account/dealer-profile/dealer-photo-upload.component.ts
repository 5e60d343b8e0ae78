/*
 * Fits the dealership's picture into the photo box that the account pages share. The base class
 * and the template come from the photo folder; this class supplies the dealer's values and the
 * three actions. The values are derived from the account store's state, uploads go through that
 * store, and removal goes straight to the photo service.
 */
import { Component, computed, inject } from '@angular/core';
import { ContactDetailHeaderTitleRowComponent } from '@app/address-book/contact-browser/contact-detail-header-title-row.component';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { LoadingBarComponent } from '@app/ui/display/loading-bar.component';
import { FileUploaderComponent } from '@app/ui/inputs/file-uploader.component';
import type { Observable } from 'rxjs';
import { MyAccountPhotoService } from '../photo/my-account-photo.service';
import { AccountPhotoBox } from '../photo/photo-box.base';
import { MyAccountStore } from '../store/my-account.store';

@Component({
  selector: 'dealer-photo-upload',
  imports: [
    ConfirmCancelButtonsComponent,
    ContactDetailHeaderTitleRowComponent,
    FileUploaderComponent,
    LoadingBarComponent,
    TranslationComponent,
  ],
  templateUrl: '../photo/photo-box.html',
  styleUrl: '../photo/photo-box.scss',
})
export class DealerPhotoUploadComponent extends AccountPhotoBox {
  private readonly store = inject(MyAccountStore);
  private readonly photos = inject(MyAccountPhotoService);
  private readonly state = this.store.selectSignal((state) => state);

  /**
   * Undefined as long as the state holds no dealer.
   */
  protected readonly avatarName = computed(() => this.state().dealer?._ext.nameOrEmail);
  protected readonly avatarColorSeed = computed(() => this.state().dealer?.dealer.contact_email);
  protected readonly isSaving = computed(() => this.state().isSavingDealerPhoto);
  /**
   * The address is null without a dealer or picture. Whether it is valid comes from a separate
   * flag in the state.
   */
  protected readonly savedPhoto = computed(() => ({
    url: this.state().dealer?.dealer.profile_picture_url ?? null,
    isValid: this.state().hasValidDealerPhoto,
  }));

  protected upload(formData: FormData): Promise<void> {
    return this.store.uploadDealerPhoto(formData);
  }

  /**
   * The question appears at this call, but the picture is removed only if the caller subscribes.
   */
  protected remove(): Observable<unknown> {
    return this.photos.removeDealerPhoto();
  }

  /**
   * Starts both requests without waiting for either, so the state may still be old when this
   * returns.
   */
  protected reload(): void {
    void this.store.reloadUser();
    void this.store.fetchDealerWhenUserLoaded();
  }
}
