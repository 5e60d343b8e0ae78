import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { MaOfferMobileRowComponent } from './ma-offer-mobile-row.component';
import { MaOfferStatusCellComponent } from './ma-offer-status-cell.component';
import { MaOfferTimeRemainingCellComponent } from './ma-offer-time-remaining-cell.component';
import { MaWholesaleMobileRowComponent } from './ma-wholesale-mobile-row.component';

/** By the names of the lists' columns. */
export const maCellComponents: ComponentDictionary = {
  MaOfferStatusCellComponent,
  MaOfferTimeRemainingCellComponent,
  MaSellingMobileRowComponent: MaOfferMobileRowComponent,
  MaBuyingMobileRowComponent: MaOfferMobileRowComponent,
  MaWholesaleManualBidMobileRowComponent: MaOfferMobileRowComponent,
  MaWholesaleMobileRowComponent,
};
