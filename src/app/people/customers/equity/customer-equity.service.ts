import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Observable, map } from 'rxjs';
import { type EquityPayoffValues, type PayoffQuote, calculateValues } from './payoff-quote';

@Injectable({ providedIn: 'root' })
export class CustomerEquityService {
  private readonly brontide = inject(BrontideService);
  private readonly appraisalStore = inject(AppraisalStore);

  /** The stored quote, or a new one from the lender, beside the trade price of that moment. */
  fetchValues(offerCode: string, refresh: boolean): Observable<EquityPayoffValues> {
    const quote$ = refresh
      ? this.brontide.postJson<PayoffQuote>({
          endpoint: BrontideEndpoints.QuillonPayoffQuoteRefresh(offerCode),
          body: null,
        })
      : this.brontide.getJson<PayoffQuote>({
          endpoint: BrontideEndpoints.QuillonPayoffQuote(offerCode),
        });
    return quote$.pipe(
      map((quote) => calculateValues(quote, this.appraisalStore.getState().pricing.targetTrade)),
    );
  }
}
