import { DOCUMENT, DestroyRef, inject } from '@angular/core';
import { logAndReject, logError } from '@app/core/session/http/errors';
import { sameStill } from '@app/core/utils/still';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { omit, pick } from 'lodash-es';
import { Subject, firstValueFrom, fromEvent } from 'rxjs';
import { AppraisalApi } from '../api/appraisal.api';
import { isSavedStatus } from '../api/replies';
import type { Appraisal } from '../model/appraisal';
import { sameId } from '../model/loose';
import { type PricingPost, createAppraisalPricingObject } from '../pricing/pricing-post';
import type { AppraisalAdjustments } from '../pricing/pricing-state';
import { rerunPricingCalculations } from '../pricing/rerun-pricing';
import { AppraisalRecordStore, pricesOfRecord } from './appraisal-record.store';
import type { AppraisalState } from './appraisal-state';
import { isReadOnly } from './rules/access';
import { SaveQueue } from './save-queue';
import { changedFields, mergeRefreshed } from './unsaved-fields';

export interface SaveOptions {
  /** Sends the safe fields of an appraisal that is read-only. */
  force?: boolean;
  fetchUpdatesAfterSave?: boolean;
  ignoreStillSaving?: boolean;
  /** Starts when the running save has ended, where it would be refused otherwise. */
  waitForRunningSave?: boolean;
}

interface RunningSave {
  id: number;
  /** A later save has brought the same changes home. */
  isCovered: boolean;
  ended: Promise<unknown>;
}

/**
 * Saves the open appraisal. What was edited on one appraisal is saved with that one, also when it
 * has been closed meanwhile, and a reply never takes back what was edited since.
 */
export abstract class AppraisalSavingStore extends AppraisalRecordStore {
  readonly api = inject(AppraisalApi);
  /** The held record was read again: sections that keep copies of it start over. */
  readonly refreshed$ = new Subject<Appraisal>();

  private readonly notificationService = inject(NotificationService);
  private readonly document = inject(DOCUMENT);

