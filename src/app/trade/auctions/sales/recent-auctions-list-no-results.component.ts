/*
 * Fills the empty list of recently viewed sales with two hints, one leading to the search for
 * sales and one to the search for vehicles. Both buttons navigate through the search service, just
 * as the tabs do.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { AuctionSearchTab } from '../model/search-tabs';
import { AuctionsSearchService } from '../store/auctions-search.service';

/**
 * Each hint is one sentence cut into three translations, with the middle one as the button. A
 * translation has to keep its three parts in this order to read well.
 */
@Component({
  selector: 'recent-auctions-list-no-results',
  imports: [TranslationComponent],
  template: `
    <div>
      <translation t="auctions.recent.noResults.1" />
      <button type="button" (click)="goToSalesSearch()">
        <translation t="auctions.recent.noResults.2" />
      </button>
      <translation t="auctions.recent.noResults.3" />
    </div>
    <div>
      <translation t="auctions.recent.noResults.4" />
      <button type="button" (click)="goToVehicleSearch()">
        <translation t="auctions.recent.noResults.5" />
      </button>
      <translation t="auctions.recent.noResults.6" />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      align-content: center;
      height: 85%;
      font-size: 13px;
      line-height: 23px;
      text-align: center;
    }

    button {
      color: var(--color-blue);
      cursor: pointer;
    }
  `,
})
export class RecentAuctionsListNoResultsComponent extends BaseComponent {
  private readonly searchService = inject(AuctionsSearchService);

  /**
   * The grid creates this component by name and binds no handlers for it here, so it navigates by
   * itself.
   */
  protected goToSalesSearch(): void {
    void this.searchService.navigateToSearchTab(AuctionSearchTab.SalesSearch.id);
  }

  protected goToVehicleSearch(): void {
    void this.searchService.navigateToSearchTab(AuctionSearchTab.VehicleSearch.id);
  }
}
