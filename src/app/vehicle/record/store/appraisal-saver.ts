import { Injectable, inject } from '@angular/core';
import { pageReturned$ } from '@app/core/platform/page-hidden';
import { logAndReject, logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { SessionState } from '@app/core/state/session-state';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope } from '@app/core/state/user-scope';
import { deepClone, isEqualDeep } from '@app/core/utils/records';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { TypedFieldBase } from '@app/ui/inputs/typed-field.base';
import type { NotificationHandle } from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { difference, intersection, noop, omit, pick, union } from 'lodash-es';
import { filter, fromEvent } from 'rxjs';
import { isReadingPriced } from '../api/amounts.service';
import { AppraisalApi } from '../api/appraisal.api';
import type { Appraisal } from '../model/appraisal';
import { sameGid } from '../model/loose';
import type { VehicleValuation } from '../model/vehicle';
import { RecordPricingService } from './record-pricing.service';
import {
  type Draft,
  type KeptChange,
  type SaveOptions,
  createDraft,
  fromKeptChange,
  hasOtherPrices,
  toKeptChange,
} from './draft';
import {
  AGREED,
  type KnownRecord,
  asSent,
  changedFields,
  joinRecords,
  keepKeys,
  valuesOf,
  withSave,
  withUndoneChanges,
} from './join-records';
import { RecordSender, type SendableAppraisal } from './record-sender.service';
import { isReadOnly } from '../model/rules/access';

/** Where the open appraisal is changed. */
export interface AppraisalScreen {
  /** The record comes in a copy that nobody changes. */
  read(): Pick<SendableAppraisal, 'vehicle' | 'isIneligibleForOffer'> & {
    appraisal: Appraisal | null;
    hasError: boolean;
  };
  show(appraisal: Appraisal, vehicle: VehicleValuation | null): void;
  stamp(updated: Appraisal['updated']): void;
  tell(progress: { isSaving: boolean; isNotSavedYet: boolean }): void;
}

const UNSENT = 'appraisals';
const TYPING_PAUSE = 500;
const SECOND_LOOK = 2500;
const RETRY_PAUSE = 5000;
const LONGEST_PAUSE = 300_000;
/** The trims of the guidebooks and what history reports say: no user's changes. */
const FOUND_BY_PAGE: readonly string[] = ['guidebookChoices', 'carfax_icon', 'autocheck_status'];

/**
 * Saves the open appraisal, and those that were left before their changes were saved.
 *
 * | changes   | are                     | and move on                                                |
 * | --------- | ----------------------- | ---------------------------------------------------------- |
 * | `none`    | all with the back end   | with an edit: `waiting`                                    |
 * | `waiting` | new                     | half a second after the last edit, with `flush`, or when   |
 * |           |                         | the appraisal is left: into a save                         |
 * | `kept`    | back from a failed save | with an edit, with `flush`, when the connection is back,   |
 * |           |                         | or after a pause: into the next save                       |
 *
 * Every save goes the one way of `RecordSender`. The saves of one appraisal follow one another.
 */
@Injectable({ providedIn: 'root' })
export class AppraisalSaver {
  private readonly api = inject(AppraisalApi);
  private readonly pricing = inject(RecordPricingService);
  private readonly sender = inject(RecordSender);
  private readonly vexaService = inject(VexaService);
  private readonly notificationService = inject(NotificationService);
  private readonly unsentChanges = inject(UnsentChanges);

  private readonly drafts = new Map<number, Draft>();
  /** Of each record that was open, as the back end had it last. */
  private readonly prices = new Map<number, Appraisal['trade']>();
  private open: Draft | null = null;
  /** The notice that what has failed is sent again. */
  private promise: NotificationHandle | null = null;
  private screen!: AppraisalScreen;

