/*
 * Describes where the photo of a given user is changed and read, and leaves the sending to the
 * inherited upload and remove.
 */
import { Injectable } from '@angular/core';
import type { Outcome } from '@app/core/session/http/outcome';
import { PhotoServiceBase, type StoredPhoto } from '@app/people/account/photo/photo-service.base';
import { Observable, tap } from 'rxjs';

/** The photos that administrators give to the users of their dealership. */
@Injectable({ providedIn: 'root' })
export class UserPhotoService extends PhotoServiceBase {
  uploadUserPhoto(
    body: FormData,
    userId: number,
    held: string | null | undefined,
  ): Promise<Outcome<string | undefined>> {
    return this.upload(this.photoOf(userId, 'update'), body, held);
  }

  /**
   * The success message hangs on the stream, so it appears when the removal emits and not when it
   * fails.
   */
  removeUserPhoto(userId: number): Observable<unknown> {
    return this.remove('removingPhotoIsPermanent', this.photoOf(userId, 'destroy')).pipe(
      tap(() => this.notificationService.showSuccess('profileUpdated')),
    );
  }

  /**
   * For 'update' and user 12 the endpoint becomes api/user-management/update_profile_picture/12/.
   */
  private photoOf(userId: number, action: 'update' | 'destroy'): StoredPhoto {
    return {
      endpoint: `api/user-management/${action}_profile_picture/${userId}/`,
      read: () => this.readUserPhoto(userId),
    };
  }
}
