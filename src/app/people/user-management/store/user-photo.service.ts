import { Injectable } from '@angular/core';
import { PhotoServiceBase } from '@app/people/account/photo/photo-service.base';
import { Observable, tap } from 'rxjs';

/** The photos that administrators give to the users of their dealership. */
@Injectable({ providedIn: 'root' })
export class UserPhotoService extends PhotoServiceBase {
  uploadUserPhoto(body: FormData, userId: number): Promise<string | undefined> {
    return this.upload(`api/user-management/update_profile_picture/${userId}/`, body);
  }

  removeUserPhoto(userId: number): Observable<unknown> {
    const endpoint = `api/user-management/destroy_profile_picture/${userId}/`;
    return this.remove('removingPhotoIsPermanent', endpoint).pipe(
      tap(() => this.notificationService.showSuccess('profileUpdated')),
    );
  }
}
