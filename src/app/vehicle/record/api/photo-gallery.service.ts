import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { pageHidden$ } from '@app/core/platform/page-hidden';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { replyOf } from '@app/core/session/http/outcome';
import { UserScope } from '@app/core/state/user-scope';
import { hasTaken } from '@app/core/utils/changes-since';
import { without } from '@app/core/utils/lists';
import { pick } from 'lodash-es';
import {
  type Observable,
  Subject,
  catchError,
  defaultIfEmpty,
  defer,
  finalize,
  map,
  merge,
  of,
  switchMap,
  takeUntil,
  throwError,
} from 'rxjs';
import { sameId } from '../model/loose';
import { type Photo, withCover } from '../model/photo';
import { PhotosInHandService } from './photos-in-hand.service';
import { type OwnerId, PhotosOnTheirWay } from './photos-on-their-way';

export interface PhotoTag {
  tag_id: number | string;
  /** A text key. */
  name: string;
}

/** The refusal of a change to a photo that somebody has deleted meanwhile. */
export const PHOTO_GONE = { text: 'photoGone' };

/** What a change gives the photo as the back end has it by then. */
export type PhotoChange = (latest: Photo) => Partial<Photo>;

/** The back end of a photo gallery: appraisals and inventory vehicles have one each. */
export abstract class PhotoGalleryService {
  /** Ids of photos whose picture has changed under the same address. */
  readonly cacheClearTrigger$ = new Subject<Photo['imageid']>();

  protected readonly changes = new ChangeQueue(pageHidden$);
  private readonly inHand = inject(PhotosInHandService);
  private readonly sender = inject(ChangeSender);
  private readonly leaving$ = new Subject<void>();
  private onTheirWay = this.startCounting();
  private unanswered: { photo: Photo; change: PhotoChange }[] = [];

  constructor() {
    const userScope = inject(UserScope);
    userScope.onLeave(() => this.leaving$.next());
    // What a former user was still waiting for never comes to its end.
    userScope.onEnd(() => {
      const { left, answers } = this.onTheirWay;
      this.onTheirWay = this.startCounting(new Map([...left, ...answers]));
      this.unanswered = [];
    });
  }

  abstract getTags(): Observable<PhotoTag[]>;
  abstract uploadPhoto(
    ownerId: OwnerId,
    imageType: string,
    body: FormData,
    coverImage?: 0 | 1,
    orderId?: number,
  ): Observable<Photo>;
  abstract deletePhoto(photo: Photo, ownerId?: OwnerId): Observable<unknown>;
  abstract filterGalleryPhotos(photos: readonly Photo[] | null | undefined): Photo[];

  /** As the back end has them at this moment. */
  protected abstract fetchPhotos(ownerId: OwnerId): Promise<readonly Photo[]>;
  protected abstract sendPhoto(photo: Photo, ownerId: OwnerId): Observable<Photo | null>;

  triggerCacheClearByImageId(imageid: Photo['imageid']): void {
    this.cacheClearTrigger$.next(imageid);
  }

  /**
   * The back end takes whole photos: the change is laid over what others have made of this one.
   * Answers with the photo as it is stored then.
   */
  updatePhoto(photo: Photo, change: PhotoChange, ownerId: OwnerId): Observable<Photo> {
    const find = async () =>
      (await this.fetchPhotos(ownerId)).find(({ imageid }) => sameId(imageid, photo.imageid));
    const latest$ = this.unlessLeaving(find);
    let before = photo;
    const asked = { photo, change };
    const send = (latest: Photo | null = photo) => {
      before = latest ?? this.withUnanswered(photo);
      // The turn goes with one update only: kept on the photo, the next one would turn it again.
      const changed: Photo = { ...before, angle: 0, ...change(before) };
      return this.sendPhoto(changed, ownerId).pipe(
        catchError((error: unknown) => throwError(() => (isMissing(error) ? PHOTO_GONE : error))),
        map((reply) => ({ ...changed, angle: 0, ...pick(reply, 'thum_img', 'org_img') })),
      );
    };
    const update$ = defer(async () => {
      this.unanswered = [...this.unanswered, asked];
      return replyOf(
        await this.sender.send<Photo>({
          send: () => this.inTurn(photo, () => latest$.pipe(switchMap(send))),
          readBack: async () => {
            const now = await find();
            const { angle, ...fields } = change(before);
            const isTaken =
              now && hasTaken(now, fields) && (!angle || now.org_img !== before.org_img);
            return isTaken ? now : null;
          },
        }),
      );
    }).pipe(finalize(() => (this.unanswered = without(this.unanswered, [asked]))));
    // Nobody can tell whether a turn had arrived: a second one would turn the photo further.
    return change(photo).angle ? update$ : this.inHand.followChange(update$);
  }

