/*
 * Fills the shared photo box with the photo of the selected user. What it displays is derived from
 * `selectedUserFull`, while uploads, removals and reloads go through the services.
 */
import { Component, DestroyRef, computed, inject } from '@angular/core';
import type { Outcome } from '@app/core/session/http/outcome';
import { AccountPhotoBox, photoBoxImports } from '@app/people/account/photo/photo-box.base';
import { EMPTY, type Observable, switchMap } from 'rxjs';
import { UserManagementService } from '../store/user-management.service';
import { UserPhotoService } from '../store/user-photo.service';

@Component({
  selector: 'user-photo-upload',
  imports: photoBoxImports,
  templateUrl: '../../account/photo/photo-box.html',
  styleUrl: '../../account/photo/photo-box.scss',
})
export class UserPhotoUploadComponent extends AccountPhotoBox {
  private readonly users = inject(UserManagementService);
  private readonly photos = inject(UserPhotoService);
  private readonly user = this.users.selectSignal((state) => state.selectedUserFull);

  protected readonly avatarName = computed(() => this.user()?._ext.fullNameOrEmail);
  protected readonly avatarColorSeed = computed(() => this.user()?.user.email);
  protected readonly isSaving = this.users.selectSignal((state) => state.isSavingPhoto);
  protected readonly savedPhoto = computed(() => ({
    url: this.user()?.profile.profile_picture_url ?? null,
    isValid: !!this.user()?._ext.hasValidPhoto,
  }));

  constructor() {
    super();
    // The store knows the box only for as long as it exists; clearing the reference on destroy
    // keeps a dead component from being used.
    this.users.setPhotoBox(this);
    inject(DestroyRef).onDestroy(() => this.users.setPhotoBox(null));
  }

  protected upload(formData: FormData): Promise<Outcome<unknown>> {
    return this.users.uploadPhoto(formData);
  }

  /**
   * The user is read once, so the photo removed and the URL emptied belong to the same person even
   * if the selection moves on. A failed removal skips the patch, and without a selection the
   * stream completes with no value.
   */
  protected remove(): Observable<unknown> {
    const { selectedUser } = this.users.getState();
    if (!selectedUser) return EMPTY;
    return this.photos
      .removeUserPhoto(selectedUser.id)
      .pipe(switchMap(() => this.users.patchPhotoUrl(selectedUser, '')));
  }

  protected reload(): void {
    void this.users.fetchFullUser();
  }
}
