import { Component, inject } from '@angular/core';
import { NadaService } from '../books/nada.service';
import { PricebarItemLogoHeaderComponent } from '../price-bar/parts/pricebar-item-logo-header.component';
import { PricebarItemTrimsComponent } from '../price-bar/parts/pricebar-item-trims.component';
import { PricebarItemComponent } from '../price-bar/parts/pricebar-item.component';
import { MarketPriceBase } from './market-price-base';

@Component({
  selector: 'nada-price',
  imports: [PricebarItemComponent, PricebarItemLogoHeaderComponent, PricebarItemTrimsComponent],
  templateUrl: './book-price.component.html',
})
export class NadaPriceComponent extends MarketPriceBase {
  protected readonly book = inject(NadaService);
  readonly logo = this.book.priceLogo;

  protected hasConditions(): boolean {
    const { market } = this.book.generateNadaTokens(this.market(), this.condition());
    return ['TradeIn', 'Auction'].includes(market);
  }
}
