/*
 * Puts a sale into a single full-width grid cell for narrow screens. It hands the record of its
 * grid row to the shared list item and hides the date, so that the weekday remains.
 */
import { Component } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import type { AuctionSale } from '../model/auction-sale';
import { AuctionSaleListItemComponent } from './auction-sale-list-item.component';

@Component({
  selector: 'auction-sale-mobile-row',
  imports: [AuctionSaleListItemComponent],
  template: `<auction-sale-list-item [sale]="record()" [showDate]="false" />`,
  styles: `
    :host {
      display: block;
      width: 100%;
      background: var(--color-white);
    }
  `,
})
export class AuctionSaleMobileRowComponent extends BaseGridCellComponent<AuctionSale> {}