  constructor() {
    const userScope = inject(UserScope);
    userScope.onLeave(() => this.sendAhead());
    userScope.onEnd(() => this.endScope());
    const { isSwitching } = inject(SessionState);
    inject(LeavingService).join({
      isPending: () => isSwitching() && this.unsaved().length > 0,
      isSaving: () => this.unsaved().some(({ changes }) => changes !== 'kept'),
      forget: () => this.notificationService.closeNotification(this.promise),
    });
  }

  connect(screen: AppraisalScreen): void {
    this.screen = screen;
  }

  /** From the first login on. */
  init(): void {
    const isHidden = () => document.visibilityState === 'hidden';
    // Fields have handed over by now what stood in them.
    fromEvent(document, 'visibilitychange')
      .pipe(filter(isHidden))
      .subscribe(() => this.sendAhead());
    pageReturned$.subscribe(() => void this.lookAgain());
    fromEvent(window, 'online').subscribe(() => this.retry());
    this.vexaService.onLogin$.subscribe(() => this.takeUp());
  }

  /** Hears of every change on the screen, also that another appraisal has taken its place. */
  follow(): void {
    const { appraisal, vehicle, isIneligibleForOffer, hasError } = this.screen.read();
    const former = this.open;
    // What was kept for a page that couldn't be loaded is saved as if that had been left.
    const isMissing = hasError && !vehicle;
    this.open = appraisal?.id && !isMissing ? this.draftOf(appraisal) : null;
    if (former && former === this.open) this.saveBeforeLock(former, appraisal);
    if (this.open) Object.assign(this.open, { appraisal, vehicle, isIneligibleForOffer });
    if (former === this.open) return;
    if (former) this.leave(former);
    this.tell();
  }

  /**
   * Takes in a record that was read to be opened. Answers it with the changes that couldn't be saved
   * laid over it, and what to call once the sections have completed it.
   */
  begin(record: Appraisal): { appraisal: Appraisal; complete: () => void } {
    const former = this.drafts.get(Number(record.id));
    // What the screen completed by itself is no change: to look again saves nothing.
    const changed = former && isUnsaved(former) ? former : null;
    const appraisal = changed
      ? joinRecords(changed.known, changed.appraisal, record)
      : withUndoneChanges(former?.known ?? { stored: record, shown: record }, record);
    const unsaved = changed
      ? changedFields(changed.appraisal, changed.known.shown)
      : changedFields(appraisal, record);
    clearTimeout(former?.timer);
    const draft: Draft = {
      ...createDraft(deepClone(record)),
      appraisal,
      changes: unsaved.length > 0 ? 'kept' : 'none',
      failures: former?.failures ?? 0,
    };
    this.drafts.set(draft.id, draft);
    // The tables of its vehicle are kept for the whole session, and a consultant may have changed them.
    const hasOtherPrice = this.prices.has(draft.id) && this.prices.get(draft.id) !== record.trade;
    if (hasOtherPrice) this.api.invalidateVehicle(record.gid);
    this.prices.set(draft.id, record.trade);
    if (former && former === this.open) this.open = draft;
    const complete = () => {
      if (draft !== this.open || draft.changes === 'waiting') return;
      draft.known.shown = { ...draft.appraisal, ...valuesOf(record, unsaved) };
      if (unsaved.length > 0) this.saveSoon(former?.options);
    };
    return { appraisal, complete };
  }

  /** Of a burst the last call's options count. Only `force` stays: a value would be lost without. */
  saveSoon(options: SaveOptions = {}): void {
    this.follow();
    if (!this.open) return;
    if (this.open.changes === 'none') {
      const draft = this.open;
      // A page that is closed before its save can't ask any more what others have changed.
      draft.lastSave = draft.lastSave.then(() => this.readAnew(draft)).catch(noop);
    }
    this.open.options = { ...options, force: options.force || this.open.options.force };
    this.wait(this.open, 'waiting', TYPING_PAUSE);
  }

