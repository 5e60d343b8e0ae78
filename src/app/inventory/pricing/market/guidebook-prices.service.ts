import { Injectable, inject } from '@angular/core';
import { BlackbookService } from '@app/vehicle/guidebooks/books/blackbook.service';
import { CanadianBlackbookService } from '@app/vehicle/guidebooks/books/canadian-blackbook.service';
import { KbbService } from '@app/vehicle/guidebooks/books/kbb.service';
import { MmrService } from '@app/vehicle/guidebooks/books/mmr.service';
import { NadaService } from '@app/vehicle/guidebooks/books/nada.service';
import { FetchStatus } from '@app/vehicle/guidebooks/model/fetch-status';
import { type Observable, combineLatest, defer, map } from 'rxjs';
import type { GuidebookItem, GuidebookPrices } from './vehicle-pricing-state';

/** What the guidebooks of the user's subscription say the open vehicle is worth in a trade. */
@Injectable({ providedIn: 'root' })
export class GuidebookPricesService {
  private readonly mmr = inject(MmrService);
  private readonly books = {
    mmr: this.mmr,
    kbb: inject(KbbService),
    bb: inject(BlackbookService),
    cbb: inject(CanadianBlackbookService),
    nada: inject(NadaService),
  } satisfies Record<GuidebookItem, unknown>;

  /** Needs an open appraisal. The books answer one by one. */
  readonly prices$: Observable<GuidebookPrices> = defer(() => {
    const items = (Object.keys(this.books) as GuidebookItem[]).filter((item) =>
      this.books[item].isAllowable(),
    );
    return combineLatest(Object.fromEntries(items.map((item) => [item, this.priceOf(item)])));
  });

  private priceOf(item: GuidebookItem): Observable<number | null> {
    const book = this.books[item];
    book.requestValues();
    return (book.packagedValuation as Observable<{ status?: FetchStatus }>).pipe(
      map(({ status }) => (status === FetchStatus.COMPLETE ? this.valueOf(item) : null)),
    );
  }

  private valueOf(item: GuidebookItem): number {
    const book = this.books[item];
    if (book === this.mmr) return this.mmr.getTotalAdjustment();
    const market = book.getDefaultMarketObject()?.abbreviation;
    return book.getTotalAdjustment(market, book.getStartingCondition());
  }
}
