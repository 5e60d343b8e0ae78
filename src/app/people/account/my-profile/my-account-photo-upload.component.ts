/*
 * Fits the shared photo box to the user's own account: the base class and the shared template make
 * up the box, while this subclass supplies the values to show and the operations on the picture.
 * The values derive from one signal over the whole store state, so a change in the store reaches
 * the box by itself.
 */
import { Component, computed, inject } from '@angular/core';
import type { Outcome } from '@app/core/session/http/outcome';
import type { Observable } from 'rxjs';
import { MyAccountPhotoService } from '../photo/my-account-photo.service';
import { AccountPhotoBox, photoBoxImports } from '../photo/photo-box.base';
import { MyAccountStore } from '../store/my-account.store';

@Component({
  selector: 'my-account-photo-upload',
  imports: photoBoxImports,
  templateUrl: '../photo/photo-box.html',
  styleUrl: '../photo/photo-box.scss',
})
export class MyAccountPhotoUploadComponent extends AccountPhotoBox {
  private readonly store = inject(MyAccountStore);
  private readonly photos = inject(MyAccountPhotoService);
  private readonly state = this.store.selectSignal((state) => state);

  protected readonly avatarName = computed(() => this.state().user?._ext.fullNameOrEmail);
  protected readonly avatarColorSeed = computed(() => this.state().user?.user.email);
  protected readonly isSaving = computed(() => this.state().isSavingPhoto);
  protected readonly savedPhoto = computed(() => ({
    url: this.state().user?.profile.profile_picture_url ?? null,
    isValid: this.state().hasValidPhoto,
  }));

  protected upload(formData: FormData): Promise<Outcome<unknown>> {
    return this.store.uploadPhoto(formData);
  }

  /**
   * Hands over the service's observable without subscribing to it; that is left to the caller.
   */
  protected remove(): Observable<unknown> {
    return this.photos.removeUserPhoto();
  }

  /**
   * Returns at once, without waiting for the store.
   */
  protected reload(): void {
    void this.store.reloadUser();
  }
}
