import { inject } from '@angular/core';
import { isInvalidImageUrl } from '@app/core/platform/image-url';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Observable, filter, firstValueFrom, switchMap, tap } from 'rxjs';

interface UploadReply {
  urls?: { small?: string };
}

/** Base of the services that store and remove the pictures of accounts. */
export abstract class PhotoServiceBase {
  private readonly vexaApi = inject(VexaApiService);
  private readonly confirmService = inject(ConfirmService);
  protected readonly notificationService = inject(NotificationService);

  hasValidImage(url: string | null | undefined): boolean {
    return !isInvalidImageUrl(url);
  }

  protected async upload(endpoint: string, body: FormData): Promise<string | undefined> {
    const reply = await firstValueFrom(this.vexaApi.put<UploadReply>({ endpoint, body }));
    return reply?.urls?.small;
  }

  /** Asks at the call; the picture is removed only for a caller that follows the stream. */
  protected remove(title: string, endpoint: string): Observable<unknown> {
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
    return answer$.pipe(
      filter((isConfirmed) => isConfirmed === true),
      switchMap(() => this.vexaApi.postJson({ endpoint, body: {} })),
      tap({
        error: () => this.notificationService.showError('myAccount.uploadPhoto.errorRemovingPhoto'),
      }),
    );
  }
}
