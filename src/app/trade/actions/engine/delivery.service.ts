import { Injectable, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { isUnanswered, logError } from '@app/core/session/http/errors';
import { UNANSWERED } from '@app/core/session/http/outcome';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { OfferOutcome } from '@app/vehicle/record/model/offer-outcome';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  type MonoTypeOperatorFunction,
  ObservableInput,
  defer,
  firstValueFrom,
  from,
  map,
  retry,
  throwError,
  timer,
} from 'rxjs';
import { isTaken } from './page-actions';

const PAUSE = 1_000;

/** A refreshed offer begins without all that can be read here, but for a dealer's raise. */
type Told = OfferOutcome & Pick<Appraisal, 'advanceBid' | 'advancedBidExpireDate'>;

/** Asked when the reply is lost. */
type Arrival =
  /** What the record says of it: another answer than before tells that it has arrived. */
  | { mark(record: Told): unknown; hasArrived?: undefined }
  /** For what one look at the record doesn't tell; null where nobody can. */
  | { hasArrived: ((latest: () => Promise<Told>) => Promise<boolean>) | null; mark?: undefined };

export type Delivery<Reply> = Arrival & {
  call(): ObservableInput<Reply>;
  /** Null for a success, else why not: an empty text when nobody says. */
  refusalOf(reply: Reply): string | null;
  /** What the user entered: another price goes out also when the last one has arrived. */
  entered?: unknown;
};

/** What leaves the house for an appraisal. */
@Injectable({ providedIn: 'root' })
export class DeliveryService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly changes = inject(ChangeSender);

  /** Null when it has arrived, else why not. `what` names what must not arrive twice. */
  async send<Reply>(
    what: string,
    appraisalId: number,
    {
      call,
      refusalOf,
      mark,
      hasArrived = this.changeOf(appraisalId, mark),
      entered,
    }: Delivery<Reply>,
  ): Promise<string | null> {
    const latest = () => this.appraisalStore.api.fetchLatest(appraisalId);
    // Other systems refuse by an ordinary reply.
    const outcome = await this.changes.send<{ refusal: string | null }>({
      once: `${what} ${appraisalId}`,
      entered,
      send: () => from(call()).pipe(map((reply) => ({ refusal: refusalOf(reply) }))),
      ...(hasArrived && {
        readBack: async () => ((await hasArrived(latest)) ? { refusal: null } : null),
      }),
    });
    if (outcome.kind === 'taken') return outcome.reply.refusal;
    return outcome.kind === 'unknown' ? UNANSWERED : '';
  }

  /** The offer of the trade desk, at this amount. */
  acceptOffer(id: number, amount: number): Promise<string | null> {
    const { api } = this.appraisalStore;
    const isAccepted = async () => isTaken(await api.fetchLatest(id));
    return this.send('acceptOffer', id, {
      call: async () => {
        const reply = await firstValueFrom(
          defer(() => api.acceptOffer(id, amount)).pipe(onceMore()),
        );
        // The desk may refuse a second acceptance after a first whose answer got lost.
        return reply.status === 0 || !(await isAccepted().catch(logError)) ? reply : { status: 0 };
      },
      refusalOf: ({ status, data }) => (status === 0 ? null : data || ''),
      hasArrived: isAccepted,
    });
  }

  private changeOf(id: number, mark: Arrival['mark']): Arrival['hasArrived'] {
    if (!mark || !this.appraisalStore.isOpen(id)) return null;
    const before = mark(this.appraisalStore.getAppraisal()) || null;
    return async (latest) => (mark(await latest()) || null) !== before;
  }
}

/** For what does nothing twice, and leaves a vehicle waiting for good where it isn't done. */
export const onceMore = <T>(): MonoTypeOperatorFunction<T> =>
  retry({
    count: 1,
    delay: (error: unknown) => (isUnanswered(error) ? timer(PAUSE) : throwError(() => error)),
  });
