/*
 * Turns a chosen trim into a new appraisal and brings the user to it, or tells him that it is
 * there. fromVin and fromCatalogue each hand a creating function to startOnce, which lets one
 * start run at a time, treats a rejection as "no appraisal" and passes an appraisal with an id to
 * show. From there the page opens in place of the dialog, or a notice offers a link to it. The
 * visit object, renewed by beginVisit, is the shared mark by which a running start tells whether
 * the dialog has been opened again since.
 */
import { Injectable, inject, signal } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { backUrlParam } from '@app/core/navigation/nav-store';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { urlPath } from '@app/core/utils/urls';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { NEW_APPRAISAL_ROUTE } from '@app/vehicle/record/model/codes';
import type { VehicleTrim, VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalParticipants } from '@app/vehicle/record/store/appraisal-participants';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  type NewAppraisalState,
  NewAppraisalStateService,
} from '@app/vehicle/record/store/new-appraisal-state.service';
import { setOptionListFromVehicle } from '@app/vehicle/record/model/rules/option-list';
import { newAppraisalQueryFor } from './new-appraisal-query';

/**
 * Both roads from a chosen trim to the page of its new appraisal. They go on when the dialog is
 * left meanwhile. Whoever calls them needn't report a failure: the user has been told.
 */
