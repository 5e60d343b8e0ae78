import { Component, inject } from '@angular/core';
import { MmrService } from '../books/mmr.service';
import { PricebarItemLogoHeaderComponent } from '../price-bar/parts/pricebar-item-logo-header.component';
import { PricebarItemTrimsComponent } from '../price-bar/parts/pricebar-item-trims.component';
import { PricebarItemComponent } from '../price-bar/parts/pricebar-item.component';
import { BookPriceBase } from './book-price-base';

@Component({
  selector: 'mmr-price',
  imports: [PricebarItemComponent, PricebarItemLogoHeaderComponent, PricebarItemTrimsComponent],
  templateUrl: './book-price.component.html',
})
export class MmrPriceComponent extends BookPriceBase {
  protected readonly book = inject(MmrService);
  readonly logo = this.book.priceLogo;

  protected currentValue(): number {
    return this.book.getTotalAdjustment();
  }

  protected override disclaimerOf(): string {
    return this.book.getDisclaimer();
  }
}
