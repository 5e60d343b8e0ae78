import { isUnanswered, logError } from '@app/core/session/http/errors';
import type { Change } from '@app/core/session/http/change-sender';
import { carryOut } from '@app/core/utils/still';
import {
  BehaviorSubject,
  type Observable,
  catchError,
  defer,
  finalize,
  first,
  map,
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
  /** By their names, the owners of those that got no answer. */
  private readonly unheard = new Map<string, OwnerId>();
  /** By their names, the answers to those that are under way. */
  readonly answers = new Map<string, Observable<Photo[]>>();

  /** What was under way when an earlier session ended is `left`: sent again, it isn't there twice. */
  constructor(
    private readonly list: (owner: OwnerId) => Promise<readonly Photo[]>,
    readonly left: Map<string, Observable<Photo[]>>,
  ) {}

  /** `what` names them for the next try. */
  change(
    owner: OwnerId,
    what: string,
    count: number,
    send: () => Observable<Photo[]>,
  ): Change<Photo[]> {
    const before = this.list(owner).then(idsOf).catch(logError);
    const once = `photos ${owner} ${what}`;
    const take = (photos: Photo[]) => {
      this.unheard.delete(once);
      for (const id of idsOf(photos)) this.answered.add(id);
    };
    return {
      once,
      send: () =>
        defer(() => {
          this.sending.next(this.sending.value + 1);
          return before;
        }).pipe(
          switchMap(() => {
            const answer$ = carryOut(this.left.get(once)?.pipe(catchError(send)) ?? send());
            this.left.delete(once);
            this.answers.set(once, answer$);
            return answer$;
          }),
          tap({
            next: take,
            error: (error: unknown) => isUnanswered(error) && this.unheard.set(once, owner),
          }),
          finalize(() => {
            this.answers.delete(once);
            this.sending.next(this.sending.value - 1);
          }),
        ),
      // Whoever doesn't wait for it any longer takes no photo from the others.
      readBack: () =>
        this.sending.pipe(
          first((others) => others === 0),
          switchMap(() => before),
          switchMap(async (known) => {
            if (!known) throw new Error('Nobody knows what was there before');
            return { known, photos: await this.list(owner) };
          }),
          map(({ known, photos }) => {
            const isLost = ({ imageid }: Photo) =>
              !known.has(String(imageid)) && !this.answered.has(String(imageid));
            const lost = photos.filter(isLost);
            if (!lost.length) return null;
            const rivals = [...this.unheard.values()].filter((other) => other === owner);
            // Nobody knows whose they are: a photo that comes twice is better than one that is gone.
            const isUnclear = lost.length < rivals.length;
            const own = lost.slice(0, count);
            take(isUnclear ? lost : own);
            return isUnclear ? null : own;
          }),
        ),
    };
  }
}

const idsOf = (photos: readonly Photo[]) => new Set(photos.map(({ imageid }) => String(imageid)));
