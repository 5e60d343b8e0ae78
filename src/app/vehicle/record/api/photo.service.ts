import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { TolvanReply, TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { omit } from 'lodash-es';
import { Observable, Subject, map } from 'rxjs';
import { ImageType } from '../model/image-type';
import type { Photo } from '../model/photo';
import { PhotoGalleryService, type PhotoTag } from './photo-gallery.service';

/** Stores and deletes the photos of appraisals. The appraisal's own list is the caller's. */
@Injectable({ providedIn: 'root' })
export class PhotoService extends PhotoGalleryService {
  /** Each photo at the moment in which somebody asked for its deletion. */
  readonly $photoDeleted = new Subject<Photo>();

  private readonly tolvanService = inject(TolvanService);

  getTags(): Observable<PhotoTag[]> {
    return this.tolvanService
      .getRequest<TolvanReply<PhotoTag[]>>('tags')
      .pipe(map(({ data }) => data ?? []));
  }

  uploadPhoto(
    appraisalId: number | string | null | undefined,
    imageType: string,
    body: FormData,
    coverImage: 0 | 1 = 0,
    orderId?: number,
  ): Observable<Photo> {
    return this.tolvanService.postRequest('postimage', body, {
      imagetype: imageType,
      apprid: appraisalId,
      coverimage: coverImage,
      imagesource: 'dealer',
      order_id: orderId,
    });
  }

  updatePhoto(photo: Photo): Observable<Photo> {
    return this.tolvanService.putRequest(`updateimage/${photo.imageid}`, omit(photo, 'imageid'));
  }

  deletePhoto(photo: Photo): Observable<unknown> {
    this.$photoDeleted.next(photo);
    return this.tolvanService.deleteRequest(`removeimage/${photo.imageid}`);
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
}
