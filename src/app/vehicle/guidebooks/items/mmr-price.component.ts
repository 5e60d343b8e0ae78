/*
 * Fills the shared price slot from the MMR service, for which no market has to be set.
 */
import { Component, inject } from '@angular/core';
import { MmrService } from '../books/mmr.service';
import { BookPriceBase } from './book-price-base';
import { BOOK_PRICE_IMPORTS } from './book-price-imports';
import type { PricebarPrintValues } from './print-values';

@Component({
  selector: 'mmr-price',
  imports: BOOK_PRICE_IMPORTS,
  templateUrl: './book-price.component.html',
  styleUrl: './book-price.component.scss',
})
export class MmrPriceComponent extends BookPriceBase {
  protected readonly book = inject(MmrService);

  /** It knows no markets. */
  protected override isConfigured(): boolean {
    // The inherited test would leave a slot without a market priceless.
    return true;
  }

  protected override exported(): Partial<PricebarPrintValues> {
    // Drops the label the base would export; the common values still go out.
    return {};
  }
}
