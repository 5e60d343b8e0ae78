import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { isOutage, logAndReject, logError } from '@app/core/session/http/errors';
import { inTime } from '@app/core/session/http/in-time';
import { textOfError } from '@app/core/session/http/outcome';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill, whileSame } from '@app/core/utils/still';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { isMatch } from 'lodash-es';
import { MonoTypeOperatorFunction, Subject } from 'rxjs';
import { AppraisalApi } from '../api/appraisal.api';
import { PhotoService } from '../api/photo.service';
import type { RelatedAppraisal } from '../api/replies';
import type { Appraisal } from '../model/appraisal';
import { AppraisalErrorCause } from '../model/codes';
import { ownersOf, withPhoto, withReplaced } from '../model/entry-photos';
import { sameGid, sameId } from '../model/loose';
import { type Photo, withCover } from '../model/photo';
import type { VehicleValuation } from '../model/vehicle';
import { isAdvancedBidExpired } from '../pricing/dealer-value';
import { AppraisalRecordStore } from './appraisal-record.store';
import { AppraisalSaver } from './appraisal-saver';
import {
  type AppraisalState,
  createAppraisalState,
  createObdAdjustmentsLookup,
  createStatusInfo,
} from './appraisal-state';
import type { SaveOptions } from './draft';
import { keepKeys } from './join-records';
import { isReadOnly } from '../model/rules/access';
import { isExpired } from '../model/rules/kind';

export type { AppraisalState, AppraisalStatusInfo, ObdAdjustmentsLookup } from './appraisal-state';
export type { SaveOptions } from './draft';

const RELATED_PATIENCE = 1_000;

export interface LoadedAppraisal {
  appraisal: Appraisal;
  vehicle: VehicleValuation;
  relatedAppraisals: RelatedAppraisal[];
}

interface LoadOptions {
  logViewEvent?: boolean;
  /** Fills what depends on the appraisal, before anybody hears that it has loaded. */
  seed?: (vehicle: VehicleValuation) => void;
}

/** The rejection of a load that the user has left behind: there is nothing to show. */
export const LOAD_SUPERSEDED = 'Another appraisal was opened';

/** The one appraisal that the user works on, for every area that shows or changes it. */
@Injectable({ providedIn: 'root' })
export class AppraisalStore extends AppraisalRecordStore {
  readonly api = inject(AppraisalApi);
  /** A colleague has chosen another trim, or entered the VIN. */
  readonly vehicleReplaced$ = new Subject<void>();

  private readonly saver = inject(AppraisalSaver);
  private readonly photoService = inject(PhotoService);
  private readonly notificationService = inject(NotificationService);
  /** A new one for each appraisal that is opened or closed, to tell replies that come too late. */
  private visit = {};
  /** By appraisal: its record changes once the prices of the trim picked last are there. */
  readonly trimChanges = new Map<Appraisal['id'], Promise<boolean>>();

