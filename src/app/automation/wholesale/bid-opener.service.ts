/*
 * Leaves the current page for an appraisal, and names the vehicle in stock and the bidding view in
 * the query parameters.
 */
import { Injectable, inject } from '@angular/core';
import { NavQueryParam, NavService } from '@app/core/navigation/nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MaManualBidStateService } from '@app/trade/offers/manual-bid/ma-manual-bid-state.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';

/** Opens the appraisal in which a wholesale vehicle is bid on. */
@Injectable({ providedIn: 'root' })
export class BidOpenerService {
  private readonly appraisalData = inject(AppraisalDataService);
  private readonly bidService = inject(MaManualBidStateService);
  private readonly navService = inject(NavService);

  open(appraisalId: number, inventoryId: number): void {
    // Both resets come before the navigation, so that the new page doesn't start from the state of
    // an earlier appraisal or bid.
    this.appraisalData.reset();
    this.bidService.reset();
    // Not awaited: open() returns before the page has changed.
    void this.navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(appraisalId, {
      inventory_id: String(inventoryId),
      [NavQueryParam.ctaView]: CtaViewId.MarketplaceAutomationBidDetails,
    });
  }
}
