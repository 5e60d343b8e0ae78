/*
 * Shows the tabs that lead from one auction search to another. A click does not change the
 * selected tab here: it asks the search service to navigate, and the page that uses the tabs says
 * through its input which one is marked.
 */
import { Component, inject, input } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { AuctionSearchTab, AuctionSearchTabId } from '../model/search-tabs';
import { AuctionsSearchService } from '../store/auctions-search.service';

@Component({
  selector: 'auctions-sales-navigation-tabs',
  imports: [SimpleHorizontalTabsComponent],
  template: `
    <simple-horizontal-tabs
      [tabs]="tabs"
      [selectedTab]="selectedTab()"
      (tabSelected)="open($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      max-width: 560px;
    }

    @media (max-width: 767px) {
      :host {
        max-width: none;
      }
    }

    /* Pages have no margin of their own there. */
    @media (max-width: 854px) {
      :host {
        padding: 0 var(--space-3);
      }
    }
  `,
})
export class AuctionsSalesNavigationTabsComponent {
  readonly selectedTab = input<AuctionSearchTabId>();

  /**
   * The tabs appear in the order in which AuctionSearchTab declares them.
   */
  protected readonly tabs = Object.values(AuctionSearchTab);
  private readonly searchService = inject(AuctionsSearchService);

  protected open(id: ChoiceId): void {
    // The cast holds because the ids on offer all come from AuctionSearchTab.
    void this.searchService.navigateToSearchTab(id as AuctionSearchTabId);
  }
}
