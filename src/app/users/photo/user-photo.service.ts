/*
 * Uploads and removes users' profile pictures through the API. An upload starts at the call and
 * gives a promise, while a removal is a stream that waits for the answer to a confirmation before
 * it sends its request and reports success.
 */
import { Injectable, inject } from '@angular/core';
import { VexaApiService } from '@app/session/vexa/vexa-api.service';
import { NotificationService } from '@app/shell/notifications/notification.service';
import { isInvalidImageUrl } from '@app/shell/platform/image-url';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { Observable, filter, firstValueFrom, switchMap, tap } from 'rxjs';

interface UploadReply {
  /**
   * Both levels are optional, so a reply without a small picture makes `uploadUserPhoto` resolve
   * to undefined instead of throwing.
   */
  urls?: { small?: string };
}

/** The photos that administrators give to the users of their dealership. */
@Injectable({ providedIn: 'root' })
export class UserPhotoService {
  private readonly vexaApi = inject(VexaApiService);
  private readonly notifications = inject(NotificationService);
  private readonly confirmService = inject(ConfirmService);

  async uploadUserPhoto(body: FormData, userId: number): Promise<string | undefined> {
    const endpoint = `api/user-management/update_profile_picture/${userId}/`;
    // `firstValueFrom` subscribes and so sends the request. A failed request rejects the promise,
    // which leaves the error to the caller.
    const reply = await firstValueFrom(this.vexaApi.put<UploadReply>({ endpoint, body }));
    return reply?.urls?.small;
  }

  /** Asks at the call; the photo is removed only for a caller that follows the stream. */
  removeUserPhoto(userId: number): Observable<unknown> {
    const endpoint = `api/user-management/destroy_profile_picture/${userId}/`;
    const answer$ = this.confirmService.confirmViaModal({
      disableClose: false,
      data: {
        title: 'removingPhotoIsPermanent',
        cancelLabel: 'common.cancel',
        confirmLabel: 'common.remove',
        hasCancelButton: true,
        hasConfirmButton: true,
      },
    });
    // Just an answer of true gets past the filter; closing the dialog in another way, which
    // `disableClose: false` permits, sends nothing. The message comes after `switchMap`, so it
    // waits for the reply, and a failed request skips it and reaches the subscriber as an error.
    return answer$.pipe(
      filter((isConfirmed) => isConfirmed === true),
      switchMap(() => this.vexaApi.postJson({ endpoint, body: {} })),
      tap(() => this.notifications.showSuccess('profileUpdated')),
    );
  }

  hasValidImage(url: string | null | undefined): boolean {
    return !isInvalidImageUrl(url);
  }
}