@Injectable({ providedIn: 'root' })
export class StartAppraisalService {
  private readonly api = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly createService = inject(AppraisalCreateService);
  private readonly dataService = inject(AppraisalDataService);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly navService = inject(NavService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly notificationService = inject(NotificationService);
  private readonly participants = inject(AppraisalParticipants);

  /** From the choice until the appraisal is on the screen: nothing else starts meanwhile. */
  readonly isStarting = signal(false);
  /**
   * A mark without content: two empty objects are never equal by reference, so a new one tells one
   * opening of the dialog from another.
   */
  private visit = {};

  constructor() {
    // The answer to a former user never comes.
    inject(UserScope).onEnd(() => this.isStarting.set(false));
  }

  /** At each opening of the dialog. */
  beginVisit(): void {
    this.visit = {};
  }

  fromVin(vehicleTrim: Pick<VehicleTrim, 'gid'>, vin: string): Promise<void> {
    return this.startOnce(async () => {
      const queryParams = newAppraisalQueryFor(vin, this.navService.queryParams);
      // Read before the first await, so a flag that changes during the creation no longer reaches
      // this start.
      const { isScanned: scanned } = this.newAppraisals.getState();
      const props = { vin, vehicleTrim, queryParams, scanned };
      return (await this.createService.generateAppraisalFromProps(props)).appraisal;
    });
  }

  fromCatalogue(trim: VehicleTrim, trims: VehicleTrim[]): Promise<void> {
    return this.startOnce(async (isSameVisit) => {
      // Taken before the fetch, so that it stands for the moment of the choice and can be asked
      // once the vehicle is there.
      const isWanted = this.appraisalStore.sameVisit();
      // A shallow copy from the moment of the choice: the fetch takes time, and the state may hold
      // other entries when prepare comes to use them.
      const start = { ...this.newAppraisals.getState() };
      this.newAppraisals.setState({ loaderText: 'generatingNewAppraisal' });
      const vehicle = await this.fetchVehicle(trim);
      // Another appraisal that was opened meanwhile stays open.
      if (!vehicle || !isWanted()) return undefined;
      // There is no await between the isWanted check and the end of prepare, so no other appraisal
      // can be opened before these writes to the store are done.
      const appraisal = this.prepare(vehicle, trims, start);
      const created = await this.createService.createAppraisalFromTrim(appraisal, vehicle);
      // A dialog that was opened again meanwhile may hold an attribution of its own, which this
      // older start must not wipe.
      if (isSameVisit()) this.newAppraisals.setState({ attribution: null });
      return created;
    });
  }

  /** Closing the appraisal leads back to the list that the dialog was opened from. */
  open(id: number, isInPlaceOfDialog = false): Promise<boolean> {
    const queryParams = backUrlParam(this.navService.getListUrl());
    return this.navService.goToAppraisalDetail(id, queryParams, isInPlaceOfDialog);
  }

  /**
   * Runs one creation under the isStarting guard. A call that comes while another runs resolves at
   * once and does nothing. A rejected creation ends like one that gave undefined: nothing is
   * shown, and the caller's promise doesn't reject for it.
   */
  private async startOnce(
    create: (isSameVisit: () => boolean) => Promise<Appraisal | undefined>,
  ): Promise<void> {
    // No await stands between this check and the set, so two quick clicks can't both get through.
    if (this.isStarting()) return;
    this.isStarting.set(true);
    const isSameVisit = sameStill(() => this.visit);
    try {
      const created = await create(isSameVisit).catch(() => undefined);
      // isSameVisit is asked after the creation, since the dialog may have been left and opened
      // again while it ran. The guard stays up until show has ended.
      if (created?.id) await this.show(created.id, isSameVisit());
    } finally {
      // In a finally block, so that a navigation that fails doesn't leave every later start
      // blocked.
      this.isStarting.set(false);
    }
  }

  /** Whoever has left the dialog goes on with what he does, and hears of it. */
  private async show(id: number, isSameVisit: boolean): Promise<void> {
    // The address alone isn't enough: a user who left the dialog and opened it again is at the
    // same route, but in another visit. He gets the notice, and what he has begun there stays.
    const isAtDialog = urlPath(this.navService.url).startsWith(NEW_APPRAISAL_ROUTE);
    if (isAtDialog && isSameVisit && !this.navService.isLeaving) {
      // A phone's "Back" would begin the next appraisal.
      await this.open(id, true);
      return;
    }
    const text = new Translatable('newAppraisal.started', { vehicle: this.appraisalStore.ymmt });
    const notice = this.notificationService.showSuccess(text, {
      timeoutInMs: 0,
      showCloseButton: true,
      linkText: 'newAppraisal.openStarted',
      // Runs at the click, when notice has long had its value. The notice goes first, as its link
      // has then done its work.
      linkHandler: () => {
        this.notificationService.closeNotification(notice);
        void this.open(id);
      },
    });
  }

  /**
   * Turns a failed request into undefined once it is logged and the user has been told, so
   * fromCatalogue can stop with a plain check.
   */
  private async fetchVehicle({ gid }: VehicleTrim): Promise<VehicleValuation | undefined> {
    try {
      return await this.api.fetchVehicle(gid);
    } catch (error) {
      logError(error);
      this.notificationService.showError('appraisal.createFailed');
      return undefined;
    }
  }

  /**
   * Fills the stores with the new vehicle and returns the appraisal that is then sent for
   * creation. The order matters: the reset comes before the new values, and getAppraisal reads the
   * store after they are written. The finished object goes back into the store at the end.
   */
  private prepare(
    vehicle: VehicleValuation,
    trims: VehicleTrim[],
    start: NewAppraisalState,
  ): Appraisal {
    this.dataService.reset();
    this.appraisalStore.setVehicle(vehicle);
    this.appraisalStore.setAppraisalDataFromVehicleData(vehicle, true);
    this.appraisalStore.setTrims(trims);
    this.newAppraisals.setNewAppraisal(true);

    const appraisal = setOptionListFromVehicle(this.appraisalStore.getAppraisal(), vehicle);
    // While participants step through vehicles the value stays as the store gave it; otherwise the
    // preferred mode decides.
    if (!this.participants.isSteppingThroughVehicles()) {
      appraisal.isDetailedCondition = this.disclosuresStore.getState().mode.preferredMode;
    }
    // Uses the copy from the moment of the choice, not the present state, which may belong to a
    // later visit by now.
    this.createService.setAppraisalPropsFromState(appraisal, start);
    this.appraisalStore.setAppraisal(appraisal);
    return appraisal;
  }
}
