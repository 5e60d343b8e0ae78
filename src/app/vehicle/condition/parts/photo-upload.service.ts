import { Injectable, inject, signal } from '@angular/core';
import { textOfError } from '@app/core/session/http/outcome';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { RECORD_CLOSED } from '@app/vehicle/record/api/appraisal.api';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import { PhotosInHandService } from '@app/vehicle/record/api/photos-in-hand.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { type PhotoOwner, withPhoto } from '@app/vehicle/record/model/entry-photos';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Subject, filter, skip, take } from 'rxjs';

/** The uploads of one row of photos, one at a time. Each row provides its own. */
@Injectable()
export class PhotoUploadService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly inHand = inject(PhotosInHandService);
  private readonly photoService = inject(PhotoService);
  private readonly notificationService = inject(NotificationService);

  private readonly running = signal(false);
  readonly isRunning = this.running.asReadonly();

  /**
   * `keep` also gets a photo that arrives after its row has closed, but never another appraisal's. The
   * damage or panel that names its photo is the `owner`: it gets that also when its appraisal was left.
   */
  start(imageType: string, file: FormData, keep: (photo: Photo) => void, owner?: PhotoOwner): void {
    if (this.running()) return;
    const { id } = this.appraisalStore.getAppraisal();
    const again = () => this.start(imageType, file, keep, owner);
    this.running.set(true);
    this.inHand
      .follow(this.photoService.uploadPhoto(id, imageType, file), () => this.onceOpen(id, again))
      .subscribe({
        next: (photo) => {
          this.running.set(false);
          if (this.appraisalStore.isOpen(id)) keep(photo);
          if (!id || !owner) return;
          this.appraisalStore
            .changeEntry(id, owner, (record) => withPhoto(record, owner, photo, nameOf(file)))
            .catch(() => this.notificationService.showError('conditionPhotoNotSaved'));
        },
        error: (error: unknown) => {
          this.running.set(false);
          if (this.appraisalStore.isOpen(id) && error !== RECORD_CLOSED) this.offer(id, again);
          else this.notificationService.showError(textOfError(error, 'conditionPhotoNotSaved'));
        },
      });
  }

  /** The session has ended meanwhile: the photo waits until its appraisal is back on the screen. */
  private onceOpen(id: Appraisal['id'], again: () => void): void {
    this.running.set(false);
    const open$ = this.appraisalStore.appraisalId$.pipe(
      filter((open) => open === id),
      take(1),
    );
    this.inHand.follow(open$, () => this.onceOpen(id, again)).subscribe(again);
  }

  /** Until the appraisal is left: what a phone's camera took for the row is nowhere else. */
  private offer(id: Appraisal['id'], again: () => void): void {
    const closed$ = new Subject<void>();
    const close = () => this.notificationService.closeNotification(notice);
    const tryAgain = () => {
      // The row takes one photo at a time.
      if (this.running()) return;
      close();
      again();
    };
    const notice = this.notificationService.showErrorMessageOnAppraisal(
      'conditionPhotoNotSaved',
      {},
      {
        timeoutInMs: 0,
        showCloseButton: true,
        linkText: 'ui.tryAgain',
        linkHandler: tryAgain,
      },
    );
    addEventListener('online', tryAgain);
    notice.componentRef.onDestroy(() => {
      removeEventListener('online', tryAgain);
      closed$.complete();
    });
    this.inHand.follow(closed$, () => this.onceOpen(id, again)).subscribe();
    this.appraisalStore.appraisalId$.pipe(skip(1), take(1)).subscribe(close);
  }
}

function nameOf(formData: FormData): string | undefined {
  const file = formData.get('file');
  return file instanceof File ? file.name : undefined;
}