  /** Saves what waits for it. Rejects when that fails, which the user has been told of. */
  async flush(draft = this.open): Promise<void> {
    await draft?.lastSave;
    if (!draft || draft.changes === 'none') return void (await draft?.lastSave);
    // Until a save succeeds, the page says that there is something left to save.
    const isNews = draft.changes === 'waiting' && draft.failures === 0;
    try {
      await this.saveDraft(draft, draft.options);
    } catch (error) {
      if (isNews) this.promise = this.notificationService.showError('appraisal.changesNotSaved');
      throw error;
    }
  }

  /** For changes that are kept and tried again by themselves. */
  private trySave(draft: Draft): Promise<void> {
    return this.flush(draft).catch(noop);
  }

  /** Saves the open appraisal now. When that fails, nothing of `fields` remains. */
  async save(options: SaveOptions, fields?: Partial<Appraisal>): Promise<Appraisal> {
    this.follow();
    if (!this.open) return Promise.reject('appraisal.id is required');
    return this.saveDraft(this.open, options, fields);
  }

  /** The back end has only just made the open appraisal: all that the screen holds is new to it. */
  expectAll(): void {
    if (this.open) this.open.known = { stored: {}, shown: {} };
  }

  /** For what arrives when its appraisal has been left. */
  change(id: number, fields: Partial<Appraisal>, vehicle: VehicleValuation): Promise<void> {
    const draft = this.draftOf({ id });
    Object.assign(draft, { appraisal: { ...draft.appraisal, ...fields }, vehicle });
    draft.changes = 'waiting';
    return this.trySave(draft);
  }

  /** The same for a damage or panel of the record, which `change` knows by the `entry` it was then. */
  async changeEntry(
    id: number,
    entry: object,
    change: (record: Appraisal) => Partial<Appraisal>,
  ): Promise<void> {
    const record = this.drafts.has(id)
      ? { id }
      : await this.pricing.withoutTables(await this.api.fetchLatest(id));
    // It may have been opened again meanwhile.
    const draft = this.draftOf(record);
    const { defect_list, damagePanels, repairedPanels } = draft.appraisal;
    for (const list of [defect_list, damagePanels, repairedPanels]) keepKeys([entry], list);
    const appraisal = { ...draft.appraisal, ...change(draft.appraisal) };
    if (draft === this.open) {
      this.screen.show(appraisal, draft.vehicle ?? null);
      return this.saveSoon();
    }
    Object.assign(draft, { appraisal, changes: 'waiting' });
    await this.trySave(draft);
  }

  /** Brings screen and back end into line. Rejects when changes can't be saved, or the record not be read. */
  async catchUp(): Promise<void> {
    this.follow();
    const draft = this.open;
    // One may begin while another is waited for.
    do await draft?.lastSave;
    while (draft?.saves);
    if (!draft) return;
    // A save reads the record first.
    if (draft.changes !== 'none') return void (await this.saveDraft(draft, draft.options));
    const reading = this.readAnew(draft);
    draft.lastSave = reading.catch(() => undefined);
    await reading;
    if (isUnsaved(draft)) await this.saveDraft(draft, draft.options);
  }

  /** Ends the saves of an appraisal that is about to be read. */
  async settle(id: number): Promise<void> {
    const draft = this.drafts.get(Number(id));
    if (draft) await this.trySave(draft);
  }

  /** Do lists show other prices of the open appraisal than its page? */
  isOutOfSync(): boolean {
    return !!this.open && hasOtherPrices(this.open);
  }

  /** The page closes the record to changes: what was typed before goes without that. */
  private saveBeforeLock(draft: Draft, next: Appraisal | null): void {
    const profile = this.vexaService.user?.profile;
    if (draft.changes === 'none' || !isReadOnly(next, profile)) return;
    if (isReadOnly(draft.appraisal, profile)) return;
    draft.beforeLock = draft.appraisal;
    void this.trySave(draft);
  }

