/*
 * Sends photo uploads, changes and deletions to the back end, each tied to a look at whether the
 * appraisal is still open. The base class runs the changes; this class supplies the requests, the
 * photo list and the check through `fetchOpen`, whose rejection keeps the request from being sent.
 * Two subjects tell other parts of the app: deletions are announced when asked for, updates once
 * they are stored.
 */
import { Injectable, inject } from '@angular/core';
import { outlivesUser } from '@app/core/session/http/caller.interceptor';
import { logError } from '@app/core/session/http/errors';
import { TolvanReply, TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { Observable, Subject, defer, map, switchMap, tap } from 'rxjs';
import { ImageType } from '../model/image-type';
import { type Photo, photosOfType } from '../model/photo';
import { AppraisalApi } from './appraisal.api';
import {
  PHOTO_GONE,
  type PhotoChange,
  PhotoGalleryService,
  type PhotoTag,
} from './photo-gallery.service';
import type { OwnerId } from './photos-on-their-way';

/** People turn, name and delete a photo and are gone. */
const AFTER_CLOSING = { keepalive: true };

/** Stores and deletes the photos of appraisals. The appraisal's own list is the caller's. */
@Injectable({ providedIn: 'root' })
export class PhotoService extends PhotoGalleryService {
  /** Each photo at the moment in which somebody asked for its deletion. */
  readonly $photoDeleted = new Subject<Photo>();
  /** Each photo once the back end has its change. */
  readonly photoUpdated$ = new Subject<Photo>();

  private readonly appraisalApi = inject(AppraisalApi);
  private readonly tolvanService = inject(TolvanService);

  getTags(): Observable<PhotoTag[]> {
    return this.tolvanService
      .getRequest<TolvanReply<PhotoTag[]>>('tags')
      .pipe(map(({ data }) => data ?? []));
  }

  uploadPhoto(
    appraisalId: OwnerId,
    imageType: string,
    body: FormData,
    coverImage: 0 | 1 = 0,
    orderId?: number,
  ): Observable<Photo> {
    // The request is handed over as a function, so that the base class decides when it is made, if
    // at all.
    return this.addFile(appraisalId, body, () =>
      this.tolvanService.postRequest(
        'postimage',
        body,
        {
          imagetype: imageType,
          apprid: appraisalId,
          coverimage: coverImage,
          imagesource: 'dealer',
          order_id: orderId,
        },
        outlivesUser(),
      ),
    );
  }

  override addPhotos(
    appraisalId: OwnerId,
    what: string,
    count: number,
    send: () => Observable<Photo[]>,
  ): Observable<Photo[]> {
    // Deferred, so the check runs at each subscription and not when the observable is built. If it
    // rejects, `send` isn't reached. A missing id is asked for as 0.
    const isOpen$ = defer(() => this.appraisalApi.fetchOpen(appraisalId ?? 0));
    return isOpen$.pipe(switchMap(() => super.addPhotos(appraisalId, what, count, send)));
  }

  override updatePhoto(photo: Photo, change: PhotoChange, appraisalId: OwnerId): Observable<Photo> {
    return super.updatePhoto(photo, change, appraisalId).pipe(
      tap({
        // `tap` only listens: the subscriber still gets the photo or the error. `PHOTO_GONE` is
        // compared by identity, so other errors don't mark the appraisal as outdated.
        next: (stored) => this.photoUpdated$.next(stored),
        error: (error) =>
          error === PHOTO_GONE && this.appraisalApi.outdated$.next(appraisalId ?? 0),
      }),
    );
  }

  deletePhoto(photo: Photo, appraisalId: OwnerId): Observable<unknown> {
    // Goes out at the call itself, before the check and the request, and isn't taken back if
    // either fails.
    this.$photoDeleted.next(photo);
    const isOpen$ = this.unlessLeaving(() => this.appraisalApi.fetchOpen(appraisalId ?? 0));
    const path = `removeimage/${photo.imageid}`;
    return this.removePhoto(photo, () =>
      isOpen$.pipe(switchMap(() => this.tolvanService.deleteRequest(path, {}, AFTER_CLOSING))),
    );
  }

  /** Doesn't wait: the photos are gone from the appraisal already. */
  deletePhotos(photos: readonly Photo[], appraisalId: OwnerId): void {
    // Each deletion has its own subscription and error handler, so one that fails doesn't stop the
    // others.
    for (const photo of photos) {
      this.deletePhoto(photo, appraisalId).subscribe({ error: logError });
    }
  }

  /** Takes the photos of one kind out of the given list, too. */
  deletePhotosWithImageType(photos: Photo[], imageType: string, appraisalId: OwnerId): void {
    // Runs backwards because `splice` moves up whatever follows. Going forwards, removing index 0
    // of two neighbours of this kind would put the second at 0 while the loop went on to 1.
    for (let index = photos.length - 1; index >= 0; index--) {
      if (photos[index]?.imageType !== imageType) continue;
      this.deletePhotos(photos.splice(index, 1), appraisalId);
    }
  }

  filterGalleryPhotos(photos: readonly Photo[] | null | undefined): Photo[] {
    return photosOfType(photos, ImageType.APPRAISAL_GALLERY);
  }

  /** Whoever asks is about to change them. */
  protected async fetchPhotos(appraisalId: OwnerId): Promise<readonly Photo[]> {
    return (await this.appraisalApi.fetchOpen(appraisalId ?? 0)).vehicle_images ?? [];
  }

  /**
   * The id goes into the path and the remaining fields become the body.
   */
  protected sendPhoto({ imageid, ...body }: Photo): Observable<Photo | null> {
    return this.tolvanService.putRequest(`updateimage/${imageid}`, body, {}, AFTER_CLOSING);
  }
}
