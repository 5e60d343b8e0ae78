import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { PricebarItemLogoHeaderComponent } from '../price-bar/parts/pricebar-item-logo-header.component';
import { PricebarItemTrimsComponent } from '../price-bar/parts/pricebar-item-trims.component';
import { PricebarItemComponent } from '../price-bar/parts/pricebar-item.component';

/** What the books' slots of the price bar are made of. */
export const BOOK_PRICE_IMPORTS = [
  PricebarItemComponent,
  PricebarItemLogoHeaderComponent,
  PricebarItemTrimsComponent,
  TextButtonComponent,
];