  /** Who closes the page or logs out has no time to read. */
  protected unlessLeaving<T>(read: () => Promise<T>): Observable<T | null> {
    const isOver$ = merge(pageHidden$, this.leaving$);
    return defer(read).pipe(takeUntil(isOver$), defaultIfEmpty(null));
  }

  /** What waits goes out all at once when the user leaves: none of it may undo the others. */
  private withUnanswered(photo: Photo): Photo {
    return this.unanswered
      .filter((asked) => sameId(asked.photo.imageid, photo.imageid))
      .reduce((changed, { change }) => ({ ...changed, ...change(changed) }), photo);
  }

  /** Ends with photos that the back end has, also those whose reply got lost, and makes none twice. */
  addPhotos(
    ownerId: OwnerId,
    what: string,
    count: number,
    send: () => Observable<Photo[]>,
  ): Observable<Photo[]> {
    return defer(async () =>
      replyOf(await this.sender.send(this.onTheirWay.change(ownerId, what, count, send))),
    );
  }

  protected addFile(
    ownerId: OwnerId,
    body: FormData,
    send: () => Observable<Photo>,
  ): Observable<Photo> {
    const photos$ = this.addPhotos(ownerId, signOf(body), 1, () =>
      send().pipe(map((one) => [one])),
    );
    return photos$.pipe(map(([photo]) => photo as Photo));
  }

  /** After a lost reply a second deletion tells: what isn't there any more is deleted. */
  protected removePhoto(photo: Photo, remove: () => Observable<unknown>): Observable<unknown> {
    const send = () =>
      this.inTurn(photo, () =>
        remove().pipe(
          catchError((error: unknown) => (isMissing(error) ? of({}) : throwError(() => error))),
          map((reply) => reply ?? {}),
        ),
      );
    return defer(async () => replyOf(await this.sender.send({ send, readBack: send })));
  }

  /** Each change sends the whole photo: an older one that arrived later would undo the newer. */
  private inTurn<T>({ imageid }: Photo, change: () => Observable<T>): Observable<T> {
    return this.changes.send(change, imageid);
  }

  private startCounting(left: PhotosOnTheirWay['answers'] = new Map()): PhotosOnTheirWay {
    return new PhotosOnTheirWay((owner) => this.fetchPhotos(owner), left);
  }

  /** As the back end has it: others may have chosen another one. */
  async fetchCover(ownerId: OwnerId): Promise<Photo | undefined> {
    return (await this.fetchPhotos(ownerId)).find(({ coverImage }) => coverImage);
  }

  setCoverPhotoForImageId(
    imageid: Photo['imageid'],
    photos: readonly Photo[] | null | undefined,
  ): Photo[] {
    return withCover(photos, imageid);
  }
}

const isMissing = (error: unknown) => error instanceof HttpErrorResponse && error.status === 404;

/** A photo that is sent again is the same file. */
function signOf(body: FormData): string {
  const file = body.get('file');
  return file instanceof File ? `${file.name} ${file.size} ${file.lastModified}` : '';
}
