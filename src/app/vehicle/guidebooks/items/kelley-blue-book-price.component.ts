import { Component, inject } from '@angular/core';
import { KbbService } from '../books/kbb.service';
import { PricebarItemLogoHeaderComponent } from '../price-bar/parts/pricebar-item-logo-header.component';
import { PricebarItemTrimsComponent } from '../price-bar/parts/pricebar-item-trims.component';
import { PricebarItemComponent } from '../price-bar/parts/pricebar-item.component';
import { MarketPriceBase } from './market-price-base';
import type { PricebarPrintValues } from './print-values';

@Component({
  selector: 'kelley-blue-book-price',
  imports: [PricebarItemComponent, PricebarItemLogoHeaderComponent, PricebarItemTrimsComponent],
  templateUrl: './book-price.component.html',
})
export class KelleyBlueBookPriceComponent extends MarketPriceBase {
  protected readonly book = inject(KbbService);
  readonly logo = this.book.priceLogo;

  protected hasConditions(): boolean {
    const { valueSet } = this.book.generateKbbTokens(this.market(), this.condition());
    return ['TradeIn', 'Auction'].includes(valueSet);
  }

  protected override isConfigured(): boolean {
    return super.isConfigured() && !!this.condition();
  }

  /** The retail values stand where others have conditions. */
  protected override describe(): string {
    return this.book.getMarketConditionDescriptor(this.market(), this.selectedCondition());
  }

  protected override disclaimerOf(): string {
    return this.book.getDisclaimer();
  }

  protected override exported(): Partial<PricebarPrintValues> {
    return { ...super.exported(), disclaimer: this.disclaimer() };
  }
}
