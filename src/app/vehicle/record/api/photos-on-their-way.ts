import { logError } from '@app/core/session/http/errors';
import type { Change } from '@app/core/session/http/change-sender';
import {
  BehaviorSubject,
  type Observable,
  defer,
  filter,
  finalize,
  firstValueFrom,
  switchMap,
  tap,
} from 'rxjs';
import type { Photo } from '../model/photo';

export type OwnerId = number | string | null | undefined;

/**
 * New photos of one back end. Nothing tells them apart: one whose reply got lost is one that wasn't
 * there before and that nobody was answered with.
 */
export class PhotosOnTheirWay {
  private readonly answered = new Set<string>();
  private readonly sending = new BehaviorSubject(0);

  constructor(private readonly list: (owner: OwnerId) => Promise<readonly Photo[]>) {}

  /** `what` names them for the next try. */
  change(
    owner: OwnerId,
    what: string,
    count: number,
    send: () => Observable<Photo[]>,
  ): Change<Photo[]> {
    const before = this.list(owner).then(idsOf).catch(logError);
    return {
      once: `photos ${owner} ${what}`,
      send: () =>
        defer(() => {
          this.sending.next(this.sending.value + 1);
          return before;
        }).pipe(
          switchMap(send),
          tap((photos) => this.take(photos)),
          finalize(() => this.sending.next(this.sending.value - 1)),
        ),
      readBack: async () => {
        await firstValueFrom(this.sending.pipe(filter((others) => others === 0)));
        const known = await before;
        if (!known) throw new Error('Nobody knows what was there before');
        const photos = await this.list(owner);
        const isLost = ({ imageid }: Photo) =>
          !known.has(String(imageid)) && !this.answered.has(String(imageid));
        const lost = photos.filter(isLost).slice(0, count);
        this.take(lost);
        return lost.length ? lost : null;
      },
    };
  }

  private take(photos: readonly Photo[]): void {
    for (const id of idsOf(photos)) this.answered.add(id);
  }
}

const idsOf = (photos: readonly Photo[]) => new Set(photos.map(({ imageid }) => String(imageid)));
