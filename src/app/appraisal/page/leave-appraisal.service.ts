/*
 * Closes the open appraisal and goes either back or on to a new one. Both ways run clear first,
 * which asks whether the vehicle may be left; a refusal ends them before any state is touched.
 * Only then are dialogs, auction display, printer cache and appraisal data reset, so whatever is
 * still needed from the old appraisal has to be read before clear.
 */
import { Injectable, inject } from '@angular/core';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { nextPicture } from '@app/ui/next-picture';
import { AppraisalNavService } from '@app/vehicle/frame/appraisal-nav.service';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { isServiceDrive } from '@app/vehicle/record/model/rules/kind';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

/** Ends the life of the open appraisal on the screen. What waits to be saved is sent. */
@Injectable({ providedIn: 'root' })
export class LeaveAppraisalService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly modals = inject(BrontideModalsService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly auctionState = inject(AuctionAppraisalStateService);
  private readonly printerService = inject(PrinterService);
  private readonly appraisalNav = inject(AppraisalNavService);
  private readonly unsentEntries = inject(UnsentEntriesService);

  async closeAppraisal(): Promise<void> {
    await nextPicture();
    if (!(await this.clear())) return;
    await this.appraisalNav.navigateBack();
  }

  async createNewAppraisal(): Promise<void> {
    // Read before clear, because clear resets the appraisal data this answer comes from.
    const isNextOfDrive = isServiceDrive(this.appraisalStore.getAppraisal());
    if (await this.clear()) await this.newAppraisals.startAppraisal(isNextOfDrive);
  }

  /** Else they would open again over the next appraisal. */
  closeDialogs(): void {
    this.modals.closeAllModals();
    this.modals.emitState();
  }

  private async clear(): Promise<boolean> {
    // Has to stay the first step: once the resets below have run, a refusal would leave the user
    // on an appraisal that is already taken apart. The false tells the callers not to navigate or
    // start anything.
    if (!(await this.unsentEntries.mayLeaveVehicle())) return false;
    this.closeDialogs();
    this.auctionState.setDisplay(false);
    this.printerService.invalidateAppraisalCache();
    this.dataService.reset();
    return true;
  }
}
