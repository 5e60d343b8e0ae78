/*
 * Draws one sale as a line with its name and place on the left and its weekday and date on the
 * right. The texts come ready for display from the sale's _ext, and two flags decide which parts
 * of the date appear.
 */
import { Component, input } from '@angular/core';
import { flagOr } from '@app/ui/input-transforms';
import type { AuctionSale } from '../model/auction-sale';

/**
 * Inside the block, sale is the _ext object and no longer the input. Without a sale or its _ext,
 * Angular leaves just a comment node in the host, which still matches :empty, so the border and
 * the 50px height disappear too.
 */
@Component({
  selector: 'auction-sale-list-item',
  template: `
    @if (sale()?._ext; as sale) {
      <div class="place">
        <div class="name">{{ sale.nameDisplay }}</div>
        <div>{{ sale.cityStateDistance }}</div>
      </div>
      <div class="date">
        @if (showDayOfWeek()) {
          <div>{{ sale.dayOfWeekAbbrev }}</div>
        }
        @if (showDate()) {
          <div>{{ sale.prettyDate }}</div>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-2);
      width: 100%;
      height: 50px;
      padding: 0 var(--space-3);
      border-bottom: 1px solid var(--color-iron);
      font-size: 13px;
      line-height: 18px;
      text-align: left;
      cursor: pointer;
    }

    :host:empty {
      display: none;
    }

    .place {
      min-width: 0;
    }

    .name {
      overflow: hidden;
      font-family: var(--font-medium);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    /* As narrow as it can be, and as wide as its date. */
    .date {
      flex: none;
      min-width: 50px;
      text-align: right;
      white-space: nowrap;
    }
  `,
})
export class AuctionSaleListItemComponent {
  readonly sale = input<AuctionSale | null>();
  /**
   * Shown by default; the mobile row binds false and so keeps just the weekday.
   */
  readonly showDate = input(true, { transform: flagOr(true) });
  readonly showDayOfWeek = input(true, { transform: flagOr(true) });
}
