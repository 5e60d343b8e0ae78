/*
 * Fills the shared price slot from the KBB service, with stricter set-up and a fuller export than
 * the base.
 */
import { Component, inject } from '@angular/core';
import { KbbService } from '../books/kbb.service';
import { BookPriceBase } from './book-price-base';
import { BOOK_PRICE_IMPORTS } from './book-price-imports';
import type { PricebarPrintValues } from './print-values';

@Component({
  selector: 'kelley-blue-book-price',
  imports: BOOK_PRICE_IMPORTS,
  templateUrl: './book-price.component.html',
  styleUrl: './book-price.component.scss',
})
export class KelleyBlueBookPriceComponent extends BookPriceBase {
  protected readonly book = inject(KbbService);

  protected override isConfigured(): boolean {
    // Both market and condition must be set on the slot; a choice made on the book's page doesn't
    // make up for a missing condition.
    return super.isConfigured() && !!this.condition();
  }

  /** The retail values stand where others have conditions. */
  protected override describe(): string {
    // Passes the condition on without asking hasConditions, as the base would.
    return this.book.getMarketConditionDescriptor(this.market(), this.selectedCondition());
  }

  protected override exported(): Partial<PricebarPrintValues> {
    // Adds the disclaimer to the inherited label.
    return { ...super.exported(), disclaimer: this.disclaimer() };
  }
}