  private saveDraft(
    draft: Draft,
    options: SaveOptions,
    fields: Partial<Appraisal> = {},
  ): Promise<Appraisal> {
    const all = { ...options, force: options.force || draft.options.force };
    clearTimeout(draft.timer);
    Object.assign(draft, { changes: 'none', options: {}, saves: draft.saves + 1 });
    this.tell();
    const saving = draft.lastSave
      .then(() => this.send(draft, all, fields))
      .then(
        (appraisal) => {
          draft.failures = 0;
          if (draft.changes === 'none') this.lookSoon(draft);
          return appraisal;
        },
        (error: unknown) => {
          this.keep(draft, all);
          return logAndReject({ error, message: 'Failure in appraisalStore.saveAppraisal' });
        },
      )
      .finally(() => {
        draft.saves--;
        this.forgetIfDone(draft);
        this.tell();
      });
    draft.lastSave = saving.catch(() => undefined);
    return saving;
  }

  private async send(
    draft: Draft,
    { force = false, fetchUpdatesAfterSave = false }: SaveOptions,
    fields: Partial<Appraisal>,
  ): Promise<Appraisal> {
    const mine = draft.beforeLock ?? draft.appraisal;
    const held = draft.vehicle;
    draft.beforeLock = null;
    const { stored, shown } = draft.known;
    // On a closed record nobody but the page itself changes anything.
    const mayChange = !isReadOnly(stored, this.vexaService.user?.profile);
    const changed = mayChange ? changedFields(mine, shown) : [];
    const begun = Date.now();
    const saved = await this.sender.send(draft, mine, fields, force);
    const took = (Date.now() - begun) / 1000;
    const record = await this.pricing.withoutTables(saved.record, saved.vehicle);
    // An amount that was typed stays so through a trim whose table has the same.
    const sent = await this.pricing.withoutTables(mine, saved.vehicle);
    // What wasn't taken differs from `mine` in the record, as if others had changed it: that is shown.
    const known = {
      unheard: saved.unheard,
      stored: { ...sent, vehicle_images: stored.vehicle_images },
      shown: { ...mine, vehicle_images: shown.vehicle_images },
    };
    this.take(draft, known, record, saved.vehicle, held);
    if (difference(changed, saved.fields, FOUND_BY_PAGE).length > 0) {
      this.notificationService.showError('appraisal.changesNotTaken');
    } else this.tellAgreed(changed, mine, record);
    const { replaced } = saved;
    // Other systems take their steps after what an action writes: none of them undoes anything.
    if (Object.keys(fields).length > 0) draft.known = { ...draft.known, lastSaves: [] };
    else if (replaced) {
      draft.known = withSave(draft.known, { stored: asSent(record), replaced, took });
    }
    if (fetchUpdatesAfterSave) await this.refresh(draft);
    return draft.appraisal;
  }

  /**
   * The record as the back end has it now; what was changed on the screen since stays. So do the tables,
   * unless others than those `held` before have come: a consultant may have changed them by chat.
   */
  private take(
    draft: Draft,
    known: KnownRecord,
    latest: Appraisal,
    tables: Draft['vehicle'],
    held: Draft['vehicle'],
  ): void {
    this.prices.set(draft.id, latest.trade);
    if (this.drafts.get(draft.id) !== draft) return;
    // An amount that is being typed counts against the one that stood there before.
    const unseen = TypedFieldBase.isTyping() && valuesOf(known.stored, AGREED);
    const record = { ...latest, ...unseen };
    const now = draft.appraisal;
    const unsaved = changedFields(now, known.shown);
    const joined = joinRecords(known, now, record);
    const isNew = tables !== held && sameGid(tables?.guid, joined.gid);
    const vehicle = isNew ? tables : draft.vehicle;
    const isSame = isEqualDeep(omit(joined, 'updated'), omit(now, 'updated'));
    if (draft !== this.open) Object.assign(draft, { appraisal: joined, vehicle });
    else if (isSame && vehicle === draft.vehicle) this.screen.stamp(record.updated);
    else this.screen.show(joined, vehicle ?? null);
    draft.known = {
      lastSaves: draft.known.lastSaves,
      unheard: known.unheard,
      stored: asSent(record),
      shown: { ...draft.appraisal, ...valuesOf(record, [...unsaved, 'vehicle_images']) },
    };
  }

