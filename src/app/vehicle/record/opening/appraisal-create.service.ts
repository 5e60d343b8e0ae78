/*
 * Creates an appraisal from a VIN and a trim: it sets up the vehicle, gathers fields from the
 * begun state and the query, posts the record, puts the answer into the store, has it priced and
 * saves it a first time. Between these waits it checks that the user is still on the same visit
 * and gives up with LOAD_SUPERSEDED if not. The field `unsaved` bridges the post and the first
 * save, so that a repeated try resumes the created record instead of posting again. A few small
 * helpers judge VINs, require attribution and remember a tab.
 */
import { Injectable, inject } from '@angular/core';
import { PostmessageService } from '@app/core/embedding/plugin-mode';
import { isInIframe } from '@app/core/platform/frame';
import { cleanVin, isCompleteVin, isValidVin } from '@app/core/platform/vin';
import { ChangeSender, newcomer } from '@app/core/session/http/change-sender';
import { logAndReject } from '@app/core/session/http/errors';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { toAddressDisplay } from '@app/core/session/model/codes';
import type { UserProfile, VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { format } from 'date-fns';
import { pick } from 'lodash-es';
import { Subject, map, merge } from 'rxjs';
import { AmountsService } from '../api/amounts.service';
import { AppraisalApi } from '../api/appraisal.api';
import { LocationService } from '../api/location.service';
import type { CreateReply } from '../api/replies';
import type { Appraisal } from '../model/appraisal';
import { APPRAISAL_STATUSES, AppraisalType } from '../model/codes';
import { sameId } from '../model/loose';
import type { VehicleTrim, VehicleValuation } from '../model/vehicle';
import { NO_RAISE, isAdvancedBidExpired } from '../pricing/dealer-value';
import { AppraisalDataService } from './appraisal-data.service';
import { ownerFields, setAppraisalData } from '../model/rules/builders';
import { AppraisalEvents } from '../store/appraisal-events';
import { AppraisalStore, LOAD_SUPERSEDED } from '../store/appraisal.store';
import {
  type NewAppraisalState,
  NewAppraisalStateService,
} from '../store/new-appraisal-state.service';

export interface GenerateNewAppraisalResult {
  /**
   * Status 0 means accepted. With another status the result is still delivered, and the caller has
   * to look here.
   */
  saveResponse: CreateReply;
  appraisal: Appraisal;
  vehicle: VehicleValuation;
}

export interface NewAppraisalProps {
  vehicleTrim: Pick<VehicleTrim, 'gid'>;
  vin: string;
  scanned?: boolean;
  /**
   * Of these, mileage, gid and fromPostmessage are read.
   */
  queryParams?: Record<string, string | undefined>;
}

const TAB_KEY = 'new-vehicle-tab';
const NOT_SAVED = 'Error saving appraisal after generate';
/** What the back end gives a new appraisal. */
const GIVEN = [
  'id',
  'report_id',
  'appraisaldate',
  'updated',
  'expireDate',
  'generatedVin',
] as const;

/** Turns a chosen vehicle into an appraisal that the back end has. */
@Injectable({ providedIn: 'root' })
export class AppraisalCreateService {
  /**
   * Emits after the first save has succeeded; a refused creation or a failed save emits nothing.
   */
  readonly newAppraisalCreated$ = new Subject<Appraisal>();

  private readonly api = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly amounts = inject(AmountsService);
  private readonly changes = inject(ChangeSender);
  private readonly vexaService = inject(VexaService);
  private readonly locationService = inject(LocationService);
  private readonly postmessageService = inject(PostmessageService);
  private readonly notificationService = inject(NotificationService);

  /** Created, but not saved yet. */
  private unsaved: { once: string; reply: CreateReply } | null = null;

  constructor() {
    // The kept reply belongs to the user who created the record; the next user must not resume it.
    inject(UserScope).onEnd(() => (this.unsaved = null));
    // One that was opened since may hold entries, and the archive would hide the new appraisal.
    const opened$ = this.dataService.appraisalAndVehicleLoaded$;
    merge(
      opened$.pipe(map(({ appraisal }) => [appraisal.id])),
      inject(AppraisalEvents).archivedChanged$.pipe(map(({ ids }) => ids)),
    ).subscribe((ids) => {
      // With nothing kept, a match does no harm, as the field is null already.
      if (ids.some((id) => sameId(id, this.unsaved?.reply.id))) this.unsaved = null;
    });
  }

  /**
   * A refusal by status resolves with the reply after telling the user, while whatever is thrown
   * on the way ends in rejectCreation.
   */
  async generateAppraisalFromProps(props: NewAppraisalProps): Promise<GenerateNewAppraisalResult> {
    const { vehicleTrim, vin, scanned, queryParams = {} } = props;
    // The user may begin another appraisal, in another way, before this one has its vehicle.
    const start = { ...this.newAppraisals.getState() };
    this.newAppraisals.setState({
      loaderText: 'generatingNewAppraisal',
      isLoading: true,
      createRefused: false,
    });
    try {
      this.dataService.reset();
      // Taken after the reset, so that it speaks of the visit that begins here and not of the one
      // just closed.
      const isWanted = this.appraisalStore.sameVisit();
      const vehicle = await this.dataService.newVinAppraisalSetup(vehicleTrim.gid, vin);
      // A copy, so that the position and the state fields below are not written into the store's
      // own object.
      const appraisal: Appraisal = { ...this.appraisalStore.getAppraisal(), vin };
      if (scanned) await this.addPosition(appraisal);
      this.setAppraisalPropsFromState(appraisal, start);
      const extra = await this.fieldsFromQuery(queryParams, vehicleTrim.gid, vehicle);
      // The coordinates, the vehicle and the mileage amount may all have taken time; stopping here
      // keeps an abandoned appraisal from being posted.
      if (!isWanted()) throw LOAD_SUPERSEDED;
      const result = await this.generateNewAppraisal(appraisal, vehicle, extra);
      if (!isWanted()) throw LOAD_SUPERSEDED;
      // createRefused is set by generateNewAppraisal already; this adds the visible message, which
      // that method leaves to its callers.
      if (result.saveResponse.status !== 0) this.tellFailure();
      return result;
    } catch (error) {
      return this.rejectCreation(error, 'Error generating appraisal');
    }
  }

  /**
   * The common part of both ways to create. It rejects when the visit is over, resolves early when
   * the back end refuses, and otherwise resolves with the saved appraisal in place of the merely
   * created one.
   */
  async generateNewAppraisal(
    appraisal: Appraisal,
    vehicle: VehicleValuation,
    extra: Partial<Appraisal> | null = null,
  ): Promise<GenerateNewAppraisalResult> {
    this.newAppraisals.setState({ createRefused: false });
    const isWanted = this.appraisalStore.sameVisit();
    const prepared = this.adjustAppraisalForCreate(appraisal, this.vexaService.user, extra);
    const saveResponse = await this.createOnce(prepared);
    const result = { saveResponse, vehicle, appraisal: asCreated(prepared, saveResponse) };
    // Checked after the post, not before: the record exists by now, and createOnce has kept its
    // reply for a later try.
    if (!isWanted()) return Promise.reject(LOAD_SUPERSEDED);
    if (saveResponse.status !== 0) {
      this.newAppraisals.setState({ isLoading: false, createRefused: true });
      return result;
    }

    this.newAppraisals.setState({ isLoading: false });
    this.appraisalStore.setAppraisal(result.appraisal);
    // Comes after setAppraisal, because the tables price the appraisal that the store holds, and
    // before the save, which is to carry those prices.
    this.dataService.setAdjustmentData(vehicle);
    const saved = await this.saveFirstTime();
    // Not reached when the save throws, so the next try finds the reply and goes on from there.
    this.unsaved = null;
    this.newAppraisalCreated$.next(saved);
    return { ...result, appraisal: saved };
  }

  /**
   * Unlike generateAppraisalFromProps, this takes a vehicle that is at hand, resets nothing and
   * turns a refusal into a rejection. An accepted reply without an id counts as refused, too.
   */
  async createAppraisalFromTrim(
    appraisal: Appraisal,
    vehicle: VehicleValuation,
  ): Promise<Appraisal> {
    const isWanted = this.appraisalStore.sameVisit();
    try {
      const { saveResponse, appraisal: created } = await this.generateNewAppraisal(
        appraisal,
        vehicle,
      );
      if (!isWanted()) throw LOAD_SUPERSEDED;
      if (saveResponse.status !== 0 || !created.id) throw new Error('The back end refused it');
      return created;
    } catch (error) {
      return this.rejectCreation(error, 'Failed to create appraisal from trim');
    }
  }

  adjustAppraisalForCreate(
    appraisal: Appraisal,
    user: VexaUser | null,
    extra: Partial<Appraisal> | null,
  ): Appraisal {
    // One instant for both stamps, in local time, so that they can't fall on different days around
    // midnight.
    const now = new Date();
    // Later spreads win: the user's fields replace those of the appraisal, and extra replaces
    // both. A bid that has not expired or a missing user spreads false or null, which adds
    // nothing.
    return {
      ...appraisal,
      ...(isAdvancedBidExpired(appraisal) && NO_RAISE),
      appraisaldate: format(now, 'yyyy-MM-dd'),
      updated: format(now, 'yyyy-MM-dd HH:mm:ss'),
      ...(user && peopleFields(user)),
      ...extra,
    };
  }

  /**
   * Changes the appraisal it is given and returns the same object. The type is touched for a
   * service drive alone; otherwise the present one stays.
   */
  setAppraisalPropsFromState(appraisal: Appraisal, state: NewAppraisalState): Appraisal {
    return Object.assign(appraisal, {
      appraisal_disposition: state.disposition,
      appraisal_origin: state.origin,
      source: state.attribution,
      serviceLane: state.isServiceDrive ? 1 : 0,
      ...(state.isServiceDrive && { type: AppraisalType.SERVICE_DRIVE }),
    } satisfies Partial<Appraisal>);
  }

  /** The reading is in the unit of the vehicle's tables, else in miles. Null: nobody knows its worth yet. */
  async lookupOdometerAdjustment(
    gid: number | string,
    mileage: number,
    is_miles?: Appraisal['is_miles'],
  ): Promise<{ odometer: number; odometer_adj: number | null }> {
    const reading = { gid, odometer: mileage, is_miles };
    // The default covers an answer without the amount, so the caller gets null and not undefined.
    const { odometer_adj = null } = await this.amounts.ofReading(reading);
    return { odometer: mileage, odometer_adj };
  }

  /**
   * A missing profile requires nothing, and neither does a page that runs inside a frame.
   */
  attributionRequired(profile: UserProfile | null | undefined): boolean {
    return !!profile?.dealer.require_attribution_in_appraisals && !isInIframe;
  }

  /**
   * The letters I, O and Q don't occur in a VIN. A missing or empty text reports invalid
   * characters as well. "ABC" has no invalid characters but is too short, so it gives false and
   * false; "1HGCM82633A00435O" gives true and false because of its last letter.
   */
  evaluateVin(vin: string | null | undefined): { hasInvalidChars: boolean; isValid: boolean } {
    const hasInvalidChars = !vin || /[IOQ]/i.test(vin);
    const isValid = !hasInvalidChars && cleanVin(vin) === vin && isCompleteVin(vin);
    return { hasInvalidChars, isValid: isValid && isValidVin(vin) };
  }

  setTabInLocalStorage(tab: string): void {
    localStorage.setItem(TAB_KEY, tab);
  }

  getSavedTab(): string | null {
    return localStorage.getItem(TAB_KEY);
  }

  /** Neither a lost answer nor a failed first save makes a second one: the next try goes on with it. */
  private async createOnce(appraisal: Appraisal): Promise<CreateReply> {
    const { vin, gid, sales_person, priorAppraisalId } = appraisal;
    // Identifies the wish, not the record: the same VIN, trim and prior appraisal give the same
    // key. Missing parts become empty, as in "appraisal 1HGCM82633A004352,300,".
    const once = `appraisal ${[vin, gid, priorAppraisalId].join()}`;
    if (this.unsaved?.once === once) return this.unsaved.reply;
    const others: number[] = [];
    // Set up before anything is posted, so that records which were there already are not taken for
    // the new one.
    const find = await newcomer(async () =>
      (await this.api.latestAppraisals(vin)).filter(({ id }) => !others.includes(id)),
    );
    // Looks for the record after a lost answer. Each foreign one goes into `others` before the
    // next look, so the recursion ends with an own record or with null.
    const readBack = async (): Promise<CreateReply | null> => {
      const found = await find();
      if (!found) return null;
      const record = await this.api.fetchLatest(found.id);
      const isOwn = record.gid === gid && record.sales_person === sales_person;
      // Shaped like an accepted reply, so that the steps after it need not know that the answer
      // was lost.
      if (isOwn) return { ...pick(record, GIVEN), status: 0 } as CreateReply;
      // Colleagues make appraisals, too.
      others.push(found.id);
      return readBack();
    };
    const send = () => this.api.createAppraisal(appraisal);
    const outcome = await this.changes.send<CreateReply>({ once, send, readBack });
    if (outcome.kind === 'refused') throw outcome.error;
    if (outcome.kind === 'unknown') throw UNANSWERED;
    const { reply } = outcome;
    // A refused reply is not kept, so another try posts afresh.
    this.unsaved = reply.status === 0 ? { once, reply } : null;
    return reply;
  }

  private async saveFirstTime(): Promise<Appraisal> {
    try {
      return await this.appraisalStore.saveCreated();
    } catch (error) {
      return logAndReject({ error, message: NOT_SAVED });
    }
  }

  private async addPosition(appraisal: Appraisal): Promise<void> {
    const position = await this.locationService.getMyCoordinates();
    if (position) {
      const { latitude: lat, longitude: lon } = position;
      appraisal.location = { lat, lon, fromScanner: 1 };
    }
    // Cleared whether or not a position was found, so that the mark doesn't carry over to the next
    // appraisal.
    this.newAppraisals.setState({ isScanned: false });
  }

  private async fieldsFromQuery(
    { mileage, gid, fromPostmessage }: Record<string, string | undefined>,
    trimGid: number | string,
    vehicle: VehicleValuation,
  ): Promise<Partial<Appraisal>> {
    const reading = toNumberOrNull(mileage);
    const told: Partial<Appraisal> =
      fromPostmessage === 'true' ? this.postmessageService.getPostmessageParams(vehicle) : {};
    // Without a readable mileage no amount is looked up.
    if (reading === null) return told;
    const priced = await this.lookupOdometerAdjustment(gid ?? trimGid, reading, told.is_miles);
    // Values told by the embedding page win over the mileage in the query and its amount.
    return { ...priced, ...told };
  }

  private tellFailure(): void {
    this.newAppraisals.setState({ createRefused: true });
    this.notificationService.showError('appraisal.createFailed');
  }

  /**
   * Ends the loading state in every case. A superseded creation stays silent, a lost answer gets
   * its own message without createRefused, and everything else counts as refused.
   */
  private rejectCreation(error: unknown, message: string): Promise<never> {
    this.newAppraisals.setState({ isLoading: false });
    if (error === LOAD_SUPERSEDED) return Promise.reject(message);
    if (error === UNANSWERED) this.notificationService.showError(UNANSWERED);
    else this.tellFailure();
    return logAndReject({ error, message });
  }
}

function asCreated(appraisal: Appraisal, reply: CreateReply): Appraisal {
  // pick takes just the keys that the reply has, so a field it lacks keeps the value from the
  // appraisal.
  const created: Appraisal = { ...setAppraisalData(null, appraisal), ...pick(reply, GIVEN) };
  if (reply.origin_offer_code) created.originOfferCode = reply.origin_offer_code;
  if (created.status === APPRAISAL_STATUSES.GROUNDED) {
    // Keeps a date that is there already.
    created.vehicle_grounded ||= new Date().toISOString();
  }
  return created;
}

function peopleFields(user: VexaUser): Partial<Appraisal> {
  const { dealer } = user.profile;
  return {
    ...ownerFields(user),
    dealer_address: toAddressDisplay(dealer, ', '),
    dealer_email: dealer.contact_email,
  };
}
