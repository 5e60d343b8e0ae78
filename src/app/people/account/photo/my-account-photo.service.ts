/*
 * Replaces or removes the picture of the logged-in user or of the dealership, and patches the
 * session's profile so that its readers see the change. The base class sends the requests and
 * judges their outcomes; here a picture is described by its endpoint and a way to read its address
 * back. The session is patched only after an outcome of kind 'taken'.
 */
import { Injectable, inject } from '@angular/core';
import type { Outcome } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { Observable, map, tap } from 'rxjs';
import { PhotoServiceBase, type StoredPhoto } from './photo-service.base';

/** The pictures of the logged-in user and of the dealership; all avatars follow at once. */
@Injectable({ providedIn: 'root' })
export class MyAccountPhotoService extends PhotoServiceBase {
  private readonly vexaService = inject(VexaService);

  async uploadUserPhoto(body: FormData): Promise<Outcome<string | undefined>> {
    // Read before the request, since the upload compares the address it reads back with this one:
    // an equal address does not count as a new picture.
    const held = this.vexaService.user?.profile.profile_picture_url;
    const outcome = await this.upload(this.userPhoto('update'), body, held);
    if (outcome.kind === 'taken') {
      this.vexaService.patchProfile({ profile_picture_url: outcome.reply });
    }
    return outcome;
  }

  async uploadDealerPhoto(body: FormData): Promise<Outcome<string | undefined>> {
    const held = this.vexaService.user?.profile.dealer.profile_picture_url;
    const outcome = await this.upload(this.dealerPhoto('update'), body, held);
    if (outcome.kind === 'taken') {
      this.vexaService.patchDealer({ profile_picture_url: outcome.reply });
    }
    return outcome;
  }

  removeUserPhoto(): Observable<unknown> {
    // The stream passes on only a confirmed removal that was taken, so a cancelled dialog or a
    // failure neither clears the address nor reports success.
    return this.remove('removingPhotoIsPermanent', this.userPhoto('destroy')).pipe(
      tap(() => {
        this.vexaService.patchProfile({ profile_picture_url: '' });
        this.notificationService.showSuccess('profileUpdated');
      }),
    );
  }

  removeDealerPhoto(): Observable<void> {
    return this.remove('common.areYouSure?', this.dealerPhoto('destroy')).pipe(
      map(() => {
        this.vexaService.patchDealer({ profile_picture_url: '' });
        this.notificationService.showSuccess('myAccount.dealerProfile.photoRemoved');
      }),
    );
  }

  private userPhoto(action: 'update' | 'destroy'): StoredPhoto {
    const { id, profile } = this.vexaService.user ?? {};
    return {
      endpoint: `api/auth/${action}_profile_picture/?${id}`,
      // The profile is the one held when the photo was described, not when the address is read.
      read: () => this.readUserPhoto(profile?.active_managed_account_id),
    };
  }

  private dealerPhoto(action: 'update' | 'destroy'): StoredPhoto {
    const id = Number(this.vexaService.user?.profile.dealer.id);
    return {
      endpoint: `api/dealer-profile/${action}_profile_picture/`,
      read: async () => (await this.users.fetchDealer(id)).dealer.profile_picture_url,
    };
  }
}