  private tellAgreed(changed: readonly string[], mine: Appraisal, record: Appraisal): void {
    if (intersection(changed, AGREED, changedFields(mine, record)).length > 0) {
      this.notificationService.showError('appraisal.agreedMeanwhile');
    }
  }

  private refresh(draft: Draft): Promise<void> {
    return this.readAnew(draft).catch(logError);
  }

  private async readAnew(draft: Draft): Promise<void> {
    const { known, vehicle: held } = draft;
    const latest = await this.api.fetchLatest(draft.id);
    // The save tells the user that somebody has closed the record.
    const isClosed = isReadOnly(latest, this.vexaService.user?.profile);
    if (isClosed && draft.changes !== 'none') return;
    const vehicle = held && (await this.pricing.vehicleOf(latest, held));
    const theirs = await this.pricing.withoutTables(latest, vehicle);
    const record = withUndoneChanges(known, theirs);
    const mine = draft.appraisal;
    // What went ahead while it was read.
    const arrived = changedFields(draft.known.stored, known.stored);
    const sent = pick(draft.known.stored, arrived);
    this.take(draft, known, { ...record, trade: known.stored.trade }, vehicle, held);
    draft.known = withSent(draft.known, sent);
    this.tellAgreed(changedFields(mine, known.shown), mine, draft.appraisal);
    const { trade } = latest;
    if (trade !== known.stored.trade) {
      // The tables of another price take longer to come.
      const priced = { ...draft.appraisal, trade };
      const tables = await this.pricing.tablesNow(priced, known.stored, vehicle);
      this.take(draft, draft.known, { ...draft.known.stored, trade }, tables, vehicle);
    }
    draft.known.isCurrent = draft.changes !== 'none';
    const isUndone = changedFields(record, theirs).length > 0;
    if (isUndone && draft.changes === 'none') this.wait(draft, 'waiting', 0);
  }

  /**
   * Somebody else's save of the same moment may have undone this one, also once it was left, or this one
   * his: then the screen sees at the last look what he has put back.
   */
  private lookSoon(draft: Draft, isLast = false): void {
    clearTimeout(draft.timer);
    draft.timer = setTimeout(() => {
      if (isUnsaved(draft)) return;
      draft.lastSave = this.refresh(draft).finally(() => {
        if (isUnsaved(draft)) return;
        // Whatever others change from now on, they change on purpose.
        draft.known.lastSaves = [];
        if (draft === this.open && !isLast) this.lookSoon(draft, true);
        this.forgetIfDone(draft);
      });
    }, SECOND_LOOK);
  }

  /** Whoever comes back to the page sees what others have changed. */
  private async lookAgain(): Promise<void> {
    // The page is still the same: it knows what it has to save.
    this.unsentChanges.take(UNSENT);
    const draft = this.open;
    if (!draft || draft.saves > 0 || !this.vexaService.isAuthenticated()) return;
    if (draft.changes === 'none') draft.lastSave = this.refresh(draft);
    else await this.trySave(draft);
  }

  private sendAhead(): void {
    const unsaved = this.unsaved();
    // The price that goes ahead lacks what nobody could tell so quickly: the next start asks for it.
    const unsure = unsaved.filter(
      ({ appraisal, known }) => !known.isCurrent || !isReadingPriced(appraisal),
    );
    const kept = unsure.map(({ id }): KeptChange => ({ id, before: {}, after: {} }));
    if (kept.length > 0) this.unsentChanges.keep(UNSENT, kept);
    for (const draft of unsaved) {
      const fields = fieldsToSend(draft);
      if (fields.length === 0) continue;
      // Together with a save, nobody knows which of them came last.
      const isAlone = draft.saves === 0;
      this.sender.sendAhead(draft, fields).subscribe({
        next: (sent) => {
          if (!isAlone || draft.saves > 0) return;
          // What was just taken back would look undone by somebody else.
          draft.known = withSent({ ...draft.known, lastSaves: [] }, sent);
        },
        error: logError,
      });
    }
  }

