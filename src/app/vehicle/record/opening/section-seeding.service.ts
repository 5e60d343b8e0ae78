/*
 * Hands the open appraisal and its vehicle to the state services behind the page's sections.
 * `init()` starts the services that follow the store and listens for later changes, `seed()`
 * stores a vehicle and fills the sections from it, and `clear()` empties those that keep data of
 * their own. Seeding and refreshing share `fillSections`, which passes one record object from
 * section to section, so what one completes the next can see. A refresh only fills again: the
 * comparison with the tables and the removal of third-row photos belong to seeding.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { PhotoService } from '../api/photo.service';
import { DisclosuresStore } from '../condition/disclosures.store';
import { ORIGINAL_OWNER } from '../model/disclosure-keys';
import type { Appraisal } from '../model/appraisal';
import { disclosuresOf } from '../model/disclosures';
import type { VehicleValuation } from '../model/vehicle';
import { AppraisalPricingStateService } from '../sections/appraisal-pricing-state.service';
import { withoutTables } from '../pricing/tables';
import { ActionsBarStateService } from '../sections/actions-bar-state.service';
import { AppraisalNotesStateService } from '../sections/appraisal-notes-state.service';
import { ColorsStateService } from '../sections/colors-state.service';
import { CommonProblemsStateService } from '../sections/common-problems-state.service';
import { InventoryPerformanceStateService } from '../sections/inventory-performance-state.service';
import { KeysStateService } from '../sections/keys-state.service';
import { LogisticsStateService } from '../sections/logistics-state.service';
import { OdometerStateService } from '../sections/odometer-state.service';
import { OptionsStateService } from '../sections/options-state.service';
import { OriginalOwnerStateService } from '../sections/original-owner-state.service';
import { ServiceStatusStateService } from '../sections/service-status-state.service';
import { TradeDeskStateService } from '../sections/trade-desk-state.service';
import { VehicleHistoryStateService } from '../sections/vehicle-history-state.service';
import { AppraisalStore } from '../store/appraisal.store';
import { fillInPlace } from '../store/fill-in-place';
import { merge } from 'rxjs';
import { MissingAmounts } from './missing-amounts';
import { isReadOnly } from '../model/rules/access';
import { removeThirdRowSeatPhotosAndDefects } from '../model/rules/third-row-seat';

/** Fills every section of the open appraisal from its record and its vehicle's tables. */
@Injectable({ providedIn: 'root' })
export class SectionSeedingService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly photoService = inject(PhotoService);
  private readonly pricing = inject(AppraisalPricingStateService);

  private readonly actionsBar = inject(ActionsBarStateService);
  private readonly notes = inject(AppraisalNotesStateService);
  private readonly commonProblems = inject(CommonProblemsStateService);
  private readonly colors = inject(ColorsStateService);
  private readonly disclosures = inject(DisclosuresStore);
  private readonly keys = inject(KeysStateService);
  private readonly odometer = inject(OdometerStateService);
  private readonly options = inject(OptionsStateService);
  private readonly originalOwner = inject(OriginalOwnerStateService);
  private readonly serviceStatus = inject(ServiceStatusStateService);
  private readonly tradeDesk = inject(TradeDeskStateService);
  private readonly vehicleHistory = inject(VehicleHistoryStateService);
  private readonly logistics = inject(LogisticsStateService);
  private readonly inventoryPerformance = inject(InventoryPerformanceStateService);
  private readonly missingAmounts = inject(MissingAmounts);

  /** Those that follow the appraisal by themselves, in the order in which they rely on each other. */
  init(): void {
    // The order matters. `missingAmounts` comes last because it hands its replies to the odometer
    // and the vehicle history, and it may begin asking as soon as it is started.
    const followers = [
      this.appraisalStore,
      this.vehicleHistory,
      this.actionsBar,
      this.notes,
      this.commonProblems,
      this.odometer,
      this.logistics,
      this.pricing,
      this.options,
      this.missingAmounts,
    ];
    for (const follower of followers) follower.init();
    // Call `init()` once: these subscriptions have no guard of their own, and a second round would
    // fill every section twice per refresh.
    this.appraisalStore.refreshed$.subscribe(() => this.fillAgain());
    // A trim, a finding or a photo may change what other sections show.
    merge(this.appraisalStore.appraisal$, this.appraisalStore.vehicle$).subscribe(() => {
      // Either stream may have fired, so both values are read from the state and not from the
      // event. While a load runs, record and vehicle may not belong together yet, and a blank
      // appraisal has no id, so both cases are passed over.
      const { appraisal, vehicle, isLoading } = this.appraisalStore.getState();
      if (!appraisal?.id || !vehicle || isLoading) return;
      this.disclosures.follow();
      this.options.resetForAppraisalChange(appraisal, vehicle);
    });
  }

  /** Leaves nothing of the last car. Reports no totals. */
  clear(): void {
    const sections = [
      this.colors,
      this.disclosures,
      this.keys,
      this.odometer,
      this.options,
      this.originalOwner,
      this.serviceStatus,
      this.tradeDesk,
      this.vehicleHistory,
      this.inventoryPerformance,
    ];
    for (const section of sections) section.clear();
  }

  /** A reader's page changes nothing on the back end. */
  seed(vehicle: VehicleValuation, { readOnly = false } = {}): void {
    // The store is written to several times in here, by this method and possibly by the sections,
    // and the whole counts as one change.
    this.appraisalStore.inOneStep(() => {
      // Comes first, so that a section which looks into the store while it is being filled finds
      // the new vehicle.
      this.appraisalStore.setVehicle(vehicle);
      const held = this.appraisalStore.getAppraisal();
      // Compares the record with the tables of the new vehicle, then carries the result over into
      // the record already held.
      const appraisal = fillInPlace(held, withoutTables(held, vehicle));
      this.appraisalStore.setAppraisal(appraisal);
      // Only an explicit 0 removes anything; an unknown value leaves the photos. It has to happen
      // before the sections are filled, or they would still show what is being removed.
      if (vehicle.hasThirdRowSeat === 0 && !readOnly) this.leaveOutThirdRowSeat(appraisal);
      this.fillSections(appraisal, vehicle);
    });
    if (!readOnly) {
      // Reads the record from the store again, since the sections may have completed it. It waits
      // for the end of the step, when all of them are filled.
      this.inventoryPerformance.triggerStateUpdateForSubscribers(
        this.appraisalStore.getAppraisal(),
        vehicle,
      );
    }
  }

  /** Also deletes the photos: only somebody who may edit the appraisal does that. */
  adjustForThirdRowSeat(appraisal: Appraisal): Appraisal {
    // A reader gets the record back untouched, and no photo is deleted.
    if (isReadOnly(appraisal, this.vexaService.user?.profile)) return appraisal;
    // Has to be taken before the removal, which changes the given record itself. The comparison
    // needs the removal to give the record another list; if it cut this one in place, `before`
    // would shrink along with it.
    const before = appraisal.vehicle_images ?? [];
    removeThirdRowSeatPhotosAndDefects(appraisal);
    // Compares by `imageid`, so copied photo objects still match. With 1, 2 and 3 before and 1 and
    // 3 left, only 2 is deleted. If no list is left, the set is empty and all the former photos
    // go.
    const left = new Set(appraisal.vehicle_images?.map(({ imageid }) => imageid));
    this.photoService.deletePhotos(before.filter(({ imageid }) => !left.has(imageid)));
    return appraisal;
  }

  private leaveOutThirdRowSeat(appraisal: Appraisal): void {
    this.appraisalStore.setAppraisal(this.adjustForThirdRowSeat(appraisal));
  }

  /** Each section may complete the appraisal, so the next one gets the same record. */
  private fillSections(appraisal: Appraisal, vehicle: VehicleValuation): void {
    // A vehicle without `conditionadj` leaves all four undefined, and the sections below are
    // filled with that.
    const { colors, int_colors, origOwner, pairedColorsAdjustment } = vehicle.conditionadj ?? {};
    // Undefined when the record has no such disclosure, hence the optional `value` further down.
    const owner = disclosuresOf(appraisal, 'hasDisclosuresAdj2')[ORIGINAL_OWNER];

    this.actionsBar.resetForAppraisalChange(appraisal);
    this.notes.resetForAppraisalChange(appraisal);
    this.commonProblems.resetForVehicleChange(vehicle);
    // Mind the order of the arguments: `int_colors` goes before `colors`.
    this.colors.resetForAppraisalChange(int_colors, colors, pairedColorsAdjustment, appraisal);
    this.disclosures.resetForAppraisalChange(appraisal, vehicle);
    this.keys.resetForAppraisalChange(vehicle.keyfobb_adjustments, appraisal);
    this.odometer.resetForAppraisalChange(appraisal, vehicle);
    this.options.resetForAppraisalChange(appraisal, vehicle);
    this.originalOwner.setAdjustments(origOwner, owner?.value);
    this.serviceStatus.resetForAppraisalChange(vehicle, appraisal);
    this.tradeDesk.resetForVehicleChange(vehicle.trade_desk_adjustments);
    this.vehicleHistory.resetForVehicleChange(vehicle.vhr_adjustments, vehicle, appraisal);
  }

  /** Others have changed the record while somebody works on it: the open panel stays open. */
  private fillAgain(): void {
    // There are no tables to fill from without a vehicle, so the sections keep what they show.
    const vehicle = this.appraisalStore.getVehicle();
    if (!vehicle) return;
    // Has to be read before the filling, which resets the disclosures and could lose the selection
    // that the last line puts back.
    const { selectedPanel } = this.disclosures.getState();
    this.fillSections(this.appraisalStore.getAppraisal(), vehicle);
    this.disclosures.setSelectedPanel(selectedPanel);
  }
}
