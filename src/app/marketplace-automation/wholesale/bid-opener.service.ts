/*
 * Clears the appraisal and bid stores, then moves to the appraisal with the bid details chosen as
 * its view. The current URL becomes the way back.
 */
import { Injectable, inject } from '@angular/core';
import { CtaViewId } from '@app/actions/engine/cta-view-id';
import { AppraisalDataService } from '@app/appraisal/store/appraisal-data.service';
import { MaManualBidStateService } from '@app/offers/manual-bid/ma-manual-bid-state.service';
import { NavQueryParam, NavService } from '@app/shell/navigation/nav.service';

/** Opens the appraisal in which a wholesale vehicle is bid on. */
@Injectable({ providedIn: 'root' })
export class BidOpenerService {
  private readonly appraisalData = inject(AppraisalDataService);
  private readonly bidService = inject(MaManualBidStateService);
  private readonly navService = inject(NavService);

  open(appraisalId: number, inventoryId: number): void {
    // Both resets come before the navigation, so they are done by the time the appraisal page is
    // created.
    this.appraisalData.reset();
    this.bidService.reset();
    // The inventory id travels as a query parameter and is therefore turned into a string.
    void this.navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(appraisalId, {
      inventory_id: String(inventoryId),
      [NavQueryParam.ctaView]: CtaViewId.MarketplaceAutomationBidDetails,
    });
  }
}
