import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { Observable, map, tap } from 'rxjs';
import { PhotoServiceBase } from './photo-service.base';

/** The pictures of the logged-in user and of the dealership; all avatars follow at once. */
@Injectable({ providedIn: 'root' })
export class MyAccountPhotoService extends PhotoServiceBase {
  private readonly vexaService = inject(VexaService);

  async uploadUserPhoto(body: FormData): Promise<string | undefined> {
    const endpoint = `api/auth/update_profile_picture/?${this.vexaService.user?.id}`;
    const patch = this.vexaService.patchLater();
    const url = await this.upload(endpoint, body);
    patch({ profile_picture_url: url });
    return url;
  }

  async uploadDealerPhoto(body: FormData): Promise<string | undefined> {
    const patch = this.vexaService.patchLater();
    const url = await this.upload('api/dealer-profile/update_profile_picture/', body);
    patch({ dealer: { profile_picture_url: url } });
    return url;
  }

  removeUserPhoto(): Observable<unknown> {
    const endpoint = `api/auth/destroy_profile_picture/?${this.vexaService.user?.id}`;
    const patch = this.vexaService.patchLater();
    return this.remove('removingPhotoIsPermanent', endpoint).pipe(
      tap(() => {
        patch({ profile_picture_url: '' });
        this.notificationService.showSuccess('profileUpdated');
      }),
    );
  }

  removeDealerPhoto(): Observable<void> {
    const patch = this.vexaService.patchLater();
    return this.remove('common.areYouSure?', 'api/dealer-profile/destroy_profile_picture/').pipe(
      map(() => {
        patch({ dealer: { profile_picture_url: '' } });
        this.notificationService.showSuccess('myAccount.dealerProfile.photoRemoved');
      }),
    );
  }
}
