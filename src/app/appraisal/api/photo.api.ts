import { Injectable, inject } from '@angular/core';
import { logError } from '@app/session/http/errors';
import { TolvanService } from '@app/session/tolvan/tolvan.service';
import { Observable, Subject } from 'rxjs';
import type { Photo } from '../record/photo';

/** Stores and deletes the photo files. The appraisal's own list is the caller's. */
@Injectable({ providedIn: 'root' })
export class PhotoApi {
  /** Each photo at the moment in which somebody asked for its deletion. */
  readonly photoDeleted$ = new Subject<Photo>();

  private readonly tolvanService = inject(TolvanService);

  uploadPhoto(
    appraisalId: number | null | undefined,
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

  deletePhoto(photo: Photo): Observable<unknown> {
    this.photoDeleted$.next(photo);
    return this.tolvanService.deleteRequest(`removeimage/${photo.imageid}`);
  }

  /** Doesn't wait: the photos are gone from the appraisal already. */
  deletePhotos(photos: readonly Photo[]): void {
    for (const photo of photos) this.deletePhoto(photo).subscribe({ error: logError });
  }
}
