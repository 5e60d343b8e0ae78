/*
 * Connects the shared price slot to the NADA service, with the base's handling of packages,
 * conditions and exports left as it is.
 */
import { Component, inject } from '@angular/core';
import { NadaService } from '../books/nada.service';
import { BookPriceBase } from './book-price-base';
import { BOOK_PRICE_IMPORTS } from './book-price-imports';

@Component({
  selector: 'nada-price',
  imports: BOOK_PRICE_IMPORTS,
  templateUrl: './book-price.component.html',
  styleUrl: './book-price.component.scss',
})
export class NadaPriceComponent extends BookPriceBase {
  protected readonly book = inject(NadaService);
}
