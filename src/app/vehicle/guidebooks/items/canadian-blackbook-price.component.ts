/*
 * Ties the shared price slot to the Canadian Blackbook service and overrides nothing, so the
 * inherited rules for market, condition and export hold here as they stand.
 */
import { Component, inject } from '@angular/core';
import { CanadianBlackbookService } from '../books/canadian-blackbook.service';
import { BookPriceBase } from './book-price-base';
import { BOOK_PRICE_IMPORTS } from './book-price-imports';

@Component({
  selector: 'canadian-blackbook-price',
  imports: BOOK_PRICE_IMPORTS,
  templateUrl: './book-price.component.html',
  styleUrl: './book-price.component.scss',
})
export class CanadianBlackbookPriceComponent extends BookPriceBase {
  protected readonly book = inject(CanadianBlackbookService);
}
