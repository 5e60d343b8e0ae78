/*
 * Shows the lists as tabs with their offer counts and navigates when one is selected. The counts
 * are requested once on creation and remain undefined until they arrive. Above a width of 767px
 * only the styles hide the tabs; the component still exists and still asks for the counts.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import { MarketplaceAutomationRouteParam } from '@app/trade/automated-offers/model/codes';
import { MaListTabs } from '@app/trade/automated-offers/model/list-tabs';
import { ListTabsComponent } from '@app/ui/grid/list/list-tabs.component';
import { EMPTY, catchError, map } from 'rxjs';

/**
 * These ids become the keys of totals, which ties each count to its list.
 */
const { BUYING, SELLING, WHOLESALE_MANUAL_BIDS } = MarketplaceAutomationListId;

/** Leads from list to list where there is no room for the sidebar. */
@Component({
  selector: 'marketplace-automation-nav-tabs',
  imports: [ListTabsComponent],
  template: `
    <list-tabs
      [tabs]="tabs"
      [totals]="totals()"
      [selectedId]="selectedId()"
      (onSelect)="navService.goToMarketplaceAutomationList('' + $event)"
    />
  `,
  styles: `
    :host {
      display: none;
    }

    @media (max-width: 767px) {
      :host {
        display: block;
      }
    }
  `,
})
export class MarketplaceAutomationNavTabsComponent {
  protected readonly navService = inject(NavService);
  protected readonly tabs = Object.values(MaListTabs);

  /**
   * Taken from the route and not stored on a click, so a link or the browser's back button moves
   * the selection as well.
   */
  protected readonly selectedId = this.navService.selectSignal(
    ({ routeParams }) => routeParams[MarketplaceAutomationRouteParam.LIST_ID],
  );

  /** Without an answer the tabs lead to their lists all the same. */
  protected readonly totals = toSignal(
    inject(MarketplaceAutomationApiService)
      .getOfferCounts()
      .pipe(
        map(({ buying_count, selling_count, direct_count }) => ({
          [BUYING]: buying_count,
          [SELLING]: selling_count,
          [WHOLESALE_MANUAL_BIDS]: direct_count,
        })),
        catchError(() => EMPTY),
      ),
  );
}
