import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { replyOf } from '@app/core/session/http/outcome';
import { isEqualDeep } from '@app/core/utils/records';
import { Observable, defer, firstValueFrom, tap } from 'rxjs';
import type { PayoffQuote } from './payoff-quote';

@Injectable({ providedIn: 'root' })
export class CustomerEquityService {
  private readonly brontide = inject(BrontideService);
  private readonly changes = inject(ChangeSender);

  private shown: PayoffQuote | null = null;

  /** The stored quote, or a new one from the lender. */
  fetchValues(offerCode: string, refresh: boolean): Observable<PayoffQuote> {
    return defer(() => (refresh ? this.refresh(offerCode) : this.fetchQuote(offerCode))).pipe(
      tap((quote) => (this.shown = quote)),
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
