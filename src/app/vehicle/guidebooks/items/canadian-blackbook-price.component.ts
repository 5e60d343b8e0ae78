import { Component, inject } from '@angular/core';
import { CanadianBlackbookService } from '../books/canadian-blackbook.service';
import { PricebarItemLogoHeaderComponent } from '../price-bar/parts/pricebar-item-logo-header.component';
import { PricebarItemTrimsComponent } from '../price-bar/parts/pricebar-item-trims.component';
import { PricebarItemComponent } from '../price-bar/parts/pricebar-item.component';
import { MarketPriceBase } from './market-price-base';

@Component({
  selector: 'canadian-blackbook-price',
  imports: [PricebarItemComponent, PricebarItemLogoHeaderComponent, PricebarItemTrimsComponent],
  templateUrl: './book-price.component.html',
})
export class CanadianBlackbookPriceComponent extends MarketPriceBase {
  protected readonly book = inject(CanadianBlackbookService);
  readonly logo = this.book.logo;

  protected hasConditions(): boolean {
    const { market } = this.book.generateBlackbookTokens(this.market(), this.condition());
    return ['tradein', 'whole', 'retail'].includes(market);
  }
}
