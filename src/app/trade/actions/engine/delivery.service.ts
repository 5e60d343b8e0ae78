import { Injectable, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { UNANSWERED } from '@app/core/session/http/outcome';
import type { OfferOutcome } from '@app/vehicle/record/model/offer-outcome';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ObservableInput, from, map } from 'rxjs';

export interface Delivery<Reply> {
  call(): ObservableInput<Reply>;
  /** Null for a success, else why not: an empty text when nobody says. */
  refusalOf(reply: Reply): string | null;
  /**
   * What the record says of it, read again when the reply is lost: another answer than before tells that
   * it has arrived. Only fields without which a refreshed offer begins can say so.
   */
  mark?(record: OfferOutcome): unknown;
  /** For what the record doesn't tell. Without either, nobody can. */
  hasArrived?(): Promise<boolean>;
  /** What the user entered: another price goes out also when the last one has arrived. */
  entered?: unknown;
}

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
    // Other systems refuse by an ordinary reply.
    const outcome = await this.changes.send<{ refusal: string | null }>({
      once: `${what} ${appraisalId}`,
      entered,
      send: () => from(call()).pipe(map((reply) => ({ refusal: refusalOf(reply) }))),
      readBack: hasArrived && (async () => ((await hasArrived()) ? { refusal: null } : null)),
    });
    if (outcome.kind === 'taken') return outcome.reply.refusal;
    return outcome.kind === 'unknown' ? UNANSWERED : '';
  }

  private changeOf(id: number, mark: Delivery<unknown>['mark']): Delivery<unknown>['hasArrived'] {
    if (!mark || !this.appraisalStore.isOpen(id)) return undefined;
    const before = mark(this.appraisalStore.getAppraisal()) || null;
    return async () => (mark(await this.appraisalStore.api.fetchLatest(id)) || null) !== before;
  }
}
