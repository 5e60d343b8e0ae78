import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { NavService } from '@app/core/navigation/nav.service';
import { PersistedProperty } from '@app/core/platform/persisted-property';
import { logError } from '@app/core/session/http/errors';
import { textOfError } from '@app/core/session/http/outcome';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { urlPath } from '@app/core/utils/urls';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalService } from '@app/vehicle/record/api/appraisal.service';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import { PhotosInHandService } from '@app/vehicle/record/api/photos-in-hand.service';
import type { ImageType } from '@app/vehicle/record/model/image-type';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { countBy } from 'lodash-es';
import { type Observable, firstValueFrom, from, lastValueFrom, mergeMap } from 'rxjs';

const COPIES_AT_A_TIME = 4;
const NOT_COPIED = 'photos.notCopied';

/** Copies photos that live elsewhere into the open appraisal. The back end does the copying. */
@Injectable({ providedIn: 'root' })
export class AppraisalImageUploadService {
  private readonly appraisalService = inject(AppraisalService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly inHand = inject(PhotosInHandService);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly photoService = inject(PhotoService);

  /** Those of the open appraisal, as the gallery shows them. */
  readonly photos$: Observable<Photo[]> = this.appraisalStore.selectObject$(
    ({ appraisal }) => appraisal?.vehicle_images ?? [],
  );
  /** For whoever tries the same once more, also after a reload. */
  @PersistedProperty('photos.lastTry')
  private accessor lastTry: { set: string; left: string[] } | null = null;

  constructor() {
    inject(UserScope).onEnd(() => (this.lastTry = null));
  }

  /**
   * Answers which ones weren't copied: whoever loses a photo is led to the gallery, which shows the
   * others. Tried again right after, the same set sends those alone.
   */
  async copyImagesToAppraisal(
    urls: readonly string[],
    goToGalleryAfterFirst = false,
    imageSource?: ImageType,
  ): Promise<string[]> {
    const batch = this.beginBatch();
    if (!batch.id) return [...urls];
    const set = [batch.id, ...urls].join(' ');
    /** What to say of each one that wasn't copied. */
    const failures = new Map<string, string>();
    const missing = this.lastTry?.set === set ? this.lastTry.left : urls;
    const copies$ = from(missing).pipe(
      mergeMap(async (url, index) => {
        try {
          const navigate = goToGalleryAfterFirst && index === 0;
          const photos = await this.addImagesToAppraisal([url], navigate, imageSource, batch);
          if (!photos.length) failures.set(url, NOT_COPIED);
        } catch (error) {
          logError(error);
          failures.set(url, textOfError(error, NOT_COPIED));
          if (failures.size === 1 && batch.isAwaited()) void this.navService.goToGallery();
        }
      }, COPIES_AT_A_TIME),
    );
    await lastValueFrom(this.inHand.follow(copies$), { defaultValue: null });
    const left = [...failures.keys()];
    this.lastTry = left.length ? { set, left } : null;
    for (const [text, count] of Object.entries(countBy([...failures.values()]))) {
      this.notificationService.showError(new Translatable(text, { count: String(count) }));
    }
    return left;
  }

  /** One request; answers with the photos that it made. */
  async addImagesToAppraisal(
    urls: readonly string[],
    navigate = false,
    imageSource?: ImageType,
    { id, isAwaited } = this.beginBatch(),
  ): Promise<Photo[]> {
    if (!id) return [];
    const copy = () => this.appraisalService.copyImages(id, [...urls], imageSource ?? '');
    const photos = await firstValueFrom(
      this.photoService.addPhotos(id, urls.join(' '), urls.length, copy),
    );
    if (this.appraisalStore.isOpen(id)) this.appraisalStore.addPhotos(photos);
    if (navigate && isAwaited()) this.goBackOrToGallery();
    return photos;
  }

  /** What is open now gets the photos; whoever has gone on to something else stays there. */
  private beginBatch() {
    return {
      id: this.appraisalStore.getAppraisal().id,
      isAwaited: sameStill(() => urlPath(this.navService.url)),
    };
  }

  private goBackOrToGallery(): void {
    if (this.navService.hasBackUrlInQueryParams()) this.navService.navigateToBackUrlInQueryParams();
    else void this.navService.goToGallery();
  }
}
