/*
 * Fits the shared photo box to the dealership's picture. The base class brings the template and
 * the common behavior; this class supplies the avatar, the saved photo and the saving flag from
 * the account store, along with the calls that upload, remove and reload.
 */
import { Component, computed, inject } from '@angular/core';
import type { Outcome } from '@app/core/session/http/outcome';
import type { Observable } from 'rxjs';
import { MyAccountPhotoService } from '../photo/my-account-photo.service';
import { AccountPhotoBox, photoBoxImports } from '../photo/photo-box.base';
import { MyAccountStore } from '../store/my-account.store';

@Component({
  selector: 'dealer-photo-upload',
  imports: photoBoxImports,
  templateUrl: '../photo/photo-box.html',
  styleUrl: '../photo/photo-box.scss',
})
export class DealerPhotoUploadComponent extends AccountPhotoBox {
  private readonly store = inject(MyAccountStore);
  private readonly photos = inject(MyAccountPhotoService);
  private readonly state = this.store.selectSignal((state) => state);

  protected readonly avatarName = computed(() => this.state().dealer?._ext.nameOrEmail);
  protected readonly avatarColorSeed = computed(() => this.state().dealer?.dealer.contact_email);
  protected readonly isSaving = computed(() => this.state().isSavingDealerPhoto);
  /**
   * Keeps the address and its validity together, with null standing for no picture.
   */
  protected readonly savedPhoto = computed(() => ({
    url: this.state().dealer?.dealer.profile_picture_url ?? null,
    isValid: this.state().hasValidDealerPhoto,
  }));

  protected upload(formData: FormData): Promise<Outcome<unknown>> {
    return this.store.uploadDealerPhoto(formData);
  }

  /**
   * Returns the observable without subscribing to it, which is left to the caller.
   */
  protected remove(): Observable<unknown> {
    return this.photos.removeDealerPhoto();
  }

  /**
   * Refreshes both the user and the dealer, and waits for neither.
   */
  protected reload(): void {
    void this.store.reloadUser();
    void this.store.fetchDealerWhenUserLoaded();
  }
}
