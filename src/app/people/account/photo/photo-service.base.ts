import { inject } from '@angular/core';
import { isInvalidImageUrl } from '@app/core/platform/image-url';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { type Outcome, textOfFailure } from '@app/core/session/http/outcome';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Observable, filter, map, switchMap } from 'rxjs';

type Url = string | null | undefined;

interface UploadReply {
  urls?: { small?: string };
}

/** A picture on the back end: where it is changed, and how its present address is read. */
export interface StoredPhoto {
  endpoint: string;
  read: () => Promise<Url>;
}

/** Base of the services that store and remove the pictures of accounts. */
export abstract class PhotoServiceBase {
  private readonly vexaApi = inject(VexaApiService);
  private readonly changes = inject(ChangeSender);
  private readonly confirmService = inject(ConfirmService);
  protected readonly users = inject(UserManagementApiService);
  protected readonly notificationService = inject(NotificationService);

  hasValidImage(url: Url): boolean {
    return !isInvalidImageUrl(url);
  }

  /** `held` is the address before: another one is that of the new picture. */
  protected upload({ endpoint, read }: StoredPhoto, body: FormData, held: Url) {
    return this.changes.send<string | undefined>({
      send: () =>
        this.vexaApi.put<UploadReply>({ endpoint, body }).pipe(map((reply) => reply?.urls?.small)),
      readBack: async () => {
        const url = await read();
        return url === held ? null : url;
      },
    });
  }

  /** Asks at the call; the picture is removed only for a caller that follows the stream. */
  protected remove(title: string, { endpoint, read }: StoredPhoto): Observable<unknown> {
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
      switchMap(() =>
        this.changes.send<unknown>({
          send: () => this.vexaApi.postJson({ endpoint, body: {} }),
          readBack: async () => !(await read()) || null,
        }),
      ),
      filter((outcome) => this.isRemoved(outcome)),
    );
  }

  protected async readUserPhoto(userId: number | null | undefined): Promise<Url> {
    return (await this.users.getUser(Number(userId))).profile.profile_picture_url;
  }

  private isRemoved(outcome: Outcome<unknown>): boolean {
    if (outcome.kind === 'taken') return true;
    const text = textOfFailure(outcome, 'myAccount.uploadPhoto.errorRemovingPhoto');
    this.notificationService.showError(text);
    return false;
  }
}
