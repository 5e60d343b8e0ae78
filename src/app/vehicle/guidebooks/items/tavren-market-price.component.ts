import { Component, OnInit, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { sameGid } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { catchError, defer, filter, map, merge, of, switchMap, takeUntil, timer } from 'rxjs';
import { PricebarItemComponent } from '../price-bar/parts/pricebar-item.component';
import { TradeListService } from '../trade-list/trade-list.service';
import type { PricebarPrintValues } from './print-values';

const PATIENCE = 5_000;

/** The average of what vehicles like the open one were sold for. */
@Component({
  selector: 'tavren-market-price',
  imports: [PricebarItemComponent, TranslatePipe],
  template: `<pricebar-item [label]="'tavrenMarketReport' | translate" [price]="price()" />`,
})
export class TavrenMarketPriceComponent extends BaseComponent implements OnInit {
  readonly index = input<number | null>();
  readonly printValues = input<PricebarPrintValues | null>();

  readonly priceLoaded = output<{ book: string; price: number }>();
  readonly exportValues = output<PricebarPrintValues>();
  readonly requestSaveAppraisal = output<void>();

  /** Null while it loads, undefined when there is none. */
  protected readonly price = signal<number | null | undefined>(null);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly tradeListService = inject(TradeListService);

  ngOnInit(): void {
    const saved = this.printValues();
    // A report is printed as soon as it is drawn.
    if (saved) this.price.set(saved.price);
    const price$ = saved ? of(saved.price) : this.followVehicle();
    // One turn later: an output mustn't speak while the bar is still being drawn.
    const shown$ = price$.pipe(switchMap((price) => timer(0).pipe(map(() => price))));
    this.takeUntilDestroyed(shown$).subscribe((price) => {
      this.price.set(price);
      this.priceLoaded.emit({ book: 'tavren', price: price ?? 0 });
      this.exportValues.emit({ book: 'tavren', index: this.index(), price });
    });
  }

  /** The vehicle may become known later, and its trim change: only the last one counts. */
  private followVehicle() {
    const gid$ = this.appraisalStore
      .select$(({ appraisal }) => appraisal?.gid, sameGid)
      .pipe(filter(Boolean));
    const nobody$ = timer(PATIENCE).pipe(
      map(() => null),
      takeUntil(gid$),
    );
    return merge(gid$, nobody$).pipe(
      switchMap((gid) => (gid ? this.averageOf(gid) : of(undefined))),
    );
  }

  private averageOf(gid: number | string) {
    return defer(() => this.tradeListService.getData(gid)).pipe(
      map(({ averagePrice }) => averagePrice || undefined),
      catchError((error: unknown) => {
        logError(error);
        return of(undefined);
      }),
    );
  }
}
