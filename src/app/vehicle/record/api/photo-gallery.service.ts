import { pageHidden$ } from '@app/core/platform/page-hidden';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { Observable, Subject } from 'rxjs';
import { sameId } from '../model/loose';
import type { Photo } from '../model/photo';

export interface PhotoTag {
  tag_id: number | string;
  /** A text key. */
  name: string;
}

/** The back end of a photo gallery: appraisals and inventory vehicles have one each. */
export abstract class PhotoGalleryService {
  /** Ids of photos whose picture has changed under the same address. */
  readonly cacheClearTrigger$ = new Subject<Photo['imageid']>();

  protected readonly changes = new ChangeQueue(pageHidden$);

  abstract getTags(): Observable<PhotoTag[]>;
  abstract uploadPhoto(
    ownerId: number | string | null | undefined,
    imageType: string,
    body: FormData,
    coverImage?: 0 | 1,
    orderId?: number,
  ): Observable<Photo>;
  /** `once` goes with this update alone. */
  abstract updatePhoto(photo: Photo, once?: Partial<Photo>): Observable<Photo>;
  abstract deletePhoto(photo: Photo): Observable<unknown>;
  abstract filterGalleryPhotos(photos: readonly Photo[] | null | undefined): Photo[];

  triggerCacheClearByImageId(imageid: Photo['imageid']): void {
    this.cacheClearTrigger$.next(imageid);
  }

  /** Each change sends the whole photo: an older one that arrived later would undo the newer. */
  protected inTurn<T>({ imageid }: Photo, change: () => Observable<T>): Observable<T> {
    return this.changes.send(change, imageid);
  }

  /** Marks the photos themselves, as every list of them shares them. */
  setCoverPhotoForImageId(
    imageid: Photo['imageid'],
    photos: readonly Photo[] | null | undefined,
  ): Photo[] {
    return (photos ?? []).map((photo) =>
      Object.assign(photo, { coverImage: sameId(photo.imageid, imageid) ? 1 : 0 }),
    );
  }
}