  /** The record as the back end has it. */
  private savedSnapshot: Appraisal | null = null;
  private runningSaves: RunningSave[] = [];
  /** The appraisal that was open before, as the user left it. */
  private left: AppraisalState | null = null;
  /** Changes of appraisals that were closed before they could be saved. */
  private readonly unsentChanges = new Map<number, Partial<Appraisal>>();
  private readonly queue = new SaveQueue<SaveOptions>(
    async (options) => this.state.appraisal?.id && this.saveAppraisal(options),
    () => this.notificationService.showError('appraisal.changesNotSaved'),
  );
  /** A new one for each user and dealership. */
  private session = {};
  private lastStampCall = 0;
  private stampedCall = 0;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.queue.drop());
  }

  override init(): void {
    if (this.didInit) return;
    super.init();
    // The browser may end a hidden page without a further word.
    this.takeUntilDestroyed(fromEvent(this.document, 'visibilitychange')).subscribe(() => {
      if (this.document.visibilityState === 'hidden') void this.flushPendingSave();
    });
  }

  override setState(partial: Partial<AppraisalState>): AppraisalState | undefined {
    if (partial.appraisal === undefined) return super.setState(partial);
    this.saveBeforeLosing(partial.appraisal);
    if (partial.appraisal?.id !== this.state.appraisal?.id) {
      this.savedSnapshot = null;
      if (this.state.appraisal?.id) this.left = { ...this.state };
    }
    const isSaving = this.runningSaves.some(({ id }) => id === partial.appraisal?.id);
    return super.setState({ ...partial, isSaving });
  }

  /** Without a session there is nobody to save for. */
  override resetForNewUser(): void {
    if (this.vexaService.isAuthenticated()) void this.flushPendingSave();
    this.queue.drop();
    this.unsentChanges.clear();
    this.left = null;
    this.session = {};
    super.resetForNewUser();
  }

  /** Of a burst the last call's options count. Only `force` stays: a value would be lost without. */
  saveAppraisalDebounced(options: SaveOptions = {}): void {
    const force = options.force || this.queue.next?.force;
    this.queue.push({ ignoreStillSaving: true, ...options, force });
  }

  /** For a change that needs no save of its own: it goes with the next one, or with closing. */
  saveWithNextEdit(): void {
    this.queue.keep({ ignoreStillSaving: true });
  }

  /** Saves now what waits for it. Never rejects: the user is told of a failure. */
  flushPendingSave(): Promise<void> {
    return this.queue.flush();
  }

  async saveAppraisal(options: SaveOptions = {}): Promise<Appraisal> {
    if (options.waitForRunningSave) await this.waitForTurn(options);
    if (this.state.isSaving && !options.ignoreStillSaving) {
      return Promise.reject('Appraisal still saving');
    }
    const sent = this.takeSnapshot();
    if (!sent?.id) return Promise.reject('appraisal.id is required');

    const saved = this.savedSnapshot;
    const isSameSession = sameStill(() => this.session);
    const kept = this.queue.takeKept();
    const sending = this.send(sent, { ...options, force: options.force || kept?.force });
    const save: RunningSave = { id: sent.id, isCovered: false, ended: sending.catch(() => null) };
    this.runningSaves.push(save);
    this.updateIsSaving();
    try {
      const appraisal = await sending;
      this.settleOrder(save);
      return appraisal;
    } catch (error) {
      if (save.isCovered) return { ...sent };
      if (isSameSession()) this.keepUnsaved(sent, saved, options);
      return await logAndReject({ error, message: 'Failure in appraisalStore.saveAppraisal' });
    } finally {
      this.runningSaves = this.runningSaves.filter((other) => other !== save);
      this.updateIsSaving();
    }
  }

  /**
   * Saves these fields or leaves them as they were: what the user was told has failed must not be
   * saved with the next edit, nor when the appraisal is opened again.
   */
  async saveAllOrNothing(
    fields: Partial<Appraisal>,
    options: SaveOptions = {},
  ): Promise<Appraisal> {
    const id = this.getAppraisal().id ?? 0;
    await this.finishSavesOf(id);
    if (!this.isOpen(id)) return Promise.reject('The appraisal was closed');
    const former = { ...this.getAppraisal() };
    this.setPartialAppraisal(fields);
    try {
      return await this.saveAppraisal({ ignoreStillSaving: true, ...options });
    } catch (error) {
      this.takeBack(id, former, Object.keys(fields) as (keyof Appraisal)[]);
      throw error;
    }
  }

  patchAppraisalAsync(partial: Partial<Appraisal>): Promise<Appraisal> {
    this.setPartialAppraisal(partial);
    return this.saveAppraisal();
  }

  /** Also for a prospect, which is read-only. The offer that follows from it is read back. */
  setDealerValue(price: number | null): void {
    this.setPartialAppraisal({ user_offer_price: price });
    this.saveAppraisalDebounced({ force: true, fetchUpdatesAfterSave: true });
  }

  updateAppraisalPricingIfOutOfSync(): void {
    const { appraisal, pricing } = this.state;
    const isInSync =
      appraisal?.originalOffer === pricing.originalOffer &&
      appraisal?.trade === pricing.tradePrice &&
      appraisal?.market === pricing.targetAuction;
    if (!isInSync) this.saveAppraisalDebounced({ force: true });
  }

  /** The appraisal that was open before, if it is this one. */
  leftAppraisal(id: number | null | undefined): Appraisal | null {
    const appraisal = this.left?.appraisal;
    return id && appraisal && sameId(appraisal.id, id) ? appraisal : null;
  }

  /**
   * A section's amount, or another trim's vehicle, came after the appraisal had been left: prices
   * and saves that one with it.
   */
  async adjustAfterLeaving(
    id: number,
    partialAdjustments: Partial<AppraisalAdjustments>,
    fields: Partial<Appraisal>,
    vehicle = this.left?.vehicle,
  ): Promise<void> {
    const { left } = this;
    if (!left || !sameId(left.appraisal?.id, id)) return;
    const isSameSession = sameStill(() => this.session);
    const adjustments = { ...left.adjustments, ...partialAdjustments };
    const pricing = rerunPricingCalculations(
      { ...left.appraisal, ...fields },
      vehicle,
      adjustments,
      this.vexaService.user?.profile,
      left.fullVhrAdjustment,
      left.disclosuresTotalBeforeManualAdjustments,
    );
    if (!pricing) return;
    const appraisal = { ...left.appraisal, ...fields, ...pricesOfRecord(pricing) };
    const changes = { ...fields, ...pricesOfRecord(pricing) };
    const priced = { ...left, appraisal, vehicle: vehicle ?? null, adjustments, pricing };
    this.left = priced;
    await this.savesEnded(id);
    if (!isSameSession()) return;
    try {
      await firstValueFrom(this.api.patchAppraisal(id, changes));
      await this.savePricing(appraisal, this.createPricingPost(priced));
    } catch (error) {
      logError(error);
      this.unsentChanges.set(id, { ...this.unsentChanges.get(id), ...changes });
    }
  }

  async savePricing(appraisal = this.getAppraisal(), post = this.createPricingPost()) {
    try {
      await this.api.savePricing(appraisal, post);
    } catch {
      console.error('Failed to save pricing');
    }
  }

  /** Ends the saves of an appraisal that is about to be read. */
  protected async finishSavesOf(id: number): Promise<void> {
    if (this.isOpen(id)) await this.flushPendingSave();
    await this.savesEnded(id);
  }

  /** Takes in the open appraisal as it was just read; unsaved changes stay. */
  protected takeRefreshedRecord(fresh: Appraisal): void {
    const isKnown = this.savedSnapshot !== null || this.queue.next !== null;
    const unsaved = isKnown ? changedFields(this.takeSnapshot(), this.savedSnapshot) : [];
    this.setState({ appraisal: mergeRefreshed(this.getAppraisal(), fresh, unsaved) });
    this.savedSnapshot = { ...this.takeSnapshot(), ...pick(this.savedSnapshot, unsaved) };
    this.refreshed$.next(this.getAppraisal());
  }

  /** What the record holds now counts as saved, unless a save waits. */
  protected markAsSaved(): void {
    if (!this.queue.next) this.savedSnapshot = this.takeSnapshot();
  }

  /** Lays the changes over a record that was read again after they could not be saved. */
  protected bringBackUnsentChanges(id: number): void {
    const changes = this.unsentChanges.get(id);
    if (!changes) return;
    this.unsentChanges.delete(id);
    this.setPartialAppraisal(changes);
    this.saveAppraisalDebounced();
  }

  /**
   * Answers a function that takes the stamp of a call's reply: replies come in any order, and none
   * replaces the stamp of a later call or of another appraisal.
   */
  protected expectStamp(id: number): (updated: string | null | undefined) => void {
    const call = ++this.lastStampCall;
    return (updated) => {
      if (!updated || !this.isOpen(id) || call < this.stampedCall) return;
      this.stampedCall = call;
      this.setPartialAppraisal({ updated });
    };
  }

  private async send(
    sent: Appraisal,
    { force = false, fetchUpdatesAfterSave = false }: SaveOptions,
  ): Promise<Appraisal> {
    const pricingPost = this.createPricingPost();
    const takeStamp = this.expectStamp(sent.id ?? 0);
    const { appraisal, status } = await this.api.invalidateAndSaveAppraisal({ ...sent }, force);
    if (status !== null && !isSavedStatus(status)) {
      throw new Error(`The back end refused the appraisal with status ${status}`);
    }
    const isOpen = this.isOpen(sent.id);
    if (isOpen) this.savedSnapshot = sent;
    takeStamp(appraisal.updated);
    if (fetchUpdatesAfterSave) await this.fetchUpdates(sent.id);

    if (this.api.canSavePricing(appraisal, force, this.vexaService.user?.profile)) {
      void this.savePricing(
        appraisal,
        this.isOpen(sent.id) ? this.createPricingPost() : pricingPost,
      );
    }
    return this.isOpen(sent.id) ? this.getAppraisal() : appraisal;
  }

  private async fetchUpdates(id: number | null | undefined): Promise<void> {
    if (!id) return;
    const fresh = await this.api.fetchAppraisal(id);
    if (fresh && this.isOpen(id)) this.takeRefreshedRecord(fresh);
  }

  /** Another appraisal takes the place of the held one, or it can't be changed any more. */
  private saveBeforeLosing(next: Appraisal | null): void {
    const held = this.state.appraisal;
    if (!held?.id || !this.queue.next) return;
    const profile = this.vexaService.user?.profile;
    const isLocked = isReadOnly(next, profile) && !isReadOnly(held, profile);
    if (next?.id !== held.id || isLocked) void this.flushPendingSave();
  }

  /** Saves overlap: whichever the back end took last is what it has. */
  private settleOrder(save: RunningSave): void {
    if (save.isCovered) {
      if (this.isOpen(save.id)) this.saveAppraisalDebounced();
      return;
    }
    for (const earlier of this.runningSaves.slice(0, this.runningSaves.indexOf(save))) {
      if (earlier.id === save.id) earlier.isCovered = true;
    }
    this.unsentChanges.delete(save.id);
  }

  private keepUnsaved(sent: Appraisal, saved: Appraisal | null, options: SaveOptions): void {
    if (this.isOpen(sent.id)) {
      this.queue.keep({ ...options, ignoreStillSaving: true });
    } else if (sent.id) {
      this.unsentChanges.set(sent.id, pick(sent, changedFields(sent, saved)));
    }
  }

  private takeBack(id: number, former: Appraisal, names: (keyof Appraisal)[]): void {
    if (this.isOpen(id)) {
      const unset = Object.fromEntries(names.map((name) => [name, undefined]));
      this.setPartialAppraisal({ ...unset, ...pick(former, names) });
      return;
    }
    const unsent = this.unsentChanges.get(id);
    if (unsent) this.unsentChanges.set(id, omit(unsent, names));
  }

  /** Whoever leaves the appraisal meanwhile takes the waiting changes along. */
  private async waitForTurn({ force }: SaveOptions): Promise<void> {
    const id = this.state.appraisal?.id;
    this.queue.keep({ force, ignoreStillSaving: true });
    await this.savesEnded(id);
    if (!this.isOpen(id)) return Promise.reject('The appraisal was closed');
  }

  private async savesEnded(id: number | null | undefined): Promise<void> {
    const saves = this.runningSaves.filter((save) => sameId(save.id, id));
    await Promise.all(saves.map(({ ended }) => ended));
  }

  private updateIsSaving(): void {
    this.setState({ isSaving: this.runningSaves.some(({ id }) => this.isOpen(id)) });
  }

  private createPricingPost(state = this.state): PricingPost {
    const { appraisal, pricing, adjustments, isIneligibleForOffer } = state;
    return createAppraisalPricingObject({
      ...pricing,
      appraisal: { ...appraisal },
      profile: this.vexaService.user?.profile,
      isIneligibleForOffer,
      tradeDeskAdjustment: adjustments.tradeDesk,
    });
  }
}
