import { Injectable, inject, signal } from '@angular/core';
import { textOfError } from '@app/core/session/http/outcome';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { RECORD_CLOSED } from '@app/vehicle/record/api/appraisal.api';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { skip, take } from 'rxjs';

interface PhotoOwner {
  entry: object;
  withPhoto: (record: Appraisal, photo: Photo) => Partial<Appraisal>;
}

/** The uploads of one row of photos, one at a time. Each row provides its own. */
@Injectable()
export class PhotoUploadService {
  private readonly appraisalStore = inject(AppraisalStore);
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
    this.running.set(true);
    this.photoService.uploadPhoto(id, imageType, file).subscribe({
      next: (photo) => {
        this.running.set(false);
        if (this.appraisalStore.isOpen(id)) return keep(photo);
        if (!id || !owner) return;
        this.appraisalStore
          .changeLeftEntry(id, owner.entry, (record) => owner.withPhoto(record, photo))
          .catch(() => this.notificationService.showError('conditionPhotoNotSaved'));
      },
      error: (error: unknown) => {
        this.running.set(false);
        if (this.appraisalStore.isOpen(id) && error !== RECORD_CLOSED)
          this.offerAgain(() => this.start(imageType, file, keep, owner));
        else this.notificationService.showError(textOfError(error, 'conditionPhotoNotSaved'));
      },
    });
  }

  /** Until the appraisal is left: what a phone's camera took for the row is nowhere else. */
  private offerAgain(retry: () => void): void {
    const close = () => this.notificationService.closeNotification(notice);
    const tryAgain = () => {
      // The row takes one photo at a time.
      if (this.running()) return;
      close();
      retry();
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
    notice.componentRef.onDestroy(() => removeEventListener('online', tryAgain));
    this.appraisalStore.appraisalId$.pipe(skip(1), take(1)).subscribe(close);
  }
}
