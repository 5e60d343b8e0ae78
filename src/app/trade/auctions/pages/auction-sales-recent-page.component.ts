/*
 * Lays out the page of recent sales from a header, the tabs with the recent one selected, and the
 * list. The page holds no sales itself and passes none to the list; its part is to tell the search
 * service that the user has landed here.
 */
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AuctionSearchTab } from '../model/search-tabs';
import { AuctionSalesHeaderComponent } from '../sales/auction-sales-header.component';
import { AuctionSalesRecentListComponent } from '../sales/auction-sales-recent-list.component';
import { AuctionsSalesNavigationTabsComponent } from '../sales/auctions-sales-navigation-tabs.component';
import { AuctionsSearchService } from '../store/auctions-search.service';

@Component({
  selector: 'auction-sales-recent-page',
  imports: [
    AuctionSalesHeaderComponent,
    AuctionSalesRecentListComponent,
    AuctionsSalesNavigationTabsComponent,
  ],
  template: `
    <auction-sales-header />
    <auctions-sales-navigation-tabs [selectedTab]="tabId" />
    <auction-sales-recent-list />
  `,
  styleUrl: './auction-list-page.scss',
})
export class AuctionSalesRecentPageComponent extends BasePageComponent {
  /**
   * A template sees only members of its class, so the constant is handed on through this field.
   */
  protected readonly tabId = AuctionSearchTab.SalesRecent.id;

  constructor() {
    super(ComponentName.AuctionSalesRecentPageComponent);
    // Runs in the constructor, before the template creates the list.
    inject(AuctionsSearchService).onSalesRecentPageLanding();
  }
}
