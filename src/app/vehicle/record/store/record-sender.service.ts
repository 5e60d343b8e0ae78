import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { difference, pick } from 'lodash-es';
import { type Observable, map } from 'rxjs';
import { AppraisalApi } from '../api/appraisal.api';
import { isSavedStatus } from '../api/replies';
import { safeFieldsOf } from '../api/save-body';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import { PRICES, type PricedRecord, priceRecord } from '../pricing/price-record';
import { createAppraisalPricingObject } from '../pricing/pricing-post';
import { outdatedBy, withoutTables } from '../pricing/tables';
import { AppraisalEvents } from './appraisal-events';
import type { Draft } from './draft';
import { RecordPricingService } from './record-pricing.service';
import {
  type KnownRecord,
  asSent,
  changedFields,
  joinRecords,
  withUndoneChanges,
} from './join-records';
import { isReadOnly } from '../model/rules/access';

export interface SendableAppraisal {
  readonly id: number;
  known: KnownRecord;
  /** Null while it isn't known: the prices stay as they are. Absent: to be asked for. */
  vehicle?: VehicleValuation | null;
  isIneligibleForOffer: boolean;
}

interface SentAppraisal {
  /** As the back end has it now. */
  record: Appraisal;
  vehicle: VehicleValuation | null | undefined;
  /** What it has taken. Nothing, or little, of a record that is closed to changes. */
  fields: readonly string[];
  /** What it had before, with what others had undone put back. Absent when it has taken nothing. */
  replaced?: Appraisal;
  /** What has gone ahead since it began. */
  unheard?: KnownRecord['unheard'];
}

/** The way of every save: read the record, lay the changes over it, price it, send it. */
@Injectable({ providedIn: 'root' })
export class RecordSender {
  private readonly api = inject(AppraisalApi);
  private readonly events = inject(AppraisalEvents);
  private readonly pricing = inject(RecordPricingService);
  private readonly userScope = inject(UserScope);
  private readonly vexaService = inject(VexaService);

  /** Of `fields` the record has nothing when this fails. */
  async send(
    { id, known, vehicle: held, isIneligibleForOffer }: SendableAppraisal,
    mine: Appraisal,
    fields: Partial<Appraisal>,
    force: boolean,
  ): Promise<SentAppraisal> {
    const isSameUser = sameStill(() => this.userScope.current);
    const before = known.unheard;
    const latest = await this.api.fetchLatest(id);
    const vehicle = await this.pricing.tablesNow(latest, known.stored, held);
    const theirs = await this.pricing.withoutTables(latest, vehicle);
    // To put back what was undone is no new change: two pages would undo each other's for ever.
    const replaced = withUndoneChanges(known, theirs);
    const joined = { ...joinRecords(known, mine, replaced), ...fields };
    const priced = await this.pricing.price(joined, vehicle);
    // Whoever left meanwhile has sent the changes ahead.
    if (!isSameUser()) return { record: theirs, vehicle, fields: Object.keys(mine) };
    const sent = priced?.appraisal ?? joined;
    // What others have changed, too, can't be told from theirs.
    const own = changedFields(mine, known.shown).filter((field) =>
      isEqualDeep(mine[field], joined[field]),
    );
    const unheard = noteUnheard(known, mine, priced?.vehicle, own);
    const saved = await this.api.invalidateAndSaveAppraisal(sent, force, theirs);
    const { appraisal, status } = saved;
    if (status === null) return { record: theirs, vehicle, fields: [] };
    if (!isSavedStatus(status)) {
      throw new Error(`The back end refused the appraisal with status ${status}`);
    }
    const profile = this.vexaService.user?.profile;
    const hasPricing = priced && this.api.canSavePricing(appraisal, force, profile);
    const pricing = hasPricing && this.savePricing(priced, isIneligibleForOffer);
    void Promise.resolve(pricing).then(() => this.events.saved$.next(id));
    return {
      record: appraisal,
      vehicle: priced?.vehicle ?? vehicle,
      fields: saved.fields,
      replaced,
      unheard: difference(known.unheard, before ?? [], [unheard]),
    };
  }

  /**
   * For a page that the browser may end at any moment: only the changed fields go, with the prices that
   * follow from them. Answers what has arrived.
   */
  sendAhead(
    { appraisal, vehicle, known }: Draft,
    changed: readonly (keyof Appraisal)[],
  ): Observable<Partial<Appraisal>> {
    const profile = this.vexaService.user?.profile;
    const record = vehicle ? priceRecord(appraisal, vehicle, profile).appraisal : appraisal;
    const fields = pick(record, [...changed, ...outdatedBy(changed), ...PRICES]);
    const body = isReadOnly(appraisal, profile) ? safeFieldsOf(fields) : fields;
    const sent = changed.filter((field) => field in body);
    const unheard = noteUnheard(known, appraisal, vehicle, sent);
    const reply$ = this.api.patchAppraisal(appraisal.id ?? 0, body, { keepalive: true });
    return reply$.pipe(map(() => unheard));
  }

  async savePricing(
    { appraisal, pricing, tradeDeskAdjustment }: PricedRecord,
    isIneligibleForOffer: boolean,
  ): Promise<void> {
    const profile = this.vexaService.user?.profile;
    const post = { ...pricing, appraisal, profile, isIneligibleForOffer, tradeDeskAdjustment };
    try {
      await this.api.savePricing(appraisal, createAppraisalPricingObject(post));
    } catch {
      console.error('Failed to save pricing');
    }
  }
}

/** As the record will be read, until the answer comes. */
function noteUnheard(
  known: KnownRecord,
  mine: Appraisal,
  vehicle: VehicleValuation | null | undefined,
  fields: readonly string[],
): Partial<Appraisal> {
  const sent = asSent(pick(vehicle ? withoutTables(mine, vehicle) : mine, fields));
  known.unheard = [...(known.unheard ?? []), sent];
  return sent;
}
