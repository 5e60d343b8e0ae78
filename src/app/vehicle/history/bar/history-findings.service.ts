/*
 * Compares each incoming report with the open appraisal and writes down what is new. A changed
 * icon or status goes through `keep`, which updates the store and patches that one field on the
 * server; history, buy-back and owner answers go with the debounced save of the appraisal. The
 * new-appraisal flag lets an AutoCheck report fill in more, and the first such report with data
 * clears it. Reports without data go to `takeNone` of their report store and leave this path.
 */
import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import type { AutocheckReport, CarfaxReport } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { OtherDisclosuresStateService } from '@app/vehicle/record/condition/other-disclosures-state.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { hasValidAutocheckReport } from '@app/vehicle/record/model/history-report';
import { userCanModify } from '@app/vehicle/record/model/rules/access';
import { userInAppraisalDealership } from '@app/vehicle/record/model/rules/kind';
import { OriginalOwnerStateService } from '@app/vehicle/record/sections/original-owner-state.service';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { AutocheckStateService } from '../reports/autocheck-state.service';
import { CarfaxStateService } from '../reports/carfax-state.service';
import { LinkedInventoryItem } from './linked-inventory-item';

const BUY_BACK = 'isBuyBackChecked';
/**
 * Stored as `autocheck_status` in place of the report's own `vhrStatus` when `autocheck_valid` is
 * 0.
 */
const NOT_VALID = 4;

/** Writes what the history reports say onto the open appraisal. */
@Injectable({ providedIn: 'root' })
export class HistoryFindingsService {
  private readonly store = inject(AppraisalStore);
  private readonly api = inject(AppraisalApi);
  private readonly vexaService = inject(VexaService);
  private readonly carfax = inject(CarfaxStateService);
  private readonly autocheck = inject(AutocheckStateService);
  private readonly vehicleHistory = inject(VehicleHistoryStateService);
  private readonly originalOwner = inject(OriginalOwnerStateService);
  private readonly disclosures = inject(OtherDisclosuresStateService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly notificationService = inject(NotificationService);
  private readonly inventoryItem = inject(LinkedInventoryItem);

  takeCarfaxReport(report: CarfaxReport | null): void {
    if (!report?.data) return this.carfax.takeNone();
    // Read before the report store takes the report, so the comparison is with the icon as it
    // stood on arrival.
    const { carfax_icon: before } = this.store.getAppraisal();
    this.carfax.setCarfaxData(report);
    const { carfaxIcon: carfax_icon } = report;
    const isConnected = this.vexaService.user?.profile.carfax_connected;
    if (isConnected && before !== carfax_icon) this.keep({ carfax_icon });
  }

  takeAutocheckReport(report: AutocheckReport | null): void {
    if (!report?.data) return this.autocheck.takeNone();
    // Captured up front, because the steps below depend on it and it is cleared before the method
    // ends.
    const { isNewAppraisal } = this.newAppraisals.getState();
    const isBad = hasValidAutocheckReport(report);
    // Has to run before `takeRecords`, which writes `autocheck_status` too. The other way round, a
    // valid report with status 1 would already stand in the store, `takeStatus` would see no
    // difference and no patch would go out.
    const hasNewStatus = this.takeStatus(report);
    const hasNewHistory = this.takeHistory(isBad, isNewAppraisal);
    const hasRecords = isNewAppraisal && this.takeRecords(report);
    // The three steps run as statements of their own: chained with `||`, the first change would
    // keep the later steps from running.
    const isChanged = hasNewStatus || hasNewHistory || hasRecords;

    if (isNewAppraisal) {
      // Cleared even if nothing changed, so the next report is treated like one for an opened
      // appraisal.
      this.newAppraisals.setNewAppraisal(false);
      if (isChanged)
        this.notificationService.showSuccessMessageOnAppraisal('autocheckRecordsApplied');
    }
    this.autocheck.setAutocheckData(report);
    // A new status alone needs no save here, since `keep` has already dealt with it.
    if (hasNewHistory || hasRecords) this.store.saveAppraisalDebounced();
  }

  /** Goes alone: whoever only looks at an appraisal saves nothing else of it. */
  private keep(finding: Partial<Appraisal>): void {
    const appraisal = this.store.getAppraisal();
    const { id } = appraisal;
    // Comes before the ownership check: a finding is shown on another dealership's listing too,
    // but not sent. Without an id there is no record to patch either.
    this.store.setPartialAppraisal(finding);
    if (!id || !this.isOwn(appraisal)) return;
    this.api
      .patchAppraisal(id, finding)
      .pipe(this.store.whileOpen(id))
      .subscribe({ next: () => this.inventoryItem.outdated$.next(), error: logError });
  }

  /** A listing shows the record of another dealership. */
  private isOwn(appraisal: Appraisal): boolean {
    const profile = this.vexaService.user?.profile;
    // Either is enough: belonging to the appraisal's dealership, or the right to modify it.
    return (
      userInAppraisalDealership(appraisal, profile?.dealer?.name) ||
      userCanModify(appraisal, profile)
    );
  }

  /**
   * Returns whether the status was taken. `autocheck_valid: 0` with `vhrStatus: 2` gives 4; a
   * report without a status gives null. Missing and null count as the same, so such a report is no
   * change for an appraisal without a status.
   */
  private takeStatus({ data, vhrStatus }: AutocheckReport): boolean {
    const autocheck_status = data?.autocheck_valid === 0 ? NOT_VALID : (vhrStatus ?? null);
    const before = this.store.getAppraisal().autocheck_status ?? null;
    if (autocheck_status === before || !this.vexaService.user?.profile.autocheck_allowed)
      return false;
    this.keep({ autocheck_status });
    return true;
  }

  /** What somebody has answered already stays, except on a new appraisal. */
  private takeHistory(isBad: boolean, isNewAppraisal: boolean): boolean {
    // `== null` matches null and undefined, while 0 is a real answer. On a new appraisal a bad
    // report turns 0 into 1, but a good one leaves 1 alone.
    const isUnanswered = this.store.getAppraisal().hasBadVhr == null;
    if (!isUnanswered && !(isNewAppraisal && isBad)) return false;
    this.vehicleHistory.toggleBadVhr(isBad ? 1 : 0);
    return true;
  }

  /**
   * Runs only for a new appraisal. The result tells whether there is something to save: a newly
   * ticked buy-back, or an owner answer of 0 or 1.
   */
  private takeRecords({ vhrStatus, isBuyBackChecked, origOwner }: AutocheckReport): boolean {
    this.store.setPartialAppraisal({ autocheck_status: vhrStatus ?? null });
    // `toggleKey` flips the box, so one that is already ticked must be left out.
    const isBoughtBack = isBuyBackChecked === 1 && !this.disclosures.isTicked(BUY_BACK);
    if (isBoughtBack) this.disclosures.toggleKey(BUY_BACK);
    if (origOwner !== undefined) this.originalOwner.setValue(origOwner);
    return isBoughtBack || origOwner === 0 || origOwner === 1;
  }
}