  constructor() {
    super();
    this.saver.connect({
      read: () => this.state,
      show: (appraisal, vehicle) => this.showChanges(appraisal, vehicle),
      stamp: (updated) => {
        if (updated !== this.state.appraisal?.updated) this.setPartialAppraisal({ updated });
      },
      tell: (progress) => {
        if (!isMatch(this.state, progress)) this.setState(progress);
      },
    });
    this.state$.subscribe(() => this.saver.follow());
    this.photoService.photoUpdated$.subscribe((photo) => {
      this.changePhoto(photo);
      const isOwned = ownersOf(this.getAppraisal(), [photo.imageid]).length > 0;
      // A save under way still has it as it was.
      if (isOwned || this.state.isSaving) this.saveAppraisalDebounced();
    });
    this.api.outdated$.subscribe((id) => {
      if (this.isOpen(Number(id))) this.catchUp().catch(logError);
    });
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  override init(): void {
    if (this.didInit) return;
    super.init();
    this.saver.init();
  }

  /** Without an appraisal, none is held any more. A new one stays the same when it gets its id. */
  setAppraisal(appraisal?: Appraisal | null): void {
    const heldId = this.state.appraisal?.id;
    if (!appraisal || (heldId && appraisal.id !== heldId)) this.visit = {};
    if (appraisal) {
      this.setState({ appraisal });
      return;
    }
    this.setState({
      appraisal: null,
      status: createStatusInfo(null),
      obdAdjustmentsLookup: createObdAdjustmentsLookup(null),
    });
  }

  override reset(partial: Partial<AppraisalState> = {}): void {
    this.visit = {};
    super.reset(partial);
  }

  override resetForNewUser(): void {
    this.visit = {};
    super.resetForNewUser();
  }

  /** Take it before a wait and ask it afterwards: has no other appraisal been opened or begun? */
  sameVisit(): () => boolean {
    return sameStill(() => this.visit);
  }

  /** Lets a stream through as long as this appraisal is the open one. */
  whileOpen<T>(id: number | null | undefined): MonoTypeOperatorFunction<T> {
    return whileSame(() => this.isOpen(id));
  }

  addPhotos(photos: readonly Photo[]): void {
    // What comes back may have been read again meanwhile.
    const isNew = ({ imageid }: Photo) => !this.photos.some((one) => sameId(one.imageid, imageid));
    this.replacePhotos([...this.photos, ...photos.filter(isNew)]);
  }

  /** Galleries change copies of their own. */
  changePhoto(photo: Photo): void {
    const isSame = ({ imageid }: Photo) => sameId(imageid, photo.imageid);
    if (!this.photos.some(isSame)) return;
    // A colleague may have chosen another cover: the old one stays until that is read.
    const cover = photo.coverImage ? photo : this.photos.find(({ coverImage }) => coverImage);
    const photos = this.photos.map((one) => (isSame(one) ? photo : one));
    this.setPartialAppraisal({
      ...withReplaced(this.getAppraisal(), [photo.imageid], photo),
      vehicle_images: withCover(photos, cover?.imageid),
    });
  }

  /** Also on the back end. What that refuses to delete comes back. */
  deletePhotos(ids: readonly Photo['imageid'][]): void {
    const isWanted = this.sameVisit();
    const giveBack = this.takeFromOwners(ids);
    const isGone = ({ imageid }: Photo) => ids.some((id) => sameId(id, imageid));
    const deleted = this.photos.filter(isGone);
    this.replacePhotos(this.photos.filter((photo) => !isGone(photo)));
    for (const photo of deleted) {
      this.photoService.deletePhoto(photo, this.getAppraisal().id).subscribe({
        error: (error: unknown) => {
          logError(error);
          this.notificationService.showError(textOfError(error, 'appraisal.photoNotDeleted'));
          if (isWanted()) this.putBack(photo);
          giveBack(photo);
        },
      });
    }
    if (deleted.some(({ coverImage }) => coverImage)) this.chooseCover();
  }

  /** Answers what gives damages and panels a photo back that isn't deleted after all. */
  takeFromOwners(ids: readonly Photo['imageid'][]): (photo: Photo) => void {
    const before = this.getAppraisal();
    this.setPartialAppraisal(withReplaced(before, ids));
    return (photo) => {
      for (const owner of ownersOf(before, [photo.imageid])) {
        const change = (now: Appraisal) => withPhoto(now, owner, photo);
        this.changeEntry(before.id ?? 0, owner, change).catch(logError);
      }
    };
  }

  replacePhotos(photos: readonly Photo[]): void {
    this.setPartialAppraisal({ vehicle_images: [...photos] });
  }

  // Saving

  saveAppraisalDebounced(options: SaveOptions = {}): void {
    this.saver.saveSoon(options);
  }

  /**
   * Saves now what waits for it. Call it before anything that takes the record from the back end, which
   * has an old one when this rejects. The user has been told of the failure.
   */
  flushPendingSave(): Promise<void> {
    return this.saver.flush();
  }

  /** Ask it before anything is decided by this record. Rejects where nobody can tell how things stand. */
  async catchUp(): Promise<void> {
    await this.trimChanges.get(this.getAppraisal().id);
    await this.saver.catchUp();
  }

  async saveAppraisal(
    options: SaveOptions = {},
    fields: Partial<Appraisal> = {},
  ): Promise<Appraisal> {
    if (this.state.isSaving && !options.ignoreStillSaving) {
      return Promise.reject('Appraisal still saving');
    }
    const saved = await this.saver.save(options, fields);
    return this.isOpen(saved.id) ? this.getAppraisal() : saved;
  }

  /**
   * Saves these fields or leaves them as they were: what the user was told has failed must not be
   * saved with the next edit, nor when the appraisal is opened again.
   */
  saveAllOrNothing(fields: Partial<Appraisal>, options: SaveOptions = {}): Promise<Appraisal> {
    return this.saveAppraisal({ ...options, ignoreStillSaving: true }, fields);
  }

  /** For an appraisal that the back end has only just made: everything else in it is new to it. */
  saveCreated(): Promise<Appraisal> {
    this.saver.expectAll();
    return this.saveAppraisal({ ignoreStillSaving: true });
  }

  /** For a trim that was loaded when its appraisal had been left. */
  changeLeft(id: number, fields: Partial<Appraisal>, vehicle: VehicleValuation): Promise<void> {
    return this.saver.change(id, fields, vehicle);
  }

  /** For the photo of a damage or panel: its appraisal may have been left, or read anew since. */
  changeEntry(
    id: number,
    entry: object,
    change: (record: Appraisal) => Partial<Appraisal>,
  ): Promise<void> {
    return this.saver.changeEntry(id, entry, change);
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

  /** Somebody's last changes may have been saved without their prices, as the page was closed. */
  updateAppraisalPricingIfOutOfSync(): void {
    const { appraisal } = this.state;
    const isClosed = isExpired(appraisal) || isReadOnly(appraisal, this.vexaService.user?.profile);
    if (!isClosed && this.saver.isOutOfSync()) this.saveAppraisalDebounced();
  }

  savePricing(): Promise<void> {
    return this.saver.savePricing();
  }

  async loadAppraisalAndVehicle(
    id: number,
    { logViewEvent = false, seed }: LoadOptions = {},
  ): Promise<LoadedAppraisal> {
    if (!id) return Promise.reject('appraisalId is required.');
    this.visit = {};
    const isWanted = this.sameVisit();
    this.setState({ isLoading: true, hasLoaded: false, hasError: false });

    const complete = await this.loadStep(
      this.readAppraisal(id),
      'Error loading appraisal',
      isWanted,
    );
    const appraisal = this.getAppraisal();
    if (logViewEvent) this.api.logAppraisalViewEvent(id).subscribe();
    // The appraisal can do without them, and doesn't wait long.
    const related = this.readRelatedAppraisals(appraisal.vin).catch((error: unknown) => {
      logError(error);
      return isOutage(error) ? null : [];
    });
    void related.then((relatedAppraisals) => isWanted() && this.setState({ relatedAppraisals }));
    const vehicle = await this.loadStep(
      this.api.fetchVehicleFromAppraisal(appraisal),
      'Error loading vehicle',
      isWanted,
    );
    this.setState({ vehicle, isLoading: true, hasLoaded: false });
    const relatedAppraisals = await this.loadStep(
      inTime(related, RELATED_PATIENCE).catch(() => null),
      'Error loading related appraisals',
      isWanted,
    );

    try {
      seed?.(vehicle);
    } catch (error) {
      this.onError(error);
      return logAndReject({ error, message: 'Error loading vehicle' });
    }
    this.setState({ relatedAppraisals, isLoading: false, hasLoaded: true });
    complete();
    // Lists show what the record holds: a raise that is over has to leave it there, too.
    if (appraisal.advancedBidExpireDate && isAdvancedBidExpired(appraisal)) {
      this.updateAppraisalPricingIfOutOfSync();
    }
    return {
      appraisal: this.getAppraisal(),
      vehicle,
      relatedAppraisals: relatedAppraisals ?? [],
    };
  }

  async loadAppraisal(id: number): Promise<Appraisal> {
    const isWanted = this.sameVisit();
    const complete = await this.loadStep(
      this.readAppraisal(id),
      'Error loading appraisal',
      isWanted,
    );
    complete();
    return this.getAppraisal();
  }

  async loadVehicle(
    vin: string | null | undefined,
    gid: number | string,
  ): Promise<VehicleValuation> {
    const isWanted = this.sameVisit();
    const vehicle = await this.api
      .fetchVehicle(gid, vin)
      .catch((error: unknown) => logAndReject({ error, message: 'Error loading vehicle' }));
    if (isWanted()) this.setVehicle(vehicle);
    return vehicle;
  }

  async loadRelatedAppraisals(vin: string): Promise<RelatedAppraisal[]> {
    const isWanted = this.sameVisit();
    const relatedAppraisals = await this.readRelatedAppraisals(vin).catch((error: unknown) =>
      logAndReject({ error, message: 'Error loading related appraisals' }),
    );
    if (isWanted()) this.setState({ relatedAppraisals });
    return relatedAppraisals;
  }

  onError(error: unknown): void {
    const status = error instanceof HttpErrorResponse ? error.status : null;
    this.setState({
      hasError: true,
      errorCause: this.getErrorCauseByStatus(status),
      isLoading: false,
      isSaving: false,
    });
  }

  /** The back end doesn't tell a foreign appraisal from one that never was. */
  getErrorCauseByStatus(status: number | null): AppraisalErrorCause | null {
    return status === 404 ? AppraisalErrorCause.ACCESS_DENIED : null;
  }

  /** Whatever still has photos has one of them as its picture. */
  private chooseCover(): void {
    const [next = this.photos[0]] = this.photoService.filterGalleryPhotos(this.photos);
    if (!next) return;
    this.photoService
      .updatePhoto(next, () => ({ coverImage: 1 }), this.getAppraisal().id)
      .subscribe({ error: logError });
  }

  private putBack(photo: Photo): void {
    this.addPhotos([photo]);
    this.saveAppraisalDebounced();
  }

  private get photos(): Photo[] {
    return this.state.appraisal?.vehicle_images ?? [];
  }

  private async loadStep<T>(
    work: Promise<T>,
    message: string,
    isWanted: () => boolean,
  ): Promise<T> {
    try {
      const result = await work;
      return isWanted() ? result : await Promise.reject(LOAD_SUPERSEDED);
    } catch (error) {
      if (!isWanted()) return Promise.reject(LOAD_SUPERSEDED);
      this.onError(error);
      return logAndReject({ error, message });
    }
  }

  /** Answers what to call when the sections have been filled. */
  private async readAppraisal(id: number): Promise<() => void> {
    const isWanted = this.sameVisit();
    await this.saver.settle(id);
    // Colleagues may have changed it since it was open.
    this.api.invalidateAppraisal({ id });
    const fresh = await this.fetchOrForget(id);
    if (!isWanted()) return Promise.reject(LOAD_SUPERSEDED);

    const { appraisal, complete } = this.saver.begin(fresh);
    if (this.isOpen(id)) this.showChanges(appraisal, this.state.vehicle);
    else this.openRecord(appraisal);
    return complete;
  }

  /** The prices of the former vehicle must not reach the new record. */
  private openRecord(appraisal: Appraisal): void {
    const { vehicle, pricing, adjustments, trims } = createAppraisalState();
    const isSameModel = this.state.trims?.some(({ gid }) => sameGid(gid, appraisal.gid));
    this.setState({
      appraisal,
      vehicle,
      pricing,
      adjustments,
      trims: isSameModel ? this.state.trims : trims,
    });
  }

  private showChanges(appraisal: Appraisal, vehicle: VehicleValuation | null): void {
    const held = this.getAppraisal();
    keepKeys(held.defect_list, appraisal.defect_list);
    keepKeys(held.damagePanels, appraisal.damagePanels);
    keepKeys(held.repairedPanels, appraisal.repairedPanels);
    this.setState({ appraisal, vehicle });
    const isSameVehicle = sameGid(held.gid, appraisal.gid) && held.vin === appraisal.vin;
    if (!isSameVehicle) this.vehicleReplaced$.next();
  }

  /** Failed reads are kept like others: without dropping them, trying again would never ask. */
  private async fetchOrForget(id: number): Promise<Appraisal> {
    try {
      const appraisal = await this.api.fetchAppraisal(id);
      return appraisal ?? (await Promise.reject(new Error(`No appraisal ${id}`)));
    } catch (error) {
      this.api.invalidateAppraisal({ id });
      throw error;
    }
  }

  private async readRelatedAppraisals(vin: string | null | undefined): Promise<RelatedAppraisal[]> {
    if (!vin) return [];
    const { data = [] } = await this.api.fetchRelatedAppraisals(vin);
    return [...data].sort((a, b) => compareTexts(b.appraisalDate, a.appraisalDate));
  }
}

const compareTexts = (a = '', b = ''): number => (a < b ? -1 : a > b ? 1 : 0);