  private unsaved(): Draft[] {
    return [...this.drafts.values()].filter(isUnsaved);
  }

  private retry(): void {
    for (const draft of this.drafts.values()) {
      if (draft.changes === 'kept') void this.trySave(draft);
    }
  }

  private keep(draft: Draft, options: SaveOptions): void {
    if (this.drafts.get(draft.id) !== draft) return;
    if (fieldsToSend(draft).length === 0 && !hasOtherPrices(draft)) return;
    draft.options = { ...options, ...draft.options };
    const pause = Math.min(RETRY_PAUSE * 2 ** draft.failures++, LONGEST_PAUSE);
    if (draft.changes === 'none') this.wait(draft, 'kept', pause);
  }

  private wait(draft: Draft, changes: 'waiting' | 'kept', pause: number): void {
    clearTimeout(draft.timer);
    draft.changes = changes;
    draft.timer = setTimeout(() => void this.trySave(draft), pause);
  }

  /** After a session that ended by itself, the same user's changes are saved at the next login. */
  private endScope(): void {
    if (this.vexaService.isAuthenticated()) this.sendAhead();
    else {
      const options = { outlastsColleagues: true };
      this.unsentChanges.keep(UNSENT, this.unsaved().map(toKeptChange), options);
    }
    for (const draft of this.drafts.values()) {
      clearTimeout(draft.timer);
      draft.changes = 'none';
    }
    this.drafts.clear();
    this.prices.clear();
    this.open = null;
  }

  private takeUp(): void {
    for (const change of this.unsentChanges.take<KeptChange[]>(UNSENT) ?? []) {
      const draft = fromKeptChange(change);
      this.drafts.set(draft.id, draft);
      draft.changes = 'waiting';
      void this.trySave(draft);
    }
  }

  /** Tells of the prices that the back end has by now, also the trade desk. */
  async savePricing(id = this.open?.id ?? 0): Promise<void> {
    const priced = await this.pricing.price(await this.api.fetchLatest(id));
    const isIneligible = !!this.drafts.get(id)?.isIneligibleForOffer;
    if (priced) await this.sender.savePricing(priced, isIneligible);
  }

  private leave(draft: Draft): void {
    // Whoever leaves before its vehicle has come prices the changes all the same.
    draft.vehicle ??= undefined;
    if (draft.changes === 'none') this.forgetIfDone(draft);
    else void this.trySave(draft);
  }

  private draftOf(appraisal: Appraisal): Draft {
    const draft = this.drafts.get(Number(appraisal.id)) ?? createDraft(appraisal);
    this.drafts.set(draft.id, draft);
    return draft;
  }

  private forgetIfDone(draft: Draft): void {
    const isDone = draft !== this.open && !isUnsaved(draft) && !draft.known.lastSaves?.length;
    if (isDone && this.drafts.get(draft.id) === draft) this.drafts.delete(draft.id);
  }

  private tell(): void {
    this.screen.tell({
      isSaving: !!this.open?.saves,
      isNotSavedYet: !!this.open?.failures,
    });
  }
}

const isUnsaved = ({ changes, saves }: Draft): boolean => changes !== 'none' || saves > 0;

/** Also what was taken back after it had gone out. */
function fieldsToSend({ appraisal, known }: Draft): (keyof Appraisal)[] {
  const sent = Object.assign({}, appraisal, ...(known.unheard ?? [])) as Appraisal;
  return union(changedFields(appraisal, known.shown), changedFields(appraisal, sent));
}

const withSent = (known: KnownRecord, sent: Partial<Appraisal>): KnownRecord => ({
  ...known,
  stored: { ...known.stored, ...sent },
  shown: { ...known.shown, ...sent },
});
