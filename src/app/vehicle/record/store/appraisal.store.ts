import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { logAndReject, logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill, whileSame } from '@app/core/utils/still';
import { MonoTypeOperatorFunction } from 'rxjs';
import type { RelatedAppraisal } from '../api/replies';
import type { Appraisal } from '../model/appraisal';
import { AppraisalErrorCause } from '../model/codes';
import { sameGid, sameId } from '../model/loose';
import type { Photo } from '../model/photo';
import type { VehicleValuation } from '../model/vehicle';
import { AppraisalSavingStore } from './appraisal-saving.store';
import {
  type AppraisalState,
  createAppraisalState,
  createObdAdjustmentsLookup,
  createStatusInfo,
} from './appraisal-state';

export type { AppraisalState, AppraisalStatusInfo, ObdAdjustmentsLookup } from './appraisal-state';
export type { SaveOptions } from './appraisal-saving.store';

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
export class AppraisalStore extends AppraisalSavingStore {
  /** A new one for each appraisal that is opened or closed, to tell replies that come too late. */
  private visit = {};

  constructor() {
    super();
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  /** Without an appraisal, none is held any more. */
  setAppraisal(appraisal?: Appraisal | null): void {
    if (appraisal?.id !== this.state.appraisal?.id) this.visit = {};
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

  reset(partial: Partial<AppraisalState> = {}): void {
    this.visit = {};
    this.setState(createAppraisalState(partial));
  }

  override resetForNewUser(): void {
    this.visit = {};
    super.resetForNewUser();
  }

  setPartialStateFromPrintedConditionReportCache(partial: Partial<AppraisalState>): void {
    this.setState(partial);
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
    this.replacePhotos([...this.photos, ...photos]);
  }

  removePhoto(imageid: Photo['imageid']): void {
    this.replacePhotos(this.photos.filter((photo) => !sameId(photo.imageid, imageid)));
  }

  /** The list itself stays: galleries hold it. */
  replacePhotos(photos: readonly Photo[]): void {
    const list = this.photos;
    list.splice(0, list.length, ...photos);
    this.setPartialAppraisal({ vehicle_images: list });
  }

  async loadAppraisalAndVehicle(
    id: number,
    { logViewEvent = false, seed }: LoadOptions = {},
  ): Promise<LoadedAppraisal> {
    if (!id) return Promise.reject('appraisalId is required.');
    this.visit = {};
    const isWanted = this.sameVisit();
    this.setState({ isLoading: true, hasLoaded: false, hasError: false });

    const appraisal = await this.loadStep(
      this.readAppraisal(id),
      'Error loading appraisal',
      isWanted,
    );
    if (logViewEvent) this.api.logAppraisalViewEvent(id).subscribe();
    const vehicle = await this.loadStep(
      this.api.fetchVehicleFromAppraisal(appraisal),
      'Error loading vehicle',
      isWanted,
    );
    this.setState({ vehicle, isLoading: true, hasLoaded: false });
    const relatedAppraisals = await this.loadStep(
      this.readRelatedAppraisals(appraisal.vin),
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
    this.markAsSaved();
    return { appraisal: this.getAppraisal(), vehicle, relatedAppraisals };
  }

  async loadAppraisal(id: number): Promise<Appraisal> {
    const isWanted = this.sameVisit();
    return this.loadStep(this.readAppraisal(id), 'Error loading appraisal', isWanted);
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

  private async readAppraisal(id: number): Promise<Appraisal> {
    const isWanted = this.sameVisit();
    await this.finishSavesOf(id);
    if (this.state.appraisal) this.api.invalidateAppraisal(this.state.appraisal);
    const fresh = await this.fetchOrForget(id);
    if (!isWanted()) return Promise.reject(LOAD_SUPERSEDED);

    if (this.isOpen(id)) this.takeRefreshedRecord(fresh);
    else this.openRecord(fresh);
    this.bringBackUnsentChanges(id);
    this.renewStamp(id);
    return this.getAppraisal();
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
    this.markAsSaved();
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

  private renewStamp(id: number): void {
    const takeStamp = this.expectStamp(id);
    this.api
      .patchAppraisal(id, {})
      .subscribe({ next: ({ updated }) => takeStamp(updated), error: logError });
  }

  private async readRelatedAppraisals(vin: string | null | undefined): Promise<RelatedAppraisal[]> {
    if (!vin) return [];
    const { data = [] } = await this.api.fetchRelatedAppraisals(vin);
    return [...data].sort((a, b) => compareTexts(b.appraisalDate, a.appraisalDate));
  }
}

const compareTexts = (a = '', b = ''): number => (a < b ? -1 : a > b ? 1 : 0);
