import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import { sameStill } from '@app/core/utils/still';
import { urlPath } from '@app/core/utils/urls';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalService } from '@app/vehicle/record/api/appraisal.service';
import type { ImageType } from '@app/vehicle/record/model/image-type';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { EMPTY, Observable, catchError, from, lastValueFrom, mergeMap, tap } from 'rxjs';

const COPIES_AT_A_TIME = 4;

/** Copies photos that live elsewhere into the open appraisal. The back end does the copying. */
@Injectable({ providedIn: 'root' })
export class AppraisalImageUploadService {
  private readonly appraisalService = inject(AppraisalService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);

  /** Never rejects: whoever loses a photo is led to the gallery, which shows the others. */
  async copyImagesToAppraisal(
    urls: readonly string[],
    goToGalleryAfterFirst = false,
    imageSource?: ImageType,
  ): Promise<void> {
    const id = this.appraisalStore.getAppraisal().id;
    if (!id) return;
    // Whoever has gone on to something else stays there.
    const isStillWaiting = sameStill(() => urlPath(this.navService.url));
    let failures = 0;
    const copies$ = from(urls).pipe(
      mergeMap(
        (url, index) =>
          this.copy(id, url, imageSource).pipe(
            tap(() => {
              if (goToGalleryAfterFirst && index === 0 && isStillWaiting())
                this.goBackOrToGallery();
            }),
            catchError((error: unknown) => {
              logError(error);
              failures += 1;
              if (failures === 1 && isStillWaiting()) void this.navService.goToGallery();
              return EMPTY;
            }),
          ),
        COPIES_AT_A_TIME,
      ),
    );
    await lastValueFrom(copies$, { defaultValue: null });
    if (failures) {
      this.notificationService.showError(
        new Translatable('photos.notCopied', { count: String(failures) }),
      );
    }
  }

  private copy(id: number, url: string, imageSource?: ImageType): Observable<unknown> {
    return this.appraisalService.copyImages(id, [url], imageSource ?? '').pipe(
      tap((photos) => {
        if (this.appraisalStore.isOpen(id)) this.appraisalStore.addPhotos(photos);
      }),
    );
  }

  private goBackOrToGallery(): void {
    if (this.navService.hasBackUrlInQueryParams()) this.navService.navigateToBackUrlInQueryParams();
    else void this.navService.goToGallery();
  }
}
