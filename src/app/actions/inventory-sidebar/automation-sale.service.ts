/*
 * Completes the sale of the offer that MaOfferService holds at the moment of the call, sending its
 * id together with the link to the condition report.
 */
import { Injectable, inject } from '@angular/core';
import { MaOfferService } from '@app/inventory/ma/ma-offer.service';
import { MarketplaceAutomationApiService } from '@app/marketplace-automation/api/marketplace-automation-api.service';
import { firstValueFrom } from 'rxjs';

/** Confirms the held offer, once its vehicle has been inspected. */
@Injectable({ providedIn: 'root' })
export class AutomationSaleService {
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly offerService = inject(MaOfferService);

  async completeSale(conditionReportLink: string): Promise<object> {
    const id = this.offerService.offer?.id;
    // Without an offer the promise rejects before a request is made.
    if (!id) throw new Error('No offer is open.');
    return firstValueFrom(this.api.completeSale(id, conditionReportLink));
  }
}
