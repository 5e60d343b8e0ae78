/*
 * Remembers the answer to a request and serves later callers from it, until the user's scope ends
 * and the memory is emptied.
 */
import { inject, Injectable } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { UserScope } from '@app/core/state/user-scope';
import { Observable, of, tap } from 'rxjs';

export interface OfferCounts {
  buying_count: number;
  selling_count: number;
  direct_count: number;
}

/** The open offers of marketplace automation, asked for once for each dealership. */
@Injectable({ providedIn: 'root' })
export class OfferCountsService {
  private readonly brontideService = inject(BrontideService);
  private counts: OfferCounts | null = null;

  constructor() {
    inject(UserScope).onEnd(() => (this.counts = null));
  }

  getOfferCounts(): Observable<OfferCounts> {
    if (this.counts) {
      // Emits and completes at once, so a subscriber gets remembered counts without a wait.
      return of(this.counts);
    }
    // Only an answer is stored, so after a failed request the next caller asks again.
    return this.brontideService
      .getJson<OfferCounts>({ endpoint: 'api/marketplace/automation/offer_count/' })
      .pipe(tap((counts) => (this.counts = counts)));
  }
}
