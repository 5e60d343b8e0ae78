import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { TolvanReply, TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { Observable, Subject, map, tap } from 'rxjs';
import { ImageType } from '../model/image-type';
import type { Photo } from '../model/photo';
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
  /** The appraisal of a photo that somebody else has deleted. */
  readonly photoGone$ = new Subject<OwnerId>();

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
    return this.addFile(appraisalId, body, () =>
      this.tolvanService.postRequest('postimage', body, {
        imagetype: imageType,
        apprid: appraisalId,
        coverimage: coverImage,
        imagesource: 'dealer',
        order_id: orderId,
      }),
    );
  }

  override updatePhoto(photo: Photo, change: PhotoChange, appraisalId: OwnerId): Observable<Photo> {
    return super.updatePhoto(photo, change, appraisalId).pipe(
      tap({
        next: (stored) => this.photoUpdated$.next(stored),
        error: (error) => error === PHOTO_GONE && this.photoGone$.next(appraisalId),
      }),
    );
  }

  deletePhoto(photo: Photo): Observable<unknown> {
    this.$photoDeleted.next(photo);
    return this.removePhoto(photo, () =>
      this.tolvanService.deleteRequest(`removeimage/${photo.imageid}`, {}, AFTER_CLOSING),
    );
  }

  /** Doesn't wait: the photos are gone from the appraisal already. */
  deletePhotos(photos: readonly Photo[], putBack?: (photo: Photo) => void): void {
    for (const photo of photos) {
      this.deletePhoto(photo).subscribe({
        error: (error: unknown) => {
          logError(error);
          putBack?.(photo);
        },
      });
    }
  }

  /** Takes the photos of one kind out of the given list, too. */
  deletePhotosWithImageType(photos: Photo[], imageType: string): void {
    for (let index = photos.length - 1; index >= 0; index--) {
      if (photos[index]?.imageType === imageType) this.deletePhotos(photos.splice(index, 1));
    }
  }

  filterGalleryPhotos(photos: readonly Photo[] | null | undefined): Photo[] {
    return (photos ?? []).filter(({ imageType }) => imageType === ImageType.APPRAISAL_GALLERY);
  }

  protected async fetchPhotos(appraisalId: OwnerId): Promise<readonly Photo[]> {
    return (await this.appraisalApi.fetchLatest(appraisalId ?? 0)).vehicle_images ?? [];
  }

  protected sendPhoto({ imageid, ...body }: Photo): Observable<Photo | null> {
    return this.tolvanService.putRequest(`updateimage/${imageid}`, body, {}, AFTER_CLOSING);
  }
}
