import { Injectable, inject } from '@angular/core';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { firstValueFrom } from 'rxjs';

/** Confirms the held offer, once its vehicle has been inspected. */
@Injectable({ providedIn: 'root' })
export class AutomationSaleService {
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly offerService = inject(MaOfferService);

  /** The link takes its time: another offer may be open when it comes. */
  async completeSale(conditionReportLink: Promise<string>): Promise<object> {
    const id = this.offerService.offer?.id;
    const link = await conditionReportLink;
    if (!id) throw new Error('No offer is open.');
    return firstValueFrom(this.api.completeSale(id, link));
  }
}
