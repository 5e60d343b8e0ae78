import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { replyOf } from '@app/core/session/http/outcome';
import { isEqualDeep } from '@app/core/utils/records';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Observable, defer, firstValueFrom, map, tap } from 'rxjs';
import { type EquityPayoffValues, type PayoffQuote, calculateValues } from './payoff-quote';

@Injectable({ providedIn: 'root' })
export class CustomerEquityService {
  private readonly brontide = inject(BrontideService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly changes = inject(ChangeSender);

  private shown: PayoffQuote | null = null;

  /** The stored quote, or a new one from the lender, beside the trade price of that moment. */
  fetchValues(offerCode: string, refresh: boolean): Observable<EquityPayoffValues> {
    return defer(() => (refresh ? this.refresh(offerCode) : this.fetchQuote(offerCode))).pipe(
      tap((quote) => (this.shown = quote)),
      map((quote) => calculateValues(quote, this.appraisalStore.getState().pricing.targetTrade)),
    );
  }

  private fetchQuote(offerCode: string): Observable<PayoffQuote> {
    const endpoint = BrontideEndpoints.QuillonPayoffQuote(offerCode);
    return this.brontide
      .getJson<PayoffQuote>({ endpoint })
      .pipe(tap({ error: () => this.brontide.forget(endpoint) }));
  }

  private async refresh(offerCode: string): Promise<PayoffQuote> {
    const before = this.shown;
    const endpoint = BrontideEndpoints.QuillonPayoffQuoteRefresh(offerCode);
    const outcome = await this.changes.send<PayoffQuote>({
      send: () => this.brontide.postJson({ endpoint, body: null }),
      readBack: async () => {
        this.brontide.forget(BrontideEndpoints.QuillonPayoffQuote(offerCode));
        const quote = await firstValueFrom(this.fetchQuote(offerCode));
        return isEqualDeep(quote, before) ? null : quote;
      },
    });
    return replyOf(outcome);
  }
}
