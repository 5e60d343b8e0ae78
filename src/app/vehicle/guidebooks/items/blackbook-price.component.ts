/*
 * Binds the shared price slot to the Blackbook service; loading, labels and exports are inherited
 * unchanged, so a market is all it needs to be configured.
 */
import { Component, inject } from '@angular/core';
import { BlackbookService } from '../books/blackbook.service';
import { BookPriceBase } from './book-price-base';
import { BOOK_PRICE_IMPORTS } from './book-price-imports';

@Component({
  selector: 'blackbook-price',
  imports: BOOK_PRICE_IMPORTS,
  templateUrl: './book-price.component.html',
  styleUrl: './book-price.component.scss',
})
export class BlackbookPriceComponent extends BookPriceBase {
  protected readonly book = inject(BlackbookService);
}
