/*
 * Uploads and removes the pictures of the user and the dealership, and keeps the session's data in
 * step. Each public method picks an endpoint and passes it to a shared private one; once the
 * server has answered, it patches the session. Uploads are promises and start at the call, while
 * removals are streams that first ask for confirmation.
 */
import { Injectable, inject } from '@angular/core';
import { VexaApiService } from '@app/session/vexa/vexa-api.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { NotificationService } from '@app/shell/notifications/notification.service';
import { isInvalidImageUrl } from '@app/shell/platform/image-url';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { Observable, filter, firstValueFrom, map, switchMap, tap } from 'rxjs';

/**
 * Both levels are optional, so an upload can succeed without giving an address.
 */
interface UploadReply {
  urls?: { small?: string };
}

/** The pictures of the logged-in user and of the dealership; all avatars follow at once. */
@Injectable({ providedIn: 'root' })
export class MyAccountPhotoService {
  private readonly vexa = inject(VexaService);
  private readonly vexaApi = inject(VexaApiService);
  private readonly confirmService = inject(ConfirmService);
  private readonly notifications = inject(NotificationService);

  async uploadUserPhoto(body: FormData): Promise<string | undefined> {
    const endpoint = `api/auth/update_profile_picture/?${this.vexa.user?.id}`;
    // The profile is patched after the reply; a failed upload rejects here and leaves the old
    // picture in place.
    const url = await this.upload(endpoint, body);
    this.vexa.patchProfile({ profile_picture_url: url });
    return url;
  }

  async uploadDealerPhoto(body: FormData): Promise<string | undefined> {
    const url = await this.upload('api/dealer-profile/update_profile_picture/', body);
    this.vexa.patchDealer({ profile_picture_url: url });
    return url;
  }

  /** Asks at the call; the picture is removed only for a caller that follows the stream. */
  removeUserPhoto(): Observable<unknown> {
    const endpoint = `api/auth/destroy_profile_picture/?${this.vexa.user?.id}`;
    return this.remove('removingPhotoIsPermanent', endpoint).pipe(
      tap(() => {
        // Runs after the server's reply, so a declined or failed removal neither clears the
        // picture nor shows the message.
        this.vexa.patchProfile({ profile_picture_url: '' });
        this.notifications.showSuccess('profileUpdated');
      }),
    );
  }

  removeDealerPhoto(): Observable<void> {
    return this.remove('common.areYouSure?', 'api/dealer-profile/destroy_profile_picture/').pipe(
      map(() => {
        this.vexa.setDealerPhotoUrl('');
        this.notifications.showSuccess('myAccount.dealerProfile.photoRemoved');
      }),
    );
  }

  hasValidImage(url: string | null | undefined): boolean {
    return !isInvalidImageUrl(url);
  }

  private async upload(endpoint: string, body: FormData): Promise<string | undefined> {
    // Rejects if the request fails or its stream ends without a value.
    const reply = await firstValueFrom(this.vexaApi.put<UploadReply>({ endpoint, body }));
    return reply?.urls?.small;
  }

  private remove(title: string, endpoint: string): Observable<unknown> {
    const answer$ = this.confirmService.confirmViaModal({
      disableClose: false,
      data: {
        title,
        cancelLabel: 'common.cancel',
        confirmLabel: 'common.remove',
        hasCancelButton: true,
        hasConfirmButton: true,
      },
    });
    // Any answer but true stops here: no request goes out and the callers' own steps don't run. A
    // stream subscribed to twice can send the request twice.
    return answer$.pipe(
      filter((isConfirmed) => isConfirmed === true),
      switchMap(() => this.vexaApi.postJson({ endpoint, body: {} })),
    );
  }
}
