import { Injectable, inject } from '@angular/core';
import { AppraisalNavService } from '@app/vehicle/frame/appraisal-nav.service';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

/** Ends the life of the open appraisal on the screen. What waits to be saved is sent. */
@Injectable({ providedIn: 'root' })
export class LeaveAppraisalService {
  private readonly dataService = inject(AppraisalDataService);
  private readonly modals = inject(BrontideModalsService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly auctionState = inject(AuctionAppraisalStateService);
  private readonly printerService = inject(PrinterService);
  private readonly appraisalNav = inject(AppraisalNavService);

  closeAppraisal(): Promise<boolean> {
    this.clear();
    return this.appraisalNav.navigateBack();
  }

  createNewAppraisal(): Promise<void> {
    this.clear();
    return this.newAppraisals.startDealerAppraisal();
  }

  /** Else they would open again over the next appraisal. */
  closeDialogs(): void {
    this.modals.closeAllModals();
    this.modals.emitState();
  }

  private clear(): void {
    this.closeDialogs();
    this.auctionState.setDisplay(false);
    this.printerService.invalidateAppraisalCache();
    this.dataService.reset();
    this.modeService.reset();
  }
}
